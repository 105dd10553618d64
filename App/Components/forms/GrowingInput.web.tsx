import { useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, TextInput, View } from 'react-native';
import type { GrowingInputProps } from './GrowingInput.types';
import { inputText } from './inputText';

/**
 * A field as high as what stands in it. Browsers' own fields never are: this one lies over the same text, which is not
 * to be seen but gives the height, without any measuring at each key.
 */
export function GrowingInput({ style, onGrow, ...input }: GrowingInputProps) {
  const height = useRef<number>(undefined);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const isFirst = height.current === undefined;
    if (height.current === nativeEvent.layout.height) return;
    height.current = nativeEvent.layout.height;
    if (!isFirst) onGrow?.();
  };
  return (
    <View style={[style, styles.field]} onLayout={onLayout}>
      {/* A last line that is still empty counts only with something in it. */}
      <Text aria-hidden style={[inputText, styles.mirror]}>{`${input.value || input.placeholder}\u200B`}</Text>
      <TextInput {...input} multiline style={[inputText, styles.input]} />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { overflow: 'hidden' },
  mirror: { visibility: 'hidden' } as object,
  input: { ...StyleSheet.absoluteFill, outlineStyle: 'none', resize: 'none' } as object,
});
