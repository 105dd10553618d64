import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { clock } from '../../Platform/clock';
import { errors } from '../../Platform/errors';
import type { WirePost } from '../../Services/chatRecords';
import type { AnyPost, ChatChannel, ChatPost, ReceivedPosts } from '../state/records';
import { thisDevice } from '../thisDevice';
import { firstActionOf, isSystemPost } from './normalise';

/** A choice that a question offers. */
export type Choice = {
  id?: string | number;
  text?: string;
  display?: string;
  /** Choosing this one removes all others. */
  exclusive?: boolean;
  /** Choices of different groups exclude each other. */
  group_id?: unknown;
  /** The address or route that the choice opens, if it isn't an answer. */
  link?: string;
  context?: { link_type?: unknown } | null;
  [field: string]: unknown;
};

/**
 * Whether this is the choice that was ticked. An edited question has new records, so we compare fields, including the
 * text: if that has changed, the member may have meant something else.
 */
export const isSameChoice = (one: Choice, other: Choice): boolean =>
  one.id === other.id && one.slot === other.slot && one.display === other.display;

/** Choices with malformed texts are left out, so that the others still appear. */
const isChoice = (value: unknown): value is Choice =>
  isRecord(value) && ['text', 'display', 'link'].every((name) => typeof (value[name] ?? '') === 'string');

const propsOf = (post: AnyPost | WirePost) => post.props ?? {};
export const choicesOf = (post: AnyPost): readonly Choice[] | undefined => {
  const { choices } = propsOf(post);
  return Array.isArray(choices) ? choices.filter(isChoice) : undefined;
};

/** Whether a post is a message to the member. Other posts only inform the app. */
export function isPatientVisiblePost(post: AnyPost | WirePost): boolean {
  const { patient_visible, member_app_visible, retracted, sender, type } = propsOf(post);
  if (patient_visible === false || member_app_visible === false || retracted) return false;
  if (sender === 'countdown' && AppConfig.SUPPORTED_CHAT_BOT.name !== 'countdown') return false;
  return !post.type || (isSystemPost(post) && Boolean(type));
}

export const isReplyPost = ({ parent_id }: AnyPost | WirePost) => Boolean(parent_id);

/** Whether the post was sent from this device. It isn't enough that the member wrote it. */
export const isSelfPost = (post: AnyPost | WirePost) => propsOf(post).deviceId === thisDevice;

export const isVideoCallPost = (post: AnyPost) =>
  post.actionType === 'videoCall' || propsOf(post).type === 'VIDEO_CALL';

export const isEncounterPost = (post: AnyPost | WirePost) =>
  /\/(start-)?encounter\//.test(firstActionOf(post).uri ?? '');

/** Needs a normalised post, because only that one shows whether it is about a video call. */
export const isPostWhichTriggersNotifications = (post: ChatPost) =>
  post.type === '' && isPatientVisiblePost(post) && !isVideoCallPost(post) && !isSelfPost(post);

/** In older posts, the question is JSON text. */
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

/** Whether a channel must be loaded again completely. */
export const isChannelInconsistent = (channel?: ChatChannel) => !channel || Boolean(channel.error);

/** Whether a choice opens a link instead of being an answer. */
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

/** Posts that are only shown while they are the last one. */
export function onlyDisplayedWhenLastPost(post: AnyPost): boolean {
  const { type, microapp, selectedValues } = propsOf(post);
  // An answer has the same type as its question, but must stay visible.
  if (type === 'bodyPartSelector.v1') return !selectedValues;
  return type === 'findAddress.v1' || (isRecord(microapp) && microapp.displayed_on === 'last_message');
}

/** The ids of all posts that are shown, newest first. */
export const idsOf = ({ pendingOrder, order }: ChatChannel): readonly (string | number)[] => [
  ...pendingOrder,
  ...order,
];

export const postOf = (
  { pendingPosts, posts }: Pick<ChatChannel, 'pendingPosts' | 'posts'>,
  id: string | number,
): AnyPost | undefined => (typeof id === 'number' ? pendingPosts[id] : posts[id]);

type Received<Post> = { order: readonly string[]; posts: Readonly<Record<string, Post>> };

/** The newest post that has arrived. Posts that are still being sent don't count. */
export const newestReceivedOf = <Post>(channel?: Received<Post>): Post | undefined =>
  channel?.posts[channel.order[0] ?? ''];

/** Whether the care team has written since the member last looked. After writing, the member counts as up to date. */
export function isUnread(channel: ChatChannel | undefined, memberId: string | null): boolean {
  const newest = newestReceivedOf(channel);
  return Boolean(channel && newest && newest.user_id !== memberId && newest.create_at > channel.lastViewedAt);
}

export const newestPostOf = (channel: ChatChannel): AnyPost | undefined => {
  const [pendingId] = channel.pendingOrder;
  return pendingId === undefined ? newestReceivedOf(channel) : channel.pendingPosts[pendingId];
};

/**
 * The time stamp for a new post. It must be later than the last post, even if the device's clock is wrong. It is also
 * the post's local id, so it must differ from the ids of all other posts that were sent from here.
 */
export function channelToTimeStampForNewPost(channel?: ChatChannel): number {
  const written = channel?.pendingOrder[0] ?? 0;
  const arrived = newestReceivedOf(channel)?.create_at ?? 0;
  return Math.max(written + 1, arrived + 1, clock.now());
}
