import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { Spinner } from '../Components/motion/Spinner';
import { _Analytics } from '../Core/analytics';
import { selectIsActive } from '../Core/state/appSession';
import type { IntakeAnswer } from '../Messaging/intakeAnswers';
import { PostFailureModal } from '../Messaging/PostFailureModal';
import { sendIntakeAnswer } from '../Messaging/sendIntakeAnswer';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { selectChannel, selectHistory } from '../Messaging/state/history';
import type { AnyPost, ChatChannel } from '../Messaging/state/records';
import { trackPress } from '../Messaging/trackPress';
import { useViewedMarks } from '../Messaging/useViewedMarks';
import type { ScreenNavigation } from '../Navigation/screenOptions';
import { MattermostApi } from '../Services/chatApi';
import { selectAccessToken, selectLoginState } from '../Session/state/login';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import type { RootState } from '../Store/rootReducer';
import { Colors } from '../Themes';
import type { Resolvers } from './Attachment';
import { Intake } from './Intake';
import { IntakeTransition } from './IntakeTransition';
import { fullscreenOf } from './prompt';
import { hasFailed, newestPostsOf, type Posts, questionIn } from './question';

/** Until the screen has come to rest, nothing new is drawn in it. */
const TRANSITION_MILLISECONDS = 700;
/** So long a conversation that is still empty counts as loading. */
const PATIENCE_MILLISECONDS = 10_000;
const LEAVING_MILLISECONDS = 2000;

function useIsOver(milliseconds: number, isCounting = true): boolean {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!isCounting) return;
    const timer = setTimeout(() => setIsOver(true), milliseconds);
    return () => clearTimeout(timer);
  }, [milliseconds, isCounting]);
  return isOver;
}

const DRAWN = ['order', 'pendingPosts', 'active', 'fetchingPosts', 'fetchingPostsError'] as const;

const looksTheSame = (drawn?: ChatChannel, newest?: ChatChannel) =>
  DRAWN.every((field) => drawn?.[field] === newest?.[field]);

/** The conversation as it is drawn: as long as nobody looks at it, it stays as it was. */
function useDrawnChannel(channelId: string, isWatched: boolean) {
  return useAppSelector(
    (state) => selectChannel(state, channelId),
    (drawn, newest) => drawn?.channelId === newest?.channelId && (!isWatched || looksTheSame(drawn, newest)),
  );
}

/** What follows the last question is for the chat. It is held back for a moment, so that the screen can go first. */
function useWithoutSequel(all: Posts, isAsking: boolean): Posts {
  const [wasAsking, setWasAsking] = useState(isAsking);
  const [isLeaving, setIsLeaving] = useState(false);
  if (wasAsking !== isAsking) {
    setWasAsking(isAsking);
    setIsLeaving(wasAsking);
  }
  useEffect(() => {
    if (!isLeaving) return;
    const timer = setTimeout(() => setIsLeaving(false), LEAVING_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isLeaving]);

  return useMemo(() => {
    const last = all.order.findIndex((id) => all.posts[id]?.props?.member_app_fullscreen);
    return isLeaving && last > 0 ? { ...all, order: all.order.slice(last) } : all;
  }, [all, isLeaving]);
}

/** Lets one answer to each question through, the one to the question that the member has seen. */
function useAnswering(channelId: string) {
  const store = useStore<RootState>();
  return useMemo(() => {
    const channel = () => selectChannel(store.getState(), channelId);
    const api = () => MattermostApi.create(selectAccessToken(store.getState()));
    return {
      // The screen is too slow to keep a second press away. The store knows at once what has been asked and answered, and
      // the bot would take another answer for one to its next question.
      onIntakeAnswerSend(seen: AnyPost, answer: IntakeAnswer) {
        const { messagingUserId } = selectLoginState(store.getState());
        const { question, answers } = questionIn(newestPostsOf(channel()), messagingUserId);
        if (question?.id === seen.id && answers.length === 0) sendIntakeAnswer(store, channelId, answer);
      },
      retryPost(id: AnyPost['id']) {
        const failed = channel()?.pendingPosts[Number(id)];
        if (!failed || !hasFailed(failed)) return;
        trackPress('Retry send message');
        store.dispatch(PatientHistoryTypes.retryPostRequest(channelId, failed.id));
      },
      resolveAttachmentUrl: (fileId) => api().getPublicUrl({ fileId }),
      resolveGetPostFileMetadata: (postId) => api().getPostFileInfo({ postId }),
    } satisfies Resolvers & Record<string, unknown>;
  }, [store, channelId]);
}

type IntakeScreenProps = {
  channelId?: string;
  navigation: ScreenNavigation;
  /** What a questionnaire asks whoever leaves it comes with the route. */
  route: { params?: { exitAlert?: unknown; [param: string]: unknown } };
  /** What leaving means here, in place of the questions before it. */
  exitAction?: () => void;
};

/** A conversation in which the bot asks its questions on the whole screen. */
export default function IntakeScreen({ channelId = '', navigation, route, exitAction }: IntakeScreenProps) {
  const dispatch = useAppDispatch();
  const userId = useAppSelector((state) => selectLoginState(state).messagingUserId);
  const isActive = useAppSelector(selectIsActive);
  const hasCreationFailed = useAppSelector((state) => Boolean(selectHistory(state).createEpisodeError));
  const isSettled = useIsOver(TRANSITION_MILLISECONDS);
  const [firstId] = useState(channelId);
  const hasGivenUp = useIsOver(PATIENCE_MILLISECONDS, channelId !== firstId);

  const channel = useDrawnChannel(channelId, isSettled && isActive);
  const all = useMemo(() => newestPostsOf(channel), [channel]);
  const newest = questionIn(all, userId).question;
  const fullscreenState = newest?.props?.missingData ? {} : fullscreenOf(newest);
  const shown = useWithoutSequel(all, Boolean(newest?.props?.member_app_fullscreen));
  const answering = useAnswering(channelId);

  useViewedMarks({ channelId: isSettled ? channelId : '', order: all.order }, navigation);
  useEffect(() => navigation.setOptions({ headerShown: false }), [navigation]);
  useEffect(() => {
    if (channelId) _Analytics.attachEntity('episode', { id: channelId });
    return () => _Analytics.detachEntity('episode');
  }, [channelId]);
  useEffect(
    () => () => {
      dispatch(PatientHistoryTypes.refreshAppointmentsRequest());
    },
    [dispatch],
  );

  const isLoading = !channel?.order.length && !hasCreationFailed && !hasGivenUp;
  return (
    <View style={styles.screen}>
      {/* Nothing of one conversation may be left over in the next. */}
      <IntakeTransition key={channelId} animatedKey="intake" style={styles.intake}>
        <Intake
          key="intake"
          {...shown}
          {...answering}
          channelId={channelId}
          userId={userId}
          fullscreenState={fullscreenState}
          exitAlert={route.params?.exitAlert}
          exitAction={exitAction}
        />
      </IntakeTransition>
      {(!isSettled || isLoading) && (
        <View style={styles.loading}>
          <Spinner size="large" color="text" testID="spinner" />
        </View>
      )}
      <PostFailureModal channelId={channelId} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', backgroundColor: Colors.appBg },
  intake: { flex: 1, width: '100%' },
  loading: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
});
