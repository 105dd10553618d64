import { useEffect, useRef, useState } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { ActiveMinutesTypes } from '../../Activity/state/actions';
import { selectActiveMinutes } from '../../Activity/state/activeMinutes';
import type { ActiveMinutesChallenge } from '../../Activity/state/records';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { useRefreshControlHandlers } from '../../Components/layout/useRefreshControlHandlers';
import { Modal } from '../../Components/windows/Modal';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { useReading } from '../../Navigation/useReading';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { ChallengeContent } from './ChallengeContent';
import { Leaderboard } from './Leaderboard';
import { useChallengeKebabMenu } from './useChallengeKebabMenu';

const ANALYTICS_NAME = 'wcChallenge';

/** The page of a challenge, with its leaderboard, and the ways to join and leave. */
export function ChallengeScreen({ navigation, route }: ScreenProps<'wcChallenge'>) {
  const id = String(route.params?.id ?? '');
  const dispatch = useAppDispatch();
  const { selectedChallenge } = useAppSelector(selectActiveMinutes);
  const { loading, retry } = selectedChallenge;
  const challenge = selectedChallenge.challenge?.id === id ? selectedChallenge.challenge : undefined;
  const [isLeaving, setIsLeaving] = useState(false);

  const load = () => {
    dispatch(ActiveMinutesTypes.getSingleChallenge(id));
    dispatch(ActiveMinutesTypes.getConnectedTrackers());
  };
  useReading(load, id);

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
          <ChallengeContent challenge={challenge} />
        ) : (
          <View style={styles.waiting}>
            <NetworkWrapper
              loading={loading}
              error={!loading && retry}
              refresh={load}
              explanation={I18n.t('error.page')}
              testID="retry"
            />
          </View>
        )}
      </Leaderboard>
      <LeaveModal id={id} isVisible={isLeaving} onClose={() => setIsLeaving(false)} />
    </NoticeBarContainer>
  );
}

export default ChallengeScreen;

type Loaded = { loading: boolean; retry: boolean; challenge?: ActiveMinutesChallenge };

/**
 * Reports a view each time the challenge has been loaded, such as after joining, but not for data loaded by an earlier
 * screen.
 */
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
      handlePrimaryAction={onClose}
      secondaryActionText={I18n.t(`${texts}.secondary`)}
      secondaryActionColor={Colors.accent}
      secondaryActionRunning={loading}
      secondaryActionDisabled={loading}
      handleSecondaryAction={leave}
      handleCloseModal={onClose}
    />
  );
}

const styles = StyleSheet.create({ waiting: { minHeight: Metrics.screenHeight * 0.3 } });
