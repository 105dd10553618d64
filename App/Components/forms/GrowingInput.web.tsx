import { useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, TextInput, type TextInputKeyPressEvent, View } from 'react-native';
import type { GrowingInputProps } from './GrowingInput.types';
import { inputText } from './inputText';

/**
 * A text field that grows with its text. A browser's text field can't, so it lies on top of an invisible copy of the
 * text, which sets the height without measuring after every key.
 */
export function GrowingInput({ style, onGrow, onSubmitEditing, onPressIn, ...input }: GrowingInputProps) {
  /** Sends with Enter. React Native's own way to do so would remove the focus from the field. */
  const sendWithEnter = (event: TextInputKeyPressEvent) => {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
    // Enter can also confirm a word of an input method, which Safari reports only as key code 229.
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
      {/* The zero-width space gives an empty last line its height. */}
      <Text aria-hidden style={[inputText, styles.mirror]}>{`${input.value || input.placeholder}\u200B`}</Text>
      <TextInput
        {...input}
        // In browsers, React Native's text field has no `onPressIn`.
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
