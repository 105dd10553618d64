import { isRecord } from '@tessarin/shape';
import type { AnyPost } from './state/records';

type Posts = Readonly<Record<string, AnyPost>>;

const some = (posts: Posts | undefined, holds: (post: AnyPost) => boolean) => Object.values(posts ?? {}).some(holds);

const PRESCRIPTION_QUESTIONS: unknown[] = ['utter_ask_drug_name', 'utter_ask_prescription_picture'];
const OTHER_PLACE: unknown[] = ['Somewhere else', 'Autre part'];

/** The bot asks what is on a prescription that lies in some pharmacy the member has named. */
export const checkIsPrescriptionFlow = (posts: Posts | undefined, question?: AnyPost): boolean =>
  PRESCRIPTION_QUESTIONS.includes(question?.props?.utterance) &&
  some(posts, ({ message }) => OTHER_PLACE.includes(message));

const SENSITIVE_GROUPS: unknown[] = ['urology_gynecology', 'sexual_health'];

export const checkIsGynOrSexualHealthFlow = (posts?: Posts): boolean =>
  some(
    posts,
    ({ props }) => isRecord(props?.selected_choice) && SENSITIVE_GROUPS.includes(props.selected_choice.group_id),
  );

/** The bot writes down how an intake has ended, in a post that members don't see. */
export const checkIsIntakeCancelable = (posts?: Posts): boolean =>
  !some(posts, ({ message }) => Boolean(message?.includes('outcome_id set to')));
