import { cleanupMetricValue, getLocalUnitLabelForMetric } from '../Activity/metrics';
import type { ActiveMinutesChallenge } from '../Activity/state/records';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { activityName, iconOf } from './activities';
import { ChallengeTile, type ChallengeTileProps } from './ChallengeTile';
import { timeUntil } from './timeUntil';

export { CARD_SIZE } from './ChallengeTile';

type Props = Pick<ChallengeTileProps, 'size' | 'onPress' | 'analyticsName' | 'testID'> & {
  challenge: ActiveMinutesChallenge;
};

/** A challenge in a list. */
export function ChallengeCard({ challenge, ...props }: Props) {
  const { activity, title, image, brought_by, status, joined_at, rank, score, metric } = challenge;
  const unit = getLocalUnitLabelForMetric(metric) ?? '';
  const hasPlace = joined_at && status !== 'upcoming';
  const hasTotal = joined_at && status === 'completed' && score !== undefined;
  return (
    <ChallengeTile
      {...props}
      image={I18n.serverString(image)}
      tags={activity ? [{ icon: iconOf(activity), text: activityName(activity) }] : []}
      title={I18n.serverString(title)}
      subtitle={I18n.serverString(brought_by)}
      time={timeOf(challenge)}
      rank={hasPlace ? rank : undefined}
      total={hasTotal ? `${cleanupMetricValue(score, metric)} ${unit}` : undefined}
    />
  );
}

function timeOf({ status, starts_at, ends_at }: ActiveMinutesChallenge): string {
  const [start, end] = [dayjs(starts_at), dayjs(ends_at)];
  if (status === 'completed') return `${start.format('MMM D')} - ${end.format('MMM D')}`;
  const until = status === 'upcoming' ? start : end;
  return `${I18n.t(`WellnessCenter.challenges.countdown.${status}`)} ${timeUntil(until)}`;
}
