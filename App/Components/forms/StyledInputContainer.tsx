import styled from 'styled-components/native';

/** The column of label, field and note. A hidden one stays mounted and keeps what was typed. */
export const StyledInputContainer = styled.View<{ hide?: boolean }>`
  margin-bottom: ${({ theme }) => theme.metrics.baseMargin}px;
  gap: 4px;
  display: ${({ hide }) => (hide ? 'none' : 'flex')};
`;
