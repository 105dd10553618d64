import { createContext, useContext } from 'react';
import type { ChannelMember, PickedFile } from '../../Services/chatRecords';
import type { EpisodeDetail } from '../../Services/coreDataApi';
import type { PostFlags } from '../state/actions';
import type { AnyPost, ChatChannel, Encounter, SocketEvent } from '../state/records';

/** Somebody who writes in a conversation. */
export type ChatPerson = {
  /** On the chat server. */
  id: string;
  /** Of practitioners: under which calls and profiles know them. */
  app_id?: string | null;
  nickname?: string;
  props?: { picture?: string | null };
  [field: string]: unknown;
};

export type IntakeForm = {
  type: string;
  sendAnswer?: (answer: unknown) => void;
};

/** What the care team is told of a place. */
export type AddressInfo = {
  address?: string;
  name?: string;
  phoneNumber?: string;
  openingHours?: unknown;
  placeType?: string;
  placeId?: string;
};

/** A place that the member has picked and not yet confirmed. */
export type SelectedAddressPayload = {
  addressInfo: AddressInfo;
  /** For the bot: the whole place, as a JSON text written as a JSON string. */
  payload: string;
  /** Where the payload goes in: at the first "%VALUE%". */
  payloadTemplate?: string;
};

/** The open conversation, for everything that is drawn in it. */
export type ChatContextValue = {
  channelId: string;
  conversation: ChatChannel | undefined;
  /** Newest first, what waits to be sent included. */
  order: readonly (string | number)[];
  /** Looks every post up at each reading: `postOf` of one id is for what is drawn. */
  readonly orderedPosts: readonly AnyPost[];
  /** The member first. */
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

/** One post and its neighbours, for its row. */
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
/** The open channel alone: whatever reads no more than this is not drawn anew at each post. */
export const ChannelContext = createContext('');
export const PostContext = createContext<PostContextValue | undefined>(undefined);

function present<Value>(value: Value | undefined): Value {
  if (value === undefined) throw new Error('Drawn outside of a conversation');
  return value;
}

export const useChat = () => present(useContext(ChatContext));
export const useChannelId = () => useContext(ChannelContext);
export const usePost = () => present(useContext(PostContext));
