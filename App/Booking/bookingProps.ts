import { flag, id, isRecord, record, type Shape, type Shaped, text } from '@tessarin/shape';

/** The member's answer to a booking question: `display` is shown in the conversation, `payload` goes to the bot. */
export type BookingAnswer = { display: string; payload: { is_booked: boolean; [field: string]: unknown } };

/** A question of the bot that the member answers by booking an appointment. */
export type Question = {
  /** The id of the post that asks. */
  id: string;
  /** Identifies what is asked and in which conversation. The bot may ask the same again in another post. */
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
    /** The bot's name for the value that it asks for. */
    requested_slot: text,
    /** The id of the member or child who gets the appointment. */
    member_id: idAsSent,
    /** If set, only this practitioner's times are offered. */
    provider_id: idAsSent,
    /** For a child's appointment: the adult in whose conversation it is booked. */
    guardian_id: idAsSent,
    appointment_title: text,
    is_rescheduling: flag,
    /** The appointment that is being moved. */
    appointment_id: id,
  },
);

export type BookingProps = Shaped<typeof readFields>;

/** The post that the conversation passes along with a card. An intake passes none. */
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
  /** The id of the question's post, for an intake. It passes no `post`, because its answers have another format. */
  questionId?: string;
  /** The conversation that asks, if the host knows it. */
  channelId?: string;
  // biome-ignore lint/suspicious/noExplicitAny: a conversation's card and an intake take different records
  sendAnswer?: (answer: any) => void;
  close?: () => void;
  /** Sets the title of the host's screen, if it has one. */
  setTitle?: (title: string) => void;
  [field: string]: unknown;
};

type KeyMap = Readonly<Record<string, string>>;
type Fields = Record<string, unknown>;

/** Renamed fields overwrite existing ones, even when undefined. */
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

/** Reads what should be booked, from a card's post or from an intake's fields. */
export function readBooking({ post, ...props }: BookingHostProps): BookingProps {
  if (!post) return readFields(props) ?? {};
  const asked = isMatterMostPost(post) ? post.props?.microapp : post.microapp_props;
  return readFields(renameKeys(isRecord(asked) ? asked : {}, OF_A_CARD)) ?? {};
}

/** Identifies what is asked. The bot may ask for the same appointment again in another post. */
export const askedFor = (channelId: string, booking: BookingProps) => `${channelId} ${JSON.stringify(booking)}`;

/** Sends the answer in the format that this kind of question expects. */
export const wrapAnswer =
  ({ post, sendAnswer }: BookingHostProps, { requested_slot }: BookingProps) =>
  (answer: BookingAnswer): void => {
    sendAnswer?.(post ? convertAnswer(post, answerCommand(answer, requested_slot), answer.display) : answer);
  };
