import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import styled, { css } from 'styled-components/native';

const box = css`
  border-radius: ${({ theme }) => theme.metrics.baseMargin / 2}px;
  padding: ${({ theme }) => theme.metrics.baseMargin}px;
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
      <Card__StyledView style={style} testID={testID}>
        {children}
      </Card__StyledView>
    );
  }
  return (
    <Card__StyledTouchableOpacity onPress={onPress} disabled={disabled} role="button" style={style} testID={testID}>
      {children}
    </Card__StyledTouchableOpacity>
  );
}

export default Card;
