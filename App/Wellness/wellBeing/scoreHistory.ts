import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import type { Sources } from '../state/recommendations';

type History = NonNullable<Sources['score_history']>;

/** The time and value of a score. Only real scores have a label, which is their date. */
export type ScorePoint = { x: number; y: number; textLabel?: string };

/** The height of the line before the first score. */
const NO_SCORE = 0.5;

const MONTHS = 6;

/** The time range of the chart: six months before the last score, and one month after it. */
export function getDomainX(instant: string): readonly [from: number, to: number] {
  const last = dayjs.utc(instant);
  return [last.subtract(MONTHS, 'month').valueOf(), last.add(1, 'month').valueOf()];
}

const labelOf = (date: string, isNewest: boolean) => {
  const day = dayjs.utc(date);
  return isNewest && day.isSame(dayjs.utc(), 'day')
    ? I18n.t('WellBeingIndexScreen.wellBeingReport.today')
    : day.fromNow();
};

/** The points of the line, newest first: one score for each week, and before the first one the bottom of the chart. */
export function generateScoreChart(history: History): ScorePoint[] {
  const shown: History = [];
  for (const entry of history) {
    const last = shown.at(-1);
    if (!last || !dayjs.utc(entry.date).isSame(dayjs.utc(last.date), 'isoWeek')) shown.push(entry);
  }
  const [newest, oldest] = [shown[0], history.at(-1)];
  if (!newest || !oldest) return [];
  const scores = shown.map(({ date, value }, index) => ({
    x: dayjs.utc(date).valueOf(),
    y: value,
    textLabel: labelOf(date, index === 0),
  }));
  const before = dayjs.utc(oldest.date).subtract(1, 'week').valueOf();
  const start = dayjs.utc(newest.date).subtract(MONTHS, 'month').valueOf();
  const ground = before > start ? [before, start] : [before];
  return [...scores, ...ground.map((x) => ({ x, y: NO_SCORE }))];
}
