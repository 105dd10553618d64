import type { ComponentType } from 'react';
import { answerBuilders, createSubmitHandler, type IntakeMessageType } from './intakeAnswers';

const types = Object.keys(answerBuilders) as IntakeMessageType[];

/** What the bot asks in an intake. */
export const INTAKE_MESSAGE_TYPES = Object.fromEntries(types.map((type) => [type, type])) as {
  readonly [Type in IntakeMessageType]: Type;
};

type IntakeReplyForm = {
  /** For the full screen. The chat has its own ways to choose and to write. */
  // biome-ignore lint/suspicious/noExplicitAny: each form has the fields of its own question
  component?: ComponentType<any>;
  createSubmitHandler: ReturnType<typeof createSubmitHandler>;
};

/** How each kind of question is answered. */
export const INTAKE_REPLY_FORMS = Object.fromEntries(
  types.map((type) => [type, { createSubmitHandler: createSubmitHandler(type) }]),
) as Record<IntakeMessageType, IntakeReplyForm>;
