import { useState } from 'react';
import { Text, View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { Header } from '../Components/layout/Header';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { getBrandConfig } from '../Core/brandConfig';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import type { ChallengedInvitation } from '../Services/memberRecords';
import { CLAIM_ACCESS } from '../Session/invitations';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { ChallengedInvitationFooter } from './ChallengedInvitationFooter';
import { reportNameOf } from './enrolmentReports';
import { gateStyles, wideButton } from './gateStyles';
import { SelectableCard } from './SelectableCard';

const text = I18n.group('ChallengedEnrolmentsSearchScreen');

/** For members who don't find their employer in the list, but may have an access code. */
const elsewhere: ChallengedInvitation = { id: CLAIM_ACCESS };

/** Lets members choose the employers that have invited them. The next screens then claim each invitation. */
export function ChallengedEnrolmentsSearchScreen({
  navigation,
  route,
}: ScreenProps<'challengedEnrolmentsSearchScreen'>) {
  const dispatch = useAppDispatch();
  const { isOnboarding } = useAppSelector(selectPatientState);
  const [invitations] = useState(() => [
    ...(route.params?.searchResult ?? []),
    ...(AppConfig.SUPPORTED_CHALLENGED_ENROLMENT_METHOD ? [elsewhere] : []),
  ]);
  const [selected, setSelected] = useState<string[]>([]);
  const toggle = (id: string) =>
    setSelected(selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id]);

  const reportName = reportNameOf(route);
  const claim = () =>
    dispatch(PatientTypes.challengedInvitationQueueRequest(invitations.filter(({ id }) => selected.includes(id))));
  const skip = () =>
    isOnboarding ? dispatch(PatientTypes.onboardingDeferredEnrolmentComplete()) : navigation.goBack();

  return (
    <View style={gateStyles.page}>
      {!isOnboarding && (
        <ResponsiveView>
          <Header />
        </ResponsiveView>
      )}
      <ResponsiveScrollView contentContainerInnerStyle={[gateStyles.column, isOnboarding && gateStyles.belowStatusBar]}>
        <SignupLogoHeader
          title={text('title')}
          subtitle={
            <Text>
              {text('subtitle')}
              <Typography variant="bodyNormalBold">
                {getBrandConfig(AppConfig.BRAND_ID, I18n.baseLocale).productName}
              </Typography>
              .
            </Text>
          }
        />
        {invitations.map(({ id, organization }) => (
          <SelectableCard
            key={id}
            title={organization ? I18n.serverString(organization.displayName) : text('otherOrganization')}
            isSelected={selected.includes(id)}
            onPress={() => toggle(id)}
          />
        ))}
        <PrimaryButton
          style={wideButton}
          title={text('nextButton')}
          analyticsName={`${reportName}.next`}
          onPress={claim}
        />
        <ChallengedInvitationFooter analyticsName={reportName} onPress={skip} />
      </ResponsiveScrollView>
    </View>
  );
}

export default ChallengedEnrolmentsSearchScreen;
