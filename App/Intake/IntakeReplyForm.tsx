import { useMemo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { IntakeAnswer, IntakeMessageType } from '../Messaging/intakeAnswers';
import { INTAKE_REPLY_FORMS } from '../Messaging/intakeForms';
import type { AnyPost } from '../Messaging/state/records';
import { readPrompt } from './prompt';

type IntakeReplyFormProps = {
  question: AnyPost;
  /** For forms that lie over the page and animate themselves. */
  style?: StyleProp<ViewStyle>;
  disabled: boolean;
  refusedText?: string;
  sendAnswer: (answer: IntakeAnswer) => void;
};

/** The form for this kind of question, or nothing if there is none. */
export function IntakeReplyForm({ question, sendAnswer, ...given }: IntakeReplyFormProps) {
  const prompt = useMemo(() => {
    const { props, message } = question;
    // The form for several questions shows the text above them itself.
    return props?.type === 'prompt_multi_subprompt' ? { ...props, title: message } : (props ?? {});
  }, [question]);
  const fields = useMemo(() => readPrompt(prompt), [prompt]);

  const type = String(prompt.type) as IntakeMessageType;
  const form = Object.hasOwn(INTAKE_REPLY_FORMS, type) ? INTAKE_REPLY_FORMS[type] : undefined;
  if (!form?.component) return null;
  const Form = form.component;
  return (
    <Form {...fields} {...given} questionId={question.id} sendAnswer={form.createSubmitHandler(prompt, sendAnswer)} />
  );
}
