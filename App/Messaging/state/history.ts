import type { Episode } from '@tessarin/service-clients/tradwen.types';
import { entryOf } from '@tessarin/shape';
import type { ChannelMember } from '../../Services/chatRecords';
import type { EpisodeDetail } from '../../Services/coreDataApi';
import type { PractitionersById } from '../../Services/practitionersInfo';
import { newestReceivedOf } from '../posts/classify';
import { type Appointments, type LinkContext, PatientHistoryTypes, type PractitionerBio } from './actions';
import { addPending, change, confirm, createEmptyChannel, markPending, receive, withoutPending } from './channels';
import { filterCompletedCarePlans, mergeEncounters, summaryOf, withOrderedEpisodes } from './episodes';
import { handlerTable } from './handlerTable';
import type { ChannelSet, ChatChannel, Encounter, EpisodeSummary, PendingPost, SocketEvent } from './records';

/** The member's conversations with the care team. Kept in memory only, and loaded again at each start. */
export type HistoryState = {
  channels: Readonly<Record<string, ChatChannel>>;
  /** The conversation that is open, or was open last. */
  currentChannelId: string | null;
  hasUnreadChannels: boolean;
  episodes: Readonly<Record<string, EpisodeSummary>>;
  orderedEpisodes: readonly string[];
  /** Whether the list of conversations has been loaded. */
  isEpisodesKnown: boolean;
  episode: EpisodeDetail;
  episodeMembers: readonly ChannelMember[];
  encounters: Readonly<Record<string, Encounter>>;
  completedCarePlans: readonly Encounter[];
  /** Whether the member's visits have been loaded. */
  isCarePlansKnown: boolean;
  practitioners: PractitionersById;
  /** False once the first request to the directory has ended, even if it failed. */
  arePractitionersAwaited: boolean;
  practitionerBio: PractitionerBio;
  appointments: Appointments;
  areAppointmentsKnown: boolean;
  inAppNotificationPostId: string | null;
  inAppNotificationChannelId: string | null;
  typingEvent: SocketEvent | null;
  /** Null until the socket has first reported its state. */
  mmSocketNotReady: boolean | null;

  link: string | null;
  linkContext: LinkContext | null;
  linkError: unknown;

  fetchChannelsRunning: boolean;
  fetchChannelsError: string | null;
  /** How many refreshes in a row have failed, completely or for one conversation. */
  fetchChannelsFailures: number;
  fetchEpisodeRequestRunning: boolean;
  createEpisodeRunning: boolean;
  createEpisodeError: unknown;
  archiveEpisodeRunning: boolean;
  archiveEpisodeError: unknown;
  fetchPractitionersRunning: boolean;
  fetchPractitionersError: unknown;
  fetchPractitionerBioRunning: boolean;
  fetchPractitionerBioError: unknown;
  fetchAppointmentsRunning: boolean;
  fetchAppointmentsError: unknown;
  rescheduleAppointmentRunning: boolean;
  rescheduleAppointmentError: unknown;
  cancelAppointmentRunning: boolean;
  cancelAppointmentError: unknown;
  cancelAppointmentFromCalendarRunning: boolean;
  cancelAppointmentFromCalendarFailure: unknown;
  cancelAppointmentFromCalendarSuccess: boolean;
};

export const INITIAL_STATE: HistoryState = {
  channels: {},
  currentChannelId: null,
  hasUnreadChannels: false,
  episodes: {},
  orderedEpisodes: [],
  isEpisodesKnown: false,
  episode: {},
  episodeMembers: [],
  encounters: {},
  completedCarePlans: [],
  isCarePlansKnown: false,
  practitioners: {},
  arePractitionersAwaited: true,
  practitionerBio: {},
  appointments: { past: [], upcoming: [] },
  areAppointmentsKnown: false,
  inAppNotificationPostId: null,
  inAppNotificationChannelId: null,
  typingEvent: null,
  mmSocketNotReady: null,
  link: null,
  linkContext: null,
  linkError: null,
  fetchChannelsRunning: false,
  fetchChannelsError: null,
  fetchChannelsFailures: 0,
  fetchEpisodeRequestRunning: false,
  createEpisodeRunning: false,
  createEpisodeError: null,
  archiveEpisodeRunning: false,
  archiveEpisodeError: null,
  fetchPractitionersRunning: false,
  fetchPractitionersError: null,
  fetchPractitionerBioRunning: false,
  fetchPractitionerBioError: null,
  fetchAppointmentsRunning: false,
  fetchAppointmentsError: null,
  rescheduleAppointmentRunning: false,
  rescheduleAppointmentError: null,
  cancelAppointmentRunning: false,
  cancelAppointmentError: null,
  cancelAppointmentFromCalendarRunning: false,
  cancelAppointmentFromCalendarFailure: null,
  cancelAppointmentFromCalendarSuccess: false,
};

const Types = PatientHistoryTypes;
const OPEN_STATES: unknown[] = [undefined, null, 'active', 'pending', 'followup'];

type Request =
  | 'createEpisode'
  | 'archiveEpisode'
  | 'fetchPractitioners'
  | 'fetchPractitionerBio'
  | 'fetchAppointments'
  | 'rescheduleAppointment'
  | 'cancelAppointment';

const started = (request: Request) => (state: HistoryState) =>
  change(state, { [`${request}Running`]: true, [`${request}Error`]: null });

/** Also used after a success, which has no `error`. */
const ended =
  (request: Request) =>
  (state: HistoryState, action: object = {}) =>
    change(state, { [`${request}Running`]: false, [`${request}Error`]: 'error' in action ? action.error : null });

const withChannels = (state: HistoryState, channels: Record<string, ChatChannel>): HistoryState =>
  change(state, { channels: { ...state.channels, ...channels } });

/** Changes one channel, and creates it if needed. */
function inChannel(
  state: HistoryState,
  channelId: string,
  changed: (channel: ChatChannel) => ChatChannel,
): HistoryState {
  const held = entryOf(state.channels, channelId);
  const next = changed(held ?? createEmptyChannel(channelId));
  return next === held ? state : withChannels(state, { [channelId]: next });
}

/** Changes one channel, if it exists. */
const inKnownChannel: typeof inChannel = (state, channelId, changed) =>
  entryOf(state.channels, channelId) ? inChannel(state, channelId, changed) : state;

/** Background fetches must not change the loading state that the member sees for older posts. */
const fetchState = (
  isBackground: boolean | undefined,
  fetchingPosts: boolean,
  fetchingPostsError: string | null = null,
) => (isBackground ? {} : { fetchingPosts, fetchingPostsError });

const refreshEnded = (state: HistoryState, error?: unknown): HistoryState =>
  change(state, {
    fetchChannelsRunning: false,
    fetchChannelsError: error ? String(error) : null,
    fetchChannelsFailures: error ? state.fetchChannelsFailures + 1 : 0,
  });

/** Applies a refresh to a channel. If its posts could not be fetched, the next refresh fetches them again. */
function refreshed(channel: ChatChannel, set: ChannelSet, episode?: Episode): ChatChannel {
  const { channelInfo, memberInfo, postData } = set;
  const hasFailed = Boolean(postData?.error);
  const replaces = channel.missingData && Boolean(postData?.order?.length);
  const received = postData ? receive(channel, postData, { isFetched: true, replaces }) : channel;
  return change(received, {
    header: channelInfo.header,
    active: episode?.state === 'in_progress',
    ...(!hasFailed && { msgCount: channelInfo.total_msg_count || 0, updateAt: channelInfo.update_at }),
    // The member may have read the channel while the refresh was running.
    ...(memberInfo && { lastViewedAt: Math.max(channel.lastViewedAt, memberInfo.last_viewed_at) }),
    missingData: replaces || !channel.missingData ? Boolean(postData?.missingData) : true,
  });
}

export const historyReducer = handlerTable(INITIAL_STATE, (table) => {
  table
    .on(Types.patientHistoryClear, () => INITIAL_STATE)

    .on(
      [Types.fetchNewPostsForChannel, Types.fetchOlderPostsForChannel, Types.fetchAllPostsForChannel],
      (state, action) =>
        inChannel(state, action.channelId, (channel) =>
          change(channel, fetchState('backgroundFetch' in action && action.backgroundFetch, true)),
        ),
    )
    .on(Types.fetchPostsSuccess, (state, { channelId, postData, fullFetch, backgroundFetch }) =>
      withOrderedEpisodes(
        inChannel(state, channelId, (channel) => {
          const replaces = Boolean(fullFetch) && channel.missingData;
          const missingData = fullFetch
            ? Boolean(postData.missingData)
            : channel.missingData || Boolean(postData.missingData);
          const received = receive(channel, postData, { isFetched: true, replaces });
          return change(received, { missingData, ...fetchState(backgroundFetch, false) });
        }),
        channelId,
      ),
    )
    .on(Types.fetchPostsFailure, (state, { channelId, error, backgroundFetch }) =>
      inChannel(state, channelId, (channel) => change(channel, fetchState(backgroundFetch, false, String(error)))),
    )
    .on(Types.receivePosts, (state, { channelId, postData }) =>
      withOrderedEpisodes(
        inChannel(state, channelId, (channel) =>
          change(receive(channel, postData, {}), { missingData: channel.missingData || Boolean(postData.missingData) }),
        ),
        channelId,
      ),
    )
    .on(Types.removePosts, (state, { channelId, postIds = [] }) =>
      inKnownChannel(state, channelId, (channel) => ({
        ...channel,
        takenBack: [...channel.takenBack, ...postIds],
        order: channel.order.filter((id) => !postIds.includes(id)),
      })),
    )
    .on(Types.fetchChannelsRequest, (state) => change(state, { fetchChannelsRunning: true, fetchChannelsError: null }))
    .on(Types.fetchChannelsSuccess, (state, { channelSets, memberEpisodes }) => {
      const channels = channelSets.map((set): [string, ChatChannel] => {
        const episode = memberEpisodes?.items?.find(({ id }) => id === set.channelId);
        return [
          set.channelId,
          refreshed(entryOf(state.channels, set.channelId) ?? createEmptyChannel(set.channelId), set, episode),
        ];
      });
      const next = channels.length > 0 ? withChannels(state, Object.fromEntries(channels)) : state;
      const { error } = channelSets.find(({ postData }) => postData?.error)?.postData ?? {};
      return withOrderedEpisodes(refreshEnded(next, error));
    })
    .on(Types.fetchChannelsFailure, (state, { error }) => refreshEnded(state, error))
    .on(Types.resetChannels, (state, { channelIds }) =>
      withChannels(
        state,
        Object.fromEntries(
          channelIds.map((id) => {
            // Keep what the member has written, if it hasn't been sent yet.
            const { pendingOrder = [], pendingPosts = {}, draft = {} } = entryOf(state.channels, id) ?? {};
            return [id, { ...createEmptyChannel(id), pendingOrder, pendingPosts, draft }];
          }),
        ),
      ),
    )
    .on(Types.setAllOlderPostsFetched, (state, { channelId, allOlderPostsFetched }) =>
      inChannel(state, channelId, (channel) => change(channel, { allOlderPostsFetched })),
    )
    .on(Types.updateChannelLastViewed, (state, { channelId, at }) => {
      const channel = entryOf(state.channels, channelId);
      if (!channel) return state;
      const newest = newestReceivedOf(channel);
      const viewed = inChannel(state, channelId, () =>
        change(channel, { lastViewedAt: newest ? newest.create_at + 1 : at }),
      );
      return change(viewed, { currentChannelId: channelId });
    })
    .on(Types.updateChannelState, (state, { channelId, channelState }) =>
      inChannel(state, channelId, (channel) => change(channel, { active: OPEN_STATES.includes(channelState) })),
    )
    .on(Types.updateChannelHeader, (state, { channelId, header }) =>
      inKnownChannel(state, channelId, (channel) => change(channel, { header })),
    )
    .on(Types.setHasUnreadChannels, (state, { hasUnreads }) => change(state, { hasUnreadChannels: hasUnreads }))
    .on(Types.setInAppNotificationData, (state, { channelId, postId }) =>
      change(state, { inAppNotificationPostId: postId, inAppNotificationChannelId: channelId }),
    )
    .on(Types.setTypingEventData, (state, { event }) => change(state, { typingEvent: event }))
    .on(Types.mattermostSocketReady, (state) => change(state, { mmSocketNotReady: false }))
    .on([Types.mattermostSocketClose, Types.mattermostSocketError], (state) =>
      change(state, { mmSocketNotReady: true }),
    );

  table
    .on(
      [
        Types.submitTextPostRequest,
        Types.submitFilePostRequest,
        Types.submitAnswerPostRequest,
        Types.submitTextWithPayloadPostRequest,
      ],
      (state, action) =>
        inKnownChannel(state, action.channelId, (channel) => addPending(channel, pendingPostOf(action, channel))),
    )
    .on(Types.submitPostSuccess, (state, { channelId, post }) =>
      withOrderedEpisodes(
        inKnownChannel(state, channelId, (channel) => confirm(channel, post)),
        channelId,
      ),
    )
    .on(Types.submitPostFailure, (state, { channelId, localId, refused }) =>
      inKnownChannel(state, channelId, (channel) =>
        markPending(channel, localId, ({ props }) => ({
          failed: true,
          refused,
          retryCount: (props.retryCount ?? 0) + 1,
        })),
      ),
    )
    .on(Types.retryPostRequest, (state, { channelId, postId }) =>
      inKnownChannel(state, channelId, (channel) => markPending(channel, postId, () => ({ failed: false }))),
    )
    .on(Types.removePendingPost, (state, { channelId, postId }) =>
      inKnownChannel(state, channelId, (channel) => change(channel, withoutPending(channel, [postId]))),
    )
    .on(Types.changeDraftText, (state, { channelId, newText }) =>
      inKnownChannel(state, channelId, (channel) => ({ ...channel, draft: { text: newText } })),
    )
    .on(Types.cleanChannels, (state) => {
      const waiting = Object.values(state.channels).filter(({ pendingOrder }) => pendingOrder.length > 0);
      return waiting.reduce(
        (next, { channelId, pendingOrder }) =>
          inChannel(next, channelId, (channel) =>
            pendingOrder.reduce((marked, id) => markPending(marked, id, () => ({ failed: true })), channel),
          ),
        state,
      );
    })
    .on(Types.setFailedPostError, (state, { channelId, showPostFailureError }) =>
      inKnownChannel(state, channelId, (channel) => change(channel, { hasPostFailureError: showPostFailureError })),
    );

  table
    .on(Types.fetchEpisodeRequest, (state) => change(state, { fetchEpisodeRequestRunning: true }))
    .on(Types.fetchEpisodeSuccess, (state, { episodes: answer }) => {
      if (!answer) return state;
      const items = answer.items ?? [];
      const episodes = Object.fromEntries(items.map((episode) => [episode.id, summaryOf(episode)]));
      const missing = items
        .filter(({ id }) => !entryOf(state.channels, id))
        .map(({ id }) => [id, createEmptyChannel(id)]);
      return withOrderedEpisodes({
        ...state,
        episodes,
        channels: { ...Object.fromEntries(missing), ...state.channels },
        completedCarePlans: filterCompletedCarePlans(state.encounters, episodes),
        isEpisodesKnown: true,
        fetchEpisodeRequestRunning: false,
      });
    })
    .on(Types.fetchEpisodeFailure, (state) => change(state, { fetchEpisodeRequestRunning: false }))
    // The previous conversation's practitioner and read receipts don't apply to this one.
    .on(Types.fetchOneEpisodeRequest, (state, { channelId }) =>
      (state.episode.id ?? channelId) === channelId ? state : change(state, { episode: {}, episodeMembers: [] }),
    )
    .on(Types.fetchOneEpisodeSuccess, (state, { episode }) => change(state, { episode }))
    .on(Types.fetchEpisodeMembersSuccess, (state, { members }) => change(state, { episodeMembers: members }))
    .on(Types.fetchEncountersSuccess, (state, { encounters: received }) => {
      if (!received) return state;
      const encounters = mergeEncounters(state.encounters, received);
      const completedCarePlans = filterCompletedCarePlans(encounters, state.episodes);
      return { ...state, encounters, completedCarePlans, isCarePlansKnown: true };
    })
    .on(
      [
        Types.createEpisodeRequest,
        Types.getOrCreateIcbtEpisodeRequest,
        Types.getOrCreateWbiEpisodeRequest,
        Types.getOrCreateHealthProfileEpisodeRequest,
        Types.launchEpisodeCommand,
      ],
      started('createEpisode'),
    )
    .on(Types.createEpisodeSuccess, (state, { episode }) =>
      withOrderedEpisodes({
        ...state,
        episodes: { ...state.episodes, [episode.id]: summaryOf(episode) },
        channels: { ...state.channels, [episode.id]: createEmptyChannel(episode.id) },
        createEpisodeRunning: false,
        createEpisodeError: null,
      }),
    )
    .on(Types.createEpisodeFailure, ended('createEpisode'))
    .on(Types.archiveEpisodeRequest, started('archiveEpisode'))
    .on([Types.archiveEpisodeSuccess, Types.archiveEpisodeError], ended('archiveEpisode'))
    .on(Types.navigateToLink, (state, { link, context = null }) =>
      change(state, { link, linkContext: context, linkError: null }),
    )
    .on(Types.navigateToLinkSuccess, (state) => change(state, { link: null, linkContext: null }))
    .on(Types.navigateToLinkError, (state, { error }) => change(state, { linkError: error }));

  table
    .on(Types.fetchPractitionersRequest, started('fetchPractitioners'))
    .on(Types.fetchPractitionersSuccess, (state, { practitioners }) =>
      change(ended('fetchPractitioners')(state), { practitioners, arePractitionersAwaited: false }),
    )
    .on(Types.fetchPractitionersFailure, (state, action) =>
      change(ended('fetchPractitioners')(state, action), { arePractitionersAwaited: false }),
    )
    .on(Types.fetchPractitionerBioRequest, started('fetchPractitionerBio'))
    .on(Types.fetchPractitionerBioSuccess, (state, { practitionerBio }) =>
      change(ended('fetchPractitionerBio')(state), { practitionerBio }),
    )
    .on(Types.fetchPractitionerBioFailure, ended('fetchPractitionerBio'))
    .on(Types.fetchAppointmentsRequest, started('fetchAppointments'))
    .on(Types.fetchAppointmentsSuccess, (state, { appointments }) =>
      change(ended('fetchAppointments')(state), { appointments, areAppointmentsKnown: true }),
    )
    .on(Types.fetchAppointmentsFailure, ended('fetchAppointments'))
    .on(Types.rescheduleAppointmentRequest, started('rescheduleAppointment'))
    .on([Types.rescheduleAppointmentSuccess, Types.rescheduleAppointmentFailure], ended('rescheduleAppointment'))
    .on(Types.cancelAppointmentRequest, started('cancelAppointment'))
    .on([Types.cancelAppointmentSuccess, Types.cancelAppointmentFailure], ended('cancelAppointment'))
    .on(Types.cancelAppointmentFromCalendarRequest, (state) => change(state, calendarCancel(true)))
    .on(Types.cancelAppointmentFromCalendarSuccess, (state) => change(state, calendarCancel(false, null, true)))
    .on(Types.cancelAppointmentFromCalendarFailure, (state, { error }) => change(state, calendarCancel(false, error)))
    .on(Types.resetCancelAppointmentFromCalendar, (state) => change(state, calendarCancel(false)));
});

const calendarCancel = (isRunning: boolean, error: unknown = null, isDone = false) => ({
  cancelAppointmentFromCalendarRunning: isRunning,
  cancelAppointmentFromCalendarFailure: error,
  cancelAppointmentFromCalendarSuccess: isDone,
});

type Submission = ReturnType<
  | typeof Types.submitTextPostRequest
  | typeof Types.submitFilePostRequest
  | typeof Types.submitAnswerPostRequest
  | typeof Types.submitTextWithPayloadPostRequest
>;

function pendingPostOf(action: Submission, channel: ChatChannel): PendingPost {
  const { userId, timeStamp } = action;
  const answer = 'answer' in action ? action.answer : undefined;
  const text = 'text' in action ? action.text : undefined;
  return {
    id: timeStamp,
    create_at: timeStamp,
    update_at: timeStamp,
    user_id: userId,
    message: text || answer?.text || '',
    follows: newestReceivedOf(channel)?.create_at ?? 0,
    props: {
      ...('flags' in action && action.flags),
      localId: timeStamp,
      ...(answer && { answer: JSON.stringify(answer) }),
      ...('payload' in action && Boolean(action.payload) && { payload: action.payload }),
    },
    ...('fileObj' in action && { localFile: action.fileObj }),
    isLocal: true,
  };
}

type WithHistory = { history?: HistoryState };
export const selectHistory = ({ history = INITIAL_STATE }: WithHistory) => history;
export const selectChannel = (state: WithHistory, channelId?: string | null): ChatChannel | undefined =>
  entryOf(selectHistory(state).channels, channelId);
