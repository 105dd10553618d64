import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../Components/motion/Spinner';
import { _Analytics } from '../Core/analytics';
import { selectIsActive } from '../Core/state/appSession';
import { PostFailureModal } from '../Messaging/PostFailureModal';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { selectHistory } from '../Messaging/state/history';
import { useViewedMarks } from '../Messaging/useViewedMarks';
import type { ScreenNavigation } from '../Navigation/screenOptions';
import { selectLoginState } from '../Session/state/login';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors } from '../Themes';
import { Intake } from './Intake';
import { IntakeTransition } from './IntakeTransition';
import { fullscreenOf } from './prompt';
import { newestPostsOf, questionIn } from './question';
import { useAnswering } from './useAnswering';
import { useDrawnChannel, useWithoutSequel } from './watching';

/** Nothing new is drawn until the screen has stopped moving. */
const TRANSITION_MILLISECONDS = 700;
/** How long an empty conversation counts as loading. */
const PATIENCE_MILLISECONDS = 10_000;

function useIsOver(milliseconds: number, isCounting = true): boolean {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!isCounting) return;
    const timer = setTimeout(() => setIsOver(true), milliseconds);
    return () => clearTimeout(timer);
  }, [milliseconds, isCounting]);
  return isOver;
}

type IntakeScreenProps = {
  channelId?: string;
  navigation: ScreenNavigation;
  /** `exitAlert` has the texts that a questionnaire shows when the member wants to leave it. */
  route: { params?: { exitAlert?: unknown; [param: string]: unknown } };
  /** Runs when the member leaves, instead of the usual questions. */
  exitAction?: () => void;
};

/** A conversation in which the bot's questions fill the whole screen, one at a time. */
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

  useViewedMarks({ channelId: isSettled ? channelId : '', order: all.order });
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
      {/* The key keeps parts of one conversation from showing up in the next. */}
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
