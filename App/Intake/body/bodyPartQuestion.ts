import { flag, id, isRecord, listOf, number, record, type Shape, type Shaped, text } from '@tessarin/shape';
import { I18n } from '../../I18n/I18n';
import type { BotAnswer, PostFlags } from '../../Messaging/state/actions';

const fields: Shape<Record<string, unknown>> = (value) => (isRecord(value) ? value : undefined);

const shape = record(
  {},
  {
    question_id: id,
    /** Which body is shown: "male" or "female". */
    resource_id: text,
    config: record({}, { allow_none: flag, min_selection_count: number, max_selection_count: number }),
    question: record({}, { type: text, reply_props: fields }),
    /** Only in answers: the codes of the chosen parts. */
    selectedValues: listOf(text),
  },
);

export type BodyPartQuestion = Shaped<typeof shape>;

export const readBodyPartQuestion = (props: unknown): BodyPartQuestion => shape(props) ?? {};

/** The bot's code for "it hurts nowhere". */
const NOWHERE = 'N';

/** The chosen parts in the bot's format, and the fields from which the conversation draws them. */
export function bodyPartAnswer(
  codes: readonly string[],
  { question_id, resource_id, question = {} }: BodyPartQuestion,
): { answer: BotAnswer; flags: PostFlags } {
  const selectedValues = codes.length > 0 ? codes : [NOWHERE];
  const { type: _, ...replyProps } = question.reply_props ?? {};
  // Without a type, the conversation shows "No" as plain text.
  const type = codes.length > 0 ? { type: 'bodyPartSelector.v1' } : {};
  return {
    answer: {
      question_type: question.type,
      text: codes.join(', ') || I18n.t('BodyPart.actions.no'),
      data: [`/answer_question${JSON.stringify({ [String(question_id)]: JSON.stringify(selectedValues) })}`],
    },
    flags: { ...replyProps, ...type, selectedValues, resource_id },
  };
}
