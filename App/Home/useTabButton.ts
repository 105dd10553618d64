import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

export type TabButton = () => ReactNode;

/** Takes what the open sub-tab wants in the header of its tab. */
export const TabButtonContext = createContext<(button?: TabButton) => void>(() => {});

/**
 * For what fills a sub-tab: its button in the header, for as long as it is open. The same function must come back as long
 * as the button looks the same.
 */
export function useTabButton(button?: TabButton): void {
  const show = useContext(TabButtonContext);
  useLayoutEffect(() => {
    show(button);
    return () => show(undefined);
  }, [show, button]);
}
