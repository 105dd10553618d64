import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

export type TabButton = () => ReactNode;

/** Sets the open sub-tab's button in the header of its tab. */
export const TabButtonContext = createContext<(button?: TabButton) => void>(() => {});

/**
 * Shows a sub-tab's button in the header while that sub-tab is open. Pass the same function while the button looks the
 * same.
 */
export function useTabButton(button?: TabButton): void {
  const show = useContext(TabButtonContext);
  useLayoutEffect(() => {
    show(button);
    return () => show(undefined);
  }, [show, button]);
}
