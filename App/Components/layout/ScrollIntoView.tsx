import { createContext, type Ref, useContext, useImperativeHandle, useMemo, useRef } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';

export type Placement = {
  /** "auto" scrolls only as far as needed to show the whole view. */
  align?: 'auto' | 'top' | 'center' | 'bottom';
  /** Space to keep free at the edges. */
  insets?: { top?: number; bottom?: number };
};

type ScrollIntoView = (view: View, placement?: Placement) => void;

const ScrollIntoViewContext = createContext<ScrollIntoView>(() => {});

/** Scrolls the surrounding scroll view to one of its views. Does nothing if no surrounding view supports it. */
export const useScrollIntoView = () => useContext(ScrollIntoViewContext);

type Frame = { offset: number; height: number };

function targetOffset(view: { top: number; height: number }, frame: Frame, { align = 'auto', insets }: Placement) {
  const atTop = view.top - (insets?.top ?? 0);
  const atBottom = view.top + view.height + (insets?.bottom ?? 0) - frame.height;
  switch (align) {
    case 'top':
      return atTop;
    case 'bottom':
      return atBottom;
    case 'center':
      return (atTop + atBottom) / 2;
    default:
      return Math.min(atTop, Math.max(atBottom, frame.offset));
  }
}

/** A scroll view that can scroll to any view inside it. */
export function ScrollIntoViewHost({ ref, children, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroll = useRef<ScrollView>(null);
  const start = useRef<View>(null);
  const frame = useRef<Frame>({ offset: 0, height: 0 });
  useImperativeHandle(ref, () => scroll.current as ScrollView);

  const scrollIntoView = useMemo<ScrollIntoView>(
    () =>
      (view, placement = {}) => {
        start.current?.measureInWindow((_x, startTop) => {
          view.measureInWindow((_viewX, viewTop, _width, height) => {
            const y = targetOffset({ top: viewTop - startTop, height }, frame.current, placement);
            scroll.current?.scrollTo({ y: Math.max(0, y), animated: true });
          });
        });
      },
    [],
  );

  return (
    <ScrollView
      scrollEventThrottle={16}
      {...props}
      ref={scroll}
      onLayout={(event) => {
        frame.current.height = event.nativeEvent.layout.height;
        props.onLayout?.(event);
      }}
      onScroll={(event) => {
        frame.current.offset = event.nativeEvent.contentOffset.y;
        props.onScroll?.(event);
      }}
    >
      <View ref={start} collapsable={false} style={{ position: 'absolute', top: 0 }} />
      <ScrollIntoViewContext value={scrollIntoView}>{children}</ScrollIntoViewContext>
    </ScrollView>
  );
}
