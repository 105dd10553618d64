import { useEffect } from 'react';
import type { ScreenNavigation } from '../Navigation/screenOptions';

const BACK = ['GO_BACK', 'POP'];

/**
 * Keeps members on a gate that lies on top of the screen before it. Beneath it is a page that has done its work, and going
 * back there would leave them with a spinner that nobody ends. The swipe of iOS asks nobody: switch it off in the route.
 */
export function useNoWayBack(navigation: ScreenNavigation): void {
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (BACK.includes(event.data.action.type)) event.preventDefault();
      }),
    [navigation],
  );
}
