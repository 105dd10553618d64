import styled from 'styled-components/native';
import { colorScheme } from '../../Themes/colorScheme';

/**
 * The frame around a field or an answer card. Shadows are invisible in dark mode, so a selected one has a border there.
 */
export const ShadowView = styled.View<{ isSelected?: boolean }>`
  padding: 0;
  margin: 0;
  border-radius: ${({ theme }) => theme.metrics.baseMargin / 2}px;
  ${({ theme }) => theme.shadows.border}
  ${({ theme, isSelected }) =>
    colorScheme === 'dark' && `border: 1px solid ${isSelected ? theme.colors.elementsBorder : 'transparent'};`}
`;

export default ShadowView;
