import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import type { EligibilityInterval } from '../../Services/memberRecords';
import { activityName, CHALLENGE_TYPE_ICONS, iconOf, OLDER_ACTIVITY_ICONS } from '../activities';
import { CARD_SIZE, ChallengeTile, type ChallengeTileProps, type TileTag } from '../ChallengeTile';
import { timeUntil } from '../timeUntil';
import { challengeOrganizationName, cleanupMetric, goalMetric } from './metrics';

/** The fields of a wellness centre's challenge that the card shows. */
export type Challenge = {
  status: string;
  type: string;
  activity?: string;
  metric?: string;
  tags?: readonly string[];
  content?: { title?: string; image?: string };
  start_date: string;
  end_date: string;
  /** Both are only set if the member takes part. */
  participant?: { rank?: number; total_value?: number };
  team?: { rank?: number };
};

type Props = Pick<ChallengeTileProps, 'size' | 'onPress' | 'analyticsName' | 'testID'> & {
  challenge: Challenge;
  eligibilityIntervals?: readonly EligibilityInterval[];
};

/** A challenge of the older generation in a list. */
export function ChallengeCard({ challenge, eligibilityIntervals, ...props }: Props) {
  const { activity, type, content, tags, status, participant, team, metric } = challenge;
  const place = type === 'team' ? team : participant;
  const total = status === 'complete' && type === 'individual' ? participant?.total_value : undefined;
  return (
    <ChallengeTile
      {...props}
      image={content?.image}
      tags={[
        ...(activity ? [{ icon: iconOf(activity, OLDER_ACTIVITY_ICONS), text: activityName(activity) }] : []),
        ...typeTag(type, props.size),
      ]}
      title={content?.title}
      subtitle={challengeOrganizationName(tags, eligibilityIntervals)}
      time={timeOf(challenge)}
      rank={status === 'upcoming' ? undefined : place?.rank}
      total={total === undefined ? undefined : `${cleanupMetric(total, metric)} ${goalMetric(status, metric) ?? ''}`}
    />
  );
}

/** Small cards have no space for a text, and only mark team challenges. */
function typeTag(type: string, size?: ChallengeTileProps['size']): TileTag[] {
  const icon = iconOf(type, CHALLENGE_TYPE_ICONS);
  if (size !== CARD_SIZE.SMALL) return icon ? [{ icon, text: I18n.t(`WellnessCenter.challenges.type.${type}`) }] : [];
  return type === 'team' ? [{ icon }] : [];
}

/** Dates have no time zone. In a range, the start is read as local time and the end as UTC. */
function timeOf({ status, start_date, end_date }: Challenge): string {
  if (status === 'complete') return `${dayjs(start_date).format('MMM D')} - ${dayjs.utc(end_date).format('MMM D')}`;
  const until = dayjs.utc(status === 'upcoming' ? start_date : end_date);
  return `${I18n.t(`WellnessCenter.challenges.countdown.${status}`)} ${timeUntil(until)}`;
}
