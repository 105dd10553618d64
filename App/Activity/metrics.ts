import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { ActiveMinutesChallenge } from './state/records';

/** How the figures of challenges are written, and why a tracker could not be connected. */

/** Each code is its own text. */
export const CONNECTION_ERRORS = {
  PROVIDER_NOT_SUPPORTED: 'PROVIDER_NOT_SUPPORTED',
  NOT_AUTHORIZED: 'NOT_AUTHORIZED',
  FORBIDDEN: 'FORBIDDEN',
} as const;

export const DISTANCE_UNITS = { KM: 'km', MILE: 'mile' } as const;
type DistanceUnit = (typeof DISTANCE_UNITS)[keyof typeof DISTANCE_UNITS];

const unitsPerMetre: Record<DistanceUnit, (metres: number) => number> = {
  km: (metres) => metres / 1000,
  mile: (metres) => metres * 0.000621371,
};

export function categorizeChallenges(challenges: readonly ActiveMinutesChallenge[] = []) {
  return {
    joined: challenges.filter(({ joined_at }) => joined_at),
    newAndUpcoming: challenges.filter(({ joined_at }) => !joined_at),
  };
}

/** Steps have none. */
export function getLocalUnitForMetric(metric?: string): DistanceUnit | undefined {
  if (metric !== 'distance_meters') return undefined;
  return AppConfig.REGION === 'US' ? DISTANCE_UNITS.MILE : DISTANCE_UNITS.KM;
}

export function convertMetricToLocalUnit(value: number, metric?: string): number {
  const unit = getLocalUnitForMetric(metric);
  return unit ? unitsPerMetre[unit](value) : value;
}

/** "km" or, over a column of results, "Total KM". Nothing for a metric that has no name here. */
export function getLocalUnitLabelForMetric(metric?: string, total = false): string | undefined {
  const unit = getLocalUnitForMetric(metric);
  const name = { km: 'distance', mile: 'distanceMile' }[unit as DistanceUnit] ?? metric;
  const key = `WellnessCenter.challenges.metric.${name}${total ? 'Total' : ''}`;
  return I18n.exists(key) ? I18n.t(key) : undefined;
}

/** "12,345", "1.50", "5": both languages write it so. */
export function formatFigure(value: number): string {
  // Without the short way through a text, 1.005 would lie just below its half.
  const rounded = Math.round(Number((value * 100).toPrecision(12))) / 100;
  const [whole = '', decimals = ''] = String(rounded).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return decimals ? `${grouped}.${decimals.padEnd(2, '0')}` : grouped;
}

export const cleanupMetricValue = (value: number, metric?: string): string =>
  formatFigure(convertMetricToLocalUnit(value, metric));
