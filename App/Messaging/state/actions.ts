import type { Episode } from '@tessarin/service-clients/tradwen.types';
import type { MemberAppointment } from '../../Booking/memberAppointments';
import { clock } from '../../Platform/clock';
import type { ChannelMember, PickedFile } from '../../Services/chatRecords';
import type { EpisodeDetail } from '../../Services/coreDataApi';
import type { PractitionersById } from '../../Services/practitionersInfo';
import { actionFamily } from '../../Store/actionFamily';
import type { ChannelSet, ChatPost, Encounter, ReceivedPosts, SocketEvent } from './records';

type UserId = string | null;
/** Extra props for a post, besides those that the app always adds. */
export type PostFlags = Record<string, unknown>;
/** An answer in the bot's older protocol. `text` is what the member sees. */
export type BotAnswer = { text?: string; [field: string]: unknown };
export type SurveyData = { trackName?: string; eventProperties?: Record<string, unknown> };
export type Appointments = { past: readonly MemberAppointment[]; upcoming: readonly MemberAppointment[] };

export const PatientHistoryTypes = actionFamily({
  // The live chat
  mattermostStart: () => ({}),
  mattermostSocketReady: () => ({}),
  mattermostSocketClose: () => ({}),
  mattermostSocketError: () => ({}),
  receiveEvent: (event: SocketEvent) => ({ event }),
  setTypingEventData: (event: SocketEvent | null) => ({ event }),
  resetTypingEventData: () => ({}),

  // Channels and their posts
  fetchChannelsRequest: (bootstrap?: boolean) => ({ bootstrap }),
  fetchChannelsSuccess: (channelSets: readonly ChannelSet[], memberEpisodes?: { items?: readonly Episode[] }) => ({
    channelSets,
    memberEpisodes,
  }),
  fetchChannelsFailure: (error: unknown) => ({ error }),
  /** `backgroundFetch`: for polling, which must not show a loading indicator. */
  fetchNewPostsForChannel: (channelId: string, backgroundFetch?: boolean) => ({ channelId, backgroundFetch }),
  fetchOlderPostsForChannel: (channelId: string) => ({ channelId }),
  fetchAllPostsForChannel: (channelId: string) => ({ channelId }),
  fetchPostsSuccess: (channelId: string, postData: ReceivedPosts, fullFetch?: boolean, backgroundFetch?: boolean) => ({
    channelId,
    postData,
    fullFetch,
    backgroundFetch,
  }),
  fetchPostsFailure: (channelId: string, error: unknown, backgroundFetch?: boolean) => ({
    channelId,
    error,
    backgroundFetch,
  }),
  /** Posts from the socket. Posts between the last fetch and these may still be missing. */
  receivePosts: (channelId: string, postData: ReceivedPosts) => ({ channelId, postData }),
  removePosts: (channelId: string, postIds?: readonly string[]) => ({ channelId, postIds }),
  resetChannels: (channelIds: readonly string[]) => ({ channelIds }),
  setAllOlderPostsFetched: (channelId: string, allOlderPostsFetched: boolean) => ({ channelId, allOlderPostsFetched }),
  updateChannelLastViewed: (channelId: string) => ({ channelId, at: clock.now() }),
  updateChannelState: (channelId: string, channelState?: unknown) => ({ channelId, channelState }),
  updateChannelHeader: (channelId: string, header?: string) => ({ channelId, header }),
  setHasUnreadChannels: (hasUnreads: boolean) => ({ hasUnreads }),
  setInAppNotificationData: (channelId: string, postId: string) => ({ channelId, postId }),

  // What the member sends. `timeStamp` is the post's local id.
  submitTextPostRequest: (channelId: string, userId: UserId, text: string, timeStamp: number) => ({
    channelId,
    userId,
    text,
    timeStamp,
  }),
  submitFilePostRequest: (
    channelId: string,
    userId: UserId,
    fileObj: PickedFile,
    timeStamp: number,
    flags?: PostFlags,
  ) => ({ channelId, userId, fileObj, timeStamp, flags }),
  submitAnswerPostRequest: (
    channelId: string,
    userId: UserId,
    answer: BotAnswer,
    timeStamp: number,
    flags?: PostFlags,
  ) => ({ channelId, userId, answer, timeStamp, flags }),
  submitTextWithPayloadPostRequest: (
    channelId: string,
    userId: UserId,
    text: string,
    timeStamp: number,
    flags?: PostFlags,
    payload?: unknown,
  ) => ({ channelId, userId, text, timeStamp, flags, payload }),
  submitPostSuccess: (channelId: string, post: ChatPost) => ({ channelId, post }),
  submitPostFailure: (channelId: string, localId: number, refused = false) => ({ channelId, localId, refused }),
  retryPostRequest: (channelId: string, postId: number) => ({ channelId, postId }),
  removePendingPost: (channelId: string, postId: number) => ({ channelId, postId }),
  changeDraftText: (channelId: string, newText: string) => ({ channelId, newText }),
  /** At the start of the app, posts that were still being sent count as failed. */
  cleanChannels: () => ({}),
  setFailedPostError: (channelId: string, showPostFailureError: boolean) => ({ channelId, showPostFailureError }),

  // Episodes
  fetchEpisodeRequest: () => ({}),
  fetchEpisodeSuccess: (episodes?: { items?: readonly Episode[] }) => ({ episodes }),
  fetchEpisodeFailure: (error: unknown) => ({ error }),
  fetchOneEpisodeRequest: (channelId: string) => ({ channelId }),
  fetchOneEpisodeSuccess: (episode: EpisodeDetail) => ({ episode }),
  fetchEpisodeMembersRequest: (channelId: string) => ({ channelId }),
  fetchEpisodeMembersSuccess: (members: readonly ChannelMember[]) => ({ members }),
  createEpisodeRequest: (ctaId?: string | null, commandPost?: string, replaceCurrentScene?: boolean) => ({
    ctaId,
    commandPost,
    replaceCurrentScene,
  }),
  getOrCreateIcbtEpisodeRequest: (ctaId?: string | null, commandPost?: string, replaceCurrentScene?: boolean) => ({
    ctaId,
    commandPost,
    replaceCurrentScene,
  }),
  getOrCreateWbiEpisodeRequest: (ctaId?: string) => ({ ctaId }),
  getOrCreateHealthProfileEpisodeRequest: (ctaId?: string) => ({ ctaId }),
  launchEpisodeCommand: (command: string, healthIssueTypeId?: string) => ({ command, healthIssueTypeId }),
  createEpisodeSuccess: (
    episode: Episode,
    ctaId?: string | null,
    commandPost?: string,
    locationPermission?: boolean,
  ) => ({
    episode,
    ctaId,
    commandPost,
    locationPermission,
  }),
  createEpisodeFailure: (error: unknown) => ({ error }),
  archiveEpisodeRequest: (channelId: string, sprigSurveyData?: SurveyData) => ({ channelId, sprigSurveyData }),
  archiveEpisodeSuccess: () => ({}),
  archiveEpisodeError: (error: unknown) => ({ error }),
  fetchEncountersSuccess: (encounters: readonly Encounter[] | null = []) => ({ encounters }),

  // The care team
  fetchPractitionersRequest: () => ({}),
  fetchPractitionersSuccess: (practitioners: PractitionersById) => ({ practitioners }),
  fetchPractitionersFailure: (error: unknown) => ({ error }),
  fetchPractitionerBio: (userAppId: string, profileId?: string) => ({ userAppId, profileId }),
  fetchPractitionerBioRequest: () => ({}),
  fetchPractitionerBioSuccess: (practitionerBio: PractitionerBio) => ({ practitionerBio }),
  fetchPractitionerBioFailure: (error: unknown) => ({ error }),

  // Appointments
  refreshAppointmentsRequest: () => ({}),
  fetchAppointmentsRequest: () => ({}),
  fetchAppointmentsSuccess: (appointments: Appointments) => ({ appointments }),
  fetchAppointmentsFailure: (error: unknown) => ({ error }),
  rescheduleAppointmentRequest: (appointment: MemberAppointment) => ({ appointment }),
  rescheduleAppointmentSuccess: () => ({}),
  rescheduleAppointmentFailure: (error: unknown) => ({ error }),
  cancelAppointmentRequest: (appointment: MemberAppointment) => ({ appointment }),
  cancelAppointmentSuccess: () => ({}),
  cancelAppointmentFailure: (error: unknown) => ({ error }),
  cancelAppointmentFromCalendarRequest: (appointment: { id: string }) => ({ appointment }),
  cancelAppointmentFromCalendarSuccess: () => ({}),
  cancelAppointmentFromCalendarFailure: (error: unknown) => ({ error }),
  resetCancelAppointmentFromCalendar: () => ({}),

  // Choices that open a link
  navigateToLink: (link: string, context?: LinkContext | null) => ({ link, context }),
  navigateToLinkSuccess: () => ({}),
  navigateToLinkError: (error: unknown) => ({ error }),

  patientHistoryClear: () => ({}),
});

/** How to open a route (`link_type`), and its parameters. */
export type LinkContext = { link_type?: string; [param: string]: unknown };

export type PractitionerBio = {
  name?: string;
  jobTitle?: string;
  bio?: string;
  profilePicture?: { url?: string } | null;
};
