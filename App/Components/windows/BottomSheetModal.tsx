import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../Themes';
import { useOnLayout } from '../layout/useOnLayout';
import { useNativeDriver } from '../motion/nativeDriver';
import { Icon } from '../pictures/Icon';
import { ModalWindow } from './ModalWindow';
import { Toast } from './Toast';

const { baseMargin, icons, bottomSpace, statusBarHeight } = Metrics;

/** Large enough to tap; the glyph keeps its position in the header. */
const control = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;
const controlMargin = (icons.small - control.width) / 2;

export const BottomSheetModalStyles = StyleSheet.create({
  keyboardAvoidingView: { flex: 1 },
  overlay: { flex: 1, justifyContent: 'flex-end', paddingTop: statusBarHeight },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.5)' },
  // A sheet that is taller than the screen keeps its header visible below the status bar, and on wide screens its lines
  // stay short enough to read.
  container: { maxHeight: '100%', width: '100%', maxWidth: 1000, alignSelf: 'center' },
  modal: {
    ...ApplicationStyles.shadowHeavy,
    flexShrink: 1,
    paddingTop: 32,
    backgroundColor: Colors.appBg,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  header: { flexDirection: 'row', alignItems: 'flex-start', paddingLeft: baseMargin * 1.8, paddingRight: 32 },
  goBackCta: {
    ...control,
    margin: controlMargin,
    marginRight: controlMargin + baseMargin * 0.3,
    marginTop: 5 + controlMargin,
  },
  closeCta: { ...control, margin: controlMargin },
  headerText: { flex: 1 },
  title: { ...Fonts.style.h2, color: Colors.text, paddingBottom: 16, paddingRight: 20 },
  subtitle: { ...Fonts.style.caption, color: Colors.text, textTransform: 'uppercase' },
});
const styles = BottomSheetModalStyles;

/** Browser windows can be very low or zoomed, so content without its own scrolling must be able to scroll. */
const scrollWhenTooTall: object = { overflowY: 'auto' };

export const MarkdownStyles = StyleSheet.create({ paragraph: { marginBottom: 0 } });

export type BottomSheetModalProps = {
  isVisible: boolean;
  onClose?: () => void;
  /** Shows a back button instead of the close button. */
  goBack?: () => void;
  title?: string;
  subtitle?: string;
  children?: ReactNode;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A sheet that slides up from the bottom. Closing only calls `onClose`; the caller changes `isVisible`. */
export function BottomSheetModal({
  isVisible,
  onClose,
  goBack,
  title,
  subtitle,
  children,
  testID,
  style,
  containerStyle,
}: BottomSheetModalProps) {
  const [isWindowShown, setIsWindowShown] = useState(false);
  const position = useRef(new Animated.Value(0)).current;
  const [{ height }, onLayout] = useOnLayout();

  useLayoutEffect(() => {
    if (isVisible) setIsWindowShown(true);
    const spring = Animated.spring(position, { toValue: isVisible ? 1 : 0, overshootClamping: true, useNativeDriver });
    // If the sheet is opened again while it closes, the interrupted animation must not hide it.
    spring.start(({ finished }) => {
      if (finished && !isVisible) setIsWindowShown(false);
    });
  }, [isVisible, position]);

  const shift = position.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <ModalWindow
      visible={isWindowShown}
      animationType="fade"
      onRequestClose={onClose}
      label={title || subtitle}
      testID={testID}
    >
      <KeyboardAvoidingView
        style={styles.keyboardAvoidingView}
        behavior="padding"
        keyboardVerticalOffset={-bottomSpace}
      >
        <View style={styles.overlay}>
          {/* The backdrop is not the sheet's parent, so that a press on the sheet doesn't close it. */}
          <Pressable style={styles.backdrop} onPress={onClose} tabIndex={-1} accessible={false} aria-hidden />
          <Animated.View
            style={[
              styles.container,
              containerStyle,
              // The sheet stays invisible until its height, and so its start position, is known.
              { opacity: height > 0 ? 1 : 0, transform: [{ translateY: shift }] },
            ]}
          >
            <View style={[styles.modal, scrollWhenTooTall, style]} onLayout={onLayout}>
              <View style={styles.header}>
                {goBack && (
                  <TouchableOpacity
                    style={styles.goBackCta}
                    onPress={goBack}
                    accessibilityRole="button"
                    aria-label={I18n.t('AccessibilityIcons.back')}
                    testID="modal.goBack"
                  >
                    <Icon variant="materialIcons" src="arrow-back-ios" size={icons.small} color="text" />
                  </TouchableOpacity>
                )}
                <View style={styles.headerText}>
                  {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
                  <Text role="heading" maxFontSizeMultiplier={1.35} style={styles.title}>
                    {title}
                  </Text>
                </View>
                {!goBack && (
                  <TouchableOpacity
                    style={styles.closeCta}
                    onPress={onClose}
                    accessibilityRole="button"
                    aria-label={I18n.t('AccessibilityIcons.close')}
                    testID="modal.close"
                  >
                    <Icon variant="materialIcons" src="close" size={icons.small} color="text" />
                  </TouchableOpacity>
                )}
              </View>
              {children}
            </View>
          </Animated.View>
        </View>
      </KeyboardAvoidingView>
      <Toast />
    </ModalWindow>
  );
}

export default BottomSheetModal;
