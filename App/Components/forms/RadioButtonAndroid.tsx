import { useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from 'styled-components/native';
import { Metrics } from '../../Themes';
import { useNativeDriver } from '../motion/nativeDriver';
import { unseenEdge } from '../pictures/unseenEdge';
import { Typography } from '../texts/Typography';

export const RadioButtonAndroidStyles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  radioContainer: { alignItems: 'center', justifyContent: 'center' },
  radio: { width: 20, height: 20, borderRadius: 10, margin: Metrics.baseMargin / 2 },
  dot: { ...unseenEdge, borderWidth: 5, width: 10, height: 10, borderRadius: 5 },
  label: { flexShrink: 1 },
  disabled: { opacity: 0.4 },
});
const styles = RadioButtonAndroidStyles;

export type RadioButtonAndroidProps<Value> = {
  value: Value;
  status?: 'checked' | 'unchecked';
  label?: string;
  disabled?: boolean;
  onPress?: (value: Value) => void;
  testID?: string;
};

export function RadioButtonAndroid<Value>({
  value,
  status,
  label,
  disabled,
  onPress,
  testID,
}: RadioButtonAndroidProps<Value>) {
  const { text } = useTheme().colors;
  const ringWidth = useRef(new Animated.Value(2)).current;
  const dotScale = useRef(new Animated.Value(1)).current;
  const drawnStatus = useRef(status);
  const isChecked = status === 'checked';

  useEffect(() => {
    if (drawnStatus.current === status) return;
    drawnStatus.current = status;
    if (status === 'checked') {
      dotScale.setValue(1.2);
      Animated.timing(dotScale, { toValue: 1, duration: 150, useNativeDriver }).start();
    } else {
      ringWidth.setValue(10);
      Animated.timing(ringWidth, { toValue: 2, duration: 150, useNativeDriver: false }).start();
    }
  }, [status, dotScale, ringWidth]);

  return (
    <Pressable
      onPress={() => onPress?.(value)}
      disabled={disabled}
      role="radio"
      aria-checked={isChecked}
      aria-disabled={disabled}
      aria-label={label}
      aria-live="polite"
      testID={testID}
    >
      <View style={[styles.container, disabled && styles.disabled]}>
        <Animated.View style={[styles.radio, { borderColor: text, borderWidth: ringWidth }]}>
          {isChecked && (
            <View style={[StyleSheet.absoluteFill, styles.radioContainer]}>
              <Animated.View style={[styles.dot, { backgroundColor: text, transform: [{ scale: dotScale }] }]} />
            </View>
          )}
        </Animated.View>
        {!!label && (
          <Typography variant="subheader" style={styles.label}>
            {label}
          </Typography>
        )}
      </View>
    </Pressable>
  );
}

export default RadioButtonAndroid;
