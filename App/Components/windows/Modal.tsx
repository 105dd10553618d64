import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../Themes';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';
import { ModalWindow } from './ModalWindow';
import type { ModalWindowProps } from './ModalWindow.types';

export const ModalWidth = Metrics.screenWidth * 0.8;

export const ModalStyles = StyleSheet.create({
  ...ApplicationStyles.screen,
  container: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  background: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: Colors.appBgInverted,
    opacity: 0.6,
  },
  contentContainer: { position: 'absolute' },
  content: {
    ...ApplicationStyles.shadow,
    width: ModalWidth,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 24,
    borderRadius: Metrics.baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  // Long texts scroll, while the buttons stay visible.
  scroll: { width: '100%', flexGrow: 0, flexShrink: 1 },
  scrolled: { alignItems: 'center' },
  actionsContainer: { flexDirection: 'row', flexWrap: 'wrap', width: '100%', justifyContent: 'space-around' },
  title: { ...Fonts.style.h3, color: Colors.text, textAlign: 'center' },
  subtitle: { ...Fonts.style.body, color: Colors.text, textAlign: 'center' },
  textSpacing: { marginBottom: 16 },
  actionButton: { marginTop: 20, padding: 8, minWidth: 44, minHeight: 44, justifyContent: 'center' },
  primaryActionText: { ...Fonts.style.button, color: Colors.text, textAlign: 'center' },
  secondaryActionText: { ...Fonts.style.button, color: Colors.buttonPrimarySelected, textAlign: 'center' },
  running: { opacity: 0 },
  spinner: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 },
});

type ActionProps = {
  text?: string;
  isRunning?: boolean;
  isDisabled?: boolean;
  color: ColorValue;
  onPress?: () => void;
  testID: string;
};

function Action({ text, isRunning, isDisabled, color, onPress, testID }: ActionProps) {
  if (!text) return null;
  return (
    <TessarinTouchableOpacity
      style={ModalStyles.actionButton}
      analyticsName={text}
      // Set even without a callback, so that the press is recorded.
      onPress={() => onPress?.()}
      disabled={isDisabled}
      aria-label={text}
      aria-busy={isRunning}
      testID={testID}
    >
      {/* The text stays invisible under the spinner, so that the other button doesn't move. */}
      <Text style={[ModalStyles.primaryActionText, { color }, isRunning && ModalStyles.running]}>{text}</Text>
      {isRunning && (
        <ActivityIndicator
          color={color}
          style={ModalStyles.spinner}
          accessibilityLabel={I18n.t('LoadingScreen.title')}
        />
      )}
    </TessarinTouchableOpacity>
  );
}

export type ModalProps = Pick<ModalWindowProps, 'visible' | 'transparent' | 'animationType'> & {
  avoidKeyboard?: boolean;
  title?: string;
  /** A text, or an element that fits into one. */
  subtitle?: ReactNode;
  children?: ReactNode;
  primaryActionText?: string;
  primaryActionRunning?: boolean;
  primaryActionDisabled?: boolean;
  primaryActionColor?: ColorValue;
  secondaryActionText?: string;
  secondaryActionRunning?: boolean;
  secondaryActionDisabled?: boolean;
  secondaryActionColor?: ColorValue;
  handleCloseModal?: () => void;
  handlePrimaryAction?: () => void;
  handleSecondaryAction?: () => void;
  /** The name for screen readers if the dialog has no title. */
  'aria-label'?: string;
  testID?: string;
};

/** A dialog in the middle of the screen. It never closes itself; it only calls its callbacks. */
export function Modal({
  visible,
  transparent = true,
  animationType = 'fade',
  avoidKeyboard = false,
  title,
  subtitle,
  children,
  primaryActionColor = Colors.text,
  secondaryActionColor = Colors.buttonPrimarySelected,
  handleCloseModal,
  testID,
  ...props
}: ModalProps) {
  const { width, height } = useWindowDimensions();
  const label = title || props['aria-label'] || (typeof subtitle === 'string' ? subtitle : undefined);

  return (
    <ModalWindow
      visible={visible}
      transparent={transparent}
      animationType={animationType}
      onRequestClose={handleCloseModal}
      label={label}
      testID={testID}
    >
      <View style={ModalStyles.container}>
        <TessarinTouchableOpacity
          style={ModalStyles.background}
          activeOpacity={1}
          analyticsName="Close bg"
          onPress={() => handleCloseModal?.()}
          // Keyboard users close the dialog with Escape.
          focusable={false}
          accessible={false}
          aria-hidden
        />
        <KeyboardAvoidingView
          style={ModalStyles.contentContainer}
          behavior="position"
          keyboardVerticalOffset={16}
          enabled={avoidKeyboard}
        >
          <View style={[ModalStyles.content, { maxWidth: width - 32, maxHeight: height - 32 }]}>
            <ScrollView style={ModalStyles.scroll} contentContainerStyle={ModalStyles.scrolled}>
              {!!title && (
                <Text role="heading" style={[ModalStyles.title, ModalStyles.textSpacing]}>
                  {title}
                </Text>
              )}
              {!!subtitle && (
                <Text style={[ModalStyles.subtitle, !!children && ModalStyles.textSpacing]}>{subtitle}</Text>
              )}
              {children}
            </ScrollView>
            <View style={ModalStyles.actionsContainer}>
              <Action
                text={props.secondaryActionText}
                isRunning={props.secondaryActionRunning}
                isDisabled={props.secondaryActionDisabled}
                color={secondaryActionColor}
                onPress={props.handleSecondaryAction}
                testID="BASE_MODAL_SECONDARY_BTN"
              />
              <Action
                text={props.primaryActionText}
                isRunning={props.primaryActionRunning}
                isDisabled={props.primaryActionDisabled}
                color={primaryActionColor}
                onPress={props.handlePrimaryAction}
                testID="BASE_MODAL_PRIMARY_BTN"
              />
            </View>
          </View>
        </KeyboardAvoidingView>
      </View>
    </ModalWindow>
  );
}

export default Modal;
