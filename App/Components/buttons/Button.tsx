import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { AppConfig } from '../../Config/AppConfig';
import type { ThemeColor } from '../../Themes/tenantThemes';
import { Spinner } from '../motion/Spinner';
import { Icon, type IconProps, type IconVariant } from '../pictures/Icon';
import { Typography } from '../texts/Typography';
import {
  type ButtonVariant,
  type ButtonWidth,
  StyledButton,
  StyledButtonContent,
  StyledLinearGradient,
} from './ButtonStyles';
import type { TessarinTouchableOpacityProps } from './TessarinTouchableOpacity';

type ShellProps = Omit<TessarinTouchableOpacityProps, 'children'> & {
  widthVariant?: ButtonWidth;
  small?: boolean;
  hasShadow?: boolean;
  children?: ReactNode;
};

export type { ButtonVariant };

function textColorOf(variant: ButtonVariant, disabled: boolean): ThemeColor {
  if (variant === 'success' || variant === 'error') return 'white';
  if (disabled) return variant === 'primary' || variant === 'oomph' ? 'primaryTextDisabled' : 'disabled';
  if (variant === 'oomph') return 'darkText';
  return variant === 'secondary' || variant === 'tertiary' ? 'secondary' : 'primaryText';
}

const clearOfTheEdge = { flexShrink: 1, marginVertical: 6 };

export type ButtonProps = Omit<ShellProps, 'children'> & {
  variant?: ButtonVariant;
  title?: string | false | null;
  /** Replaces the title with a spinner. The button can still be pressed unless it is disabled. */
  isLoading?: boolean;
  icon?: IconProps['src'];
  iconVariant?: IconVariant;
  iconPosition?: 'left' | 'right' | '';
  textColor?: ThemeColor;
  titleStyle?: StyleProp<TextStyle>;
  /** Only for an icon on the right; one on the left has the colour of the title. */
  iconColor?: ThemeColor;
};

export function Button({
  variant = 'primary',
  title,
  isLoading,
  icon,
  iconVariant,
  iconPosition = 'left',
  textColor,
  titleStyle,
  iconColor,
  disabled = false,
  widthVariant = 'fixed',
  ...props
}: ButtonProps) {
  const shown = variant === 'oomph' && !AppConfig.GRADIENT_PRIMARY_BUTTONS ? 'primary' : variant;
  const color = textColor ?? textColorOf(shown, disabled);

  const iconIn = (tint: ThemeColor) =>
    icon && iconVariant ? <Icon src={icon} variant={iconVariant} color={tint} /> : null;

  const content = isLoading ? (
    <Spinner color={color} />
  ) : (
    <StyledButtonContent>
      {(iconPosition === 'left' || iconPosition === '') && iconIn(color)}
      {title ? (
        <Typography
          variant={props.small ? 'bodyNormalBold' : 'buttonText'}
          color={color}
          align="center"
          maxFontSizeMultiplier={1.3}
          style={[clearOfTheEdge, titleStyle]}
        >
          {title}
        </Typography>
      ) : null}
      {iconPosition === 'right' && iconIn(iconColor ?? color)}
    </StyledButtonContent>
  );

  return (
    <StyledButton
      accessibilityRole="button"
      // Not only while loading: Android would go on saying what it said then.
      aria-label={title || undefined}
      aria-busy={isLoading}
      activeOpacity={shown === 'oomph' ? 0.5 : undefined}
      {...props}
      variant={shown}
      disabled={disabled}
      widthVariant={widthVariant}
    >
      {shown === 'oomph' && !disabled ? (
        <StyledLinearGradient widthVariant={widthVariant}>{content}</StyledLinearGradient>
      ) : (
        content
      )}
    </StyledButton>
  );
}

export default Button;
