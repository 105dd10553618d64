import { LoggerTypes } from '../../Core/state/logger';
import { getCurrentRouteName } from '../../Navigation/navigation';
import { CONVERSATION_ROUTES, NOTIFICATION_BLACKLIST_ROUTES } from '../../Navigation/routes';
import { push } from '../../Platform/push';
import type { WirePost } from '../../Services/chatRecords';
import { describeFailure } from '../../Services/describeFailure';
import { alongside } from '../../Session/routines/sessionScope';
import { selectLoginState } from '../../Session/state/login';
import { put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { isChannelInconsistent, isPostWhichTriggersNotifications, isUnread } from '../posts/classify';
import { normalizePostActions } from '../posts/normalise';
import { PatientHistoryTypes } from '../state/actions';
import { selectHistory } from '../state/history';

function* isWorthABanner(post: WirePost): Routine<boolean> {
  const route = getCurrentRouteName() ?? '';
  const { currentChannelId, inAppNotificationPostId } = yield* select(selectHistory);
  const { messagingUserId } = yield* select(selectLoginState);
  const isOnScreen = CONVERSATION_ROUTES.includes(route) && post.channel_id === currentChannelId;
  return (
    !NOTIFICATION_BLACKLIST_ROUTES.includes(route) &&
    !isOnScreen &&
    post.id !== inAppNotificationPostId &&
    // The member may have written it on another device.
    post.user_id !== messagingUserId &&
    isPostWhichTriggersNotifications(normalizePostActions(post))
  );
}

/** Needs the post as the server sent it. */
export function* inAppNotificationHandler(post: WirePost): Routine {
  try {
    if (yield* isWorthABanner(post)) yield* put(PatientHistoryTypes.setInAppNotificationData(post.channel_id, post.id));
  } catch (error) {
    yield* put(LoggerTypes.error(`inAppNotificationHandler Saga Error: ${describeFailure(error)}`));
  }
}

function hasUnread(state: RootState): boolean {
  const { orderedEpisodes, channels } = selectHistory(state);
  const { messagingUserId } = selectLoginState(state);
  return orderedEpisodes.some((id) => isUnread(channels[id], messagingUserId));
}

export function* unreadChannelsCheck(): Routine {
  const hasUnreads = yield* select(hasUnread);
  yield* put(PatientHistoryTypes.setHasUnreadChannels(hasUnreads));
  if (!hasUnreads) push.setBadgeNumber(0);
}

/** For each new post that the member may not have seen. */
export function* handleNewMessage(post: WirePost): Routine {
  if (!(yield* select((state) => state.appSession.isActive))) return;
  yield* alongside(inAppNotificationHandler, post);
  yield* alongside(unreadChannelsCheck);
}

/** Resets channels with missing or wrong data, so that they are loaded again. */
export function* channelsConsistencyCheck(): Routine {
  const { channels } = yield* select(selectHistory);
  const broken = Object.keys(channels).filter((id) => isChannelInconsistent(channels[id]));
  if (broken.length > 0) yield* put(PatientHistoryTypes.resetChannels(broken));
}
