import { createContext, useContext } from 'react';
import type { ChannelMember, PickedFile } from '../../Services/chatRecords';
import type { EpisodeDetail } from '../../Services/coreDataApi';
import type { PostFlags } from '../state/actions';
import type { AnyPost, ChatChannel, Encounter, SocketEvent } from '../state/records';

/** A member or practitioner who writes in a conversation. */
export type ChatPerson = {
  /** The id on the chat server. */
  id: string;
  /** Only for practitioners: the id that calls and profiles use. */
  app_id?: string | null;
  nickname?: string;
  props?: { picture?: string | null };
  [field: string]: unknown;
};

export type IntakeForm = {
  type: string;
  sendAnswer?: (answer: unknown) => void;
};

/** What the care team gets to know about a place. */
export type AddressInfo = {
  address?: string;
  name?: string;
  phoneNumber?: string;
  openingHours?: unknown;
  placeType?: string;
  placeId?: string;
};

/** A place that the member has chosen but not confirmed yet. */
export type SelectedAddressPayload = {
  addressInfo: AddressInfo;
  /** The whole place for the bot: JSON, encoded once more as a JSON string. */
  payload: string;
  /** The payload replaces the first "%VALUE%" in this text. */
  payloadTemplate?: string;
};

/** Data of the open conversation, for all components in it. */
export type ChatContextValue = {
  channelId: string;
  conversation: ChatChannel | undefined;
  /** Newest first, including posts that are still being sent. */
  order: readonly (string | number)[];
  /** Looks up all posts each time it is read. To draw a single post, use `postOf` instead. */
  readonly orderedPosts: readonly AnyPost[];
  /** The member is the first one. */
  users: readonly ChatPerson[];
  userId: string | null;
  lastPost: AnyPost | undefined;
  episode: EpisodeDetail;
  episodeMembers: readonly ChannelMember[];
  typingEvent: SocketEvent | null;
  isConnected: boolean;
  isInactiveAndEpisodeInactive: boolean;
  hasEligibleBrands: boolean;
  selectedAddress: SelectedAddressPayload | null;
  setSelectedAddress(address: SelectedAddressPayload | null): void;
  selectedFile: PickedFile | null;
  setSelectedFile(file: PickedFile | null): void;
  getLastPostIntakeForm(): IntakeForm | undefined;
  sendMessage(text: { message: string }): void;
  sendSingleChoiceAnswer(post: AnyPost, choice: object): void;
  sendMultiChoiceAnswer(post: AnyPost, choices: readonly object[]): void;
  sendTextWithPayload(text: { message: string; payload?: unknown; payloadTemplate?: string; flags?: PostFlags }): void;
  onFilePicked(file: PickedFile): void;
};

/** One post, with the details of its neighbours that its row needs. */
export type PostContextValue = {
  post: AnyPost;
  postUser: ChatPerson | undefined;
  isMember: boolean;
  previousPostIsSameUser: boolean;
  nextPostIsSameUser: boolean;
  previousPostIsSameDay: boolean;
  encounter: Encounter | undefined;
  isLastPost: boolean;
};

export const ChatContext = createContext<ChatContextValue | undefined>(undefined);
/** Only the id of the open channel. Components that need no more than this aren't drawn again at each new post. */
export const ChannelContext = createContext('');
export const PostContext = createContext<PostContextValue | undefined>(undefined);

function present<Value>(value: Value | undefined): Value {
  if (value === undefined) throw new Error('This component must be inside a conversation');
  return value;
}

export const useChat = () => present(useContext(ChatContext));
export const useChannelId = () => useContext(ChannelContext);
export const usePost = () => present(useContext(PostContext));
