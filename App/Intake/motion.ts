import { type RefObject, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { AccessibilityInfo, Animated, type View } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';

/**
 * Moves a part of the intake across the screen, upwards or to the left: at position 0 it has not come yet, at 1 it is
 * in place, and at 2 it has left.
 */
export function passing(position: Animated.Value, isHorizontal: boolean) {
  const shift = position.interpolate({ inputRange: [0, 1, 2], outputRange: [100, 0, -100] });
  return {
    opacity: position.interpolate({ inputRange: [0, 1, 2], outputRange: [0, 1, 0] }),
    transform: [isHorizontal ? { translateX: shift } : { translateY: shift }],
  };
}

type Motion = Pick<Animated.CompositeAnimation, 'start'>;
/** On phones, a view's properties can be changed without drawing it again. */
type NativeView = View & { setNativeProps?: (props: object) => void };

const setViewRenderToHardwareTexture = (view: NativeView | null | undefined, isOn: boolean) =>
  view?.setNativeProps?.({ renderToHardwareTextureAndroid: isOn });

/** On Android, a view rendered as a picture moves more smoothly. A stopped view stays one, as it soon moves again. */
export function androidWrapper(animation: Motion, view?: View | null): Motion {
  setViewRenderToHardwareTexture(view, true);
  return {
    start: (callback) =>
      animation.start(({ finished }) => {
        if (finished) setViewRenderToHardwareTexture(view, false);
        callback?.({ finished });
      }),
  };
}

const LEAVING_MILLISECONDS = 300;

export const comeIn = (position: Animated.Value) =>
  Animated.spring(position, { toValue: 1, damping: 13, useNativeDriver });
export const leave = (position: Animated.Value, toValue: 0 | 2 = 2) =>
  Animated.timing(position, { toValue, duration: LEAVING_MILLISECONDS, useNativeDriver });

/**
 * Plays an animation, then calls `then`. If the member prefers reduced motion, it calls `then` at once; the system is
 * asked each time, because its answer takes a moment. Returns a function that stops the animation and cancels `then`.
 */
export function play(motion: Animated.CompositeAnimation, then: () => void, view?: View | null): () => void {
  let isWanted = true;
  AccessibilityInfo.isReduceMotionEnabled().then((isReduced) => {
    if (!isWanted) return;
    if (isReduced) then();
    else androidWrapper(motion, view).start(({ finished }) => finished && isWanted && then());
  });
  return () => {
    isWanted = false;
    motion.stop();
  };
}

/**
 * Moves content in. When `content` becomes undefined, the old content moves out, and is drawn until it is out of sight.
 */
export function usePassage<Content>(content: Content | undefined, exit: 0 | 2, view?: RefObject<View | null>) {
  const [position] = useState(() => new Animated.Value(0));
  const [, drawWithout] = useReducer((count: number) => count + 1, 0);
  const drawn = useRef(content);
  if (content !== undefined) drawn.current = content;
  const isIn = content !== undefined;

  useLayoutEffect(() => {
    if (isIn) {
      position.setValue(0);
      return play(comeIn(position), () => position.setValue(1), view?.current);
    }
    return play(
      leave(position, exit),
      () => {
        position.setValue(0);
        drawn.current = undefined;
        drawWithout();
      },
      view?.current,
    );
  }, [isIn, exit, position, view]);

  return { position, shown: drawn.current };
}
