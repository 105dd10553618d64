import { useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, TextInput, type TextInputKeyPressEvent, View } from 'react-native';
import type { GrowingInputProps } from './GrowingInput.types';
import { inputText } from './inputText';

/**
 * A field as high as what stands in it. Browsers' own fields never are: this one lies over the same text, which is not
 * to be seen but gives the height, without any measuring at each key.
 */
export function GrowingInput({ style, onGrow, onSubmitEditing, onPressIn, ...input }: GrowingInputProps) {
  /** The library's own way to send from a field of several lines takes the focus away. */
  const sendWithEnter = (event: TextInputKeyPressEvent) => {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
    // By its key code alone Safari tells that Enter has only chosen a word.
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229 || !onSubmitEditing) return;
    event.preventDefault();
    onSubmitEditing(event as never);
  };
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
      <TextInput
        {...input}
        // In browsers the library's field knows clicks only.
        {...({ onClick: onPressIn } as object)}
        multiline
        onKeyPress={sendWithEnter}
        style={[inputText, styles.input]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { overflow: 'hidden' },
  mirror: { visibility: 'hidden' } as object,
  input: { ...StyleSheet.absoluteFill, outlineStyle: 'none', resize: 'none' } as object,
});
