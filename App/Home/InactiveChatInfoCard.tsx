import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { LateSpinner } from '../Navigation/lazyScreen';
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
  if (hasServices) return null;
  if (!isKnown) return <Asking />;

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

const PATIENCE_MILLISECONDS = 8000;

/** Shown while the app doesn't know the member's services yet and keeps asking for them. */
function Asking() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), PATIENCE_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.card}>
      <LateSpinner />
      {isLong && (
        <Typography align="center" role="status" style={styles.text}>
          {I18n.t('GetCareScreen.stillAsking')}
        </Typography>
      )}
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: { marginVertical: baseMargin * 2 },
  text: { marginVertical: baseMargin, marginHorizontal: baseMargin * 1.5 },
});
