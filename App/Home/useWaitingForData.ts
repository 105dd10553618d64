import { createContext, useContext, useLayoutEffect } from 'react';

/** Receives what the widgets of Today report. Elsewhere it does nothing. */
export const WaitingContext = createContext<(isWaiting: boolean) => void>(() => {});

/** Changes when widgets of Today move, because browsers then reset the scroll position of everything inside them. */
export const WidgetOrderContext = createContext('');

/**
 * For widgets of Today, once in each: pass true while the widget has nothing to show yet, but may have soon. Those
 * below it then wait, but at most a second. A widget that knows that it has nothing to show delays no other.
 */
export function useWaitingForData(isWaiting: boolean): void {
  const tell = useContext(WaitingContext);
  useLayoutEffect(() => tell(isWaiting), [tell, isWaiting]);
}
