import { id, number, record, type Shaped, text } from '@tessarin/shape';
import type { PickedFile, PostProps, ResolvedPostList, WireChannel, WirePost } from '../../Services/chatRecords';

/** A post as the conversation shows it. */
export type ChatPost = WirePost & {
  /** What a press on the post opens: "carePlan", "videoCall", "charge", … or "none". */
  actionType?: string;
  /** Data for that, such as the encounter of a care plan. */
  actionContext?: Record<string, unknown>;
  isLocal?: undefined;
  localFile?: undefined;
};

/** A post of the member that the server hasn't confirmed yet. */
export type PendingPost = {
  /** The time when it was written. The server sends it back as `localId`. */
  id: number;
  create_at: number;
  update_at: number;
  user_id: string | null;
  message: string;
  /**
   * When the post before it was written. Compare this with other posts, not `create_at`: that is from the clock of the
   * device, which may be wrong.
   */
  follows: number;
  props: PostProps & {
    localId: number;
    answer?: string;
    payload?: unknown;
    failed?: boolean;
    /** The server will never accept the post. Other failed posts can be sent again, or may even have arrived. */
    refused?: boolean;
    retryCount?: number;
  };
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

/** One conversation, with the same id as its episode. It shows `pendingOrder` and then `order`, newest first. */
export type ChatChannel = {
  channelId: string;
  order: readonly string[];
  /**
   * The posts in `order`, and others that are no longer shown. New posts are added to the same object, so compare
   * `order`.
   */
  posts: Readonly<Record<string, ChatPost>>;
  /** Posts that aren't messages to the member, but tell the app what has happened. */
  hiddenPosts: Readonly<Record<string, ChatPost>>;
  /** Ids of messages that were taken back. Late answers may still contain them. */
  takenBack: readonly string[];
  pendingOrder: readonly number[];
  pendingPosts: Readonly<Record<number, PendingPost>>;
  /** The text that the member had begun when leaving the conversation. */
  draft: { text?: string };
  /** The authors of visible posts. */
  allMembers: readonly string[];

  /** The newest and the oldest post that were fetched. The next fetch continues from there. */
  lastFetchedPostAt?: number;
  lastFetchedPostId?: string;
  oldestFetchedPostAt?: number;
  oldestFetchedPostId?: string;
  allOlderPostsFetched?: boolean;
  fetchingPosts: boolean;
  fetchingPostsError: string | null;
  /** If set, the channel's data may be wrong, so it is loaded again. */
  error: string | null;
  /** Some post has data that could not be loaded. */
  missingData: boolean;

  /** From the last refresh. */
  msgCount: number;
  updateAt?: number;
  header?: string;
  active?: boolean;
  lastViewedAt: number;
  /** A message could not be sent, even after several tries. */
  hasPostFailureError?: boolean;
};

export type ReceivedPosts = Partial<ResolvedPostList> & {
  /** Contains only changes since the newest fetched post, which may include edits of old posts. */
  isUpdate?: boolean;
  error?: unknown;
};

/** The result of a refresh for one channel. `postData` and `memberInfo` are missing if they haven't changed. */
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

/** An event from the chat server's socket. Its post is JSON text. */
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
