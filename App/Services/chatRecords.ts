import { anything, id, listOf, number, record, type Shape, type Shaped, tableOf, text } from '@tessarin/shape';

/** The chat server's records, as they arrive. Times are milliseconds since the epoch. */

export const chatUser = record({ id }, { props: record({}, { team_id: text }) });

export const channelList = listOf(record({ id, total_msg_count: number, update_at: number }, { header: text }));
export type WireChannel = Shaped<typeof channelList>[number];

/** When the member last read each channel. */
export const membershipList = listOf(record({ channel_id: id, last_viewed_at: number }));
export type WireMembership = Shaped<typeof membershipList>[number];

/** When each participant last read the open conversation. */
export const channelMembers = listOf(record({ userId: id, lastViewedAt: number }));
export type ChannelMember = Shaped<typeof channelMembers>[number];

export type PostProps = {
  /** The address from which the rest of the props must be fetched. Removed after the attempt. */
  extra_props_source?: string;
  /** Set when the rest could not be fetched, with the reason. */
  missingData?: boolean;
  missingDataReason?: string;
  [prop: string]: unknown;
};

/** A post without a valid message must still show its other contents. */
const message: Shape<string> = (value) => text(value) ?? '';

/** The props are checked where the post is drawn, because each kind of post has different ones. */
export const wirePost = record(
  { id, channel_id: id, user_id: text, create_at: number, update_at: number, message },
  {
    delete_at: number,
    parent_id: text,
    type: text,
    props: tableOf(anything) as Shape<PostProps>,
    file_ids: listOf(text),
    filenames: listOf(text),
  },
);
export type WirePost = Shaped<typeof wirePost>;

/** `order` holds the ids of the posts, newest first. */
export const postList = record({ order: listOf(text), posts: tableOf(wirePost) });
export type PostList = Partial<Shaped<typeof postList>>;

/** `missingData` is true if the props of some post could not be completed. */
export type ResolvedPostList = PostList & { missingData: boolean };

/** A file that the member chose. Browsers provide `file`, phones `fileUri`. */
export type PickedFile = { fileUri?: string; fileType?: string | null; fileName?: string | null; file?: File | Blob };

export const uploadResult = record({ file_infos: listOf(record({ id })) });

export const fileInfos = listOf(record({ id, name: text, extension: text }));
export type FileInfo = Shaped<typeof fileInfos>[number];
