import { useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, Pressable, StyleSheet, type TextInput } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { raised } from '../../Components/cards/raised';
import { GrowingInput } from '../../Components/forms/GrowingInput';
import { useUnsavedText } from '../../Components/forms/unsavedText';
import { useKeyboardVisible } from '../../Components/layout/useKeyboardVisible';
import { useNativeDriver } from '../../Components/motion/nativeDriver';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import type { AnswerFormProps } from '../prompt';

const SLIDE_MILLISECONDS = 400;

/** Moves the card down while the keyboard is open, because the space for the system's bar isn't needed then. */
function useSlide(): Animated.Value {
  const [offset] = useState(() => new Animated.Value(0));
  const isKeyboardVisible = useKeyboardVisible();
  const isStill = useReducedMotion();
  useEffect(() => {
    const slide = Animated.timing(offset, {
      toValue: isKeyboardVisible ? Metrics.bottomSpace : 0,
      duration: isStill ? 0 : SLIDE_MILLISECONDS,
      useNativeDriver,
    });
    slide.start();
    return () => slide.stop();
  }, [isKeyboardVisible, isStill, offset]);
  return offset;
}

/** A text answer. It stays on one line, however long it gets. */
export function IntakeText({
  placeholder_text,
  disabled,
  refusedText = '',
  sendAnswer,
}: AnswerFormProps<[text: string]>) {
  const [text, setText] = useState(refusedText);
  useUnsavedText(text);
  const field = useRef<TextInput>(null);
  const translateY = useSlide();
  const isIncomplete = disabled || text.trim() === '';

  function send() {
    if (isIncomplete) return;
    Keyboard.dismiss();
    sendAnswer(text);
  }

  return (
    <Animated.View style={[styles.card, { transform: [{ translateY }] }]}>
      <Pressable onPress={() => field.current?.focus()} accessible={false} tabIndex={-1} style={styles.content}>
        <GrowingInput
          ref={field}
          value={text}
          onChangeText={(typed) => setText(typed.replace(/[\r\n]/g, ''))}
          placeholder={placeholder_text}
          placeholderTextColor={Colors.buttonPrimarySelected}
          aria-label={placeholder_text}
          selectionColor={Colors.text}
          editable={!disabled}
          returnKeyType="next"
          blurOnSubmit
          onSubmitEditing={send}
          style={styles.field}
          testID="intake-text"
        />
        <PrimaryButton
          slim
          title={I18n.t('IntakeComponent.next')}
          analyticsName="IntakeComponent.text.next"
          disabled={isIncomplete}
          onPress={send}
          style={styles.next}
        />
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...raised,
    width: '100%',
    minHeight: 60,
    marginBottom: -Metrics.baseMargin / 2,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.elementsBg,
  },
  content: { padding: 1.5 * Metrics.baseMargin, paddingBottom: Metrics.bottomSpace + Metrics.baseMargin },
  field: { maxHeight: 0.15 * Metrics.screenHeight },
  next: { alignSelf: 'flex-end', marginHorizontal: 0 },
});
