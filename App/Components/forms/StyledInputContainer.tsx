import styled from 'styled-components/native';

/** Holds label, field and note. When hidden, it stays mounted and keeps what was typed. */
export const StyledInputContainer = styled.View<{ hide?: boolean }>`
  margin-bottom: ${({ theme }) => theme.metrics.baseMargin}px;
  gap: 4px;
  display: ${({ hide }) => (hide ? 'none' : 'flex')};
`;
