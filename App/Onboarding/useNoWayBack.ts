import type { ScreenNavigation } from '../Navigation/screenOptions';
import { useBack } from '../Session/useBack';

/**
 * Keeps members on a gate that lies on top of the screen before it. Beneath it is a page that has done its work, and going
 * back there would leave them with a spinner that nobody ends. The swipe of iOS asks nobody: switch it off in the route.
 */
export const useNoWayBack = (navigation: ScreenNavigation) => useBack(navigation, stay);

const stay = (leaving: { preventDefault(): void }) => leaving.preventDefault();
