import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useToday } from '../Core/today';
import { dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { ActiveMinutesTypes } from './state/actions';
import { selectActiveMinutes } from './state/activeMinutes';

/** Problems with the member's trackers that affect the minutes of this week. */
export const USER_TRACKER_STATUSES = {
  NO_TRACKERS: 'NO_TRACKERS',
  NO_COMPATIBLE_TRACKERS: 'NO_COMPATIBLE_TRACKERS',
  BROKEN_TRACKER: 'BROKEN_TRACKER',
  NO_DATA: 'NO_DATA',
  SYNCING: 'SYNCING',
} as const;
export type UserTrackerStatus = keyof typeof USER_TRACKER_STATUSES;

/** How long a newly connected tracker may take to send its first data. */
const SYNCING_MILLISECONDS = 90_000;

const MONDAY = 1;

export type TrackerStatusOptions = {
  /** The week's minutes have been loaded. */
  enabled: boolean;
  /** The week has no minutes yet. */
  isNoData: boolean;
  /** Called when a new tracker's data should have arrived. */
  onSyncFinished: () => void;
};

/** Whether a tracker was connected just now. `connectedAt` has the times of all connections. */
export function useSyncingWindow(connectedAt: readonly number[], onSyncFinished: () => void): boolean {
  const [isSyncing, setIsSyncing] = useState(false);
  const newest = Math.max(...connectedAt);
  const finish = useRef(onSyncFinished);
  useLayoutEffect(() => {
    finish.current = onSyncFinished;
  });

  // A layout effect, so that no other status is visible for a moment.
  useLayoutEffect(() => {
    // The service's clock may be ahead.
    const age = Math.max(0, clock.now() - newest);
    if (age >= SYNCING_MILLISECONDS) return;
    setIsSyncing(true);
    const timer = setTimeout(() => {
      setIsSyncing(false);
      finish.current();
    }, SYNCING_MILLISECONDS - age);
    return () => {
      clearTimeout(timer);
      setIsSyncing(false);
    };
  }, [newest]);
  return isSyncing;
}

/** Trackers connected less than a day ago, and weeks that began today, may have no data yet. */
export const isDataMissing = (connectedAt: readonly number[], today: string): boolean =>
  dayjs(today).isoWeekday() !== MONDAY &&
  connectedAt.some((moment) => dayjs(clock.now()).subtract(1, 'day').isAfter(moment));

/** Undefined if everything works, or if the state isn't known yet. */
export function useConnectedTrackerStatus(options: TrackerStatusOptions): UserTrackerStatus | undefined {
  const { enabled, isNoData, onSyncFinished } = options;
  const dispatch = useAppDispatch();
  const today = useToday();
  const { data, loading, retry } = useAppSelector(selectActiveMinutes).connectedTrackers;
  const connectedAt = data.flatMap(({ created_at }) => (created_at ? [dayjs.utc(created_at).valueOf()] : []));
  const isSyncing = useSyncingWindow(connectedAt, onSyncFinished);

  /** Before the first request, an empty list doesn't mean that there are no trackers. */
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
