import { isRecord } from '@tessarin/shape';
import type { AnyPost } from './state/records';

type Posts = Readonly<Record<string, AnyPost>>;

const some = (posts: Posts | undefined, holds: (post: AnyPost) => boolean) => Object.values(posts ?? {}).some(holds);

const PRESCRIPTION_QUESTIONS: unknown[] = ['utter_ask_drug_name', 'utter_ask_prescription_picture'];
const OTHER_PLACE: unknown[] = ['Somewhere else', 'Autre part'];

/** Whether the bot asks about a prescription at a pharmacy that the member has named. */
export const checkIsPrescriptionFlow = (posts: Posts | undefined, question?: AnyPost): boolean =>
  PRESCRIPTION_QUESTIONS.includes(question?.props?.utterance) &&
  some(posts, ({ message }) => OTHER_PLACE.includes(message));

const SENSITIVE_GROUPS: unknown[] = ['urology_gynecology', 'sexual_health'];

export const checkIsGynOrSexualHealthFlow = (posts?: Posts): boolean =>
  some(
    posts,
    ({ props }) => isRecord(props?.selected_choice) && SENSITIVE_GROUPS.includes(props.selected_choice.group_id),
  );

/** An intake can be cancelled until the bot notes its outcome, in a post that members don't see. */
export const checkIsIntakeCancelable = (posts?: Posts): boolean =>
  !some(posts, ({ message }) => Boolean(message?.includes('outcome_id set to')));
