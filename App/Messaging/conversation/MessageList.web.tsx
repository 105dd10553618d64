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

/** More than any window shows at once. */
const SCREENFUL = 25;

/**
 * An ordinary column that is opened at its end. A box that scrolls from the bottom would hold the reader's place by itself,
 * but browsers throw the reader past whole screens when such a box grows at its top while it is swiped.
 *
 * Only the newest posts are drawn, and more with every screenful that the member goes back.
 */
export const MessageList = memo(({ ref, ids, renderPost, children, onAtBottom, onNearOldest }: MessageListProps) => {
  const box = useRef<HTMLDivElement>(null);
  const posts = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(SCREENFUL);
  const rowCount = Math.min(drawn, ids.length);
  const { notePlace, keepPlace } = useReadingPlace(box, posts);
  /** On the way to the newest post, until the member takes over: it is there that they want to be. */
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

  function look() {
    // A covered screen has no height.
    if (!box.current?.clientHeight) return;
    notePlace();
    const { scrollTop, clientHeight } = box.current;
    const below = roomBelow(box.current);
    if (below < 1) isReturning.current = false;
    const isAllDrawn = drawn >= ids.length;
    onAtBottom(isReturning.current || below < AT_BOTTOM);
    onNearOldest(isAllDrawn && scrollTop < clientHeight / 2);
    if (!isAllDrawn && scrollTop < 3 * clientHeight) startTransition(() => setDrawn(drawn + SCREENFUL));
    // Whoever has come back down needs the long way up no more.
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
      // The conversation itself says what is new: readers would also read out the older posts that are drawn later.
      aria-live="off"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: what scrolls must be in reach of the keyboard
      tabIndex={0}
      data-testid="conversation"
      onScroll={look}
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
 * Where the member reads. `notePlace` takes note of it at each scrolling, `keepPlace` brings it back when something has come,
 * gone or grown. Whoever is at the newest post stays with the newest.
 */
function useReadingPlace(box: ElementRef, posts: ElementRef) {
  const place = useRef<{ row: Element; bottom: number }>(undefined);
  return useMemo(() => {
    /** From the top of the window. The lower edge, since the oldest post loses its date when others come before it. */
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

    /** Of the posts and of their window, when the place was last seen to. */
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
        // A header that has just appeared has taken the newest post out of sight, not the reader.
        if (!place.current && heights !== heightsNow()) keepPlace();
        const row = box.current && roomBelow(box.current) >= 1 ? uppermostInSight() : undefined;
        place.current = row && { row, bottom: bottomOf(row) };
      },
    };
  }, [box, posts]);
}

/** The arrow keys lead from message to message, beginning with the last one in sight. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  // In a field they move the cursor.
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
    // The place is kept by hand: browsers that did so too would move it twice.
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
    // The few messages of a new conversation stand at its foot.
    margin: 'auto auto 0',
    padding: `0 ${Metrics.baseMargin}px 4px`,
  },
} satisfies Record<string, CSSProperties>;
