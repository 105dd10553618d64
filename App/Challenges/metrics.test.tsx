import { cleanupMetricValue, getLocalUnitLabelForMetric } from '../Activity/metrics';
import { AppConfig } from '../Config/AppConfig';
import { showScreen } from '../Store/testingScreens';
import { ChallengeCard } from './ChallengeCard';
import { ChallengeCard as OlderChallengeCard } from './older/ChallengeCard';
import { challengeOrganizationName, cleanupMetric, goalMetric } from './older/metrics';

test.each([
  [5000, 'distance_meters', 'CA', '5', 'Total KM'],
  [1500, 'distance_meters', 'EU', '1.50', 'Total KM'],
  [1005, 'distance_meters', 'CA', '1.01', 'Total KM'],
  [1_234_567, 'distance_meters', 'CA', '1,234.57', 'Total KM'],
  [5000, 'distance_meters', 'US', '3.11', 'Total Miles'],
  [1609.34, 'distance_meters', 'US', '1', 'Total Miles'],
  [12_345, 'steps', 'US', '12,345', 'Total Steps'],
  [7, 'heartbeats', 'CA', '7', undefined],
])('%d of %s in %s', async (value, metric, region, text, label) => {
  await AppConfig.overrideKey('REGION', region);
  expect([cleanupMetricValue(value, metric), getLocalUnitLabelForMetric(metric, true)]).toEqual([text, label]);
});

test('figures and units of the older generation', () => {
  expect([cleanupMetric(1500, 'distance'), cleanupMetric(1500, 'steps')]).toEqual(['1.50', '1,500']);
  expect(goalMetric('upcoming', 'steps')).toBeNull();
  expect(goalMetric('ongoing', 'steps', true, true)).toBe('Average Steps');
  expect(goalMetric('ongoing', 'duration', true, true)).toBe('Total Minutes');
  expect(goalMetric('ongoing', 'heartbeats', true, true)).toBeNull();
});

test('only members covered by several organizations see which one offers a challenge', () => {
  const covered = (planId: string, status = 'active') =>
    ({ planId, status, eligibilityRecord: { organization: { displayName: { en: `Plan ${planId}` } } } }) as never;
  const tags = ['wellness', '[g]org:plan_id_8'];
  expect(challengeOrganizationName(tags, [covered('7'), covered('8')])).toBe('Plan 8');
  expect(challengeOrganizationName(tags, [covered('7', 'inactive'), covered('8')])).toBeNull();
  expect(challengeOrganizationName(['org:plan_id_9'], [covered('7'), covered('8')])).toBeNull();
});

const day = 86_400_000;
const inDays = (count: number) => new Date(Date.now() + count * day + 60_000).toISOString();
const challenge = { id: 'c', title: { en: 'Walk on' }, starts_at: inDays(-9), ends_at: inDays(3), metric: 'steps' };
const older = { type: 'individual', content: { title: 'Walk on' }, start_date: inDays(-9), end_date: inDays(3) };
const member = { participant: { rank: 3, total_value: 1500 }, metric: 'distance' };

test.each([
  [
    'ongoing, joined',
    { status: 'ongoing', activity: 'steps', joined_at: 'x', rank: 21 },
    'STEPSWalk onEnds in 3 days21st\u00a0place',
  ],
  [
    'already over, although the service said ongoing',
    { status: 'ongoing', ends_at: inDays(-1) },
    'Walk onEnds in a few seconds',
  ],
  ['joined, not ranked yet', { status: 'ongoing', joined_at: 'x' }, 'Walk onEnds in 3 days'],
  ['over, without a result', { status: 'completed', joined_at: 'x', rank: 4 }, /^Walk on.*4th\u00a0place$/],
  ['not joined', { status: 'ongoing', rank: 4 }, 'Walk onEnds in 3 days'],
  ['of an activity without a name', { status: 'ongoing', activity: 'constructor' }, 'Walk onEnds in 3 days'],
])('a card, %s', async (_, more, text) => {
  const { page } = await showScreen(<ChallengeCard challenge={{ ...challenge, ...more } as never} />);
  if (typeof text === 'string') expect(page.textContent).toBe(text);
  else expect(page.textContent).toMatch(text);
});

test.each([
  ['large', { status: 'ongoing', activity: 'walking' }, 'WALKINGINDIVIDUALWalk onEnds in 3 days'],
  ['small, of a team', { status: 'ongoing', type: 'team', team: { rank: 2 } }, 'Walk onEnds in 3 days2nd\u00a0place'],
  ['large, over', { status: 'complete', ...member }, /^INDIVIDUALWalk on.*3rd\u00a0place1.50 km$/],
  ['large, over, of a metric without a name', { status: 'complete', ...member, metric: undefined }, /place1.50 $/],
])('a card of the older generation, %s', async (look, more, text) => {
  const size = look.startsWith('small') ? 'small' : 'large';
  const { page } = await showScreen(<OlderChallengeCard size={size} challenge={{ ...older, ...more }} />);
  expect(page.textContent).toMatch(text);
});
