import type { ReactNode } from 'react';
import styled from 'styled-components/native';

const TAIL = 6;

type Look = { $color: string; $rtl: boolean };

export const MessageContainer__MessageWrapper = styled.View<Look>`
  position: relative;
  max-width: ${({ theme }) => (theme.isBigScreen ? 600 : 240)}px;
  margin-bottom: ${TAIL}px;
  padding: ${({ theme }) => theme.metrics.baseMargin * 0.75}px;
  border-radius: 10px;
  ${({ $rtl }) => ($rtl ? 'border-bottom-right-radius: 0px;' : 'border-bottom-left-radius: 0px;')}
  background-color: ${({ $color }) => $color};
`;

export const MessageContainer__Triangle = styled.View<Look>`
  position: absolute;
  bottom: ${-TAIL}px;
  ${({ $rtl }) => ($rtl ? 'right: 0px; transform: rotate(90deg);' : 'left: 0px;')}
  width: 0px;
  height: ${TAIL}px;
  border-style: solid;
  border-top-width: ${TAIL}px;
  border-right-width: ${TAIL}px;
  border-top-color: ${({ $color }) => $color};
  border-right-color: transparent;
`;

type Props = {
  children?: ReactNode;
  /** On the member's side. */
  rtl?: boolean;
  isError?: boolean;
};
