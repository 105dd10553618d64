import { isRecord } from '@tessarin/shape';
import { I18n } from '../I18n/I18n';
import type { PickedFile, PostProps } from '../Services/chatRecords';
import type { PostFlags } from './state/actions';

/** An answer to be sent into the conversation. */
export type IntakeAnswer = { display?: string; props: PostFlags; fileObj?: PickedFile };

type Choice = { display?: string; [field: string]: unknown };
type Built = { display?: string; fileObj?: PickedFile; fields?: PostFlags };
/** Builds an answer from the form's result. `echoed` lists the question's fields that the bot wants back. */
// biome-ignore lint/suspicious/noExplicitAny: each form has a different result
type Builder = { build: (question: PostProps, ...given: any[]) => Built; echoed?: readonly string[] };

/** Sent back with every answer, so that it is shown on the same screen and to the same people as its question. */
const ECHOED_BY_ALL = ['member_app_fullscreen', 'member_app_visible', 'provider_app_visible'];

const only = (question: PostProps, names: readonly string[]) =>
  Object.fromEntries(names.filter((name) => Object.hasOwn(question, name)).map((name) => [name, question[name]]));

const textOf = (choices: readonly Choice[]) => choices.map(({ display }) => display).join(', ');

const single = (_question: PostProps, choice: Choice): Built => ({
  display: choice.display,
  fields: { selected_choice: choice },
});

/** The single questions of a prompt that contains several. */
export const promptsIn = ({ prompts }: PostProps): PostProps[] =>
  Array.isArray(prompts) ? prompts.filter(isRecord) : [];

function severalQuestions(question: PostProps, choices: readonly Choice[]): Built {
  const prompts = promptsIn(question);
  const blocks = prompts.map((prompt, index) =>
    I18n.t('ConversationScreen.multiSubPrompt.response', {
      index: index + 1,
      question: prompt.title,
      response: choices[index]?.display,
    }),
  );
  const responses = prompts.map(({ type, payload }, index) => ({
    sender: question.sender ?? 'unknown',
    type: `${type}_response`,
    payload,
    selected_choice: { ...choices[index] },
  }));
  return { display: blocks.join('\n---\n\n'), fields: { ...only(question, ['payload']), responses } };
}

export const answerBuilders = {
  prompt_text: { build: (_question, display: string) => ({ display }) },
  prompt_choice_single: { build: single },
  prompt_choice_multi: {
    build: (_question, choices: readonly Choice[]) => ({
      display: textOf(choices),
      fields: { selected_choices: choices },
    }),
    echoed: ['payload', 'minimum_selection', 'maximum_selection'],
  },
  prompt_choice_search: { build: single, echoed: ['payload', 'group_data'] },
  prompt_choice_image_map: {
    // The chat has no picture to point at, and passes a single choice.
    build: (_question, chosen: Choice | readonly Choice[], image_metadata?: unknown) => {
      const choices = [chosen].flat();
      return { display: textOf(choices), fields: { selected_choices: choices, image_metadata } };
    },
    echoed: ['payload', 'image_source'],
  },
  prompt_booking: {
    build: (_question, { display, payload }: { display: string; payload: PostFlags }) => ({ display, fields: payload }),
    echoed: ['payload', 'member_id'],
  },
  prompt_address: {
    build: (_question, place: { address: string }) => ({
      display: place.address,
      fields: { selected_address: place },
    }),
    echoed: ['payload', 'place_type'],
  },
  prompt_file: { build: (_question, fileObj: PickedFile) => ({ fileObj }) },
  prompt_provider_list: { build: single },
  prompt_multi_subprompt: { build: severalQuestions },
} satisfies Record<string, Builder>;

export type IntakeMessageType = keyof typeof answerBuilders;

/** The form calls this with the member's answer. */
export const createSubmitHandler =
  (type: IntakeMessageType) =>
  (question: PostProps, send: (answer: IntakeAnswer) => void) =>
  (...given: unknown[]): void => {
    const { build, echoed = [] }: Builder = answerBuilders[type];
    const { display, fileObj, fields } = build(question, ...given);
    const props = { type: `${type}_response`, ...fields, ...only(question, [...echoed, ...ECHOED_BY_ALL]) };
    send({ ...(display !== undefined && { display }), props, ...(fileObj && { fileObj }) });
  };
