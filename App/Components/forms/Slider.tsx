import { useRef, useState } from 'react';
import { type AccessibilityActionEvent, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useTheme } from 'styled-components/native';
import { readerRules } from '../../Platform/readerRules';
import { Colors } from '../../Themes';
import type { SliderProps } from './Slider.types';

const THUMB = 28;

/** Members drag it, or change it in steps with a screen reader. */
export function Slider({ value, min, max, step, onChange, onChangeFinish, label, valueText, testID }: SliderProps) {
  const { accent } = useTheme().colors;
  const [width, setWidth] = useState(0);
  /** The left end of the slider on the screen. */
  const start = useRef(0);
  const within = (wanted: number) => Math.min(max, Math.max(min, wanted));
  const share = (within(value) - min) / (max - min);
  const length = Math.max(1, width - THUMB);

  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    const steps = Math.round(((nativeEvent.pageX - start.current - THUMB / 2) / length) * ((max - min) / step));
    const wanted = within(min + steps * step);
    if (wanted !== value) onChange(wanted);
  };
  const grab = (event: GestureResponderEvent) => {
    start.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
    follow(event);
  };
  const makeStep = ({ nativeEvent }: AccessibilityActionEvent) => {
    onChange(within(value + (nativeEvent.actionName === 'increment' ? step : -step)));
    onChangeFinish?.();
  };

  return (
    <View
      style={styles.slider}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      // Otherwise the surrounding sheet would take over the drag.
      onResponderTerminationRequest={() => false}
      onResponderGrant={grab}
      onResponderMove={follow}
      onResponderRelease={onChangeFinish}
      // Android's scroll views take over without asking.
      onResponderTerminate={onChangeFinish}
      accessible
      accessibilityRole="adjustable"
      accessibilityActions={readerRules.stepActions}
      onAccessibilityAction={makeStep}
      accessibilityValue={{ min, max, now: value, text: valueText }}
      aria-label={label}
      testID={testID}
    >
      {/* Touch positions are relative to the touched view, which must be the slider itself. */}
      <View style={styles.track} pointerEvents="none">
        <View style={[styles.filled, { width: share * length + THUMB / 2, backgroundColor: accent }]} />
      </View>
      <View style={[styles.thumb, { left: share * length, backgroundColor: accent }]} pointerEvents="none" />
    </View>
  );
}

export default Slider;

const styles = StyleSheet.create({
  slider: { height: 44, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: Colors.buttonLinen },
  filled: { height: '100%' },
  thumb: { position: 'absolute', width: THUMB, height: THUMB, borderRadius: THUMB / 2 },
});
