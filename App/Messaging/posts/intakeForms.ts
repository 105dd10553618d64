import type { ComponentType } from 'react';
import type { PickedFile, PostProps } from '../../Services/chatRecords';
import type { PostFlags } from '../state/actions';

const MESSAGE_TYPES = [
  'prompt_text',
  'prompt_choice_single',
  'prompt_choice_multi',
  'prompt_choice_search',
  'prompt_choice_image_map',
  'prompt_booking',
  'prompt_address',
  'prompt_file',
  'prompt_provider_list',
  'prompt_multi_subprompt',
] as const;

export type IntakeMessageType = (typeof MESSAGE_TYPES)[number];

/** What the bot asks in an intake. */
export const INTAKE_MESSAGE_TYPES = Object.fromEntries(MESSAGE_TYPES.map((type) => [type, type])) as {
  readonly [Type in IntakeMessageType]: Type;
};

/** An answer on its way into the conversation. */
export type IntakeAnswer = { display?: string; props: PostFlags; fileObj?: PickedFile };

export type IntakeReplyForm = {
  // biome-ignore lint/suspicious/noExplicitAny: each form has the fields of its own question
  component: ComponentType<any>;
  /** Makes an answer of what the form gives. */
  createSubmitHandler?: (question: PostProps, send: (answer: IntakeAnswer) => void) => (input: never) => void;
};

/** How each kind of question is answered. The intake adds its forms here. */
export const INTAKE_REPLY_FORMS: Partial<Record<IntakeMessageType, IntakeReplyForm>> = {};
