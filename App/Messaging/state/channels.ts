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

/** The same channel with some fields changed, or the very same record when nothing has changed: screens compare it. */
export function change<Fields extends object>(record: Fields, fields: Partial<Fields>): Fields {
  const isNew = (Object.keys(fields) as (keyof Fields)[]).some((name) => record[name] !== fields[name]);
  return isNew ? { ...record, ...fields } : record;
}

/**
 * A newer version of a post laid over the one that is held: what it lacks stays. Only the marks of missing data go when
 * the data has come at last. An answer that was long on its way may hold an older version, which changes nothing.
 */
function updatePost(held: ChatPost | undefined, received: ChatPost): ChatPost {
  if (!held) return received;
  if (held.update_at > received.update_at) return held;
  const updated = deepMerge(held, received);
  if (!updated.props?.missingData || received.props?.missingData) return updated;
  const { missingData, missingDataReason, ...props } = updated.props;
  return { ...updated, props };
}

/** What has become of a post in the meantime, when it was never shown. */
function overtaking({ hiddenPosts }: ChatChannel, { id, update_at }: WirePost): ChatPost | undefined {
  const known = entryOf(hiddenPosts, id);
  return known && known.update_at > update_at ? known : undefined;
}

/**
 * Messages that are new join the record that is there: to copy 10,000 of them would take half of the time until the newest
 * is drawn. What a conversation shows is told by its `order`, which is always another one then.
 */
function withPosts(held: ChatChannel['posts'], posts: Readonly<Record<string, ChatPost>>): ChatChannel['posts'] {
  const hasKnown = Object.keys(posts).some((id) => Object.hasOwn(held, id));
  return hasKnown ? { ...held, ...posts } : Object.assign(held, posts);
}

type Receiving = {
  /** A fetch, not a live post: the next fetch goes on where it ends. */
  isFetched?: boolean;
  /** The posts are all that the member should see. */
  replaces?: boolean;
};

/** Where fetching goes on, in both directions. Posts that were merely edited lie anywhere and say nothing about it. */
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

/** Posts that were sent from here and have arrived, whatever became of the answer. */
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
 * Takes posts into a channel. A post may come any number of times: from the socket, from the poll, from a refresh, and
 * as the confirmation of one that was sent from here.
 */
export function receive(
  channel: ChatChannel,
  list: ReceivedPosts,
  { isFetched, replaces = false }: Receiving,
): ChatChannel {
  if (!isValidPostData(list)) return channel;
  const received = Object.values(list.posts);
  // Posts of the time before what is held here are paged in with their neighbours, or a gap would stay.
  const isTooOld = ({ create_at }: { create_at: number }) =>
    Boolean(list.isUpdate) && create_at < (channel.oldestFetchedPostAt ?? 0);
  // A conversation may be long: for a post that is new to it, nothing walks through the others.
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
    const newer = overtaking(channel, raw);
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

/** Newest first; of posts of the same moment, those that have just come. One that the member may not see any more goes. */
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

/** The server has created a post that was sent from here. */
export function confirm(channel: ChatChannel, post: ChatPost): ChatChannel {
  const localId = Number(post.props?.localId);
  const confirmed = updatePost(entryOf(channel.posts, post.id), overtaking(channel, post) ?? post);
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

/** Changes the marks of a post that waits to be sent, if it still does. */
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
