import { StyleSheet, Text, View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { Card } from '../Components/cards/Card';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { reset } from '../Navigation/navigation';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { reportPress } from './enrolmentReports';
import { gateStyles, wideButton } from './gateStyles';
import { organizationName } from './organizationName';
import { useDevShortcut } from './useDevShortcut';

const text = I18n.group('ClaimAccessSuccessScreen');

function contactUs(): void {
  reportPress('Contact us', 'ClaimAccessSuccessScreen.contactUs');
  handlePressContactSupport('ClaimAccessSuccessScreen');
}

/** Names the employers whose services the member can use now. */
export function ClaimAccessSuccessScreen() {
  const dispatch = useAppDispatch();
  const { enrolWithEnrolmentCodesResult, challengedInvitationQueue, isOnboarding } = useAppSelector(selectPatientState);
  // An employer can have invited the member twice.
  const employers = new Map(enrolWithEnrolmentCodesResult?.map((organization) => [organization.id, organization]));
  const hasMoreInvitations = challengedInvitationQueue.length > 0;
  const [question, link] = text('contactUs', { returnObjects: true });

  function goOn() {
    if (hasMoreInvitations) dispatch(PatientTypes.challengedInvitationQueueNext());
    else if (isOnboarding) dispatch(PatientTypes.onboardingDeferredEnrolmentComplete());
    else reset({ index: 0, routes: [{ name: 'tabbar' }] });
  }
  useDevShortcut('Next', goOn);

  return (
    <ResponsiveScrollView style={gateStyles.page} contentContainerInnerStyle={gateStyles.column}>
      <SignupLogoHeader
        title={
          <Text>
            {text('title')} <Icon variant="material" src="lock-open" size={24} color="accent" />
          </Text>
        }
        subtitle={text('subtitle')}
      />
      {[...employers.values()].map((organization) => (
        <Card key={organization.id}>
          <Typography variant="subheaderBold" align="center">
            {organizationName(organization)}
          </Typography>
        </Card>
      ))}
      <View style={styles.buttons}>
        <PrimaryButton
          style={wideButton}
          title={text(hasMoreInvitations || isOnboarding ? 'nextBtn' : 'finishBtn')}
          analyticsName="ClaimAccessSuccessScreen.next"
          onPress={goOn}
        />
        <Typography align="center">
          {question}{' '}
          <Typography variant="link" role="link" testID="contact-us" onPress={contactUs}>
            {link}
          </Typography>
        </Typography>
      </View>
    </ResponsiveScrollView>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 16, gap: 16 } });

export default ClaimAccessSuccessScreen;
