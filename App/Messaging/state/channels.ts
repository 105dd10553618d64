import { entryOf } from '@tessarin/shape';
import { deepMerge } from '../../Core/deepMerge';
import type { WirePost } from '../../Services/chatRecords';
import { isPatientVisiblePost, isReplyPost, isSelfPost, isValidPostData } from '../posts/classify';
import { normalizePostActions } from '../posts/normalise';
import type { ChatChannel, ChatPost, PendingPost, ReceivedPosts } from './records';

export const createEmptyChannel = (channelId: string): ChatChannel => ({
  channelId,
  order: [],
  posts: {},
  hiddenPosts: {},
  takenBack: [],
  pendingOrder: [],
  pendingPosts: {},
  draft: {},
  allMembers: [],
  fetchingPosts: false,
  fetchingPostsError: null,
  error: null,
  missingData: false,
  msgCount: 0,
  lastViewedAt: 0,
});

/** Changes some fields, but returns the same object if nothing is different, because screens compare it. */
export function change<Fields extends object>(record: Fields, fields: Partial<Fields>): Fields {
  const isNew = (Object.keys(fields) as (keyof Fields)[]).some((name) => record[name] !== fields[name]);
  return isNew ? { ...record, ...fields } : record;
}

/**
 * Merges a newer version of a post into the existing one. Missing fields stay, except the marks of missing data once
 * the data have arrived. Late answers may contain an older version, which is ignored.
 */
function updatePost(held: ChatPost | undefined, received: ChatPost): ChatPost {
  if (!held) return received;
  if (held.update_at > received.update_at) return held;
  const updated = deepMerge(held, received);
  if (!updated.props?.missingData || received.props?.missingData) return updated;
  const { missingData, missingDataReason, ...props } = updated.props;
  return { ...updated, props };
}

/** A newer, hidden version of the post, e.g. if it was taken back before it was ever shown. */
function newerHiddenVersion({ hiddenPosts }: ChatChannel, { id, update_at }: WirePost): ChatPost | undefined {
  const known = entryOf(hiddenPosts, id);
  return known && known.update_at > update_at ? known : undefined;
}

/**
 * New messages are added to the existing object. Copying 10,000 of them would take half of the time until the newest is
 * drawn. To notice changes, compare `order`, which is then always a new array.
 */
function withPosts(held: ChatChannel['posts'], posts: Readonly<Record<string, ChatPost>>): ChatChannel['posts'] {
  const hasKnown = Object.keys(posts).some((id) => Object.hasOwn(held, id));
  return hasKnown ? { ...held, ...posts } : Object.assign(held, posts);
}

type Receiving = {
  /** The posts come from a fetch, not from the socket, so the next fetch continues after them. */
  isFetched?: boolean;
  /** The posts replace all existing ones. */
  replaces?: boolean;
};

/**
 * Where the next fetch continues, for newer and for older posts. Edited posts can be from any time, so they don't
 * count.
 */
function fetchMarks(
  channel: ChatChannel,
  { order, posts, isUpdate }: Received,
  replaces: boolean,
): Partial<ChatChannel> {
  const newest = posts[order[0] ?? ''];
  const oldest = posts[order.at(-1) ?? ''];
  const marks: Partial<ChatChannel> = {};
  if (newest && (replaces || newest.create_at > (channel.lastFetchedPostAt ?? 0))) {
    marks.lastFetchedPostAt = newest.create_at;
    marks.lastFetchedPostId = newest.id;
  }
  const isOlder = channel.oldestFetchedPostAt === undefined || (oldest?.create_at ?? 0) < channel.oldestFetchedPostAt;
  if (oldest && (replaces || (isOlder && !isUpdate))) {
    marks.oldestFetchedPostAt = oldest.create_at;
    marks.oldestFetchedPostId = oldest.id;
  }
  if (replaces) marks.allOlderPostsFetched = false;
  return marks;
}

type Received = ReceivedPosts & Required<Pick<ReceivedPosts, 'order' | 'posts'>>;

/** Removes pending posts that have arrived, even if the answer to sending them got lost. */
function settlePending(channel: ChatChannel, posts: readonly ChatPost[]): Partial<ChatChannel> {
  const arrived = posts.filter(isSelfPost).map((post) => Number(post.props?.localId));
  return withoutPending(
    channel,
    arrived.filter((id) => Object.hasOwn(channel.pendingPosts, id)),
  );
}

export function withoutPending(channel: ChatChannel, ids: readonly number[]): Partial<ChatChannel> {
  if (ids.length === 0) return {};
  const kept = Object.entries(channel.pendingPosts).filter(([id]) => !ids.includes(Number(id)));
  return {
    pendingOrder: channel.pendingOrder.filter((id) => !ids.includes(id)),
    pendingPosts: Object.fromEntries(kept),
  };
}

export const sameList = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((entry, index) => entry === other[index]);

/**
 * Adds posts to a channel. The same post may come several times: from the socket, a poll, a refresh, or as the
 * confirmation of a post that was sent from here.
 */
export function receive(
  channel: ChatChannel,
  list: ReceivedPosts,
  { isFetched, replaces = false }: Receiving,
): ChatChannel {
  if (!isValidPostData(list)) return channel;
  const received = Object.values(list.posts);
  // An edited post may be older than all loaded ones. It must come with its page, or there would be a gap after it.
  const isTooOld = ({ create_at }: { create_at: number }) =>
    Boolean(list.isUpdate) && create_at < (channel.oldestFetchedPostAt ?? 0);
  // Built only when needed: conversations may be long, and most posts are new.
  let shown: Set<string> | undefined;
  const isShown = (id: string) => {
    if (replaces || !entryOf(channel.posts, id)) return false;
    shown ??= new Set(channel.order);
    return shown.has(id);
  };
  const listed = new Set(list.order);

  const posts: Record<string, ChatPost> = {};
  const hidden: Record<string, ChatPost> = {};
  const added = new Set<string>();
  for (const raw of received) {
    const held = entryOf(channel.posts, raw.id);
    const isListed = listed.has(raw.id) && !isShown(raw.id);
    const newer = newerHiddenVersion(channel, raw);
    const isMessage = !isReplyPost(raw) && isPatientVisiblePost(newer ?? raw) && !channel.takenBack.includes(raw.id);
    const isNew = isListed && isMessage && !isTooOld(raw);
    if (isNew) {
      posts[raw.id] = updatePost(held, newer ?? normalizePostActions(raw));
      added.add(raw.id);
    } else if (held && held.update_at < raw.update_at) {
      posts[raw.id] = updatePost(held, normalizePostActions(raw));
    }
    if (isListed && !isNew && !newer && entryOf(channel.hiddenPosts, raw.id)?.update_at !== raw.update_at) {
      hidden[raw.id] = normalizePostActions(raw);
    }
  }

  const nextPosts = isEmpty(posts) ? channel.posts : withPosts(channel.posts, posts);
  const order = nextOrder(
    channel,
    list.order.filter((id) => added.has(id)),
    nextPosts,
    replaces,
    Object.keys(posts).length > added.size,
  );
  const authors = order === channel.order ? [] : [...added].map((id) => nextPosts[id]?.user_id ?? '');
  const allMembers = [...new Set([...channel.allMembers, ...authors])];
  return change(channel, {
    posts: nextPosts,
    hiddenPosts: isEmpty(hidden) ? channel.hiddenPosts : { ...channel.hiddenPosts, ...hidden },
    order,
    allMembers: sameList(allMembers, channel.allMembers) ? channel.allMembers : allMembers,
    ...settlePending(channel, received),
    ...(isFetched && fetchMarks(channel, list, replaces)),
  });
}

const isEmpty = (record: object) => Object.keys(record).length === 0;

/** Newest first; with equal times, the latest arrival comes first. Posts that members may no longer see are removed. */
function nextOrder(
  channel: ChatChannel,
  added: readonly string[],
  posts: Readonly<Record<string, ChatPost>>,
  replaces: boolean,
  hasEdits: boolean,
): readonly string[] {
  const timeOf = (id: string) => posts[id]?.create_at ?? 0;
  const isVisible = (id: string) => posts[id] !== undefined && isPatientVisiblePost(posts[id]);
  const [only = ''] = added;
  const isNext = added.length === 1 && isVisible(only) && timeOf(only) >= timeOf(channel.order[0] ?? '');
  if (isNext && !replaces && !hasEdits) return [only, ...channel.order];
  const candidates = replaces ? added : [...added, ...channel.order];
  const order = candidates.filter(isVisible).sort((one, other) => timeOf(other) - timeOf(one));
  return sameList(order, channel.order) ? channel.order : order;
}

/** Replaces a pending post with the one that the server has created. */
export function confirm(channel: ChatChannel, post: ChatPost): ChatChannel {
  const localId = Number(post.props?.localId);
  const confirmed = updatePost(entryOf(channel.posts, post.id), newerHiddenVersion(channel, post) ?? post);
  const posts = withPosts(channel.posts, { [post.id]: confirmed });
  const isShown = channel.order.includes(post.id);
  return {
    ...channel,
    ...withoutPending(channel, channel.pendingOrder.includes(localId) ? [localId] : []),
    posts,
    order: isShown ? channel.order : nextOrder(channel, [post.id], posts, false, false),
    lastFetchedPostId: post.id,
  };
}

export const addPending = (channel: ChatChannel, post: PendingPost): ChatChannel => ({
  ...channel,
  pendingPosts: { ...channel.pendingPosts, [post.id]: post },
  pendingOrder: [post.id, ...channel.pendingOrder],
});

/** Changes the props of a post that is still waiting to be sent, if there is one. */
export function markPending(
  channel: ChatChannel,
  id: number,
  mark: (post: PendingPost) => Partial<PendingPost['props']>,
): ChatChannel {
  const post = channel.pendingPosts[id];
  if (!post) return channel;
  const props = { ...post.props, ...mark(post) };
  return { ...channel, pendingPosts: { ...channel.pendingPosts, [id]: { ...post, props } } };
}
