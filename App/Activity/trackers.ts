import { device } from '../Platform/device';
import type { TrackerConnection } from './state/records';

/** The fitness trackers, with the active-minutes service's names. */

/** Trackers read on the phone itself. All others send their data through their makers' services. */
export const SDK_TRACKERS: readonly string[] = ['APPLE'];

const throughTheirMakers = ['FITBIT', 'GARMIN', 'STRAVA'];

/** The trackers that a member can connect, in the order shown. */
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

/** The activities that a tracker can measure. */
export const supportedTrackerActivities = (provider: string): readonly string[] =>
  Object.hasOwn(activities, provider) ? (activities[provider] ?? []) : [];

/** Keeps one connection for each maker: the one that sent data last. */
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
