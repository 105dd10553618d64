import { type ReactNode, useRef } from 'react';
import { ScrollView, type ViewStyle } from 'react-native';
import styled from 'styled-components/native';
import { Gradient } from '../Components/pictures/Gradient';
import { device } from '../Platform/device';
import { hexToRgba } from './hexToRgba';

const GLASS = 0.9;

/** Only browsers can blur the background. */
const blurred = (device.platform === 'web' ? { backdropFilter: 'blur(2px)' } : {}) as ViewStyle;

/** Scrolls on a small phone with large letters, or on one that lies on its side. */
const StyledModalWrapper = styled(ScrollView).attrs({
  contentContainerStyle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
})`
  position: absolute;
  width: 100%;
  height: 100%;
  z-index: 100;
  background-color: rgba(54, 54, 53, 0.4);
`;

const StyledModal = styled.View`
  background-color: ${({ theme }) => hexToRgba(theme.colors.background, GLASS)};
  border-radius: ${({ theme }) => theme.metrics.borderRadius.medium}px;
  border: 1px solid ${({ theme }) => theme.colors.lightGray};
  padding: ${({ theme }) => theme.metrics.baseMargin * 2}px;
  ${({ theme }) => theme.shadows.normal}
`;

const StyledOomphModal = styled(StyledModal)`
  background-color: transparent;
  padding: 0;
`;

const StyledLinearGradient = styled(Gradient).attrs(({ theme }) => ({
  direction: 'to bottom left',
  from: hexToRgba(theme.colors.gradientStart, GLASS),
  to: hexToRgba(theme.colors.gradientEnd, GLASS),
}))`
  border-radius: ${({ theme }) => theme.metrics.borderRadius.medium}px;
  padding: ${({ theme }) => theme.metrics.baseMargin * 2}px;
`;

const OomphModal = ({ children, style }: { children: ReactNode; style: ViewStyle }) => (
  <StyledOomphModal style={style}>
    <StyledLinearGradient>{children}</StyledLinearGradient>
  </StyledOomphModal>
);

/** A card over the previous screen, which stays visible behind it. */
export function Modal({ variant, children }: { variant?: 'oomph'; children: ReactNode }) {
  const Card = variant === 'oomph' ? OomphModal : StyledModal;
  const page = useRef<ScrollView>(null);
  return (
    // If not everything fits, the buttons at the end matter most.
    <StyledModalWrapper ref={page} onContentSizeChange={() => page.current?.scrollToEnd({ animated: false })}>
      <Card style={blurred}>{children}</Card>
    </StyledModalWrapper>
  );
}
