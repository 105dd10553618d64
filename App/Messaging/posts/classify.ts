import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import type { WirePost } from '../../Services/chatRecords';
import type { AnyPost, ChatChannel, ChatPost, ReceivedPosts } from '../state/records';
import { thisDevice } from '../thisDevice';
import { firstActionOf, isSystemPost } from './normalise';

/** What a question offers. */
export type Choice = {
  id?: string | number;
  text?: string;
  display?: string;
  /** Choosing it takes back all others. */
  exclusive?: boolean;
  /** Choices of different groups exclude each other. */
  group_id?: unknown;
  /** Where it leads, when it is no answer. */
  link?: string;
  context?: { link_type?: unknown } | null;
  [field: string]: unknown;
};

/**
 * Whether this is the choice that was ticked. A question that is edited meanwhile comes with new records, and a choice that
 * says something else by now is not what the member meant.
 */
export const isSameChoice = (one: Choice, other: Choice): boolean =>
  one.id === other.id && one.slot === other.slot && one.display === other.display;

/** One that has something else for a text can't be shown, and costs the others nothing. */
const isChoice = (value: unknown): value is Choice =>
  isRecord(value) && ['text', 'display', 'link'].every((name) => typeof (value[name] ?? '') === 'string');

const propsOf = (post: AnyPost | WirePost) => post.props ?? {};
export const choicesOf = (post: AnyPost): readonly Choice[] | undefined => {
  const { choices } = propsOf(post);
  return Array.isArray(choices) ? choices.filter(isChoice) : undefined;
};

/** Whether a post is a message to the member. All others only tell the app what has happened. */
export function isPatientVisiblePost(post: AnyPost | WirePost): boolean {
  const { patient_visible, member_app_visible, retracted, sender, type } = propsOf(post);
  if (patient_visible === false || member_app_visible === false || retracted) return false;
  if (sender === 'countdown' && AppConfig.SUPPORTED_CHAT_BOT.name !== 'countdown') return false;
  return !post.type || (isSystemPost(post) && Boolean(type));
}

export const isReplyPost = ({ parent_id }: AnyPost | WirePost) => Boolean(parent_id);

/** Sent from here, not only by the same member. */
export const isSelfPost = (post: AnyPost | WirePost) => propsOf(post).deviceId === thisDevice;

export const isVideoCallPost = (post: AnyPost) =>
  post.actionType === 'videoCall' || propsOf(post).type === 'VIDEO_CALL';

export const isEncounterPost = (post: AnyPost | WirePost) =>
  /\/(start-)?encounter\//.test(firstActionOf(post).uri ?? '');

/** Takes a normalised post: only that one tells a video call. */
export const isPostWhichTriggersNotifications = (post: ChatPost) =>
  post.type === '' && isPatientVisiblePost(post) && !isVideoCallPost(post) && !isSelfPost(post);

/** Older posts carry it as a JSON text. */
export function getQuestionFromPost(post: AnyPost): unknown {
  const { question } = propsOf(post);
  if (typeof question === 'object') return question;
  if (typeof question !== 'string') return undefined;
  try {
    return JSON.parse(question);
  } catch (error) {
    errors.captureException(error);
    return undefined;
  }
}

export const isValidPostData = (
  list?: ReceivedPosts | null,
): list is ReceivedPosts & Required<Pick<ReceivedPosts, 'order' | 'posts'>> =>
  Boolean(list?.order?.length && list.posts && Object.keys(list.posts).length > 0);

/** Whether a channel has to be fetched anew. */
export const isChannelInconsistent = (channel?: ChatChannel) => !channel || Boolean(channel.error);

/** A choice that leads somewhere instead of being an answer. */
export const isCustomMessageType = (post: AnyPost) =>
  propsOf(post).type === 'prompt_choice_single' &&
  (choicesOf(post)?.some((choice) => Object.hasOwn(choice, 'link')) ?? false);

export const isCalendar = (post: AnyPost) =>
  isCustomMessageType(post) &&
  propsOf(post).utterance === 'utter_calendar_url' &&
  String(choicesOf(post)?.[0]?.link).startsWith('data:text/calendar');

export const isCmsContent = (post: AnyPost) =>
  isCustomMessageType(post) && choicesOf(post)?.[0]?.context?.link_type === 'cms';

export const isFile = (post: AnyPost) => Boolean(post.file_ids?.[0] || post.localFile);

export const isResourseLink = (post: AnyPost) => Boolean(propsOf(post).resource);

/** Posts that make sense only as long as nothing follows them. */
export function onlyDisplayedWhenLastPost(post: AnyPost): boolean {
  const { type, microapp, selectedValues } = propsOf(post);
  // The answer has the type of its question, and stays.
  if (type === 'bodyPartSelector.v1') return !selectedValues;
  return type === 'findAddress.v1' || (isRecord(microapp) && microapp.displayed_on === 'last_message');
}

/** The conversation as it is shown, newest first. */
export const idsOf = ({ pendingOrder, order }: ChatChannel): readonly (string | number)[] => [
  ...pendingOrder,
  ...order,
];

export const postOf = (
  { pendingPosts, posts }: Pick<ChatChannel, 'pendingPosts' | 'posts'>,
  id: string | number,
): AnyPost | undefined => (typeof id === 'number' ? pendingPosts[id] : posts[id]);

type Received<Post> = { order: readonly string[]; posts: Readonly<Record<string, Post>> };

/** The newest post that has arrived. What the member is still sending doesn't count. */
export const newestReceivedOf = <Post>(channel?: Received<Post>): Post | undefined =>
  channel?.posts[channel.order[0] ?? ''];

/** Whether the care team has written since the member last looked. Whoever has written last knows what stands above. */
export function isUnread(channel: ChatChannel | undefined, memberId: string | null): boolean {
  const newest = newestReceivedOf(channel);
  return Boolean(channel && newest && newest.user_id !== memberId && newest.create_at > channel.lastViewedAt);
}

export const newestPostOf = (channel: ChatChannel): AnyPost | undefined => {
  const [pendingId] = channel.pendingOrder;
  return pendingId === undefined ? newestReceivedOf(channel) : channel.pendingPosts[pendingId];
};

/**
 * When a post that is written now was written: never before the one that it answers, whatever the device's clock says. It
 * is the post's local id too, and must not be that of one that has overtaken a failed one and arrived.
 */
export function channelToTimeStampForNewPost(channel?: ChatChannel): number {
  const written = channel?.pendingOrder[0] ?? 0;
  const arrived = newestReceivedOf(channel)?.create_at ?? 0;
  return Math.max(written + 1, arrived + 1, clock.now());
}
