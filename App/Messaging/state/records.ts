import { id, number, record, type Shaped, text } from '@tessarin/shape';
import type { PickedFile, PostProps, ResolvedPostList, WireChannel, WirePost } from '../../Services/chatRecords';

/** A post as the conversation shows it. */
export type ChatPost = WirePost & {
  /** What the post leads to: "carePlan", "videoCall", "charge", … or "none". */
  actionType?: string;
  /** What that needs, such as the encounter of a care plan. */
  actionContext?: Record<string, unknown>;
  isLocal?: undefined;
  localFile?: undefined;
};

/** A post of the member's that the server has not confirmed yet. */
export type PendingPost = {
  /** When it was written. The server sends it back as `localId`. */
  id: number;
  create_at: number;
  update_at: number;
  user_id: string | null;
  message: string;
  props: PostProps & { localId: number; answer?: string; payload?: unknown; failed?: boolean; retryCount?: number };
  localFile?: PickedFile;
  isLocal: true;
  type?: undefined;
  file_ids?: undefined;
  filenames?: undefined;
  channel_id?: undefined;
  parent_id?: undefined;
  actionType?: undefined;
  actionContext?: undefined;
};

export type AnyPost = ChatPost | PendingPost;

/** One conversation. Its id is that of the episode. What a member sees: `pendingOrder`, then `order`, newest first. */
export type ChatChannel = {
  channelId: string;
  order: readonly string[];
  /** The posts of `order`, and those that have left it. New ones join this same record: compare `order`. */
  posts: Readonly<Record<string, ChatPost>>;
  /** Posts that are no messages to the member: they tell the app what happened. */
  hiddenPosts: Readonly<Record<string, ChatPost>>;
  /** Ids of messages that were taken back. An answer that was on its way may still hold them. */
  takenBack: readonly string[];
  pendingOrder: readonly number[];
  pendingPosts: Readonly<Record<number, PendingPost>>;
  /** What the member had begun to write when they left the conversation. */
  draft: { text?: string };
  /** Who has written visible posts. */
  allMembers: readonly string[];

  /** The newest and the oldest post that were ever fetched: from there the next fetch goes on. */
  lastFetchedPostAt?: number;
  lastFetchedPostId?: string;
  oldestFetchedPostAt?: number;
  oldestFetchedPostId?: string;
  allOlderPostsFetched?: boolean;
  fetchingPosts: boolean;
  fetchingPostsError: string | null;
  /** Set when the record is not to be trusted: it is then fetched anew. */
  error: string | null;
  /** The rest of some post could not be fetched. */
  missingData: boolean;

  /** As the server told them at the last refresh. */
  msgCount: number;
  updateAt?: number;
  header?: string;
  active?: boolean;
  lastViewedAt: number;
  /** A message still could not be sent after several tries. */
  hasPostFailureError?: boolean;
};

export type ReceivedPosts = Partial<ResolvedPostList> & {
  /** Only what has changed since the newest fetched post: it may hold an old post that was edited. */
  isUpdate?: boolean;
  error?: unknown;
};

/** What a refresh has found out about one channel. `postData` and `memberInfo` only when they are new. */
export type ChannelSet = {
  channelId: string;
  channelInfo: WireChannel;
  memberInfo?: { last_viewed_at: number };
  postData?: ReceivedPosts;
};

export type EpisodeSummary = {
  id: string;
  channelId: string;
  /** Milliseconds since the epoch. */
  createdAt: number;
  serviceId?: string | null;
  healthIssueTypeId?: string | number | null;
  botStatus?: string | null;
};

/** A finished encounter is a care plan. */
export type Encounter = { id?: string | number; status?: unknown; episode_id?: unknown; [field: string]: unknown };

/** A frame of the chat server's socket. A post comes as its JSON. */
export const socketEvent = record(
  {},
  {
    event: text,
    data: record({}, { post: text, user_id: text, text }),
    broadcast: record({}, { channel_id: id }),
    seq: number,
  },
);
export type SocketEvent = Shaped<typeof socketEvent>;
