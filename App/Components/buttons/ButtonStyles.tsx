import styled from 'styled-components/native';
import { device } from '../../Platform/device';
import type { Theme } from '../../Themes/tenantThemes';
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
    case 'content':
      return device.platform === 'web' ? 'fit-content' : 'auto';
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

/** A title of several lines, or in large letters, makes the button higher in place of running out of it. */
const heightRule = ({ widthVariant }: Shape) =>
  widthVariant === 'circle' || widthVariant === 'icon' ? 'height' : 'min-height';

const shadow = ({ theme, hasShadow }: Themed & Shape) => hasShadow && theme.shadows.normal;

export const StyledButton = styled(TessarinTouchableOpacity)<Shape>`
  width: ${getButtonWidth};
  ${heightRule}: ${getButtonHeight};
  ${({ widthVariant }) => widthVariant === 'flex' && 'flex: 1;'}
  align-self: ${({ widthVariant }) => (widthVariant === 'content' ? 'flex-start' : 'auto')};
  align-items: center;
  justify-content: center;
  border-radius: ${({ theme }) => theme.metrics.borderRadius.large}px;
  padding: 0 ${({ theme, widthVariant }) => (widthVariant === 'icon' ? 4 : theme.metrics.baseMargin)}px;
  ${shadow}
`;

export const StyledPrimaryButton = styled(StyledButton)`
  background-color: ${({ theme, disabled }) => (disabled ? theme.colors.disabled : theme.colors.primary)};
`;

export const StyledSecondaryButton = styled(StyledButton)`
  background-color: transparent;
  border: 1px solid ${({ theme, disabled }) => (disabled ? theme.colors.disabled : theme.colors.secondary)};
`;

export const StyledTertiaryButton = styled(StyledButton)`
  background-color: transparent;
`;

/** The gradient inside brings the padding: it reaches the edges. */
export const StyledOomphButton = styled(StyledButton)`
  background-color: transparent;
  padding: 0;
`;

export const StyledSuccessButton = styled(StyledPrimaryButton)`
  background-color: ${({ theme }) => theme.colors.success};
`;

export const StyledErrorButton = styled(StyledPrimaryButton)`
  background-color: ${({ theme }) => theme.colors.error};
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
