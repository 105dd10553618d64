import { useEffect, useState } from 'react';
import { useToday } from '../../Core/today';
import { dayjs } from '../../I18n/dates';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { selectTrackers } from '../state/older/wellnessCenter';
import { WellnessCenterTypes } from '../state/older/wellnessCenterActions';
import { isDataMissing, type TrackerStatusOptions, type UserTrackerStatus, useSyncingWindow } from '../trackerStatus';

/** What stands between the member's trackers and the week's minutes, as the wellness centre knows them. */
export function useUserTrackerStatus(options: TrackerStatusOptions): UserTrackerStatus | undefined {
  const { enabled, isNoData, onSyncFinished } = options;
  const dispatch = useAppDispatch();
  const today = useToday();
  const { loading, retry, trackers, anyTrackerLastConnectedTime } = useAppSelector(selectTrackers);
  const connectedAt = trackers.user.flatMap(({ last_connected }) =>
    last_connected ? [dayjs.utc(last_connected).valueOf()] : [],
  );
  // The service tells only later of a tracker that has just been connected here.
  const connectedHere = anyTrackerLastConnectedTime ? [Date.parse(anyTrackerLastConnectedTime)] : [];
  const isSyncing = useSyncingWindow([...connectedAt, ...connectedHere], onSyncFinished);

  /** What is held from before may be old. */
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
