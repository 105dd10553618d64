import type { ComponentType } from 'react';
import { answerBuilders, createSubmitHandler, type IntakeMessageType } from './intakeAnswers';

const types = Object.keys(answerBuilders) as IntakeMessageType[];

/** The kinds of questions in an intake. */
export const INTAKE_MESSAGE_TYPES = Object.fromEntries(types.map((type) => [type, type])) as {
  readonly [Type in IntakeMessageType]: Type;
};

// biome-ignore lint/suspicious/noExplicitAny: each form has different fields
export type AnswerForms = Partial<Record<IntakeMessageType, ComponentType<any>>>;

type IntakeReplyForm = {
  /** The form for the full screen, added by the features. The chat answers such questions in its own way. */
  component?: AnswerForms[IntakeMessageType];
  createSubmitHandler: ReturnType<typeof createSubmitHandler>;
};

/** How each kind of question is answered. */
export const INTAKE_REPLY_FORMS = Object.fromEntries(
  types.map((type) => [type, { createSubmitHandler: createSubmitHandler(type) }]),
) as Record<IntakeMessageType, IntakeReplyForm>;

export function receiveAnswerForms(forms: AnswerForms): void {
  for (const [type, component] of Object.entries(forms)) {
    INTAKE_REPLY_FORMS[type as IntakeMessageType].component = component;
  }
}
