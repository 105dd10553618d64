import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Image, RefreshControl, StyleSheet, View } from 'react-native';
import { ActiveMinutesTypes } from '../../Activity/state/actions';
import { selectActiveMinutes } from '../../Activity/state/activeMinutes';
import type { ActiveMinutesChallenge } from '../../Activity/state/records';
import { TrackerStatusWrapper } from '../../Activity/TrackerStatusWrapper';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { useRefreshControlHandlers } from '../../Components/layout/useRefreshControlHandlers';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { Modal } from '../../Components/windows/Modal';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { clock } from '../../Platform/clock';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import { activityName, CHALLENGE_TYPE_ICONS, iconOf } from '../activities';
import { Tag } from '../ChallengeTile';
import { JoinButton } from './JoinButton';
import { Leaderboard } from './Leaderboard';
import { useChallengeKebabMenu } from './useChallengeKebabMenu';
import { useCountdown } from './useCountdown';

const ANALYTICS_NAME = 'wcChallenge';

/** One challenge: what it is about, the way in and out, and where everybody stands. */
export function ChallengeScreen({ navigation, route }: ScreenProps<'wcChallenge'>) {
  const id = String(route.params?.id ?? '');
  const dispatch = useAppDispatch();
  const { selectedChallenge, joinChallenge } = useAppSelector(selectActiveMinutes);
  const { loading, retry } = selectedChallenge;
  const challenge = selectedChallenge.challenge?.id === id ? selectedChallenge.challenge : undefined;
  const [isLeaving, setIsLeaving] = useState(false);

  const load = () => {
    dispatch(ActiveMinutesTypes.getSingleChallenge(id));
    dispatch(ActiveMinutesTypes.getConnectedTrackers());
  };
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: at each return
  useEffect(() => {
    if (isFocused) load();
  }, [isFocused, id]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has failed with another challenge says nothing here
  useEffect(() => {
    if (joinChallenge.retry) dispatch(ActiveMinutesTypes.resetJoinChallenge());
  }, [id]);

  useViewReports(selectedChallenge);
  const onSetupTrackerPress = () => navigate('healthTrackerSettings');
  useChallengeKebabMenu({
    navigation,
    id,
    status: challenge?.status,
    analyticsName: ANALYTICS_NAME,
    onSetupTrackerPress,
    joined: Boolean(challenge?.joined_at),
    setLeavingChallengeModalIsVisible: setIsLeaving,
  });
  const pulling = useRefreshControlHandlers(loading, () => {
    load();
    dispatch(ActiveMinutesTypes.getChallengeLeaderboard(id));
  });

  return (
    <NoticeBarContainer>
      <Leaderboard challengeId={id} refreshControl={<RefreshControl {...pulling} />}>
        {challenge ? (
          <Content challenge={challenge} />
        ) : (
          <View style={styles.waiting}>
            <NetworkWrapper loading={loading} error={!loading && retry} refresh={load} testID="retry" />
          </View>
        )}
      </Leaderboard>
      <LeaveModal id={id} isVisible={isLeaving} onClose={() => setIsLeaving(false)} />
    </NoticeBarContainer>
  );
}

export default ChallengeScreen;

type Loaded = { loading: boolean; retry: boolean; challenge?: ActiveMinutesChallenge };

/** Each load counts as a view, also that after joining. What an earlier screen has left behind is none. */
function useViewReports({ loading, retry, challenge }: Loaded) {
  const hasAsked = useRef(false);
  useEffect(() => {
    const isAnswer = hasAsked.current && !loading;
    hasAsked.current = true;
    if (isAnswer && retry) _Analytics.trackScreen(ANALYTICS_NAME);
    if (!isAnswer || retry || !challenge) return;
    const title = I18n.serverString(challenge.title);
    const state = challenge.joined_at ? 'Joined' : 'Not joined';
    _Analytics.trackScreen(`${ANALYTICS_NAME} : ${challenge.id} : ${title} : ${state}`);
    _Sprig.track(`WELLNESS_CENTER_CHALLENGE_PAGE_VIEWED_${challenge.joined_at ? 'JOINED' : 'NOT_JOINED'}`);
  }, [loading, retry, challenge]);
}

function Content({ challenge }: { challenge: ActiveMinutesChallenge }) {
  const { image, activity, title, description, brought_by } = challenge;
  const { supportedActivities } = useAppSelector(selectActiveMinutes).connectedTrackers;
  const picture = I18n.serverString(image);
  const isMeasured = activity !== undefined && supportedActivities.includes(activity);
  return (
    <>
      <Image source={picture ? { uri: picture } : Images.contentLoading} alt="" style={styles.picture} />
      <View style={styles.body}>
        {activity && (
          <View style={styles.tags}>
            <Tag icon={iconOf(activity)} text={activityName(activity)} testID="activityTag" />
            <Tag
              icon={iconOf('individual', CHALLENGE_TYPE_ICONS)}
              text={I18n.t('WellnessCenter.challenges.type.individual')}
              testID="typeTag"
            />
          </View>
        )}
        <Typography variant="h1" style={styles.title} testID="title">
          {I18n.serverString(title)}
        </Typography>
        <Timing challenge={challenge} />
        <View style={styles.description}>
          <Typography style={styles.text} testID="description">
            {I18n.serverString(description)}
          </Typography>
          {brought_by && (
            <Typography style={styles.organisation} testID="org">
              {`${I18n.t('WellnessCenter.challenges.broughtBy')} ${I18n.serverString(brought_by)}`}
            </Typography>
          )}
        </View>
        <JoinButton challenge={challenge} />
        {!isMeasured && <TrackerStatusWrapper status="NO_COMPATIBLE_TRACKERS" requestedActivity={activity} />}
      </View>
    </>
  );
}

function Timing({ challenge }: { challenge: ActiveMinutesChallenge }) {
  const { status, starts_at, ends_at } = challenge;
  const texts = 'WellnessCenter.challenges.countdown';
  const range = () => [starts_at, ends_at].map((day) => dayjs(day).format('MMMM D, YYYY')).join(' - ');
  const copy = {
    upcoming: () => I18n.t(`${texts}.fullUpcoming`),
    ongoing: () => I18n.t(`${texts}.fullOngoing`),
    completed: range,
  }[status];
  return (
    <View style={styles.timing}>
      <Icon variant="materialIcons" src="schedule" size={Metrics.icons.small} color="accent" />
      <Typography testID="timeCopy">{copy()}</Typography>
      {status === 'upcoming' && (
        <Typography variant="subheaderBold" testID="timeValue">
          {dayjs(starts_at).from(clock.now(), true)}
        </Typography>
      )}
      {status === 'ongoing' && <Countdown challenge={challenge} />}
    </View>
  );
}

/** Draws nothing but itself each second. */
export const Countdown = ({ challenge }: { challenge: ActiveMinutesChallenge }) => (
  <Typography variant="subheaderBold" testID="timeValue">
    {useCountdown(challenge)}
  </Typography>
);

function LeaveModal({ id, isVisible, onClose }: { id: string; isVisible: boolean; onClose: () => void }) {
  const dispatch = useAppDispatch();
  const { loading } = useAppSelector(selectActiveMinutes).leaveChallenge;
  const texts = 'WellnessCenter.challenges.leaveModal';
  const leave = () => {
    onClose();
    dispatch(ActiveMinutesTypes.leaveChallenge(id));
  };
  return (
    <Modal
      visible={isVisible}
      title={I18n.t(`${texts}.title`)}
      subtitle={I18n.t(`${texts}.subtitle`)}
      primaryActionText={I18n.t(`${texts}.primary`)}
      primaryActionDisabled={loading}
      handlePrimaryAction={onClose}
      secondaryActionText={I18n.t(`${texts}.secondary`)}
      secondaryActionColor={Colors.accent}
      secondaryActionRunning={loading}
      handleSecondaryAction={leave}
      handleCloseModal={onClose}
    />
  );
}

const { baseMargin, screenHeight } = Metrics;

const styles = StyleSheet.create({
  waiting: { minHeight: screenHeight * 0.3 },
  picture: { width: '100%', height: 238, resizeMode: 'cover' },
  body: {
    paddingHorizontal: baseMargin * 1.4,
    paddingBottom: baseMargin * 1.5,
    backgroundColor: Colors.appBg,
  },
  tags: { flexDirection: 'row', gap: baseMargin / 2, marginTop: -baseMargin },
  title: { marginTop: baseMargin * 0.65, marginBottom: baseMargin * 1.75 },
  timing: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2, marginBottom: baseMargin * 0.9 },
  description: { marginBottom: baseMargin * 1.5 },
  text: { lineHeight: 20 },
  organisation: { marginTop: baseMargin },
});
