import type { Text } from '../content/text';
import type { Episode } from '../episodes';
import { languageOf, type Member } from '../members';
import { clockOfMember } from '../schedule';
import type { World } from '../world';
import { readerOf, say } from './voice';

/** The time as the member's device would show it. */
export function shownTime(world: World, time: number, member: Member): string {
  const shown = { weekday: 'long', day: 'numeric', month: 'long', hour: 'numeric', minute: '2-digit' } as const;
  const words = new Intl.DateTimeFormat(`${languageOf(member)}-CA`, { ...shown, timeZone: 'UTC' });
  return words.format(time + clockOfMember(world, member));
}

/** The booked time in an answer, or null if the member has booked none. */
export function bookedTime(told: Record<string, unknown>): { start: number; end: number } | null {
  const { is_booked, start_at, until_at, end_at } = told;
  const start = Date.parse(String(start_at));
  if (!is_booked || Number.isNaN(start)) return null;
  return { start, end: Date.parse(String(until_at ?? end_at)) || start + 1_800_000 };
}

const yours: Text = { en: '{time} is yours. See you then!', fr: 'C’est réservé : {time}. À bientôt!' };

export function confirmTime(world: World, episode: Episode, userId: string, start: number): void {
  const member = readerOf(world, episode);
  if (member) say(world, episode, userId, { message: yours }, { time: shownTime(world, start, member) });
}
