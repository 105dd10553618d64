import { useCallback, useRef, useState } from 'react';
import {
  type ColorValue,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../Themes';
import { ModalWindow } from './ModalWindow';

export type ActionSheetOptions = {
  title?: string;
  options: readonly string[];
  /** -1 or undefined means that there is no such option. */
  destructiveButtonIndex?: number;
  cancelButtonIndex?: number;
  destructiveColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Gets the index of the chosen option, or undefined if the sheet was closed without a choice. */
export type ActionSheetCallback = (chosen?: number) => void;

const styles = StyleSheet.create({
  overlay: { flex: 1, justifyContent: 'flex-end', alignItems: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.5)' },
  sheet: {
    width: '100%',
    maxWidth: 500,
    maxHeight: '90%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    paddingTop: Metrics.baseMargin / 2,
    paddingBottom: Metrics.baseMargin / 2 + Metrics.bottomSpace,
  },
  options: { flexGrow: 0, flexShrink: 1 },
  title: { ...Fonts.style.subheader, textAlign: 'center', padding: Metrics.baseMargin },
  option: { minHeight: 52, justifyContent: 'center', paddingHorizontal: Metrics.baseMargin, paddingVertical: 8 },
  cancel: { borderTopWidth: 1, borderTopColor: Colors.elementsBorder },
  text: { ...Fonts.style.bodyLarge, lineHeight: 22, textAlign: 'center' },
});

/**
 * A short list of actions that slides up from the bottom. The caller also has to render `actionSheet`, so that it
 * appears above the caller's own window.
 */
export function useActionSheet() {
  const [sheet, setSheet] = useState<ActionSheetOptions | null>(null);
  const [isVisible, setIsVisible] = useState(false);
  const answer = useRef<{ callback: ActionSheetCallback; chosen?: number } | null>(null);

  const showActionSheet = useCallback((options: ActionSheetOptions, callback: ActionSheetCallback) => {
    if (answer.current) return;
    answer.current = { callback };
    setSheet(options);
    setIsVisible(true);
  }, []);

  const close = (chosen?: number) => {
    if (answer.current) answer.current.chosen = chosen;
    setIsVisible(false);
  };

  // Report the choice only after the sheet has closed, because its action may open another window.
  const onClosed = useCallback(() => {
    const given = answer.current;
    answer.current = null;
    given?.callback(given.chosen);
  }, []);

  const actionSheet = sheet && <ActionSheet {...sheet} isVisible={isVisible} onChoose={close} onClosed={onClosed} />;
  return { showActionSheet, actionSheet };
}

type ActionSheetProps = ActionSheetOptions & {
  isVisible: boolean;
  onChoose: ActionSheetCallback;
  onClosed: () => void;
};

function ActionSheet({
  title,
  options,
  destructiveButtonIndex,
  cancelButtonIndex,
  destructiveColor = ApplicationStyles.actionSheet.destructiveColor,
  containerStyle = ApplicationStyles.actionSheet.containerStyle,
  textStyle = ApplicationStyles.actionSheet.textStyle,
  isVisible,
  onChoose,
  onClosed,
}: ActionSheetProps) {
  const option = (text: string, position: number) => (
    <TouchableOpacity
      key={text}
      style={[styles.option, position === cancelButtonIndex && styles.cancel]}
      onPress={() => onChoose(position)}
      accessibilityRole="button"
    >
      <Text style={[styles.text, textStyle, position === destructiveButtonIndex && { color: destructiveColor }]}>
        {text}
      </Text>
    </TouchableOpacity>
  );
  const all = options.map(option);
  const isCancel = (_: unknown, position: number) => position === cancelButtonIndex;

  return (
    <ModalWindow
      visible={isVisible}
      animationType="fade"
      onRequestClose={() => onChoose()}
      onClosed={onClosed}
      label={title || options.filter((text, position) => !isCancel(text, position)).join(', ')}
      testID="actionSheet"
    >
      <View style={styles.overlay}>
        <Pressable style={styles.backdrop} onPress={() => onChoose()} tabIndex={-1} accessible={false} aria-hidden />
        <View style={[styles.sheet, containerStyle]}>
          {!!title && (
            <Text role="heading" style={[styles.title, textStyle]}>
              {title}
            </Text>
          )}
          <ScrollView style={styles.options}>{all.filter((_, position) => !isCancel(_, position))}</ScrollView>
          {all.filter(isCancel)}
        </View>
      </View>
    </ModalWindow>
  );
}
