import type { ChatPost } from './channels';

export type Answer = {
  /** The text that the member sees. */
  text: string;
  /** The ids of the chosen options. */
  ids: string[];
  props: Record<string, unknown>;
};

type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null;
const listOf = (value: unknown): Fields[] => (Array.isArray(value) ? value.filter(isFields) : []);

function parse(text: unknown): unknown {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
}

/** The slots that a command such as "/answer_question{…}" fills. */
function slotsOf(command: unknown): Fields | undefined {
  const [, slots] = /^\/answer_question(\{.*\})$/s.exec(String(command)) ?? [];
  const parsed = parse(slots);
  return isFields(parsed) ? parsed : undefined;
}

/** The ids of the chosen options, if the question offers them and allows that many. */
function chosen(question: Fields, choices: unknown): string[] | undefined {
  const offered = listOf(question.choices).map(({ id }) => id);
  const ids = listOf(choices).map(({ id }) => id);
  const { minimum_selection = 0, maximum_selection } = question;
  const most = Number(maximum_selection) || Infinity;
  const isGood =
    ids.every((id) => offered.includes(id)) && ids.length >= Number(minimum_selection) && ids.length <= most;
  return isGood ? ids.map(String) : undefined;
}

const one = (question: Fields, choice: unknown) => (isFields(choice) ? chosen(question, [choice]) : undefined);
const when = (isGood: boolean) => (isGood ? [] : undefined);

/** Answers to older questions are inside commands. */
const fromCommand = (slot: unknown, command: unknown) => when(String(slot) in (slotsOf(command) ?? {}));

const dataOf = (answer: unknown) => {
  const parsed = parse(answer);
  return isFields(parsed) ? parsed : {};
};
const commandOf = (answer: unknown) => [dataOf(answer).data].flat()[0];

/**
 * Reads the answer to each type of question. Returns the chosen ids, an empty list if the question has no options, or
 * undefined if the post is no answer.
 */
const readers: Record<string, (question: Fields, answer: Fields, post: ChatPost) => string[] | undefined> = {
  // When a member writes again after a failed post, the text has no type.
  prompt_text: (_question, { type }, { message, file_ids }) =>
    when(message.trim() !== '' && !file_ids && (type === undefined || type === 'prompt_text_response')),
  prompt_file: (_question, { type }, { file_ids }) => when(type === 'prompt_file_response' && file_ids?.length === 1),
  prompt_choice_single: (question, { selected_choice }) => one(question, selected_choice),
  prompt_choice_search: (question, { selected_choice }) => one(question, selected_choice),
  prompt_provider_list: (question, { selected_choice }) => one(question, selected_choice),
  prompt_choice_multi: (question, { type, selected_choices }) =>
    type === 'prompt_choice_multi_response' ? chosen(question, selected_choices) : undefined,
  prompt_choice_image_map: (question, { type, selected_choices }) =>
    type === 'prompt_choice_image_map_response' ? chosen(question, selected_choices) : undefined,
  prompt_address: (_question, { selected_address }) => when(isFields(selected_address)),
  prompt_booking: (_question, { is_booked }) => when(typeof is_booked === 'boolean'),
  prompt_multi_subprompt({ prompts }, { responses }) {
    const answers = listOf(responses).map(({ selected_choice }) => selected_choice);
    const ids = listOf(prompts).map((prompt, index) => one(prompt, answers[index]));
    return ids.every(Boolean) ? ids.flatMap((list) => list ?? []) : undefined;
  },
  'multiSelect.v1': ({ requested_slot }, { payload }) => fromCommand(requested_slot, payload),
  'findAddress.v1': (_question, { payload }) => when(slotsOf(payload) !== undefined),
  // Members may also describe the place in words.
  'bodyPartSelector.v1': ({ question_id }, { answer }, { message }) =>
    answer ? fromCommand(question_id, commandOf(answer)) : when(message.trim() !== ''),
  'microAppCta.v1': ({ microapp }, { answer }) =>
    fromCommand(isFields(microapp) && microapp.requested_slot, commandOf(answer)),
  multiChoiceQuestion({ question }, { answer }) {
    const { question_guid, data } = dataOf(answer);
    return isFields(question) && question.guid === question_guid ? [data].flat().map(String) : undefined;
  },
};

/** The value in the answer to a card, or undefined if the post doesn't answer one. */
export function cardAnswerOf(answer: Pick<Answer, 'props'> | undefined): Fields | undefined {
  const [told] = Object.values(slotsOf(commandOf(answer?.props.answer)) ?? {});
  return isFields(told) ? told : undefined;
}

/** Returns undefined if the post doesn't answer the question. */
export function readAnswer({ props: question }: ChatPost, post: ChatPost): Answer | undefined {
  const legacy = isFields(question.question) ? String(question.question.type) : '';
  const ids = (readers[String(question.type)] ?? readers[legacy])?.(question, post.props, post);
  return ids && { text: post.message, ids, props: post.props };
}
