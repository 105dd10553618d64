import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { adjustable } from '../../Components/forms/adjustable';

type Chart = {
  label: string;
  /** What each point says, in the order in which one goes through them. */
  texts: readonly string[];
  /** The point that is shown when nobody points at one. */
  initial: number;
  /** Which point lies nearest to a place in the chart. */
  nearest?: (x: number) => number;
  /** What scrolls around the chart must not take the finger over. */
  onHold?: (isHeld: boolean) => void;
};

/** Goes through the points of a chart, by finger, by keyboard or with a screen reader. */
export function usePointer({ label, texts, initial, nearest, onHold }: Chart) {
  const [pointed, setPointed] = useState<number>();
  const current = pointed !== undefined && pointed < texts.length ? pointed : initial;
  /** Where the chart begins on the screen. */
  const start = useRef(0);
  const leave = () => setPointed(undefined);

  const follow = ({ nativeEvent }: GestureResponderEvent) => setPointed(nearest?.(nativeEvent.pageX - start.current));
  const letGo = () => {
    onHold?.(false);
    leave();
  };
  const touch = nearest && {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant(event: GestureResponderEvent) {
      start.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
      onHold?.(true);
      follow(event);
    },
    onResponderMove: follow,
    onResponderRelease: letGo,
    onResponderTerminate: letGo,
  };
  const last = texts.length - 1;
  const step = (direction: 1 | -1) => setPointed(Math.min(last, Math.max(0, current + direction)));
  const reading = { label, text: texts[current] ?? '', min: 1, max: texts.length, now: current + 1 };
  return { current, handlers: { ...touch, ...adjustable(reading, step), onBlur: leave } };
}
