import styled from 'styled-components/native';
import { Typography } from '../texts/Typography';

/** The room of one line is always kept: a message that comes must not push the next field from under a finger. */
const Infotip__StyledTooltipContainer = styled.View`
  margin-top: ${({ theme }) => theme.metrics.baseMargin / 4}px;
  min-height: ${({ theme }) => theme.fonts.lineHeight.small}px;
`;

export type InfotipProps = {
  error?: string;
  infotip?: string;
  isFocused?: boolean;
  /** By which the field names this line as its description. */
  id?: string;
};

/** The line under a field: its error, or a hint while the member is in the field. It is read out when it changes. */
export function Infotip({ error, infotip, isFocused, id }: InfotipProps) {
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
