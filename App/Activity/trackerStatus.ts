import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useToday } from '../Core/today';
import { dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { ActiveMinutesTypes } from './state/actions';
import { selectActiveMinutes } from './state/activeMinutes';

/** What stands between the member's trackers and the week's minutes. */
export const USER_TRACKER_STATUSES = {
  NO_TRACKERS: 'NO_TRACKERS',
  NO_COMPATIBLE_TRACKERS: 'NO_COMPATIBLE_TRACKERS',
  BROKEN_TRACKER: 'BROKEN_TRACKER',
  NO_DATA: 'NO_DATA',
  SYNCING: 'SYNCING',
} as const;
export type UserTrackerStatus = keyof typeof USER_TRACKER_STATUSES;

/** So long after it was connected a tracker may still be sending for the first time. */
const SYNCING_MILLISECONDS = 90_000;

const MONDAY = 1;

export type TrackerStatusOptions = {
  /** The week's minutes are known. */
  enabled: boolean;
  /** There are none. */
  isNoData: boolean;
  /** What a new tracker had to send should be there. */
  onSyncFinished: () => void;
};

/** Whether one of the trackers has just been connected. Takes the moments of the connections. */
export function useSyncingWindow(connectedAt: readonly number[], onSyncFinished: () => void): boolean {
  const [isSyncing, setIsSyncing] = useState(false);
  const newest = Math.max(...connectedAt);
  const finish = useEffectEvent(onSyncFinished);

  // Before anything is painted: another status would flash up.
  useLayoutEffect(() => {
    // The service's clock may be ahead.
    const age = Math.max(0, clock.now() - newest);
    if (age >= SYNCING_MILLISECONDS) return;
    setIsSyncing(true);
    const timer = setTimeout(() => {
      setIsSyncing(false);
      finish();
    }, SYNCING_MILLISECONDS - age);
    return () => {
      clearTimeout(timer);
      setIsSyncing(false);
    };
  }, [newest]);
  return isSyncing;
}

/** Nothing can have come of a tracker that is younger than a day, or of a week that has only begun. */
export const isDataMissing = (connectedAt: readonly number[], today: string): boolean =>
  dayjs(today).isoWeekday() !== MONDAY &&
  connectedAt.some((moment) => dayjs(clock.now()).subtract(1, 'day').isAfter(moment));

/** No status: nothing stands in the way, or nobody knows. */
export function useConnectedTrackerStatus(options: TrackerStatusOptions): UserTrackerStatus | undefined {
  const { enabled, isNoData, onSyncFinished } = options;
  const dispatch = useAppDispatch();
  const today = useToday();
  const { data, loading, retry } = useAppSelector(selectActiveMinutes).connectedTrackers;
  const connectedAt = data.flatMap(({ created_at }) => (created_at ? [dayjs.utc(created_at).valueOf()] : []));
  const isSyncing = useSyncingWindow(connectedAt, onSyncFinished);

  /** Until then an empty list says nothing. */
  const [hasAsked, setHasAsked] = useState(false);
  useEffect(() => {
    if (!enabled) return;
    dispatch(ActiveMinutesTypes.getConnectedTrackers());
    setHasAsked(true);
  }, [dispatch, enabled]);

  if (!enabled || !hasAsked || loading || retry) return undefined;
  if (data.length === 0) return 'NO_TRACKERS';
  if (isSyncing) return 'SYNCING';
  if (isNoData && isDataMissing(connectedAt, today)) return 'NO_DATA';
  if (data.some(({ status }) => status !== 'connected')) return 'BROKEN_TRACKER';
  return undefined;
}
