import { cleanupMetricValue } from '../../Activity/metrics';
import type { LeaderboardEntry } from '../../Activity/state/records';
import { timeAgo } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { type RankedListItem, SUBTITLE_VARIANT } from '../RankedList';

/** Longer leaderboards are shortened if the member is further down. */
const WHOLE = 50;
const TOP = 3;
const BEFORE_MEMBER = 2;
const AROUND_MEMBER = 5;

export const formatSyncedMessage = (syncedAt: string): string =>
  I18n.t('ActiveMinutes.trackerSyncedAt', { timeAgo: timeAgo(syncedAt, true) });

type Board = {
  data?: readonly LeaderboardEntry[];
  /** The member's trackers can measure the challenge's activity. */
  isActivitySupported: boolean;
  memberUserId?: string;
  metric?: string;
};

type Prepared = { items?: RankedListItem[]; separatorIndex: number | null };

/** The rows to show: either all, or the first three and those around the member. */
export function prepareLeaderboard({ data, isActivitySupported, memberUserId, metric }: Board): Prepared {
  if (!data) return { separatorIndex: null };
  const place = data.findIndex(({ user_id }) => user_id === memberUserId);
  const isCut = data.length > WHOLE && (data[place]?.rank ?? 0) > WHOLE;
  const start = Math.max(place - BEFORE_MEMBER, 0);
  const shown = isCut ? [...data.slice(0, TOP), ...data.slice(start, start + AROUND_MEMBER)] : data;

  const toItem = ({ user_id, rank, user_display_name = '', metric_value, last_synced_at }: LeaderboardEntry) => {
    const highlighted = user_id === memberUserId;
    const hasError = highlighted && !isActivitySupported;
    return {
      rank,
      title: user_display_name,
      highlighted,
      subtitleVariant: hasError ? SUBTITLE_VARIANT.ERROR : SUBTITLE_VARIANT.DEFAULT,
      // A getter, because the list may have thousands of rows, and only a few are ever drawn.
      get subtitle() {
        if (hasError) return I18n.t('WellnessCenter.trackers.noneCompatible.title');
        return metric_value && last_synced_at
          ? formatSyncedMessage(last_synced_at)
          : I18n.t('WellnessCenter.trackers.notSynced');
      },
      get value() {
        return cleanupMetricValue(metric_value ?? 0, metric);
      },
    };
  };
  return { items: shown.map(toItem), separatorIndex: isCut ? TOP - 1 : null };
}
