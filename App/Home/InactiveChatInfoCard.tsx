import { StyleSheet, View } from 'react-native';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { InactiveInfoCard } from './InactiveInfoCard';
import { selectHasEligibleServices, selectIsCoverageKnown } from './state/coverage';
import { ZeroEligibilityInfoCard } from './ZeroEligibilityInfoCard';

/** Tells members without any service why that is, and what they can do. */
export function InactiveChatInfoCard() {
  const hasServices = useAppSelector(selectHasEligibleServices);
  const isKnown = useAppSelector(selectIsCoverageKnown);
  const { eligibilityIntervals } = useAppSelector(selectPatientProfile);
  if (hasServices || !isKnown) return null;

  const wasCovered = eligibilityIntervals.length > 0;
  return (
    <View style={styles.card} testID={wasCovered ? 'INACTIVE_INFO_CARD_VIEW' : 'ZERO_ELIGIBILITY_INFO_CARD_VIEW'}>
      {wasCovered ? (
        <InactiveInfoCard testId="inactiveCard" />
      ) : (
        <ZeroEligibilityInfoCard testId="zeroEligibilityCard" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ card: { marginVertical: Metrics.baseMargin * 2 } });
