import {
  type CSSProperties,
  type KeyboardEvent,
  memo,
  startTransition,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes/metrics';
import { AT_BOTTOM, type MessageListProps } from './MessageList.types';

/** More than any window shows at once. */
const SCREENFUL = 25;

/**
 * A box that scrolls from the bottom: its place is counted from the newest post, so that nothing moves when older ones are
 * drawn above. Browsers hold a reader's place against new posts below by themselves, all but Safari.
 *
 * Only the newest posts are drawn, and more with every screenful that the member goes back.
 */
export const MessageList = memo(({ ref, ids, renderPost, children, onAtBottom, onNearOldest }: MessageListProps) => {
  const box = useRef<HTMLDivElement>(null);
  const posts = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(SCREENFUL);
  const rowCount = Math.min(drawn, ids.length);

  useImperativeHandle(ref, () => ({
    scrollToNewest(isAnimated) {
      if (box.current?.scrollTop === 0) return;
      const isStill = !isAnimated || matchMedia('(prefers-reduced-motion: reduce)').matches;
      box.current?.scrollTo({ top: 0, behavior: isStill ? 'instant' : 'smooth' });
    },
  }));

  const notePlace = useKeptPlace(box, posts, ids);

  function look() {
    if (!box.current) return;
    notePlace();
    const { scrollTop, scrollHeight, clientHeight } = box.current;
    const above = scrollHeight - clientHeight + scrollTop;
    const isAllDrawn = drawn >= ids.length;
    onAtBottom(-scrollTop < AT_BOTTOM);
    onNearOldest(isAllDrawn && above < clientHeight / 2);
    if (!isAllDrawn && above < 2 * clientHeight) startTransition(() => setDrawn(drawn + SCREENFUL));
    // Whoever has come back down needs the long way up no more.
    else if (scrollTop === 0 && drawn > 8 * SCREENFUL) startTransition(() => setDrawn(2 * SCREENFUL));
  }

  const newestLook = useRef(look);
  useLayoutEffect(() => {
    newestLook.current = look;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes how far it is to the oldest post
  useEffect(() => newestLook.current(), [ids, drawn]);
  useEffect(() => {
    const observer = new ResizeObserver(() => newestLook.current());
    if (box.current) observer.observe(box.current);
    return () => observer.disconnect();
  }, []);

  // The oldest post loses its date when others come before it: a browser that held on to its top would move all below.
  // Allowed again in that same moment, it would still be taken.
  const [wereOldest] = useState(() => new Set<string | number>());
  for (const id of ids.slice(-1)) wereOldest.add(id);

  const rows = [];
  for (let index = rowCount - 1; index >= 0; index -= 1) {
    const id = ids[index];
    rows.push(
      <div key={id} style={id !== undefined && wereOldest.has(id) ? styles.wasOldest : undefined}>
        {renderPost(index)}
      </div>,
    );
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
      onKeyDown={moveFocus}
      style={styles.box}
    >
      <div ref={posts} style={styles.posts}>
        {rows}
        {children}
      </div>
    </div>
  );
});

type ElementRef = { current: HTMLElement | null };

/**
 * For Safari: what comes below the place where the member reads must not push it up. Gives the function that takes note of
 * the place at each scrolling.
 */
function useKeptPlace(box: ElementRef, posts: ElementRef, ids: MessageListProps['ids']) {
  const place = useRef<{ row: Element; bottom: number }>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only other posts move the one that is being read
  useLayoutEffect(() => {
    if (!box.current || !place.current?.row.isConnected || box.current.scrollTop === 0) return;
    const { row, bottom } = place.current;
    box.current.scrollTop += row.getBoundingClientRect().bottom - bottom;
  }, [ids]);

  return () => {
    if (CSS.supports('overflow-anchor', 'auto') || !box.current || !posts.current) return;
    const { top } = box.current.getBoundingClientRect();
    const row = Array.from(posts.current.children).find((child) => child.getBoundingClientRect().bottom > top);
    place.current = row && { row, bottom: row.getBoundingClientRect().bottom };
  };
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
    flexDirection: 'column-reverse',
    flex: '1 1 0',
    minHeight: 0,
    width: '100%',
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    outlineOffset: -2,
  },
  wasOldest: { overflowAnchor: 'none' },
  posts: {
    flex: 'none',
    boxSizing: 'border-box',
    width: '100%',
    maxWidth: 800,
    margin: '0 auto',
    padding: `0 ${Metrics.baseMargin}px 4px`,
  },
} satisfies Record<string, CSSProperties>;
