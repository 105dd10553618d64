import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { RetryBlock } from '../../Activity/RetryBlock';
import { selectCompletedChallenges } from '../../Activity/state/older/wellnessCenter';
import { WellnessCenterTypes } from '../../Activity/state/older/wellnessCenterActions';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Spinner } from '../../Components/motion/Spinner';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { navigate } from '../../Navigation/navigation';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { NoChallenges } from '../ChallengesTab';
import { ChallengeCard } from './ChallengeCard';

/** Past challenges at the wellness centre in which the member took part. */
export function CompletedChallenges() {
  const dispatch = useAppDispatch();
  const { loading, retry, data } = useAppSelector(selectCompletedChallenges);
  const { eligibilityIntervals } = useAppSelector(selectPatientProfile);
  const load = () => void dispatch(WellnessCenterTypes.getCompletedChallenges());
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(load, []);

  return (
    <NoticeBarContainer>
      {loading && !data && <Spinner size="large" style={styles.waiting} testID="loading" />}
      {retry && <RetryBlock texts="WellnessCenter.challenges.retry" onRetry={load} />}
      {data?.length === 0 && <NoChallenges texts="completed" />}
      {data && data.length > 0 && (
        <ResponsiveScrollView contentContainerInnerStyle={styles.list} testID="challenge-list">
          {data.map((challenge, index) => (
            <ChallengeCard
              key={challenge.id}
              challenge={challenge}
              eligibilityIntervals={eligibilityIntervals ?? []}
              onPress={() => navigate('wcChallenge', { id: String(challenge.id) })}
              analyticsName={`completedChallenges.card.${index}`}
            />
          ))}
        </ResponsiveScrollView>
      )}
    </NoticeBarContainer>
  );
}

export default CompletedChallenges;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  waiting: { flex: 1 },
  list: { paddingTop: baseMargin, paddingHorizontal: baseMargin / 2, paddingBottom: baseMargin + bottomSpace },
});
