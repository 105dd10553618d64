import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import styled, { css } from 'styled-components/native';
import { Metrics } from '../../Themes/metrics';

const box = css`
  background-color: ${({ theme }) => theme.colors.elementsBg};
  ${({ theme }) => theme.shadows.normal}
`;

const Card__StyledView = styled.View`
  ${box}
`;

const Card__StyledTouchableOpacity = styled.TouchableOpacity`
  ${box}
`;

export type CardProps = {
  children?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export function Card({ children, onPress, disabled = false, style, testID = '' }: CardProps) {
  if (!onPress) {
    return (
      <Card__StyledView style={[styles.shape, style]} testID={testID}>
        {children}
      </Card__StyledView>
    );
  }
  return (
    <Card__StyledTouchableOpacity
      onPress={onPress}
      disabled={disabled}
      accessibilityRole="button"
      style={[styles.shape, style]}
      testID={testID}
    >
      {children}
    </Card__StyledTouchableOpacity>
  );
}

// A styled component would set each corner and side separately, and so override a caller's single `borderRadius` or
// `padding`.
const styles = StyleSheet.create({ shape: { borderRadius: Metrics.baseMargin / 2, padding: Metrics.baseMargin } });

export default Card;
