import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles } from '../../Themes/applicationStyles';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { Metrics } from '../../Themes/metrics';
import { Glyph } from '../pictures/Glyph';

type Look = {
  containerStyle: ViewStyle;
  disabledContainerStyle: ViewStyle;
  textStyle: TextStyle;
  disabledTextStyle: TextStyle;
};

export type PlainButtonProps = Omit<TouchableOpacityProps, 'children' | 'style'> & {
  title?: string;
  /** The label, if there is no title. */
  children?: ReactNode;
  analyticsName?: string;
  slim?: boolean;
  /** The name of a Material Icons glyph. */
  leftIcon?: string;
  /** Replaces icon and label with a spinner. The button can still be pressed unless it is disabled. */
  showActivityIndicator?: boolean;
  activityIndicatorColor?: ColorValue;
  /** Keeps the font size of the button's text style, even on narrow phones. */
  disableWidthAwareFontStyle?: boolean;
  style?: StyleProp<ViewStyle>;
};

function textOf(children: ReactNode): string {
  if (Array.isArray(children)) return children.map(textOf).join('');
  return typeof children === 'string' || typeof children === 'number' ? String(children) : '';
}

function BaseButton({
  title,
  children,
  onPress,
  analyticsName,
  disabled,
  containerStyle,
  disabledContainerStyle,
  textStyle,
  disabledTextStyle,
  slim,
  leftIcon,
  showActivityIndicator,
  activityIndicatorColor,
  disableWidthAwareFontStyle,
  style,
  ...props
}: PlainButtonProps & Look) {
  const { width } = useWindowDimensions();
  const text = title || textOf(children);
  const box = disabled ? disabledContainerStyle : containerStyle;

  const onWrappedKeyPress = (event: GestureResponderEvent) => {
    if (!onPress) return;
    _Analytics.trackEvent('button_click', { button_text: text, button_value: analyticsName });
    onPress(event);
  };

  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={text}
      aria-busy={showActivityIndicator}
      testID={`BASE_${text.toUpperCase().replace(' ', '_')}_BTN`}
      {...props}
      disabled={disabled}
      activeOpacity={0.5}
      onPress={onWrappedKeyPress}
      style={[
        styles.base,
        box,
        // The button grows if its label has several lines.
        { height: undefined, minHeight: box.height },
        slim && styles.slim,
        style,
      ]}
    >
      <View style={styles.shrink}>
        {showActivityIndicator ? (
          <ActivityIndicator
            color={activityIndicatorColor ?? visibleOn(box, textStyle)}
            accessibilityLabel={I18n.t('LoadingScreen.title')}
          />
        ) : (
          <View style={styles.content}>
            {leftIcon && (
              <View style={{ paddingRight: Metrics.baseMargin / (slim ? 2 : 1) }}>
                <Glyph name={leftIcon} size={slim ? Metrics.icons.small : Metrics.icons.medium} color={Colors.accent} />
              </View>
            )}
            <Text
              maxFontSizeMultiplier={1.3}
              style={[
                styles.text,
                disabled ? disabledTextStyle : textStyle,
                !disableWidthAwareFontStyle && widthAwareFontStyle(text, width),
              ]}
            >
              {text}
            </Text>
          </View>
        )}
      </View>
    </TouchableOpacity>
  );
}

/** On a button filled with the text colour, the spinner has the colour of the label. */
const visibleOn = ({ backgroundColor }: ViewStyle, { color = Colors.text }: TextStyle) =>
  backgroundColor === Colors.text ? color : Colors.text;

/** Long labels are smaller on the narrowest phones. */
const widthAwareFontStyle = (text: string, windowWidth: number): TextStyle =>
  text.length > 30 && windowWidth < 360 ? { ...Fonts.style.button, fontSize: Fonts.size.small } : Fonts.style.button;

const styles = StyleSheet.create({
  // Some styles set no colour, and the default is black even in dark mode.
  text: { flexShrink: 1, color: Colors.text, textAlign: 'center' },
  base: {
    borderColor: Colors.text,
    marginHorizontal: Metrics.baseMargin,
    paddingHorizontal: Metrics.baseMargin,
    borderRadius: Metrics.buttonRadius,
    alignItems: 'center',
    justifyContent: 'center',
    flexDirection: 'row',
  },
  slim: { minHeight: undefined, paddingVertical: Metrics.baseMargin / 2 },
  content: { flexDirection: 'row', alignItems: 'center' },
  shrink: { flexShrink: 1 },
});

/** Makes a button component with these four styles, which callers can't override. */
const dressed = (
  containerStyle: ViewStyle,
  disabledContainerStyle: ViewStyle,
  textStyle: TextStyle,
  disabledTextStyle: TextStyle,
  fixed?: Partial<PlainButtonProps>,
) => {
  const look = { containerStyle, disabledContainerStyle, textStyle, disabledTextStyle, ...fixed };
  return Object.assign((props: PlainButtonProps) => <BaseButton {...props} {...look} />, { look });
};

type ChangingButtonProps = PlainButtonProps & { as: ReturnType<typeof dressed> };

/** For a button that changes its look. With a different component for each look, it would lose the focus. */
export const ChangingButton = ({ as, ...props }: ChangingButtonProps) => <BaseButton {...props} {...as.look} />;

const s = ApplicationStyles.screen;
const faded = (style: TextStyle) => ({ ...style, opacity: 0.5 });
const fadedPrimary = faded(s.primaryButtonWhiteText);
const fadedSecondary = faded(s.secondaryButtonWhiteText);

const buttons = {
  PrimaryButton: dressed(s.primaryButton, s.primaryButtonDisabled, s.primaryButtonText, s.primaryButtonDisabledText),
  PrimaryContrastButton: dressed(
    s.primaryButtonWhite,
    s.primaryContrastButtonDisabled,
    s.primaryButtonWhiteText,
    fadedPrimary,
  ),
  PrimaryAlternativeButton: dressed(
    s.primaryButtonAlternative,
    s.primaryContrastButtonDisabled,
    s.primaryButtonAlternativeText,
    fadedPrimary,
  ),
  SecondaryButton: dressed(
    s.secondaryButton,
    s.secondaryButtonDisabled,
    s.secondaryButtonText,
    s.secondaryButtonDisabledText,
  ),
  SecondaryContrastButton: dressed(
    s.secondaryButtonWhite,
    s.secondaryContrastButtonDisabled,
    s.secondaryButtonWhiteText,
    fadedSecondary,
  ),
  SecondaryAlternativeButton: dressed(
    s.secondaryButtonAlternative,
    s.secondaryContrastButtonDisabled,
    s.secondaryButtonAlternativeText,
    fadedSecondary,
  ),
  ShadowHoverButton: dressed(
    s.shadowHoverButton,
    s.secondaryContrastButtonDisabled,
    s.shadowHoverButtonText,
    fadedSecondary,
  ),
  /** Callers can override the styles of this button only. */
  PrimaryTextButton: (props: PlainButtonProps & Partial<Look>) => (
    <BaseButton
      containerStyle={s.primaryTextButton}
      disabledContainerStyle={s.primaryTextButtonDisabled}
      textStyle={s.primaryTextButtonText}
      disabledTextStyle={faded(s.primaryTextButtonText)}
      {...props}
    />
  ),
  TertiaryButton: dressed(s.tertiaryButton, s.tertiaryButton, s.tertiaryButtonText, s.tertiaryButtonDisabledText),
  SecondaryActiveButton: dressed(
    s.secondaryActiveButton,
    s.secondaryActiveButtonDisabled,
    s.secondaryActiveButtonText,
    s.secondaryActiveButtonDisabledText,
    { activityIndicatorColor: Colors.darkText },
  ),
  LinkButton: dressed(s.linkButton, s.linkButton, s.linkButtonText, s.linkButtonDisabledText, {
    disableWidthAwareFontStyle: true,
  }),
};

export const {
  PrimaryButton,
  PrimaryContrastButton,
  PrimaryAlternativeButton,
  SecondaryButton,
  SecondaryContrastButton,
  SecondaryAlternativeButton,
  ShadowHoverButton,
  PrimaryTextButton,
  TertiaryButton,
  SecondaryActiveButton,
  LinkButton,
} = buttons;

export default buttons;
