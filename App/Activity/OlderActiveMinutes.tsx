import type { ComponentProps } from 'react';
import { type ActiveMinutes, useWeekOfTrackers, WeeklyActivity } from './ActiveMinutes';
import { useUserTrackerStatus } from './older/trackerStatus';

/** This week's active minutes, for members whose trackers are still connected to the wellness centre. */
export function OlderActiveMinutes(props: ComponentProps<typeof ActiveMinutes>) {
  return <WeeklyActivity {...props} trackerStatus={useUserTrackerStatus(useWeekOfTrackers())} />;
}
