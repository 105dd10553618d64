import { device } from '../Platform/device';
import type { TrackerConnection } from './state/records';

/** The fitness trackers, by the names of the active-minutes service. */

/** Read on the phone itself. All others are read through their makers' services. */
export const SDK_TRACKERS: readonly string[] = ['APPLE'];

const throughTheirMakers = ['FITBIT', 'GARMIN', 'STRAVA'];

/** Those that a member can connect, in the order in which they are offered. */
export const supportedTrackers: readonly string[] =
  device.platform === 'ios' ? ['APPLE', ...throughTheirMakers] : ['GOOGLE', ...throughTheirMakers];

export const comingSoonTrackers: readonly string[] = ['SAMSUNG', 'WITHINGS'];

const ALL = ['steps', 'running', 'cycling', 'swimming'];

const activities: Readonly<Record<string, readonly string[]>> = {
  APPLE: ALL,
  GOOGLE: ALL,
  FITBIT: ALL,
  GARMIN: ALL,
  STRAVA: ['running', 'cycling', 'swimming'],
};

/** What a tracker can measure. */
export const supportedTrackerActivities = (provider: string): readonly string[] =>
  Object.hasOwn(activities, provider) ? (activities[provider] ?? []) : [];

/** One connection for each maker: the one that has delivered last. */
export function filterLatestConnections(connections: readonly TrackerConnection[]): TrackerConnection[] {
  const latest = new Map<string, TrackerConnection>();
  for (const connection of connections) {
    const known = latest.get(connection.provider);
    const isLater =
      known?.last_synced_at && connection.last_synced_at && connection.last_synced_at > known.last_synced_at;
    if (!known || isLater) latest.set(connection.provider, connection);
  }
  return [...latest.values()];
}
