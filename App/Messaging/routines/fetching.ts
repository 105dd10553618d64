import { entryOf } from '@tessarin/shape';
import { LoggerTypes } from '../../Core/state/logger';
import { MattermostApi } from '../../Services/chatApi';
import type { ResolvedPostList, WireChannel, WireMembership, WirePost } from '../../Services/chatRecords';
import { CoreDataApi } from '../../Services/coreDataApi';
import { describeFailure } from '../../Services/describeFailure';
import { memberGateway } from '../../Session/routines/memberServices';
import { setIsConnectedIfDisconnected } from '../../Session/routines/returning';
import { alongside } from '../../Session/routines/sessionScope';
import { selectAccessToken, selectLoginState } from '../../Session/state/login';
import { selectPatientProfile } from '../../Session/state/patient';
import { all, call, delay, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { isPatientVisiblePost, isReplyPost, isValidPostData, newestReceivedOf } from '../posts/classify';
import { normalizePostActions } from '../posts/normalise';
import { PatientHistoryTypes } from '../state/actions';
import { selectChannel, selectHistory } from '../state/history';
import type { ChannelSet, ChatChannel, ChatPost, ReceivedPosts } from '../state/records';
import { channelsConsistencyCheck, handleNewMessage, unreadChannelsCheck } from './checks';

export const POSTS_PER_PAGE = 50;
export const POSTS_FETCH_COUNT_FOR_CHANNEL_INIT = 25;
const MANY_POSTS = 1000;

/** Several requests at once, e.g. on returning to the app, lead to a single refresh. */
const REFRESH_DELAY = 200;

type ChannelAction = { channelId?: string; backgroundFetch?: boolean };
type ChatApi = ReturnType<typeof MattermostApi.create>;

export const selectMemberId = (state: RootState) => selectPatientProfile(state).id ?? '';

export function* chatApi(): Routine<ChatApi> {
  return MattermostApi.create(yield* select(selectAccessToken));
}

const isMessage = (post: WirePost) => isPatientVisiblePost(post) && !isReplyPost(post);

/**
 * The newest posts may all be notes that the care team has written for itself. Then this adds older ones, up to the last
 * message, because a conversation without messages can't be opened.
 */
function* withMessage(list: ResolvedPostList, channelId: string, api: ChatApi): Routine<ResolvedPostList> {
  const { order = [], posts = {}, missingData } = list;
  const oldest = order.at(-1);
  // A page that is shorter than the shortest one we request was the last.
  const isAll = !oldest || order.length < POSTS_FETCH_COUNT_FOR_CHANNEL_INIT;
  if (isAll || Object.values(posts).some(isMessage)) return list;
  const page = yield* call(api.getPostsBeforePostId, channelId, oldest, POSTS_PER_PAGE);
  const older = yield* withMessage(page, channelId, api);
  return {
    order: [...order, ...(older.order ?? [])],
    posts: { ...posts, ...older.posts },
    missingData: missingData || older.missingData,
  };
}

/**
 * Fetches a channel's new posts; or its newest ones, if none were fetched before or `force` is set. It never throws: a
 * failure is in the result's `error`.
 */
export function* fetchNewPostsRequestHelper(
  { channelId, lastFetchedPostAt }: Pick<ChatChannel, 'channelId' | 'lastFetchedPostAt'>,
  api: ChatApi,
  { limit = MANY_POSTS, force = false } = {},
): Routine<ReceivedPosts> {
  try {
    const isUpdate = Boolean(lastFetchedPostAt) && !force;
    const posts = isUpdate
      ? yield* call(api.getPostsSince, channelId, lastFetchedPostAt ?? 0)
      : yield* withMessage(yield* call(api.getPosts, channelId, { limit: force ? MANY_POSTS : limit }), channelId, api);
    yield* alongside(setIsConnectedIfDisconnected);
    return { ...posts, isUpdate };
  } catch (error) {
    return { error, order: [], posts: {} };
  }
}

const newestOf = (list: ReceivedPosts) => (isValidPostData(list) ? newestReceivedOf(list) : undefined);

/** Conversations with a poll that has no answer yet. */
const polling = new Set<string>();

/** Returns whether the channel now has all posts that the server has. */
export function* fetchNewPostsForChannel(action: ChannelAction): Routine<boolean> {
  const { channelId, backgroundFetch } = action;
  if (!channelId || (backgroundFetch && polling.has(channelId))) return false;
  if (!backgroundFetch) return yield* fetchNewPosts(channelId);
  polling.add(channelId);
  try {
    return yield* fetchNewPosts(channelId, true);
  } finally {
    polling.delete(channelId);
  }
}

function* fetchNewPosts(channelId: string, isBackground = false): Routine<boolean> {
  const channel = yield* select(selectChannel, channelId);
  const list = yield* fetchNewPostsRequestHelper(channel ?? { channelId }, yield* chatApi());
  if (list.error) {
    yield* put(LoggerTypes.error(`fetchNewPostsForChannel Saga Error: ${describeFailure(list.error)}`));
    yield* put(PatientHistoryTypes.fetchPostsFailure(channelId, list.error, isBackground));
    return false;
  }
  yield* put(PatientHistoryTypes.fetchPostsSuccess(channelId, list, false, isBackground));
  yield* fetchNewCarePlans(list);
  const newest = newestOf(list);
  if (newest) yield* handleNewMessage(newest);
  return true;
}

export function* fetchAllPostsForChannel({ channelId }: ChannelAction): Routine {
  if (!channelId) return;
  try {
    const list = yield* call((yield* chatApi()).getPosts, channelId, { limit: MANY_POSTS });
    yield* alongside(setIsConnectedIfDisconnected);
    yield* put(PatientHistoryTypes.fetchPostsSuccess(channelId, list, true));
  } catch (error) {
    yield* put(PatientHistoryTypes.fetchPostsFailure(channelId, error));
  }
}

export function* fetchOlderPostsForChannel({ channelId }: ChannelAction): Routine {
  const oldest = (yield* select(selectChannel, channelId))?.oldestFetchedPostId;
  if (!channelId || !oldest) return;
  try {
    const list = yield* call((yield* chatApi()).getPostsBeforePostId, channelId, oldest, POSTS_PER_PAGE);
    if (list.order?.length === 0) yield* put(PatientHistoryTypes.setAllOlderPostsFetched(channelId, true));
    yield* put(PatientHistoryTypes.fetchPostsSuccess(channelId, list));
  } catch (error) {
    yield* put(LoggerTypes.error(`fetchOlderPostsForChannel Saga Error: ${describeFailure(error)}`));
    yield* put(PatientHistoryTypes.fetchPostsFailure(channelId, error));
  }
}

/** A channel that differs from the server's version. */
type Change = {
  info: WireChannel;
  channel: ChatChannel;
  memberInfo?: WireMembership;
  needsPosts: boolean;
  force: boolean;
};

function compare(info: WireChannel, channel: ChatChannel, memberships: readonly WireMembership[]): Change | undefined {
  const isEmptied = channel.order.length === 0 && channel.msgCount !== 0;
  const force = Boolean(channel.error) || channel.missingData || isEmptied;
  const needsPosts = force || info.total_msg_count !== channel.msgCount;
  const membership = memberships.find(({ channel_id }) => channel_id === info.id);
  const memberInfo = membership?.last_viewed_at === channel.lastViewedAt ? undefined : membership;
  const isChanged = needsPosts || memberInfo || info.update_at !== channel.updateAt;
  return isChanged ? { info, channel, memberInfo, needsPosts, force } : undefined;
}

function* refreshChannels(bootstrap: boolean): Routine {
  const api = yield* chatApi();
  const gateway = yield* memberGateway();
  const { messagingTeamId } = yield* select(selectLoginState);
  const { infos, memberships, memberEpisodes } = yield* all({
    infos: call(api.getMyChannels, messagingTeamId ?? ''),
    memberships: call(api.getMyChannelsMembers, messagingTeamId ?? ''),
    memberEpisodes: call(gateway.getMemberEpisodes, yield* select(selectMemberId)),
  });
  yield* alongside(setIsConnectedIfDisconnected);

  // Conversations that began on another device, or could not be loaded before, are still missing.
  const { episodes: known, isEpisodesKnown } = yield* select(selectHistory);
  if (!isEpisodesKnown || memberEpisodes.items.some(({ id }) => !known[id])) {
    yield* put(PatientHistoryTypes.fetchEpisodeSuccess(memberEpisodes));
  }
  const { channels, episodes } = yield* select(selectHistory);
  const changes = infos.flatMap((info) => {
    const channel = entryOf(channels, info.id);
    return (channel && entryOf(episodes, info.id) && compare(info, channel, memberships)) || [];
  });
  changes.reverse();
  const limit = bootstrap ? POSTS_FETCH_COUNT_FOR_CHANNEL_INIT : 0;
  const fetched = yield* all(
    Object.fromEntries(
      changes
        .filter(({ needsPosts }) => needsPosts)
        .map(({ channel, force }) => [channel.channelId, fetchNewPostsRequestHelper(channel, api, { limit, force })]),
    ),
  );
  const channelSets = changes.map(
    ({ info, memberInfo }): ChannelSet => ({
      channelId: info.id,
      channelInfo: info,
      memberInfo,
      postData: fetched[info.id],
    }),
  );
  yield* put(PatientHistoryTypes.fetchChannelsSuccess(channelSets, memberEpisodes));
  yield* unreadChannelsCheck();
  // At the start of the app, all care plans are loaded anyway.
  if (bootstrap) return;
  for (const list of Object.values(fetched)) yield* fetchNewCarePlans(list);
  const received = changes.flatMap(({ channel }) => newestOf(fetched[channel.channelId] ?? {}) ?? []);
  // The refresh may have shown that the member has read the message on another device.
  const { channels: refreshed } = yield* select(selectHistory);
  const newest = received.find((post) => post.create_at > (refreshed[post.channel_id]?.lastViewedAt ?? 0));
  if (newest) yield* handleNewMessage(newest);
}

/** Refreshes the list of channels, and fetches posts only if the server has more of them. */
export function* fetchChannels({ bootstrap = false }: { bootstrap?: boolean }): Routine {
  if (!(yield* select(selectAccessToken))) return;
  try {
    yield* delay(REFRESH_DELAY);
    yield* channelsConsistencyCheck();
    yield* refreshChannels(bootstrap);
  } catch (error) {
    yield* put(LoggerTypes.error(`fetchChannels Saga Error: ${describeFailure(error)}`));
    yield* put(PatientHistoryTypes.fetchChannelsFailure(describeFailure(error)));
  }
}

/** Tells the care team that the member has read the conversation. */
export function* updateChannelLastViewed({ channelId }: ChannelAction): Routine {
  if (!channelId) return;
  try {
    const { messagingTeamId } = yield* select(selectLoginState);
    if (messagingTeamId) yield* call((yield* chatApi()).viewMyChannel, channelId);
    yield* alongside(unreadChannelsCheck);
  } catch {
    // No need to try again: the next message or visit sends it anyway.
  }
}

export function* fetchEpisodes(): Routine {
  yield* put(PatientHistoryTypes.fetchEpisodeRequest());
  try {
    const episodes = yield* call((yield* memberGateway()).getMemberEpisodes, yield* select(selectMemberId));
    yield* put(PatientHistoryTypes.fetchEpisodeSuccess(episodes));
  } catch (error) {
    yield* put(PatientHistoryTypes.fetchEpisodeFailure(error));
  }
}

/** Loads all conversations at the start of the app. */
export function* requestEpisodes(): Routine {
  yield* fetchEpisodes();
  yield* put(PatientHistoryTypes.fetchChannelsRequest(true));
  yield* put(PatientHistoryTypes.cleanChannels());
}

const PAUSES_BETWEEN_TRIES = [2000, 5000, 20_000, 60_000];

/**
 * For data that are loaded once per session. Without further tries, a short failure at the start would leave them
 * missing.
 */
export function* patiently(fetch: () => Routine<boolean>): Routine {
  for (const pause of PAUSES_BETWEEN_TRIES) {
    if (yield* fetch()) return;
    yield* delay(pause);
  }
  yield* fetch();
}

function* tryToFetchEncounters(): Routine<boolean> {
  try {
    const { data } = yield* call(CoreDataApi.create(yield* select(selectAccessToken)).getPatientEncounters);
    if (data.data) yield* put(PatientHistoryTypes.fetchEncountersSuccess(data.data));
    return Boolean(data.data);
  } catch {
    return false;
  }
}

/** Loads the member's visits. The finished ones are care plans. */
export function* fetchEncounters(): Routine {
  yield* patiently(tryToFetchEncounters);
}

/** A message about a care plan doesn't contain it, so this loads the visits, which do. */
export function* fetchNewCarePlans({ posts = {} }: ReceivedPosts): Routine {
  const { completedCarePlans } = yield* select(selectHistory);
  const known = completedCarePlans.map(({ id }) => String(id));
  const isNew = ({ actionType, actionContext }: ChatPost) =>
    actionType === 'carePlan' && !known.includes(String(actionContext?.encounterId));
  if (Object.values(posts).map(normalizePostActions).some(isNew)) yield* alongside(fetchEncounters);
}

export function* fetchEpisode({ channelId }: ChannelAction): Routine {
  try {
    const episode = yield* call(CoreDataApi.create(yield* select(selectAccessToken)).getEpisode, channelId);
    yield* put(PatientHistoryTypes.fetchOneEpisodeSuccess(episode));
  } catch (error) {
    yield* put(LoggerTypes.error(`Error fetch episode: ${describeFailure(error)}`));
  }
}

export function* fetchEpisodeMembers({ channelId }: ChannelAction): Routine {
  if (!channelId) return;
  try {
    const members = yield* call((yield* chatApi()).getMyChannelMembers, channelId);
    yield* put(PatientHistoryTypes.fetchEpisodeMembersSuccess(members));
  } catch (error) {
    yield* put(LoggerTypes.error(`Error fetch episode members: ${describeFailure(error)}`));
  }
}
