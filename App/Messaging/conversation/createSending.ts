import { isRecord } from '@tessarin/shape';
import { selectLoginState } from '../../Session/state/login';
import type { IntakeMessageType } from '../intakeAnswers';
import { INTAKE_REPLY_FORMS } from '../intakeForms';
import { channelToTimeStampForNewPost, getQuestionFromPost, newestReceivedOf } from '../posts/classify';
import { formatLegacyMultiSelectAnswer, type LegacyChoice } from '../posts/commands';
import { type ChatStore, sendIntakeAnswer } from '../sendIntakeAnswer';
import { PatientHistoryTypes } from '../state/actions';
import { selectChannel } from '../state/history';
import type { AnyPost } from '../state/records';
import { trackPress } from '../trackPress';
import type { ChatContextValue, IntakeForm } from './contexts';

type AnswerItem = { text?: string; display?: string; value?: unknown };

type Sending = Pick<
  ChatContextValue,
  | 'getLastPostIntakeForm'
  | 'sendMessage'
  | 'sendSingleChoiceAnswer'
  | 'sendMultiChoiceAnswer'
  | 'sendTextWithPayload'
  | 'onFilePicked'
>;

/**
 * Everything that can be sent in one conversation. Each function reads the current state when called, so the functions
 * can stay the same while the conversation is open, and two quick posts never get the same time stamp.
 */
export function createSending(store: ChatStore, channelId: string): Sending {
  const channel = () => selectChannel(store.getState(), channelId);
  const sender = () => selectLoginState(store.getState()).messagingUserId;
  const now = () => channelToTimeStampForNewPost(channel());
  const markViewed = () => store.dispatch(PatientHistoryTypes.updateChannelLastViewed(channelId));

  function getPostIntakeForm(post: AnyPost): IntakeForm | undefined {
    const type = String(post.props?.type) as IntakeMessageType;
    const form = Object.hasOwn(INTAKE_REPLY_FORMS, type) ? INTAKE_REPLY_FORMS[type] : undefined;
    if (!form) return undefined;
    const sendAnswer = form.createSubmitHandler(post.props ?? {}, (answer) =>
      sendIntakeAnswer(store, channelId, answer),
    );
    return { type, sendAnswer };
  }

  /** Uses the bot's older protocol, from before there was an intake. */
  function sendQuestionAnswer(items: readonly AnswerItem[], question: unknown) {
    const { guid, type, question_id, reply_props }: Record<string, unknown> = isRecord(question) ? question : {};
    const answer = {
      question_guid: guid,
      question_type: type,
      question_name: question_id,
      text: items.map(({ text, display }) => text ?? display).join('; '),
      data: items.map(({ value }) => value),
    };
    trackPress('Answer selected');
    const flags = isRecord(reply_props) ? reply_props : {};
    store.dispatch(PatientHistoryTypes.submitAnswerPostRequest(channelId, sender(), answer, now(), flags));
    markViewed();
  }

  const getLastPostIntakeForm = () => {
    const open = channel();
    // If an answer is still being sent, the question counts as answered.
    const newest = open?.pendingOrder.length === 0 ? newestReceivedOf(open) : undefined;
    return newest && getPostIntakeForm(newest);
  };

  return {
    getLastPostIntakeForm,

    sendMessage({ message }) {
      const form = getLastPostIntakeForm();
      if (form?.type === 'prompt_text' && form.sendAnswer) return form.sendAnswer(message);
      trackPress('Send text');
      store.dispatch(PatientHistoryTypes.submitTextPostRequest(channelId, sender(), message, now()));
      markViewed();
    },

    sendSingleChoiceAnswer(post, choice) {
      const form = getPostIntakeForm(post);
      if (form?.sendAnswer) form.sendAnswer(choice);
      else sendQuestionAnswer([choice], getQuestionFromPost(post));
    },

    sendMultiChoiceAnswer(post, choices) {
      const form = getPostIntakeForm(post);
      if (form?.sendAnswer) return form.sendAnswer(choices);
      trackPress('Answer selected');
      const chosen = choices as readonly LegacyChoice[];
      const text = chosen.map(({ display }) => display).join(', ');
      const flags = { update_channel_state: false, question_type: post.props?.question_type };
      const payload = formatLegacyMultiSelectAnswer(post, chosen);
      store.dispatch(
        PatientHistoryTypes.submitTextWithPayloadPostRequest(channelId, sender(), text, now(), flags, payload),
      );
    },

    sendTextWithPayload({ message, payload, payloadTemplate, flags = {} }) {
      // With a string, `replace` would interpret "$&" in an address.
      const sent = payloadTemplate ? payloadTemplate.replace('%VALUE%', () => String(payload)) : payload;
      store.dispatch(
        PatientHistoryTypes.submitTextWithPayloadPostRequest(channelId, sender(), message, now(), flags, sent),
      );
      markViewed();
    },

    onFilePicked(file) {
      const form = getLastPostIntakeForm();
      if (form?.type === 'prompt_file' && form.sendAnswer) return form.sendAnswer(file);
      store.dispatch(PatientHistoryTypes.submitFilePostRequest(channelId, sender(), file, now()));
    },
  };
}
