import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { adjustable } from '../../Components/forms/adjustable';

type Chart = {
  label: string;
  /** The description of each point, in order. */
  texts: readonly string[];
  /** The point that is shown if the member hasn't chosen one. */
  initial: number;
  /** Returns the point nearest to a position in the chart. */
  nearest?: (x: number) => number;
  /** Called with true while a finger is on the chart, so that the page doesn't scroll. */
  onHold?: (isHeld: boolean) => void;
};

/** Lets members select the points of a chart by touch, keyboard or screen reader. */
export function usePointer({ label, texts, initial, nearest, onHold }: Chart) {
  const [pointed, setPointed] = useState<number>();
  const current = pointed !== undefined && pointed < texts.length ? pointed : initial;
  /** The position of the chart on the screen. */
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
