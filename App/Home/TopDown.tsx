import { memo, type ReactElement, useCallback, useEffect, useLayoutEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clock } from '../Platform/clock';
import { useOpenings } from './useOpenings';
import { WaitingContext, WidgetOrderContext } from './useWaitingForData';

const PATIENCE_MILLISECONDS = 1000;
/** Hidden tabs aren't drawn. Right after a tab is opened, the changes from that time may still reorder the widgets. */
const CATCH_UP_MILLISECONDS = 300;

/** What the widgets have reported, by their ids. */
type Reports = {
  waiting: Set<string>;
  /** Widgets that were drawn, but have no height. */
  empty: Set<string>;
  isPatient: boolean;
  opening: number;
  openedAt: number;
};

/** The widgets to show, in order: those already shown keep their places, and new ones are added at the bottom. */
function nextShown(order: readonly string[], shown: readonly string[], { waiting, empty, isPatient }: Reports) {
  const next = shown.filter((id) => order.includes(id) && !empty.has(id));
  for (const id of order) {
    if (next.includes(id) || empty.has(id)) continue;
    if (!waiting.has(id)) next.push(id);
    else if (isPatient) break;
  }
  return next;
}

type Props = {
  /** Each needs a key. */
  widgets: readonly ReactElement[];
  /** Called with true while some widget hasn't appeared yet. */
  onWaiting?: (isWaiting: boolean) => void;
};

/**
 * Draws widgets one below the other, without moving what a member is about to press. A widget waits for those above it,
 * but at most a second. A late one is added at the bottom, and moves to its own place when the member comes back.
 */
export function TopDown({ widgets, onWaiting }: Props) {
  const opening = useOpenings();
  const [reports] = useState<Reports>(() => ({
    waiting: new Set(),
    empty: new Set(),
    isPatient: true,
    opening,
    openedAt: 0,
  }));
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [shown, setShown] = useState<readonly string[]>([]);

  useEffect(() => {
    const timer = setTimeout(() => {
      reports.isPatient = false;
      redraw();
    }, PATIENCE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [reports]);

  const tell = useCallback(
    (about: 'waiting' | 'empty', id: string, isSo: boolean) => {
      if (reports[about].has(id) === isSo) return;
      if (isSo) reports[about].add(id);
      else reports[about].delete(id);
      redraw();
    },
    [reports],
  );

  // Runs after each drawing but before the result is visible. The widgets have then reported whether they are waiting.
  useLayoutEffect(() => {
    const order = widgets.map(({ key }) => String(key));
    if (reports.opening !== opening) {
      reports.opening = opening;
      reports.openedAt = clock.now();
    }
    const next = nextShown(order, shown, reports);
    // The tab was opened just now, so no widget that the member is about to press can move away.
    if (clock.now() - reports.openedAt < CATCH_UP_MILLISECONDS)
      next.sort((a, b) => order.indexOf(a) - order.indexOf(b));
    if (next.join() !== shown.join()) setShown(next);
    onWaiting?.(order.some((id) => reports.waiting.has(id) && !next.includes(id)));
  });

  const inOrder = [
    ...shown.flatMap((id) => widgets.find(({ key }) => key === id) ?? []),
    ...widgets.filter(({ key }) => !shown.includes(String(key))),
  ];
  return (
    <WidgetOrderContext value={shown.join()}>
      {inOrder.map((widget) => (
        <Place key={widget.key} id={String(widget.key)} isShown={shown.includes(String(widget.key))} tell={tell}>
          {widget}
        </Place>
      ))}
    </WidgetOrderContext>
  );
}

type PlaceProps = {
  id: string;
  isShown: boolean;
  tell: (about: 'waiting' | 'empty', id: string, isSo: boolean) => void;
  children: ReactElement;
};

/** A hidden widget is mounted, too, so that it can load its data. */
const Place = memo(function Place({ id, isShown, tell, children }: PlaceProps) {
  const [isWaiting, setIsWaiting] = useState(false);
  const tellWaiting = useCallback(
    (isWaiting: boolean) => {
      setIsWaiting(isWaiting);
      tell('waiting', id, isWaiting);
    },
    [tell, id],
  );
  return (
    <View style={!isShown && styles.hidden} aria-hidden={!isShown || undefined}>
      {/* The minimum height keeps a waiting widget from counting as empty, and it is measured again afterwards. */}
      <View
        style={isWaiting && { minHeight: 1 }}
        onLayout={({ nativeEvent }) => tell('empty', id, nativeEvent.layout.height === 0)}
      >
        <WaitingContext value={tellWaiting}>{children}</WaitingContext>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({ hidden: { height: 0, overflow: 'hidden' } });
