import {
  type CSSProperties,
  type KeyboardEvent,
  memo,
  startTransition,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes/metrics';
import { AT_BOTTOM, type MessageListProps } from './MessageList.types';

/** More rows than any window shows at once. */
const SCREENFUL = 25;

/**
 * An ordinary column that starts scrolled to its end. With `column-reverse`, browsers would keep the reading position
 * themselves, but they jump by whole screens if posts are added at the top during a swipe. Only the newest posts are
 * drawn at first, and more as the member scrolls up.
 */
export const MessageList = memo(({ ref, ids, renderPost, children, onAtBottom, onNearOldest }: MessageListProps) => {
  const box = useRef<HTMLDivElement>(null);
  const posts = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(SCREENFUL);
  const rowCount = Math.min(drawn, ids.length);
  const { notePlace, keepPlace } = useReadingPlace(box, posts);
  /** While the list scrolls back to the newest post, the member counts as being there, unless they scroll away. */
  const isReturning = useRef(false);
  const takeOver = () => {
    isReturning.current = false;
  };

  useImperativeHandle(ref, () => ({
    scrollToNewest(isAnimated) {
      if (!box.current || roomBelow(box.current) < 1) return;
      const isStill = !isAnimated || matchMedia('(prefers-reduced-motion: reduce)').matches;
      isReturning.current = !isStill;
      box.current.scrollTo({ top: box.current.scrollHeight, behavior: isStill ? 'instant' : 'smooth' });
    },
  }));

  function look(isScrolling = false) {
    // A screen that is covered by another one has no height.
    if (!box.current?.clientHeight) return;
    notePlace();
    const { scrollTop, clientHeight } = box.current;
    const below = roomBelow(box.current);
    if (below < 1) isReturning.current = false;
    // There must also be room for more rows: if older posts came without a new row, the oldest one would lose its date
    // line, and the list can't scroll further up to make up for it.
    const isAllDrawn = drawn > ids.length;
    const isAtBottom = isReturning.current || below < AT_BOTTOM;
    // Only scrolling leads away from the bottom. A new post doesn't, or the list wouldn't scroll to it.
    if (isScrolling || isAtBottom) onAtBottom(isAtBottom);
    onNearOldest(isAllDrawn && scrollTop < clientHeight / 2);
    if (!isAllDrawn && scrollTop < 3 * clientHeight) startTransition(() => setDrawn(drawn + SCREENFUL));
    // Once the member is back at the bottom, most of the older rows are no longer needed.
    else if (below < 1 && drawn > 8 * SCREENFUL) startTransition(() => setDrawn(2 * SCREENFUL));
  }

  const newestLook = useRef(look);
  useLayoutEffect(() => {
    newestLook.current = look;
    keepPlace();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes how far it is to the oldest post
  useEffect(() => newestLook.current(), [ids, drawn]);
  useEffect(() => {
    const observer = new ResizeObserver(() => {
      keepPlace();
      newestLook.current();
    });
    for (const { current } of [box, posts]) if (current) observer.observe(current);
    return () => observer.disconnect();
  }, [keepPlace]);

  const rows = [];
  for (let index = rowCount - 1; index >= 0; index -= 1) {
    const id = ids[index];
    rows.push(<div key={id}>{renderPost(index)}</div>);
  }
  return (
    <div
      ref={box}
      role="log"
      aria-label={I18n.t('AccessibilityIcons.chat.messages')}
      // `Conversation` announces new posts. A live region would also read out older posts when they are drawn.
      aria-live="off"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it
      tabIndex={0}
      data-testid="conversation"
      onScroll={() => look(true)}
      onWheel={takeOver}
      onPointerDown={takeOver}
      onKeyDown={(event) => {
        takeOver();
        moveFocus(event);
      }}
      style={styles.box}
    >
      <div ref={posts} style={styles.posts}>
        {rows}
        {children}
      </div>
    </div>
  );
});

const roomBelow = ({ scrollHeight, clientHeight, scrollTop }: HTMLElement) => scrollHeight - clientHeight - scrollTop;

type ElementRef = { current: HTMLElement | null };

/**
 * Keeps the reading position. `notePlace` remembers it at each scrolling; `keepPlace` restores it when posts were
 * added, removed or resized. A member who is at the newest post stays at the newest post.
 */
function useReadingPlace(box: ElementRef, posts: ElementRef) {
  const place = useRef<{ row: Element; bottom: number }>(undefined);
  return useMemo(() => {
    /** Measured from the top of the list. Uses the lower edge, because a row's date line above may disappear. */
    const bottomOf = (row: Element) =>
      row.getBoundingClientRect().bottom - (box.current?.getBoundingClientRect().top ?? 0);

    function uppermostInSight(): Element | undefined {
      const rows = posts.current?.children ?? [];
      let [first, last] = [0, rows.length - 1];
      while (first < last) {
        const middle = (first + last) >> 1;
        if (bottomOf(rows[middle] as Element) > 0) last = middle;
        else first = middle + 1;
      }
      return rows[first];
    }

    /** The heights of the list and its content when the position was last restored. */
    let heights = '';
    const heightsNow = () => `${box.current?.scrollHeight} ${box.current?.clientHeight}`;

    function keepPlace(): void {
      if (!box.current?.clientHeight) return;
      if (!place.current) box.current.scrollTop = box.current.scrollHeight;
      else if (place.current.row.isConnected) {
        const moved = bottomOf(place.current.row) - place.current.bottom;
        if (Math.abs(moved) >= 1) box.current.scrollTop += moved;
      }
      heights = heightsNow();
    }

    return {
      keepPlace,
      notePlace() {
        // If the newest post went out of view only because a header appeared, go back to it.
        if (!place.current && heights !== heightsNow()) keepPlace();
        const row = box.current && roomBelow(box.current) >= 1 ? uppermostInSight() : undefined;
        place.current = row && { row, bottom: bottomOf(row) };
      },
    };
  }, [box, posts]);
}

/** The arrow keys move the focus from message to message, starting with the last visible one. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  // In a text field, the arrow keys move the cursor.
  if (!step || event.target instanceof HTMLInputElement) return;
  const box = event.currentTarget;
  const messages = Array.from(box.querySelectorAll<HTMLElement>('[data-message]'));
  const focused = messages.indexOf(document.activeElement as HTMLElement);
  const { bottom } = box.getBoundingClientRect();
  const next =
    focused < 0
      ? messages.findLast((message) => message.getBoundingClientRect().top < bottom)
      : messages[focused + step];
  if (!next) return;
  event.preventDefault();
  next.focus();
}

const styles = {
  box: {
    display: 'flex',
    flexDirection: 'column',
    // Browsers would otherwise keep the position too, and move the list twice.
    overflowAnchor: 'none',
    flex: '1 1 0',
    minHeight: 0,
    width: '100%',
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    outlineOffset: -2,
  },
  posts: {
    flex: 'none',
    boxSizing: 'border-box',
    width: '100%',
    maxWidth: 800,
    // In a new conversation, the few messages are at the bottom.
    margin: 'auto auto 0',
    padding: `0 ${Metrics.baseMargin}px 4px`,
  },
} satisfies Record<string, CSSProperties>;
