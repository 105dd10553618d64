import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { AppConfig } from '../../Config/AppConfig';
import type { ThemeColor } from '../../Themes/tenantThemes';
import { Spinner } from '../motion/Spinner';
import { Icon, type IconProps, type IconVariant } from '../pictures/Icon';
import { Typography } from '../texts/Typography';
import {
  type ButtonWidth,
  StyledButtonContent,
  StyledErrorButton,
  StyledLinearGradient,
  StyledOomphButton,
  StyledPrimaryButton,
  StyledSecondaryButton,
  StyledSuccessButton,
  StyledTertiaryButton,
} from './ButtonStyles';
import type { TessarinTouchableOpacityProps } from './TessarinTouchableOpacity';

type ShellProps = Omit<TessarinTouchableOpacityProps, 'children'> & {
  widthVariant?: ButtonWidth;
  small?: boolean;
  hasShadow?: boolean;
  children?: ReactNode;
};

/** The gradient button. Disabled, it looks like any other disabled button. */
function OomphButton({ children, ...props }: ShellProps) {
  if (props.disabled) {
    return (
      <StyledPrimaryButton {...props} activeOpacity={0.5}>
        {children}
      </StyledPrimaryButton>
    );
  }
  return (
    <StyledOomphButton {...props} activeOpacity={0.5}>
      <StyledLinearGradient widthVariant={props.widthVariant}>{children}</StyledLinearGradient>
    </StyledOomphButton>
  );
}

const shells = {
  primary: StyledPrimaryButton,
  secondary: StyledSecondaryButton,
  tertiary: StyledTertiaryButton,
  tertiaryAlert: StyledTertiaryButton,
  success: StyledSuccessButton,
  error: StyledErrorButton,
  oomph: OomphButton,
};

export type ButtonVariant = keyof typeof shells;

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
  /** Shows a spinner in place of the title. The button still takes presses unless it is disabled. */
  isLoading?: boolean;
  icon?: IconProps['src'];
  iconVariant?: IconVariant;
  iconPosition?: 'left' | 'right' | '';
  textColor?: ThemeColor;
  titleStyle?: StyleProp<TextStyle>;
  /** For an icon on the right; one on the left has the colour of the title. */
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
  const Shell = shells[shown];
  const color = textColor ?? textColorOf(shown, disabled);

  const iconIn = (tint: ThemeColor) =>
    icon && iconVariant ? <Icon src={icon} variant={iconVariant} color={tint} /> : null;

  return (
    <Shell
      accessibilityRole="button"
      aria-label={isLoading && title ? title : undefined}
      aria-busy={isLoading}
      {...props}
      disabled={disabled}
      widthVariant={widthVariant}
    >
      {isLoading ? (
        <Spinner color={color} />
      ) : (
        <StyledButtonContent>
          {(iconPosition === 'left' || iconPosition === '') && iconIn(color)}
          {title ? (
            <Typography
              variant={props.small ? 'bodyNormalBold' : 'buttonText'}
              color={color}
              align="center"
              style={[clearOfTheEdge, titleStyle]}
            >
              {title}
            </Typography>
          ) : null}
          {iconPosition === 'right' && iconIn(iconColor ?? color)}
        </StyledButtonContent>
      )}
    </Shell>
  );
}

export default Button;
