import styled from 'styled-components/native';
import type { Theme, ThemeColor } from '../../Themes/tenantThemes';
import { Gradient } from '../pictures/Gradient';
import { TessarinTouchableOpacity } from './TessarinTouchableOpacity';

export type ButtonWidth = 'fixed' | 'full' | 'content' | 'circle' | 'icon' | 'flex';

type Themed = { theme: Theme };
type Shape = { widthVariant?: ButtonWidth; small?: boolean; hasShadow?: boolean };

export function getButtonWidth({ theme, widthVariant }: Themed & Shape): string {
  const { width, height } = theme.metrics.button;
  switch (widthVariant) {
    case 'fixed':
      return `${width}px`;
    case 'full':
      return '100%';
    case 'circle':
      return `${height}px`;
    case 'icon':
      return '24px';
    default:
      return 'auto';
  }
}

export function getButtonHeight({ theme, widthVariant, small }: Themed & Shape): string {
  if (small) return `${theme.metrics.button.small}px`;
  return widthVariant === 'icon' ? '24px' : `${theme.metrics.button.height}px`;
}

/** The button grows if its title has several lines or large letters. */
const heightRule = ({ widthVariant }: Shape) =>
  widthVariant === 'circle' || widthVariant === 'icon' ? 'height' : 'min-height';

const shadow = ({ theme, hasShadow }: Themed & Shape) => hasShadow && theme.shadows.normal;

const filled = (color: ThemeColor) => (theme: Theme) => `background-color: ${theme.colors[color]};`;
const bare = () => 'background-color: transparent;';
const outlined = (color: ThemeColor) => (theme: Theme) => `${bare()} border: 1px solid ${theme.colors[color]};`;

/** The look of each variant, enabled and disabled. */
const looks = {
  primary: [filled('primary'), filled('disabled')],
  secondary: [outlined('secondary'), outlined('disabled')],
  tertiary: [bare, bare],
  tertiaryAlert: [bare, bare],
  success: [filled('success'), filled('success')],
  error: [filled('error'), filled('error')],
  // The gradient inside has the padding, since it must reach the edges. A disabled button has no gradient.
  oomph: [() => `${bare()} padding: 0;`, filled('disabled')],
} as const;

export type ButtonVariant = keyof typeof looks;

type Look = Shape & { variant: ButtonVariant; disabled?: boolean | null };

/** All variants share one component, so that a button keeps the focus when its variant changes. */
export const StyledButton = styled(TessarinTouchableOpacity)<Look>`
  width: ${getButtonWidth};
  ${heightRule}: ${getButtonHeight};
  ${({ widthVariant }) => widthVariant === 'flex' && 'flex: 1;'}
  align-self: ${({ widthVariant }) => (widthVariant === 'content' ? 'flex-start' : 'auto')};
  align-items: center;
  justify-content: center;
  border-radius: ${({ theme }) => theme.metrics.borderRadius.large}px;
  padding: 0 ${({ theme, widthVariant }) => (widthVariant === 'icon' ? 4 : theme.metrics.baseMargin)}px;
  ${shadow}
  ${({ theme, variant, disabled }) => looks[variant][disabled ? 1 : 0](theme)}
`;

export const StyledButtonContent = styled.View`
  flex-direction: row;
  align-items: center;
  gap: 10px;
`;

export const StyledLinearGradient = styled(Gradient).attrs(({ theme }) => ({
  from: theme.colors.gradientStart,
  to: theme.colors.gradientEnd,
}))<Shape>`
  width: ${getButtonWidth};
  min-height: ${({ theme }) => theme.metrics.button.height}px;
  flex-grow: 1;
  ${({ widthVariant }) => widthVariant === 'flex' && 'align-self: stretch;'}
  border-radius: ${({ theme }) => theme.metrics.borderRadius.large}px;
  padding: 0 ${({ theme }) => theme.metrics.baseMargin}px;
  align-items: center;
  justify-content: center;
`;
