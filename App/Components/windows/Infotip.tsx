import { useEffect } from 'react';
import styled from 'styled-components/native';
import { readOutOnIphones } from '../texts/readOutOnIphones';
import { Typography } from '../texts/Typography';

/** Always reserves one line, so that a new message doesn't move the next field just before it is tapped. */
const Infotip__StyledTooltipContainer = styled.View`
  margin-top: ${({ theme }) => theme.metrics.baseMargin / 4}px;
  min-height: ${({ theme }) => theme.fonts.lineHeight.small}px;
`;

export type InfotipProps = {
  error?: string;
  infotip?: string;
  isFocused?: boolean;
  /** The field refers to this text as its description. */
  id?: string;
};

/** The line below a field, with its error, or a hint while the field has the focus. Screen readers announce changes. */
export function Infotip({ error, infotip, isFocused, id }: InfotipProps) {
  useEffect(() => {
    if (error) readOutOnIphones(error);
  }, [error]);
  return (
    <Infotip__StyledTooltipContainer id={id} aria-live="polite">
      {error ? (
        <Typography variant="bodySmallBold" color="error">
          {error}
        </Typography>
      ) : (
        !!infotip && isFocused && <Typography variant="bodySmallBold">{infotip}</Typography>
      )}
    </Infotip__StyledTooltipContainer>
  );
}

export default Infotip;
