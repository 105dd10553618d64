import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { ActiveMinutesChallenge } from './state/records';

/** Formats the figures of challenges, and lists the reasons why a tracker could not be connected. */

/** The codes of the service. */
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

/** The unit of distances. Steps have none. */
export function getLocalUnitForMetric(metric?: string): DistanceUnit | undefined {
  if (metric !== 'distance_meters') return undefined;
  return AppConfig.REGION === 'US' ? DISTANCE_UNITS.MILE : DISTANCE_UNITS.KM;
}

export function convertMetricToLocalUnit(value: number, metric?: string): number {
  const unit = getLocalUnitForMetric(metric);
  return unit ? unitsPerMetre[unit](value) : value;
}

/** Such as "km", or "Total KM" for the header of a column. Undefined if the app has no name for the metric. */
export function getLocalUnitLabelForMetric(metric?: string, total = false): string | undefined {
  const unit = getLocalUnitForMetric(metric);
  const name = { km: 'distance', mile: 'distanceMile' }[unit as DistanceUnit] ?? metric;
  const key = `WellnessCenter.challenges.metric.${name}${total ? 'Total' : ''}`;
  return I18n.exists(key) ? I18n.t(key) : undefined;
}

/** Such as "12,345", "1.50" or "5", in both languages. */
export function formatFigure(value: number): string {
  // `toPrecision` corrects the product: 1.005 * 100 is slightly less than 100.5, and would be rounded down.
  const rounded = Math.round(Number((value * 100).toPrecision(12))) / 100;
  const [whole = '', decimals = ''] = String(rounded).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return decimals ? `${grouped}.${decimals.padEnd(2, '0')}` : grouped;
}

export const cleanupMetricValue = (value: number, metric?: string): string =>
  formatFigure(convertMetricToLocalUnit(value, metric));
