import { isRecord } from '@tessarin/shape';
import type { AnyPost } from '../state/records';
import { choicesOf, isSameChoice } from './classify';

/** As much as possible between two braces in one line. Empty braces don't match. */
const SLOTS = /\{.+\}/;

/** Adds slots to a command for the bot, e.g. `/r intake{"fullscreen_enabled":true}`. They overwrite existing ones. */
export function addCommandSlots(command: string, slots: Record<string, unknown> = {}): string {
  const found = SLOTS.exec(command);
  try {
    const existing: unknown = found ? JSON.parse(found[0]) : {};
    if (!isRecord(existing)) return command;
    return `${command.slice(0, found?.index)}${JSON.stringify({ ...existing, ...slots })}`;
  } catch {
    return command;
  }
}

export type LegacyChoice = {
  display?: string;
  slot?: string;
  true_value?: unknown;
  false_value?: unknown;
  [field: string]: unknown;
};

/** The answer to an older question with several choices. It tells the bot for every choice whether it was ticked. */
export function formatLegacyMultiSelectAnswer(post: AnyPost, chosen: readonly LegacyChoice[]): string {
  const slots: Record<string, unknown> = { [String(post.props?.requested_slot)]: true };
  for (const choice of choicesOf(post) ?? []) {
    slots[String(choice.slot)] = chosen.some((other) => isSameChoice(other, choice))
      ? choice.true_value
      : choice.false_value;
  }
  return `/answer_question${JSON.stringify(slots)}`;
}
