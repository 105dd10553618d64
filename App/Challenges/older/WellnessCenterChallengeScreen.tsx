import { useEffect, useRef, useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import type { WellnessCenterChallenge } from '../../Activity/state/older/records';
import { selectSelectedChallenge, selectSelectedTeam, selectTrackers } from '../../Activity/state/older/wellnessCenter';
import { WellnessCenterTypes } from '../../Activity/state/older/wellnessCenterActions';
import { SecondaryButton } from '../../Components/buttons/Buttons';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { useNativeDriver } from '../../Components/motion/nativeDriver';
import { Icon } from '../../Components/pictures/Icon';
import { TessarinMarkdown } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { Modal } from '../../Components/windows/Modal';
import { ModalWindow } from '../../Components/windows/ModalWindow';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { clock } from '../../Platform/clock';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { activityName, CHALLENGE_TYPE_ICONS, iconOf, OLDER_ACTIVITY_ICONS } from '../activities';
import { Tag } from '../ChallengeTile';
import { useChallengeKebabMenu } from '../challenge/useChallengeKebabMenu';
import { useCountdown } from '../challenge/useCountdown';
import { timeUntil } from '../timeUntil';
import { JoinButton } from './JoinButton';
import { Leaderboard } from './Leaderboard';
import { challengeOrganizationName, goalMetric } from './metrics';
import { ProgressTracker } from './ProgressTracker';
import { TeamList } from './TeamList';

const ANALYTICS_NAME = 'wcChallenge';
const FADE_MILLISECONDS = 300;

const openTrackerSettings = () => navigate('healthTrackerSettings');

/**
 * The page that was opened last. On Android, the one before it remains until it has slid away, and must not reset the
 * challenge that the next one shows.
 */
let lastPage: object | undefined;

/** The page of a wellness centre's challenge, with its leaderboard, and the ways to join and leave. */
export function WellnessCenterChallengeScreen({ navigation, route }: ScreenProps<'wcChallenge'>) {
  const { id, refresh } = route.params ?? {};
  const dispatch = useAppDispatch();
  const { challenge, loading, retry, leaving, inChallenge } = useAppSelector(selectSelectedChallenge);
  const { anyTrackerLastConnectedTime } = useAppSelector(selectTrackers);
  const [open, setOpen] = useState<'leaving' | 'teams'>();
  const close = () => setOpen(undefined);

  const load = () => void dispatch(WellnessCenterTypes.getChallenge(id));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a newly connected tracker changes the page
  useEffect(() => {
    const page = {};
    lastPage = page;
    load();
    return () => {
      if (lastPage === page) dispatch(WellnessCenterTypes.resetChallenge());
    };
  }, [id, anyTrackerLastConnectedTime]);
  useEffect(() => void dispatch(WellnessCenterTypes.getTrackers()), [dispatch]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each request
  useEffect(() => {
    if (!refresh) return;
    load();
    dispatch(WellnessCenterTypes.getTrackers());
    navigation.setParams({ refresh: false });
  }, [refresh]);

  useOwnTeam();
  useViewReports();
  useChallengeKebabMenu({
    navigation,
    id: String(id),
    status: challenge.status === 'complete' ? 'completed' : challenge.status,
    analyticsName: ANALYTICS_NAME,
    onSetupTrackerPress: openTrackerSettings,
    joined: inChallenge,
    setLeavingChallengeModalIsVisible: (isVisible) => setOpen(isVisible ? 'leaving' : undefined),
  });

  const texts = 'WellnessCenter.challenges.leaveModal';
  return (
    <NoticeBarContainer>
      <ResponsiveScrollView contentContainerStyle={styles.page} contentContainerInnerStyle={styles.page}>
        {!loading && isWhole(challenge) && <Content challenge={challenge} chooseTeam={() => setOpen('teams')} />}
        <NetworkWrapper
          loading={loading}
          // A refused join sets the flag, too, but leaves the challenge as it was.
          error={retry && !loading && !isWhole(challenge)}
          refresh={load}
          explanation={I18n.t('error.page')}
          testID="retry"
        />
      </ResponsiveScrollView>
      <Modal
        visible={open === 'leaving'}
        title={I18n.t(`${texts}.title`)}
        subtitle={I18n.t(`${texts}.subtitle`)}
        primaryActionText={I18n.t(`${texts}.primary`)}
        handlePrimaryAction={close}
        secondaryActionText={I18n.t(`${texts}.secondary`)}
        secondaryActionColor={Colors.accent}
        secondaryActionRunning={leaving}
        handleSecondaryAction={() => {
          dispatch(WellnessCenterTypes.leaveSelectedChallenge());
          close();
        }}
        handleCloseModal={close}
      />
      <ModalWindow
        visible={open === 'teams'}
        animationType="slide"
        label={I18n.t('WellnessCenter.challenges.joinTeam')}
        onRequestClose={close}
        testID="teamsModal"
      >
        {open === 'teams' && <TeamList goBack={close} />}
      </ModalWindow>
    </NoticeBarContainer>
  );
}

export default WellnessCenterChallengeScreen;

const isWhole = (challenge: Partial<WellnessCenterChallenge>): challenge is WellnessCenterChallenge =>
  challenge.id !== undefined;

/** Loads the member's team, because their own record is among its members. */
function useOwnTeam(): void {
  const dispatch = useAppDispatch();
  const { challenge, activeLeaderboardItem } = useAppSelector(selectSelectedChallenge);
  useEffect(() => {
    if (!challenge.id || !activeLeaderboardItem.team) return;
    dispatch(WellnessCenterTypes.getTeamParticipants(challenge.id, activeLeaderboardItem.team));
  }, [challenge, activeLeaderboardItem, dispatch]);
}

/** Reports a view each time the challenge has been loaded, such as after joining. */
function useViewReports(): void {
  const { loading, retry, challenge, inChallenge } = useAppSelector(selectSelectedChallenge);
  const { id, content } = challenge;
  useEffect(() => {
    if (loading) return;
    if (retry) return _Analytics.trackScreen(ANALYTICS_NAME);
    const state = inChallenge ? 'Joined' : 'Not joined';
    _Analytics.trackScreen(`${ANALYTICS_NAME} : ${id} : ${content?.title} : ${state}`);
    _Sprig.track(`WELLNESS_CENTER_CHALLENGE_PAGE_VIEWED_${inChallenge ? 'JOINED' : 'NOT_JOINED'}`);
  }, [loading, retry, id, content, inChallenge]);
}

type ContentProps = { challenge: WellnessCenterChallenge; chooseTeam: () => void };

function Content({ challenge, chooseTeam }: ContentProps) {
  const { activity, type, status, content, tags, metric, participant_goal = 0, participants_count = 0 } = challenge;
  const { participants, userChallengeGoal } = useAppSelector(selectSelectedChallenge);
  const { eligibilityIntervals } = useAppSelector(selectPatientProfile);
  const organisation = challengeOrganizationName(tags, eligibilityIntervals ?? []);
  const isTeamChallenge = type === 'team';
  const count = isTeamChallenge ? participants.length : participants_count;
  const takingPart = `${I18n.t(`WellnessCenter.challenges.${isTeamChallenge ? 'participantTeams' : 'participants'}`)} (${count})`;
  return (
    <>
      <Image source={{ uri: content?.image }} style={styles.picture} />
      <View style={[styles.body, participant_goal > 0 && styles.belowProgress]}>
        {activity && (
          <View style={styles.tags}>
            <Tag icon={iconOf(activity, OLDER_ACTIVITY_ICONS)} text={activityName(activity)} testID="activityTag" />
            <Tag
              icon={iconOf(type, CHALLENGE_TYPE_ICONS)}
              text={I18n.t(`WellnessCenter.challenges.type.${type}`)}
              testID="typeTag"
            />
          </View>
        )}
        <Typography variant="h1" style={styles.title} testID="title">
          {content?.title}
        </Typography>
        <Timing challenge={challenge} />
        <Typography style={styles.text} testID="description">
          {content?.description}
        </Typography>
        {organisation && (
          <Typography testID="org">{`${I18n.t('WellnessCenter.challenges.broughtBy')} ${organisation}`}</Typography>
        )}
        <JoinBlock status={status} chooseTeam={chooseTeam} />
        <TrackerPanels />
      </View>
      {participant_goal > 0 && (
        <ProgressTracker metric={metric} participant_goal={participant_goal} userChallengeGoal={userChallengeGoal} />
      )}
      <Leaderboard
        title={status === 'upcoming' ? takingPart : I18n.t('WellnessCenter.challenges.leaderboard')}
        chooseTeam={chooseTeam}
      />
    </>
  );
}

function Timing({ challenge }: { challenge: WellnessCenterChallenge }) {
  const { status, start_date, end_date } = challenge;
  const texts = 'WellnessCenter.challenges.countdown';
  const range = () => [start_date, end_date].map((day) => dayjs.utc(day).format('MMMM D, YYYY')).join(' - ');
  const copy = {
    upcoming: () => I18n.t(`${texts}.fullUpcoming`),
    ongoing: () => I18n.t(`${texts}.fullOngoing`),
    complete: range,
  }[status];
  return (
    <View style={styles.timing}>
      <Icon variant="materialIcons" src="schedule" size={Metrics.icons.tiny} color="accent" />
      <Typography testID="timeCopy">{copy()}</Typography>
      {status === 'upcoming' && (
        <Typography variant="subheaderBold" testID="timeValue">
          {timeUntil(dayjs.utc(start_date))}
        </Typography>
      )}
      {status === 'ongoing' && <Countdown endsAt={end_date} />}
    </View>
  );
}

/** A separate component, so that only this text is drawn again each second. */
const Countdown = ({ endsAt }: { endsAt: string }) => (
  <Typography variant="subheaderBold" testID="timeValue">
    {useCountdown({ status: 'ongoing', ends_at: endsAt })}
  </Typography>
);

/**
 * The button to join. For individual challenges, it celebrates before it disappears. Teams are joined in a separate
 * window.
 */
function JoinBlock({ status, chooseTeam }: { status: WellnessCenterChallenge['status']; chooseTeam: () => void }) {
  const { inChallenge } = useAppSelector(selectSelectedChallenge);
  const [isCelebrating, setIsCelebrating] = useState(false);
  const opacity = useRef(new Animated.Value(1)).current;
  if (status === 'complete' || (inChallenge && !isCelebrating)) return null;

  const fade = () =>
    Animated.timing(opacity, { toValue: 0, duration: FADE_MILLISECONDS, useNativeDriver }).start(() => {
      setIsCelebrating(false);
      opacity.setValue(1);
    });
  return (
    <Animated.View style={[styles.join, { opacity }]}>
      <JoinButton
        onSend={() => setIsCelebrating(true)}
        onJoined={fade}
        chooseTeam={chooseTeam}
        style={styles.joinButton}
      />
    </Animated.View>
  );
}

/** Explains why the member's activity isn't counted. */
function TrackerPanels() {
  const { userHasTracker, userHasNoCompatibleTrackers, challenge } = useAppSelector(selectSelectedChallenge);
  const settings = <SecondaryButton title={I18n.t('WellnessCenter.trackers.settings')} onPress={openTrackerSettings} />;
  const alert = 'WellnessCenter.challenges.trackerSyncBrokenAlert';
  const metric = goalMetric(challenge.status, challenge.metric);
  return (
    <>
      {!userHasTracker && (
        <View style={styles.panel} testID="trackerCta">
          <Typography>{I18n.t('WellnessCenter.trackers.cta')}</Typography>
          {settings}
        </View>
      )}
      {useHasNoProgress() && (
        <View style={styles.panel} testID="trackerSyncBrokenAlert">
          {metric && <Typography variant="h4">{I18n.t(`${alert}.title`, { metric })}</Typography>}
          <TessarinMarkdown markdown={I18n.t(`${alert}.markdown`)} />
        </View>
      )}
      {userHasNoCompatibleTrackers && (
        <View style={styles.panel} testID="trackerCta">
          <Typography variant="h4">{I18n.t('WellnessCenter.trackers.noneCompatible.title')}</Typography>
          <Typography>{I18n.t('WellnessCenter.trackers.noneCompatible.copy')}</Typography>
          {settings}
        </View>
      )}
    </>
  );
}

/** A working tracker without any result after a day in the challenge probably has a problem. */
function useHasNoProgress(): boolean {
  const { challenge, inChallenge, userHasTracker, userHasNoCompatibleTrackers, participants, activeLeaderboardItem } =
    useAppSelector(selectSelectedChallenge);
  const team = useAppSelector(selectSelectedTeam);
  if (!userHasTracker || userHasNoCompatibleTrackers || !inChallenge || challenge.status !== 'ongoing') return false;

  const rows = challenge.type === 'team' ? team.participants : participants;
  const own = rows.find((row) => 'user' in row && row.user.id === activeLeaderboardItem.user);
  if (!own || !('user' in own) || !own.last_sync_time || !own.date_joined) return false;
  const aDayAgo = dayjs(clock.now()).subtract(1, 'day');
  return !dayjs.utc(own.date_joined).isAfter(aDayAgo) && (own.total_value ?? 0) <= 0;
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingBottom: bottomSpace },
  picture: { width: '100%', height: 238, resizeMode: 'cover' },
  body: { gap: baseMargin, paddingHorizontal: baseMargin * 1.4, paddingBottom: baseMargin * 1.5 },
  // Leaves space for the progress card, which overlaps the lower end.
  belowProgress: { paddingBottom: baseMargin * 4 },
  tags: { flexDirection: 'row', gap: baseMargin / 2, marginTop: -baseMargin },
  title: { marginTop: baseMargin * 0.65 },
  timing: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: baseMargin / 2 },
  text: { lineHeight: 20 },
  join: { zIndex: 1 },
  joinButton: { marginHorizontal: 0, marginBottom: 0 },
  panel: { gap: baseMargin / 2, padding: baseMargin, borderRadius: 16, backgroundColor: Colors.bannerBg },
});
