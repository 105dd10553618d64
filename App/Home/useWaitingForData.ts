import { createContext, useContext, useLayoutEffect } from 'react';

/** Takes what the widgets of Today say. Elsewhere nobody listens. */
export const WaitingContext = createContext<(isWaiting: boolean) => void>(() => {});

/** Changes when widgets of Today move. Browsers then forget how far anything inside them was scrolled. */
export const WidgetOrderContext = createContext('');

/**
 * For widgets of Today, one call in each: true while the widget has nothing to draw yet but soon may. Those below it wait
 * for it, a second at most. A widget that knows that it has nothing to show draws nothing, and delays nobody.
 */
export function useWaitingForData(isWaiting: boolean): void {
  const tell = useContext(WaitingContext);
  useLayoutEffect(() => tell(isWaiting), [tell, isWaiting]);
}
