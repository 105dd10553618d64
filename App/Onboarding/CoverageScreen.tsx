import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { Card } from '../Components/cards/Card';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { Typography } from '../Components/texts/Typography';
import { selectIsSearchingInvitations } from '../Home/state/coverage';
import { ZeroEligibilityInfoCard } from '../Home/ZeroEligibilityInfoCard';
import { I18n } from '../I18n/I18n';
import type { EligibilityInterval } from '../Services/memberRecords';
import { PatientTypes, selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { gateStyles, wideButton } from './gateStyles';
import { organizationName } from './organizationName';

const text = I18n.group('CoverageScreen');

/** Leaves out inactive periods from employers that still cover the member. */
function sortCoverage(intervals: readonly EligibilityInterval[]) {
  const active: EligibilityInterval[] = [];
  const inactive: EligibilityInterval[] = [];
  const nameOf = ({ eligibilityRecord }: EligibilityInterval) => eligibilityRecord.organization.name;
  for (const interval of intervals) {
    if (interval.status === 'active') active.push(interval);
    else if (!active.some((current) => nameOf(current) === nameOf(interval))) inactive.push(interval);
  }
  return { active, inactive };
}

type SectionProps = { title: string; intervals: EligibilityInterval[]; isActive?: boolean };

function Section({ title, intervals, isActive = false }: SectionProps) {
  if (intervals.length === 0) return null;
  const Row = isActive ? Card : View;
  return (
    <View style={styles.section}>
      <Typography variant="bodySmallBold" align="center">
        {title}
      </Typography>
      {intervals.map(({ id, eligibilityRecord }) => (
        <Row key={id} style={!isActive && styles.inactive}>
          <Typography align="center" style={!isActive && styles.inactiveText}>
            {organizationName(eligibilityRecord.organization)}
          </Typography>
        </Row>
      ))}
    </View>
  );
}

/** Shows the employers that cover the member, now or in the past. */
export function CoverageScreen() {
  const dispatch = useAppDispatch();
  const { eligibilityIntervals } = useAppSelector(selectPatientProfile);
  const isSearching = useAppSelector(selectIsSearchingInvitations);

  if (eligibilityIntervals.length === 0) {
    return (
      <View style={[gateStyles.page, styles.centred]}>
        <ZeroEligibilityInfoCard testId="zeroEligibilityCard" />
      </View>
    );
  }
  const { active, inactive } = sortCoverage(eligibilityIntervals);
  return (
    <ResponsiveScrollView style={gateStyles.page} contentContainerInnerStyle={gateStyles.column}>
      <Section title={text('activeHeader')} intervals={active} isActive />
      <Section title={text('inactiveHeader')} intervals={inactive} />
      <PrimaryButton
        style={wideButton}
        title={text('addCoverageButton')}
        analyticsName="Add Coverage"
        showActivityIndicator={isSearching}
        onPress={() => dispatch(PatientTypes.unchallengedInvitationSearchRequest())}
      />
      <Typography align="center">{text('addCoverageDescription')}</Typography>
    </ResponsiveScrollView>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  section: { gap: baseMargin / 2, marginBottom: baseMargin },
  inactive: { padding: baseMargin, borderRadius: baseMargin / 2, backgroundColor: Colors.inactiveCoverageBg },
  inactiveText: { color: Colors.inactiveCoverageText },
});

export default CoverageScreen;
