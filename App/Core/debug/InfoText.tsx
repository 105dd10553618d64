import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';

type ValueProps = { value: string; color?: string };

/** A line in the tool box that flashes when its value changes. */
export function InfoTextValue({ value, color = 'grey' }: ValueProps) {
  const opacity = useRef(new Animated.Value(1)).current;
  const shown = useRef(value);

  useEffect(() => {
    if (shown.current && shown.current !== value) {
      opacity.setValue(0.5);
      Animated.timing(opacity, { toValue: 1, duration: 1000, delay: 150, useNativeDriver: false }).start();
    }
    shown.current = value;
  }, [value, opacity]);

  return (
    <Animated.View style={[styles.line, { backgroundColor: color, opacity }]}>
      <Text style={styles.text}>{value}</Text>
    </Animated.View>
  );
}

type BooleanProps = { value: boolean; trueText: string; falseText: string };

export function InfoTextBoolean({ value, trueText, falseText }: BooleanProps) {
  return <InfoTextValue value={value ? trueText : falseText} color={value ? 'green' : 'orange'} />;
}

const styles = StyleSheet.create({
  line: { width: '100%', paddingVertical: 8 },
  text: { paddingLeft: 16, fontSize: 12, color: 'white' },
});
