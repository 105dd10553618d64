import { useEffect, useState } from 'react';
import { useToday } from '../../Core/today';
import { dayjs } from '../../I18n/dates';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { selectTrackers } from '../state/older/wellnessCenter';
import { WellnessCenterTypes } from '../state/older/wellnessCenterActions';
import { isDataMissing, type TrackerStatusOptions, type UserTrackerStatus, useSyncingWindow } from '../trackerStatus';

/** Problems with the member's trackers at the wellness centre that affect the minutes of this week. */
export function useUserTrackerStatus(options: TrackerStatusOptions): UserTrackerStatus | undefined {
  const { enabled, isNoData, onSyncFinished } = options;
  const dispatch = useAppDispatch();
  const today = useToday();
  const { loading, retry, trackers, anyTrackerLastConnectedTime } = useAppSelector(selectTrackers);
  const connectedAt = trackers.user.flatMap(({ last_connected }) =>
    last_connected ? [dayjs.utc(last_connected).valueOf()] : [],
  );
  // The service lists a tracker that was connected on this device only after a while.
  const connectedHere = anyTrackerLastConnectedTime ? [Date.parse(anyTrackerLastConnectedTime)] : [];
  const isSyncing = useSyncingWindow([...connectedAt, ...connectedHere], onSyncFinished);

  /** Before the first request, the stored trackers may be outdated. */
  const [hasAsked, setHasAsked] = useState(false);
  useEffect(() => {
    if (!enabled) return;
    dispatch(WellnessCenterTypes.getTrackers());
    setHasAsked(true);
  }, [dispatch, enabled]);

  if (!enabled || !hasAsked || loading || retry) return undefined;
  if (trackers.user.length === 0) return 'NO_TRACKERS';
  if (isSyncing) return 'SYNCING';
  if (isNoData && isDataMissing(connectedAt, today)) return 'NO_DATA';
  if (trackers.user.some(({ status }) => status === 'broken')) return 'BROKEN_TRACKER';
  return undefined;
}
