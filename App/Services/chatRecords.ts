/** The chat server's records, as it sends them. Times are milliseconds since the epoch. */

export type ChatUser = { id: string; props?: { team_id?: string; [field: string]: unknown } };

export type WireChannel = { id: string; header?: string; total_msg_count: number; update_at: number };

/** The member's own place in a channel. */
export type WireMembership = { channel_id: string; last_viewed_at: number };

/** Anybody's place in the open conversation. */
export type ChannelMember = { userId: string; lastViewedAt: number };

export type PostProps = {
  /** Where the rest of the props must be fetched. Gone once that was tried. */
  extra_props_source?: string;
  /** The rest could not be fetched, and why. */
  missingData?: boolean;
  missingDataReason?: string;
  [prop: string]: unknown;
};

export type WirePost = {
  id: string;
  channel_id: string;
  user_id: string;
  create_at: number;
  update_at: number;
  delete_at?: number;
  parent_id?: string;
  type?: string;
  message: string;
  props?: PostProps | null;
  file_ids?: string[];
  filenames?: string[];
};

/** `order` holds the ids of the posts, newest first. */
export type PostList = { order?: string[]; posts?: Record<string, WirePost> };

/** `missingData`: some post's props could not be completed. */
export type ResolvedPostList = PostList & { missingData: boolean };

/** A file that the member chose: a ready `file` in a browser, a place on the device elsewhere. */
export type PickedFile = { fileUri?: string; fileType?: string | null; fileName?: string | null; file?: File | Blob };

export type FileInfo = { id: string; name: string; extension: string };
