import { useRef, useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from 'styled-components/native';
import { Colors, Metrics } from '../../Themes';
import { unseenEdge } from '../pictures/unseenEdge';
import { adjustable } from './adjustable';

type Pair = readonly [low: number, high: number];

type Props = {
  value: Pair;
  minValue: number;
  maxValue: number;
  /** Called whenever the range changes during a drag. */
  onChange?: (value: Pair) => void;
  /** Called when the member releases a thumb. */
  onChangeFinish?: (value: Pair) => void;
  step?: number;
  allowOverlap?: boolean;
  /** For the track outside the chosen range. */
  unselectedStyle?: StyleProp<ViewStyle>;
  /** The names of the lower and the upper thumb for screen readers. */
  labels: readonly [string, string];
};

const THUMB = 20;
/** The smallest distance between the thumbs, in steps. */
const DISTANCE = 5;

/** A slider with two thumbs to choose a range. */
export function SliderComponent({
  value,
  minValue,
  maxValue,
  onChange,
  onChangeFinish,
  step = 5,
  allowOverlap = false,
  unselectedStyle,
  labels,
}: Props) {
  const { accent } = useTheme().colors;
  const [width, setWidth] = useState(0);
  /** The thumb that is being dragged, and the range that it gives. */
  const [held, setHeld] = useState<{ thumb: 0 | 1; pair: Pair }>();
  /** The left end of the slider on the screen. */
  const start = useRef(0);
  const pair = held?.pair ?? value;
  const length = Math.max(1, width - THUMB);
  const placeOf = (amount: number) => ((amount - minValue) / (maxValue - minValue)) * length;

  function moved(thumb: 0 | 1, wanted: number): Pair {
    const gap = allowOverlap ? 0 : DISTANCE * step;
    const [low, high] = pair;
    return thumb === 0
      ? [Math.max(minValue, Math.min(wanted, high - gap)), high]
      : [low, Math.min(maxValue, Math.max(wanted, low + gap))];
  }
  const amountAt = ({ nativeEvent }: GestureResponderEvent) => {
    const share = (nativeEvent.pageX - start.current - THUMB / 2) / length;
    return minValue + Math.round((share * (maxValue - minValue)) / step) * step;
  };
  function hold(thumb: 0 | 1, wanted: number) {
    const next = moved(thumb, wanted);
    setHeld({ thumb, pair: next });
    if (next.join() !== pair.join()) onChange?.(next);
  }
  function grab(event: GestureResponderEvent) {
    start.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
    const amount = amountAt(event);
    const [low, high] = pair;
    hold(Math.abs(amount - low) < Math.abs(amount - high) || amount < low ? 0 : 1, amount);
  }
  function release() {
    setHeld(undefined);
    if (held) onChangeFinish?.(held.pair);
  }
  const makeStep = (thumb: 0 | 1) => (direction: 1 | -1) => {
    const next = moved(thumb, pair[thumb] + direction * step);
    onChange?.(next);
    onChangeFinish?.(next);
  };

  return (
    <View
      style={styles.slider}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      // Otherwise a surrounding scroll view would take over the drag.
      onResponderTerminationRequest={() => false}
      onResponderGrant={grab}
      onResponderMove={(event) => held && hold(held.thumb, amountAt(event))}
      onResponderRelease={release}
      onResponderTerminate={release}
      testID="rangeSlider"
    >
      <View style={[styles.track, unselectedStyle]} pointerEvents="none" />
      <View
        pointerEvents="none"
        style={[
          styles.chosen,
          { backgroundColor: accent, left: placeOf(pair[0]) + THUMB / 2, width: placeOf(pair[1]) - placeOf(pair[0]) },
        ]}
      />
      {([0, 1] as const).map((thumb) => {
        const now = pair[thumb];
        const reading = { label: labels[thumb], text: String(now), min: minValue, max: maxValue, now };
        return (
          <View
            key={thumb}
            {...adjustable(reading, makeStep(thumb))}
            // Touch positions are relative to the touched view, which must be the slider itself.
            pointerEvents="none"
            style={[styles.thumb, { left: placeOf(now), backgroundColor: accent }]}
          />
        );
      })}
    </View>
  );
}

export default SliderComponent;

const styles = StyleSheet.create({
  slider: { height: 44, justifyContent: 'center' },
  track: {
    height: 6,
    borderRadius: 4,
    marginHorizontal: THUMB / 2,
    backgroundColor: Colors.textInverted,
  },
  chosen: { ...unseenEdge, position: 'absolute', height: 6, borderRadius: 4 },
  thumb: {
    ...unseenEdge,
    borderWidth: THUMB / 2,
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    borderRadius: Metrics.baseMargin,
  },
});
