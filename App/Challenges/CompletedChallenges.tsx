import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { RetryBlock } from '../Activity/RetryBlock';
import { ActiveMinutesTypes } from '../Activity/state/actions';
import { selectActiveMinutes } from '../Activity/state/activeMinutes';
import { ResponsiveFlatList } from '../Components/layout/ResponsiveFlatList';
import { Spinner } from '../Components/motion/Spinner';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { navigate } from '../Navigation/navigation';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { ChallengeCard } from './ChallengeCard';
import { NoChallenges } from './ChallengesTab';

/** Past challenges in which the member took part. */
export function CompletedChallenges() {
  const dispatch = useAppDispatch();
  const { loading, retry, completed } = useAppSelector(selectActiveMinutes).myCompletedChallenges;
  const load = () => void dispatch(ActiveMinutesTypes.getMyCompletedChallenges());
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the screen is opened
  useEffect(load, []);

  return (
    <NoticeBarContainer>
      {loading && !completed && <Spinner size="large" style={styles.waiting} testID="loading" />}
      {retry && <RetryBlock texts="WellnessCenter.challenges.retry" onRetry={load} />}
      {completed && !retry && (
        <ResponsiveFlatList
          data={completed}
          keyExtractor={({ id }) => id}
          contentContainerInnerStyle={styles.list}
          renderItem={({ item }) => (
            <ChallengeCard
              challenge={item}
              onPress={() => navigate('wcChallenge', { id: item.id })}
              testID="completed-challenge-card"
            />
          )}
          ListEmptyComponent={<NoChallenges texts="completed" />}
        />
      )}
    </NoticeBarContainer>
  );
}

export default CompletedChallenges;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  waiting: { flex: 1 },
  list: { padding: baseMargin / 2, paddingBottom: baseMargin + bottomSpace },
});
