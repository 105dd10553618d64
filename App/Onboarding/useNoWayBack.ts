import type { ScreenNavigation } from '../Navigation/screenOptions';
import { useBack } from '../Session/useBack';

/**
 * Keeps members from going back to the previous screen, which would only show a spinner without end. This can't stop
 * the swipe gesture on iOS, which must be switched off in the route.
 */
export const useNoWayBack = (navigation: ScreenNavigation) => useBack(navigation, stay);

const stay = (leaving: { preventDefault(): void }) => leaving.preventDefault();
