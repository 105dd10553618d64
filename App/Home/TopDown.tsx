import { memo, type ReactElement, useCallback, useEffect, useLayoutEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clock } from '../Platform/clock';
import { useOpenings } from './useOpenings';
import { WaitingContext, WidgetOrderContext } from './useWaitingForData';

const PATIENCE_MILLISECONDS = 1000;
/** A tab that is hidden isn't drawn. What has changed meanwhile shows up this soon after its opening. */
const CATCH_UP_MILLISECONDS = 300;

/** What is known of the widgets, by their ids. */
type News = {
  waiting: Set<string>;
  /** Those that have been drawn, and turned out to take no room. */
  empty: Set<string>;
  isPatient: boolean;
  opening: number;
  openedAt: number;
};

/** Which widgets show, and in which order: those that did before stay where they are, and whatever is new joins below. */
function inTurn(order: readonly string[], shown: readonly string[], { waiting, empty, isPatient }: News) {
  const next = shown.filter((id) => order.includes(id) && !empty.has(id));
  for (const id of order) {
    if (next.includes(id) || empty.has(id)) continue;
    if (!waiting.has(id)) next.push(id);
    else if (isPatient) break;
  }
  return next;
}

type Props = {
  /** Each has its own key. */
  widgets: readonly ReactElement[];
  /** Told whether some widget is still to come. */
  onWaiting?: (isWaiting: boolean) => void;
};

/**
 * Draws widgets one below the other, so that nothing that a member is about to press moves away. Each waits for those above
 * it, a second at most. One that comes later joins below what is drawn, and takes its own place when the member comes back.
 */
export function TopDown({ widgets, onWaiting }: Props) {
  const opening = useOpenings();
  const [news] = useState<News>(() => ({
    waiting: new Set(),
    empty: new Set(),
    isPatient: true,
    opening,
    openedAt: 0,
  }));
  const [, readNews] = useReducer((count: number) => count + 1, 0);
  const [shown, setShown] = useState<readonly string[]>([]);

  useEffect(() => {
    const timer = setTimeout(() => {
      news.isPatient = false;
      readNews();
    }, PATIENCE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [news]);

  const tell = useCallback(
    (about: 'waiting' | 'empty', id: string, isSo: boolean) => {
      if (news[about].has(id) === isSo) return;
      if (isSo) news[about].add(id);
      else news[about].delete(id);
      readNews();
    },
    [news],
  );

  // After each drawing, and before anybody sees it: by then the widgets have said whether they wait.
  useLayoutEffect(() => {
    const order = widgets.map(({ key }) => String(key));
    if (news.opening !== opening) {
      news.opening = opening;
      news.openedAt = clock.now();
    }
    const next = inTurn(order, shown, news);
    // The member has only just come, and has nothing under a finger yet.
    if (clock.now() - news.openedAt < CATCH_UP_MILLISECONDS) next.sort((a, b) => order.indexOf(a) - order.indexOf(b));
    if (next.join() !== shown.join()) setShown(next);
    onWaiting?.(order.some((id) => news.waiting.has(id) && !next.includes(id)));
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

/** A widget that waits for its turn is there already, and loads what it needs. */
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
      {/* What waits isn't empty yet. Its height changes when it has come, also when nothing has, and is measured then. */}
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
