import { flag, listOf, number, record, type Shape, type Shaped, text, textOrNumber } from '@tessarin/shape';
import type { PostProps } from '../Services/chatRecords';

/** The bot's settings for a question that fills the screen. */
const fullscreen = record(
  {},
  {
    progress: record({}, { current: textOrNumber, total: textOrNumber, show: flag, processing: flag }),
    /** The steps that are listed while the member waits. */
    loading: record({}, { steps: listOf(text) }),
    pulsating: flag,
    transition_direction: text,
    layout_style: text,
    animate_answer: flag,
    description_style: text,
    description_heading: text,
    description_subheading: text,
    description_title: text,
    description_aside: text,
    description_content: text,
  },
);

export type Fullscreen = Shaped<typeof fullscreen>;

type Asking = { props?: PostProps | null };

export const fullscreenOf = (post?: Asking): Fullscreen => fullscreen(post?.props?.member_app_fullscreen) ?? {};

export const isHorizontal = ({ transition_direction }: Fullscreen) => transition_direction === 'horizontal';

export type IntakeChoice = {
  display: string;
  id?: string | number;
  /** Choices of different groups exclude each other. */
  group_id?: unknown;
  [field: string]: unknown;
};

const drawable = record({ display: text });

/** Keeps all fields of a choice, because the whole choice goes back to the bot. */
const choice: Shape<IntakeChoice> = (value) => (drawable(value) ? (value as IntakeChoice) : undefined);

/** The fields that our forms show or calculate with. */
const fields = {
  choices: listOf(choice),
  title: text,
  description: text,
  placeholder_text: text,
  minimum_selection: number,
  maximum_selection: number,
  choices_display_variant: text,
  search_source: text,
  place_type: text,
  member_app_fullscreen: fullscreen,
};

type Fields = { [Name in keyof typeof fields]?: Shaped<(typeof fields)[Name]> };

/** A question, with the fields that its form needs checked. All other fields are passed on unchanged. */
export type IntakePrompt = Omit<PostProps, keyof Fields> & Fields;

export function readPrompt(props: PostProps): IntakePrompt {
  const read = Object.entries(fields).map(([name, shape]) => [name, shape(props[name])]);
  return { ...props, ...Object.fromEntries(read) };
}

/** What every form gets, besides the fields of its question. */
export type AnswerFormProps<Answer extends unknown[]> = IntakePrompt & {
  disabled?: boolean;
  /** The member's last answer, if the server has refused it. It may only be too long. */
  refusedText?: string;
  sendAnswer: (...answer: Answer) => void;
};
