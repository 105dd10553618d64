import { randomBytes } from 'node:crypto';
import { type Clock, createClock } from '../clock';
import type { RunningTalk } from './bot';

export type ChatPost = {
  id: string;
  channel_id: string;
  user_id: string;
  create_at: number;
  update_at: number;
  delete_at: number;
  parent_id: string;
  /** Empty for messages from people. */
  type: string;
  message: string;
  props: Record<string, unknown>;
  /** Missing if there are no files, because the app treats an empty list as a file. */
  file_ids?: string[];
  /** The id that the sending device gave the post before the server answered. */
  pending_post_id?: string;
};

export type Channel = {
  /** The same as the episode's id. */
  id: string;
  header: string;
  /** Oldest first. */
  posts: ChatPost[];
  /** The people in the channel, with the time of the newest post that each has seen. */
  seen: Map<string, number>;
};

export type ChatFile = {
  id: string;
  /** A random part of the public link, so that it can't be guessed. */
  secret: string;
  channelId: string;
  userId: string;
  name: string;
  type: string;
  read(): Promise<Buffer>;
};

export type ChatEvent = { event: string; channelId: string; data: Record<string, unknown> };

/** A user with an open socket. */
export type Listener = { userId: string; tell(event: ChatEvent): void; end(): void };

export type ChatWorld = {
  clock: Clock;
  channels: Map<string, Channel>;
  posts: Map<string, ChatPost>;
  files: Map<string, ChatFile>;
  listeners: Set<Listener>;
  refusesListeners: boolean;
  /** What the bot is asking, by episode. */
  talks: Map<string, RunningTalk>;
  /** The time that the bot and practitioners take for each step, in milliseconds. */
  delays: { bot: number; nurse: number };
};

export const BOT = 'u-bot';
const TOWN_SQUARE = 'town-square';

export const chatUserOf = ({ id }: { id: string }) => `u-member-${id}`;

export function createChat(): ChatWorld {
  const chat: ChatWorld = {
    clock: createClock(),
    channels: new Map(),
    posts: new Map(),
    files: new Map(),
    listeners: new Set(),
    refusesListeners: false,
    talks: new Map(),
    delays: { bot: 500, nurse: 1000 },
  };
  openChannel(chat, TOWN_SQUARE, [BOT]);
  write(chat, TOWN_SQUARE, { userId: BOT, message: 'Notes of the care team, for nobody else' });
  return chat;
}

export function endChat({ clock, listeners }: ChatWorld): void {
  clock.stop();
  for (const listener of listeners) listener.end();
}

export function openChannel({ channels }: ChatWorld, id: string, people: string[]): Channel {
  const channel: Channel = { id, header: '', posts: [], seen: new Map(people.map((userId) => [userId, 0])) };
  channels.set(id, channel);
  return channel;
}

/** The user's channels. The chat server adds every member to one that belongs to no episode. */
export function channelsOf({ channels }: ChatWorld, userId: string): Channel[] {
  const square = channels.get(TOWN_SQUARE);
  if (!square?.seen.has(userId)) square?.seen.set(userId, 0);
  return [...channels.values()].filter(({ seen }) => seen.has(userId));
}

function channelOf({ channels }: ChatWorld, id: string): Channel {
  const channel = channels.get(id);
  if (!channel) throw new Error(`no channel ${id}`);
  return channel;
}

export function broadcast({ listeners, channels }: ChatWorld, event: ChatEvent): void {
  const people = channels.get(event.channelId)?.seen;
  for (const listener of listeners) if (people?.has(listener.userId)) listener.tell(event);
}

type Written = {
  userId: string;
  message: string;
  type?: string;
  props?: Record<string, unknown>;
  fileIds?: string[];
  pendingId?: string;
  /** For posts from before the sandbox started. */
  at?: number;
};

export function write(chat: ChatWorld, channelId: string, written: Written): ChatPost {
  const { userId, message, type = '', props = {}, fileIds = [], pendingId } = written;
  const channel = channelOf(chat, channelId);
  // Later than the previous post, because the app asks for posts that are newer than its last one.
  const at = Math.max(written.at ?? chat.clock.now(), (channel.posts.at(-1)?.create_at ?? 0) + 1);
  const post: ChatPost = {
    id: `p${chat.posts.size + 1}`,
    channel_id: channelId,
    user_id: userId,
    create_at: at,
    update_at: at,
    delete_at: 0,
    parent_id: '',
    type,
    message,
    props,
    ...(fileIds.length > 0 && { file_ids: fileIds }),
    ...(pendingId && { pending_post_id: pendingId }),
  };
  channel.posts.push(post);
  chat.posts.set(post.id, post);
  channel.seen.set(userId, at);
  broadcast(chat, { event: 'posted', channelId, data: { post } });
  return post;
}

/** Writes a post for the app, which members don't see. */
export const writeUnseen = (chat: ChatWorld, channelId: string, message: string, props = {}) =>
  write(chat, channelId, { userId: BOT, message, props: { sender: 'countdown', member_app_visible: false, ...props } });

export function setHeader(chat: ChatWorld, channelId: string, header: string): void {
  channelOf(chat, channelId).header = header;
  // The app reads the text after "to: ".
  const message = `The care team updated the channel header to: ${header}`;
  write(chat, channelId, { userId: BOT, type: 'system_header_change', message });
}

export function view(chat: ChatWorld, channelId: string, userId: string): void {
  const channel = channelOf(chat, channelId);
  channel.seen.set(userId, channel.posts.at(-1)?.create_at ?? chat.clock.now());
}

export function edit({ clock }: ChatWorld, post: ChatPost, changes: Partial<ChatPost>): void {
  Object.assign(post, changes, { update_at: Math.max(clock.now(), post.update_at + 1) });
}

/** Retracts a post. It stays on the server, but members no longer see it. */
export function takeBack(chat: ChatWorld, post: ChatPost): void {
  edit(chat, post, { props: { ...post.props, retracted: true } });
  writeUnseen(chat, post.channel_id, '', {
    tessarin_type: 'episode_message_retracted',
    deeplink: { message_id: post.id },
  });
}

export function addFile({ files }: ChatWorld, file: Omit<ChatFile, 'id' | 'secret'>): ChatFile {
  const added = { id: `f${files.size + 1}`, secret: randomBytes(16).toString('hex'), ...file };
  files.set(added.id, added);
  return added;
}

/** A page of posts, newest first. */
export function postsOf({ posts }: Channel, { before = Infinity, page = 0, perPage = 60 }): ChatPost[] {
  const older = posts.filter((post) => !post.delete_at && post.create_at < before);
  const end = Math.max(0, older.length - page * perPage);
  return older.slice(Math.max(0, end - perPage), end).reverse();
}

/** Posts that were written, changed or deleted after this time. */
export const changedSince = ({ posts }: Channel, time: number) =>
  posts.filter((post) => post.update_at > time).reverse();

/** Adds older posts before the first one. The authors take turns. */
export function addPast(chat: ChatWorld, channelId: string, count: number, authors: string[]): void {
  const channel = channelOf(chat, channelId);
  const first = channel.posts[0]?.create_at ?? chat.clock.now();
  const past = Array.from({ length: count }, (_, index): ChatPost => {
    const at = first - (count - index) * 60_000;
    return {
      id: `p${chat.posts.size + index + 1}`,
      channel_id: channelId,
      user_id: authors[index % authors.length] ?? BOT,
      create_at: at,
      update_at: at,
      delete_at: 0,
      parent_id: '',
      type: '',
      message: `Message ${index + 1}`,
      props: {},
    };
  });
  for (const post of past) chat.posts.set(post.id, post);
  channel.posts = [...past, ...channel.posts];
}
