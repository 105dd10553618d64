import { entryOf } from '@tessarin/shape';
import { buffers, eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { pauseAfter } from '../../Core/pauses';
import { AppSessionTypes, selectIsActive } from '../../Core/state/appSession';
import { LoggerTypes } from '../../Core/state/logger';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { CURRENT_CHANNEL_POLL_ROUTES } from '../../Navigation/routes';
import { errors } from '../../Platform/errors';
import { type WirePost, wirePost } from '../../Services/chatRecords';
import { describeFailure } from '../../Services/describeFailure';
import { resolveExtraProps } from '../../Services/extraProps';
import { setIsConnectedIfDisconnected } from '../../Session/routines/returning';
import { alongside, whileSignedIn } from '../../Session/routines/sessionScope';
import { selectAccessToken } from '../../Session/state/login';
import { PatientTypes } from '../../Session/state/patient';
import { call, cancel, delay, fork, put, type Routine, race, select, take } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { isChannelInconsistent, isEncounterPost, isSelfPost } from '../posts/classify';
import { PatientHistoryTypes } from '../state/actions';
import { selectChannel, selectHistory } from '../state/history';
import type { SocketEvent } from '../state/records';
import { channelsConsistencyCheck, handleNewMessage } from './checks';
import { fetchAllPostsForChannel, fetchEpisodes, fetchNewCarePlans } from './fetching';
import { MattermostSocket, type SocketStatus } from './socket';

const GRACE_IN_BACKGROUND = 10_000;
const POLL_INTERVAL = 2000;
/** The socket reports new conversations. Without it, the list must be refreshed more often. */
const REFRESH_PERIOD = 60 * POLL_INTERVAL;
const REFRESH_PERIOD_WITHOUT_SOCKET = 15 * POLL_INTERVAL;
/** Short, because after a failure the inbox may lack messages, or have no conversation that can be opened. */
const FIRST_PAUSE_AFTER_FAILURE = 2 * POLL_INTERVAL;
const TYPING_SHOWN_FOR = 2000;

const { setAppBackgrounded, setAppForegrounded } = AppSessionTypes;

/** Keeps the chat up to date while the member uses the app. A new start replaces the running one. */
export function* mattermostStart(): Routine {
  if (yield* select(selectAccessToken)) yield* whileSignedIn(stayLive);
}

function* untilInBackground(): Routine {
  let isBack: unknown = true;
  while (isBack) {
    // The chat also starts when the connection comes back, even if the app is in the background.
    if (yield* select(selectIsActive)) yield* take(setAppBackgrounded.type);
    console.log('mattermost stopping in 10s unless we return to foreground');
    ({ isBack } = yield* race({ isGone: delay(GRACE_IN_BACKGROUND), isBack: take(setAppForegrounded.type) }));
  }
}

function* stayLive(): Routine {
  while (true) {
    const loops = [yield* fork(mattermostWebsocket), yield* fork(mattermostLongPoll)];
    yield* untilInBackground();
    for (const loop of loops) yield* cancel(loop);
    yield* take(setAppForegrounded.type);
    // Renewing the session also restarts the chat. If that fails, messages must still arrive.
    yield* put(PatientHistoryTypes.fetchChannelsRequest());
  }
}

function* tellSocketStatus({ type }: Partial<SocketStatus>): Routine {
  if (type === 'open') {
    yield* put(PatientHistoryTypes.mattermostSocketReady());
    yield* alongside(setIsConnectedIfDisconnected);
  }
  if (type === 'close') yield* put(PatientHistoryTypes.mattermostSocketClose());
  if (type === 'error') yield* put(PatientHistoryTypes.mattermostSocketError());
}

/** More than one of a kind would be a mistake that the numbers in the console show. */
const running = { mattermostWebsocket: 0, mattermostLongPoll: 0 };

type Tell = (event: string) => void;

/** Runs a loop that tells the console what it does. If it fails, the other one goes on. */
function* logged(name: keyof typeof running, loop: (tell: Tell) => Routine): Routine {
  running[name] += 1;
  const number = running[name];
  const tell = (event: string) => console.log(`${name}[${number}] ${event}`);
  tell('started');
  try {
    yield* loop(tell);
  } catch (error) {
    yield* put(LoggerTypes.error(`${name} Saga Error: ${describeFailure(error)}`));
    errors.captureException(error);
  } finally {
    tell('stopped');
    running[name] -= 1;
  }
}

/** Turns the socket's events into actions. */
export const mattermostWebsocket = () => logged('mattermostWebsocket', handleSocketEvents);

function* handleSocketEvents(tell: Tell): Routine {
  const accessToken = yield* select(selectAccessToken);
  const { showTypingIndicator } = yield* select(({ features }) => features);
  const socket = MattermostSocket.create(accessToken ?? '');
  type SocketItem = SocketEvent & Partial<SocketStatus>;
  const items = eventChannel<SocketItem>((emit) => {
    for (const name of ['open', 'message', 'error', 'close'] as const) socket.addListener(name, emit);
    return () => {};
  }, buffers.expanding());
  try {
    while (true) {
      const item = (yield saga.take(items)) as SocketItem;
      tell('event received ');
      if (!item.data) yield* tellSocketStatus(item);
      else if (item.event !== 'typing' || showTypingIndicator) yield* put(PatientHistoryTypes.receiveEvent(item));
    }
  } finally {
    items.close();
    if (!socket.destroyed) socket.destroy();
  }
}

/** The time between the end of a refresh of the list and the next one. */
function refreshPause(state: RootState, chance: number): number {
  const { fetchChannelsFailures, mmSocketNotReady } = selectHistory(state);
  const period = mmSocketNotReady ? REFRESH_PERIOD_WITHOUT_SOCKET : REFRESH_PERIOD;
  if (state.appSession.isConnected === false) return REFRESH_PERIOD_WITHOUT_SOCKET;
  return fetchChannelsFailures > 0
    ? pauseAfter(fetchChannelsFailures, FIRST_PAUSE_AFTER_FAILURE, period, chance)
    : period;
}

/** Fetches what the socket may have missed. */
export const mattermostLongPoll = () => logged('mattermostLongPoll', poll);

function* poll(): Routine {
  let chance = Math.random();
  for (let waited = POLL_INTERVAL; ; waited += POLL_INTERVAL) {
    const { currentChannelId, fetchChannelsRunning } = yield* select(selectHistory);
    // Wait for the running refresh. A new one would replace it, so on a slow connection none would ever finish.
    if (fetchChannelsRunning) waited = 0;
    if (waited >= (yield* select(refreshPause, chance))) {
      waited = 0;
      chance = Math.random();
      yield* put(PatientHistoryTypes.fetchChannelsRequest());
    } else if (currentChannelId && CURRENT_CHANNEL_POLL_ROUTES.includes(getCurrentRouteName() ?? '')) {
      yield* put(PatientHistoryTypes.fetchNewPostsForChannel(currentChannelId, true));
    }
    yield* delay(POLL_INTERVAL);
  }
}

const repairing = new Set<string>();

/** Loads a conversation that isn't known yet. Returns whether it is one of the member's. */
function* handleNewChannel(channelId: string): Routine<boolean> {
  const isKnown = (state: RootState) =>
    Boolean(entryOf(selectHistory(state).episodes, channelId)) &&
    !isChannelInconsistent(selectChannel(state, channelId));
  // A new conversation starts with several events at once. Only the first one loads it; the others wait.
  while (repairing.has(channelId)) yield* delay(50);
  if (yield* select(isKnown)) return true;
  repairing.add(channelId);
  try {
    yield* channelsConsistencyCheck();
    yield* fetchEpisodes();
    // The chat server also has channels that aren't conversations with members.
    if (!(yield* select(isKnown))) return false;
    yield* fetchAllPostsForChannel({ channelId });
    return true;
  } finally {
    repairing.delete(channelId);
  }
}

const headerOf = ({ message }: WirePost) => {
  const parts = message.split('to: ');
  return parts.length === 2 ? parts[1] : undefined;
};

/** Handles posts that report a change, instead of containing a message. */
function* followChanges(channelId: string, post: WirePost): Routine {
  const { tessarin_type, state, deeplink } = post.props ?? {};
  if (post.type === 'system_header_change') {
    yield* put(PatientHistoryTypes.updateChannelHeader(channelId, headerOf(post)));
  }
  const { id } = (yield* select(selectHistory)).episode;
  if (post.type === 'system_add_remove' && id) yield* put(PatientHistoryTypes.fetchOneEpisodeRequest(id));
  if (tessarin_type === 'episode_state_changed') {
    yield* put(PatientHistoryTypes.updateChannelState(channelId, state));
  }
  if (tessarin_type === 'episode_message_retracted') {
    const { message_id = '' } = (deeplink as { message_id?: string } | undefined) ?? {};
    yield* put(PatientHistoryTypes.removePosts(channelId, [message_id]));
  }
  // The post links to a visit, which is part of the member's record.
  if (isEncounterPost(post) && !isSelfPost(post)) yield* put(PatientTypes.patientProfileFetchRequest());
}

function* receivePost(channelId: string, post: WirePost): Routine {
  const list = { order: [post.id], posts: { [post.id]: post } };
  const postData = yield* call(resolveExtraProps, list, yield* select(selectAccessToken));
  yield* put(PatientHistoryTypes.receivePosts(channelId, postData));
  yield* fetchNewCarePlans(postData);
  yield* handleNewMessage(post);
}

export function* receiveEvent({ event }: { event: SocketEvent }): Routine {
  const channelId = event.broadcast?.channel_id;
  try {
    if (event.event === 'typing') {
      yield* put(PatientHistoryTypes.setTypingEventData(event));
      yield* put(PatientHistoryTypes.resetTypingEventData());
    }
    if (!channelId) return;
    const post = event.event === 'posted' ? wirePost(JSON.parse(event.data?.post ?? '')) : undefined;
    if (post) {
      yield* put(PatientHistoryTypes.setTypingEventData(null));
      // Do this first, because the next steps wait for the server.
      yield* followChanges(channelId, post);
    }
    const isKnown = yield* handleNewChannel(channelId);
    if (post && isKnown && !isSelfPost(post)) yield* receivePost(channelId, post);
  } catch (error) {
    yield* put(LoggerTypes.error(`Error processing posted message event ${describeFailure(error)}`));
  }
}

export function* resetTypingEventDataAfterDelay(): Routine {
  yield* delay(TYPING_SHOWN_FOR);
  yield* put(PatientHistoryTypes.setTypingEventData(null));
}
