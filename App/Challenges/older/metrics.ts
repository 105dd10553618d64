import { formatFigure } from '../../Activity/metrics';
import { I18n } from '../../I18n/I18n';
import type { EligibilityInterval } from '../../Services/memberRecords';

/** What the challenges of the wellness centre, the older generation, say in words and figures. */

/** Steps are counted; all else comes in thousandths of its unit. */
export const cleanupMetric = (value: number, metric?: string): string =>
  formatFigure(metric === 'steps' ? value : value / 1000);

/**
 * The unit of a goal or of a score. Teams are ranked by an average, where there is a word for it. Nothing for a metric that
 * has no name here.
 */
export function goalMetric(status?: string, metric?: string, total = false, isTeam = false): string | null {
  if (!metric || status === 'upcoming') return null;
  const key = `WellnessCenter.challenges.metric.${metric}`;
  const names = total ? [...(isTeam ? [`${key}TeamTotal`] : []), `${key}Total`] : [key];
  const name = names.find((one) => I18n.exists(one));
  return name ? I18n.t(name) : null;
}

const PLAN_TAG = 'org:plan_id_';

/** Who offers the challenge, for members whom more than one organisation covers. */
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
