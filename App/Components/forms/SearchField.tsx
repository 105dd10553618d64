import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { useTheme } from 'styled-components/native';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { Colors, Fonts, Metrics } from '../../Themes';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';
import { useNativeDriver } from '../motion/nativeDriver';
import { Icon } from '../pictures/Icon';
import { useUnsavedText } from './unsavedText';

export type SearchFieldProps = {
  value?: string;
  onChange?: (text: string) => void;
  placeholder?: string;
  showClearButton?: boolean;
  onClearButtonPress?: () => void;
  disabled?: boolean;
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function SearchField({
  value,
  onChange,
  placeholder,
  showClearButton = false,
  onClearButtonPress,
  disabled,
  autoFocus,
  style,
}: SearchFieldProps) {
  const { accent } = useTheme().colors;
  useUnsavedText(value);
  const input = useRef<TextInput>(null);
  const [focus] = useState(() => new Animated.Value(0));
  const [clear] = useState(() => new Animated.Value(showClearButton ? 1 : 0));

  // Colours can't be animated with the native driver.
  const moveFocus = (toValue: number) =>
    Animated.timing(focus, { toValue, duration: 250, useNativeDriver: false }).start();

  useLayoutEffect(() => {
    const spring = Animated.spring(clear, { toValue: showClearButton ? 1 : 0, speed: 12, useNativeDriver });
    spring.start();
    return () => spring.stop();
  }, [showClearButton, clear]);

  const borderColor = focus.interpolate({ inputRange: [0, 1], outputRange: [`${accent}00`, accent] });
  const opacity = clear.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0, 1] });

  return (
    <View style={[styles.row, style]}>
      <Icon variant="ionicons" src="ios-search-sharp" size={24} color="accent" style={styles.magnifier} />
      <Animated.View style={[styles.box, { borderColor }]}>
        <TextInput
          ref={input}
          style={[styles.input, inputLook]}
          value={value}
          onChangeText={onChange}
          placeholder={placeholder}
          placeholderTextColor={Colors.chatPlaceholderText}
          aria-label={placeholder}
          editable={!disabled}
          aria-disabled={disabled}
          autoFocus={autoFocus}
          autoCorrect={false}
          returnKeyType="search"
          onFocus={() => moveFocus(1)}
          onBlur={() => moveFocus(0)}
          testID="search-field"
        />
        <Animated.View style={{ opacity, transform: [{ scale: clear }] }} aria-hidden={!showClearButton}>
          <TessarinTouchableOpacity
            style={styles.clear}
            activeOpacity={0.5}
            analyticsName="SearchField.clear"
            onPress={() => {
              onClearButtonPress?.();
              input.current?.focus();
            }}
            disabled={!showClearButton}
            aria-label={I18n.t('AccessibilityIcons.clear')}
            testID="clear-input"
          >
            <Icon variant="material" src="close-circle" size={25} color="accent" />
          </TessarinTouchableOpacity>
        </Animated.View>
      </Animated.View>
    </View>
  );
}

/**
 * An inline style, because the page's focus outline would override the style sheet. The border already shows the focus.
 */
const inputLook: TextStyle = {
  outlineWidth: 0,
  // Browsers on iPhones zoom into fields with smaller letters and don't zoom out again.
  ...(device.platform === 'web' && { fontSize: 16 }),
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin / 2 },
  magnifier: { opacity: 0.4 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 24,
    // 5 per cent opacity.
    backgroundColor: `${Colors.text}0D`,
  },
  input: {
    ...Fonts.style.subheader,
    lineHeight: undefined,
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingVertical: 0,
    paddingLeft: Metrics.baseMargin,
    color: Colors.text,
  },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});

export default SearchField;
