import { nth } from '../../Core/text';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import type { Habit } from '../state/records';

export const isDone = ({ status }: Habit) => status?.percentage === 100;

/** Habits without a cadence are only done now and then, and are not in the daily list. */
export const onTheDay = (habits: readonly Habit[]) => habits.filter(({ cadence }) => Boolean(cadence));

/** The habit's cue. */
export const promptText = ({ prompt }: Habit) =>
  prompt && (prompt.type === 'built-in' ? I18n.serverString(prompt.message) : (prompt.custom_message ?? ''));

/** Such as "done today" or "done 3rd". */
export function ctaText(day: string, today: string): string {
  if (day === today) return I18n.t('Habits.habit.cta');
  const isFrench = I18n.baseLocale === 'fr';
  const date = nth(dayjs(day).date(), I18n.baseLocale, { gender: 'm', skipOther: isFrench });
  return I18n.t('Habits.habit.ctaPastDay', { date });
}
