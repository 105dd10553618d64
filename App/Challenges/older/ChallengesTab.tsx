import { StyleSheet, View } from 'react-native';
import { OlderActiveMinutes } from '../../Activity/OlderActiveMinutes';
import { selectMyChallenges, selectNewChallenges } from '../../Activity/state/older/wellnessCenter';
import { WellnessCenterTypes } from '../../Activity/state/older/wellnessCenterActions';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { selectEligibleServices } from '../../Navigation/memberState';
import { navigate } from '../../Navigation/navigation';
import { useReading } from '../../Navigation/useReading';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { NoChallenges, SectionHeader, useLeavingWidget } from '../ChallengesTab';
import { CARD_SIZE } from '../ChallengeTile';
import { ChallengeCard } from './ChallengeCard';

/** This week's active minutes, then the member's challenges at the wellness centre, and those that they can join. */
export function ChallengesTab() {
  const hasWidget = useAppSelector(({ features }) => features.weeklyActiveMinutes);
  const isEligible = Object.hasOwn(useAppSelector(selectEligibleServices), 'wellness_challenges');
  const widget = useLeavingWidget();
  return (
    <ResponsiveScrollView {...widget.scrolling} testID="challenges-legacy">
      {hasWidget && <OlderActiveMinutes onLayout={widget.onLayout} />}
      {isEligible && (
        <>
          <SectionHeader of="my" />
          <ChallengeSection
            fetchAction={WellnessCenterTypes.getMyChallenges}
            stateSelector={selectMyChallenges}
            empty="my"
            analyticsName="myChallenges.card"
          />
          <SectionHeader of="new" />
          <ChallengeSection
            fetchAction={WellnessCenterTypes.getNewChallenges}
            stateSelector={selectNewChallenges}
            row
            empty="upcoming"
            analyticsName="newChallenges.card"
          />
        </>
      )}
    </ResponsiveScrollView>
  );
}

export default ChallengesTab;

type SectionProps = {
  fetchAction: () => { type: string };
  stateSelector: typeof selectMyChallenges;
  /** Shows small cards next to each other. */
  row?: boolean;
  empty: 'my' | 'upcoming';
  analyticsName: string;
};

/** Each list is loaded separately, so one can fail without the other. */
function ChallengeSection({ fetchAction, stateSelector, row = false, empty, analyticsName }: SectionProps) {
  const dispatch = useAppDispatch();
  const { loading, retry, data } = useAppSelector(stateSelector);
  const { eligibilityIntervals } = useAppSelector(selectPatientProfile);
  const load = () => void dispatch(fetchAction());
  useReading(load);

  return (
    <View style={styles.section}>
      <NetworkWrapper loading={loading && !data} error={retry} refresh={load} testID="retry">
        {data?.length === 0 && <NoChallenges texts={empty} />}
        {data && data.length > 0 && (
          <View style={row && styles.row} testID="challenge-list">
            {data.map((challenge, index) => (
              <ChallengeCard
                key={challenge.id}
                size={row ? CARD_SIZE.SMALL : CARD_SIZE.LARGE}
                challenge={challenge}
                eligibilityIntervals={eligibilityIntervals ?? []}
                onPress={() => navigate('wcChallenge', { id: String(challenge.id) })}
                analyticsName={`${analyticsName}.${index}`}
              />
            ))}
          </View>
        )}
      </NetworkWrapper>
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  section: { minHeight: 200, paddingHorizontal: baseMargin / 2 },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
});
