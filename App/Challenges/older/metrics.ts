import { formatFigure } from '../../Activity/metrics';
import { I18n } from '../../I18n/I18n';
import type { EligibilityInterval } from '../../Services/memberRecords';

/** Formats the results and goals of challenges at the wellness centre. */

/** Steps are whole numbers. All other values are in thousandths of their unit. */
export const cleanupMetric = (value: number, metric?: string): string =>
  formatFigure(metric === 'steps' ? value : value / 1000);

/**
 * The unit of a goal or result. For teams, which are ranked by an average, it says so if there is a text for it. Null
 * if the app has no name for the metric.
 */
export function goalMetric(status?: string, metric?: string, total = false, isTeam = false): string | null {
  if (!metric || status === 'upcoming') return null;
  const key = `WellnessCenter.challenges.metric.${metric}`;
  const names = total ? [...(isTeam ? [`${key}TeamTotal`] : []), `${key}Total`] : [key];
  const name = names.find((one) => I18n.exists(one));
  return name ? I18n.t(name) : null;
}

const PLAN_TAG = 'org:plan_id_';

/** The organization that offers the challenge, for members who are covered by several. */
export function challengeOrganizationName(
  tags: readonly string[] = [],
  intervals: readonly EligibilityInterval[] = [],
): string | null {
  const active = intervals.filter(({ status }) => status === 'active');
  const tag = tags.find((one) => one.includes('org:'));
  if (active.length < 2 || !tag) return null;
  const planId = tag.split(PLAN_TAG)[1];
  const interval = active.find((one) => String(one.planId) === planId);
  return I18n.serverString(interval?.eligibilityRecord?.organization?.displayName) || null;
}
