import { type RefObject, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { AccessibilityInfo, Animated, type View } from 'react-native';
import { useNativeDriver } from '../Components/motion/nativeDriver';

/**
 * A part of the intake on its way over the screen: 0 before it comes, 1 in place, 2 after it has left. It goes upwards, or
 * to the left.
 */
export function passing(position: Animated.Value, isHorizontal: boolean) {
  const shift = position.interpolate({ inputRange: [0, 1, 2], outputRange: [100, 0, -100] });
  return {
    opacity: position.interpolate({ inputRange: [0, 1, 2], outputRange: [0, 1, 0] }),
    transform: [isHorizontal ? { translateX: shift } : { translateY: shift }],
  };
}

type Motion = Pick<Animated.CompositeAnimation, 'start'>;
/** Phones can change a view without drawing it anew. */
type NativeView = View & { setNativeProps?: (props: object) => void };

const setViewRenderToHardwareTexture = (view: NativeView | null | undefined, isOn: boolean) =>
  view?.setNativeProps?.({ renderToHardwareTextureAndroid: isOn });

/** Android moves a view more smoothly when it is drawn once, as a picture. One that is stopped is about to move again. */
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
 * Plays a motion, and then goes on. Whoever has asked for less motion gets none, and waits for none: the system is asked
 * each time, since it doesn't answer at once. Returns what stops it; then nothing goes on.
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

/** Lets content in. Once there is none any more, what was there leaves, and is drawn until it is out of sight. */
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
