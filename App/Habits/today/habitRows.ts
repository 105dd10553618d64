import { nth } from '../../Core/text';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import type { Habit } from '../state/records';

export const isDone = ({ status }: Habit) => status?.percentage === 100;

/** Habits for now and then have no place on the member's day. */
export const onTheDay = (habits: readonly Habit[]) => habits.filter(({ cadence }) => Boolean(cadence));

/** What the member has tied the habit to. */
export const promptText = ({ prompt }: Habit) =>
  prompt && (prompt.type === 'built-in' ? I18n.serverString(prompt.message) : (prompt.custom_message ?? ''));

/** "done today", "done 3rd", or "fait le 1er". */
export function ctaText(day: string, today: string): string {
  if (day === today) return I18n.t('Habits.habit.cta');
  const isFrench = I18n.baseLocale === 'fr';
  const date = nth(dayjs(day).date(), I18n.baseLocale, { gender: 'm', skipOther: isFrench });
  return I18n.t('Habits.habit.ctaPastDay', { date });
}
