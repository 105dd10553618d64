import { type ReactElement, useMemo } from 'react';
import type { FlatListProps } from 'react-native';
import { getLocalUnitLabelForMetric } from '../../Activity/metrics';
import { ActiveMinutesTypes } from '../../Activity/state/actions';
import { selectActiveMinutes } from '../../Activity/state/activeMinutes';
import { I18n } from '../../I18n/I18n';
import { useReading } from '../../Navigation/useReading';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { RankedList, type RankedListItem } from '../RankedList';
import { prepareLeaderboard } from './prepareLeaderboard';

type Props = Pick<FlatListProps<RankedListItem>, 'refreshControl'> & {
  challengeId: string;
  /** Shown above the rows, and scrolls with them. */
  children: ReactElement;
};

/** The leaderboard, below the details of the challenge. */
export function Leaderboard({ challengeId, children, ...list }: Props) {
  const dispatch = useAppDispatch();
  const { leaderboard, selectedChallenge, connectedTrackers } = useAppSelector(selectActiveMinutes);
  const memberId = useAppSelector(selectPatientProfile).id;
  const { activity, metric } = selectedChallenge.challenge ?? {};

  const load = () => void dispatch(ActiveMinutesTypes.getChallengeLeaderboard(challengeId));
  useReading(load, challengeId);

  const isActivitySupported = !activity || connectedTrackers.supportedActivities.includes(activity);
  const isReady = !leaderboard.retry && leaderboard.challengeId === challengeId && leaderboard.data !== undefined;
  const data = isReady ? leaderboard.data : undefined;
  const { items, separatorIndex } = useMemo(
    () => prepareLeaderboard({ data, isActivitySupported, memberUserId: String(memberId), metric }),
    [data, isActivitySupported, memberId, metric],
  );

  return (
    <RankedList
      {...list}
      headerComponent={children}
      items={items}
      separatorIndex={separatorIndex}
      loading={!isReady && leaderboard.loading}
      retry={leaderboard.retry}
      onRetryPress={load}
      title={I18n.t('WellnessCenter.challenges.leaderboard')}
      valueLabelTitle={getLocalUnitLabelForMetric(metric, true)}
      emptyTitle={I18n.t('WellnessCenter.challenges.noParticipants.title')}
      emptyCopy={I18n.t('WellnessCenter.challenges.noParticipants.copy')}
    />
  );
}
