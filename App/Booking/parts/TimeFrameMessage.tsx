import type { Dayjs } from 'dayjs';
import { Typography, type TypographyProps } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import type { TextKey } from '../../I18n/textKeys';

type Props = TypographyProps & { dateFrom: Dayjs; dateUntil: Dayjs; messageKey: TextKey };

/** The largest unit of which the period has at least two; otherwise hours. */
export const getTimeframeUnit = (from: Dayjs, until: Dayjs) =>
  (['weeks', 'days'] as const).find((unit) => until.diff(from, unit) > 1) ?? 'hours';

export function TimeFrameMessage({ dateFrom, dateUntil, messageKey, ...props }: Props) {
  const unit = getTimeframeUnit(dateFrom, dateUntil);
  const difference = dateUntil.diff(dateFrom, unit);
  // Less than two hours are left, because the member opened the question late.
  if (difference < 2) return null;
  const timeframe = I18n.t(`AppointmentBooking.timeframe_${unit}`);
  return (
    <Typography align="center" {...props}>
      {I18n.t(messageKey, { difference, timeframe })}
    </Typography>
  );
}
