import { flag, id, isRecord, record, type Shape, type Shaped, text } from '@tessarin/shape';

/** What a flow tells of its end: how the member reads it, and what the bot gets. */
export type BookingAnswer = { display: string; payload: { is_booked: boolean; [field: string]: unknown } };

/** A question of the bot that an appointment answers, and the way back to it. */
export type Question = {
  /** The id of the post that asks. */
  id: string;
  /** What is asked, and where. The bot may ask the same again in another post. */
  asks: string;
  /** The conversation that asks. */
  channelId: string;
  sendAnswer: (answer: BookingAnswer) => void;
};

const idAsSent: Shape<string | number> = (value) => (id(value) ? (value as string | number) : undefined);

const readFields = record(
  {},
  {
    date_from: text,
    date_until: text,
    appointment_type: text,
    /** Where the bot puts the answer. */
    requested_slot: text,
    /** For whom it is: the member, or a child. */
    member_id: idAsSent,
    /** Nobody else's times are offered. */
    provider_id: idAsSent,
    /** Of a child's appointment: in whose conversation it is booked. */
    guardian_id: idAsSent,
    appointment_title: text,
    is_rescheduling: flag,
    /** The one that is moved. */
    appointment_id: id,
  },
);

export type BookingProps = Shaped<typeof readFields>;

/** What the conversation hands over with a card; the intake asks without one. */
type CardPost = {
  id?: string;
  channel_id?: string;
  user_id?: string;
  create_at?: number;
  update_at?: number;
  local_id?: unknown;
  props?: { microapp?: unknown; [field: string]: unknown } | null;
  microapp_props?: unknown;
};

export type BookingHostProps = {
  post?: CardPost;
  /** The id of the post that asks, from an intake: it gives no `post`, since its answers have another form. */
  questionId?: string;
  /** The conversation that asks, where the host knows it. */
  channelId?: string;
  // biome-ignore lint/suspicious/noExplicitAny: a conversation's card and an intake take different records
  sendAnswer?: (answer: any) => void;
  close?: () => void;
  /** Names the screen of a host that has a title. */
  setTitle?: (title: string) => void;
  [field: string]: unknown;
};

type KeyMap = Readonly<Record<string, string>>;
type Fields = Record<string, unknown>;

/** The moved members come last, and replace what was there, even with nothing. */
export function renameKeys(fields: Fields, keyMap: KeyMap): Fields {
  const renamed = { ...fields };
  for (const [from, to] of Object.entries(keyMap)) {
    const value = renamed[from];
    delete renamed[from];
    delete renamed[to];
    if (value !== undefined) renamed[to] = value;
  }
  return renamed;
}

export const isMatterMostPost = ({ user_id, create_at, update_at }: CardPost = {}): boolean =>
  [user_id, create_at, update_at].every((field) => field !== undefined && field !== null);

const OF_A_CARD: KeyMap = { patient_id: 'member_id', episode_title: 'appointment_title' };
const IN_A_COMMAND: KeyMap = { service_id: 'ih_service_id', provider_id: 'ih_practitioner_user_id' };

function answerCommand({ payload }: BookingAnswer, slot: string | undefined): string {
  const value = payload.is_booked ? renameKeys(payload, IN_A_COMMAND) : {};
  return `/answer_question${JSON.stringify(slot ? { [slot]: value } : {})}`;
}

export const convertAnswerToTradwenFormat = (post: CardPost, command: string, display: string) => ({
  type: 'answer',
  question_type: 'choice',
  payload: [command],
  display,
  local_id: post.local_id,
  answer_flags: { update_channel_state: false },
});

const convertAnswerToChatFormat = (command: string, display: string) => ({
  payload: [command],
  type: 'answer',
  display,
  question_type: 'multiChoiceQuestion',
  answer_flags: { update_channel_state: false },
});

const convertAnswer = (post: CardPost, command: string, display: string) =>
  isMatterMostPost(post)
    ? convertAnswerToChatFormat(command, display)
    : convertAnswerToTradwenFormat(post, command, display);

/** What is to be booked, however it was asked for. */
export function readBooking({ post, ...props }: BookingHostProps): BookingProps {
  if (!post) return readFields(props) ?? {};
  const asked = isMatterMostPost(post) ? post.props?.microapp : post.microapp_props;
  return readFields(renameKeys(isRecord(asked) ? asked : {}, OF_A_CARD)) ?? {};
}

/** The same text whenever a conversation asks for the same, in whichever post. */
export const askedFor = (channelId: string, booking: BookingProps) => `${channelId} ${JSON.stringify(booking)}`;

/** Puts the answer into the form that this kind of question takes. */
export const wrapAnswer =
  ({ post, sendAnswer }: BookingHostProps, { requested_slot }: BookingProps) =>
  (answer: BookingAnswer): void => {
    sendAnswer?.(post ? convertAnswer(post, answerCommand(answer, requested_slot), answer.display) : answer);
  };
