import { View } from 'react-native';
import { ListItem } from '../Components/cards/ListItem';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { helpAndSupportUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { openExternal } from '../Platform/links';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { ChallengedInvitationFooter } from './ChallengedInvitationFooter';
import { reportNameOf, reportPress } from './enrolmentReports';
import { FormPage } from './FormPage';
import { useDevShortcut } from './useDevShortcut';

/** Shown if no invitation was found for the member. Offers other ways to get coverage. */
export function EligibilityClaimScreen({ route }: ScreenProps<'eligibilityClaimScreen'>) {
  const dispatch = useAppDispatch();
  const { isOnboarding, challengedInvitationQueue } = useAppSelector(selectPatientState);
  const enterCode = () => navigate('claimAccessScreen', { code: route.params?.code });

  useDevShortcut('Access Code', enterCode);

  const option = (name: string) => ({
    title: I18n.t(`EligibilityClaimScreen.options.${name}Title`),
    subtitle: I18n.t(`EligibilityClaimScreen.options.${name}Subtitle`),
  });
  const askSupport = () => {
    reportPress('Contact us', 'ClaimAccessScreen.contactUs');
    handlePressContactSupport();
  };
  const completeEnrolment = () => dispatch(PatientTypes.onboardingDeferredEnrolmentComplete());

  return (
    <FormPage
      footer={
        (isOnboarding || challengedInvitationQueue.length > 0) && (
          <ChallengedInvitationFooter
            analyticsName={reportNameOf(route)}
            onPress={isOnboarding ? completeEnrolment : undefined}
          />
        )
      }
    >
      <SignupLogoHeader
        title={I18n.t('EligibilityClaimScreen.title')}
        subtitle={I18n.t('EligibilityClaimScreen.subtitle')}
      />
      <View>
        <ListItem {...option('accessCode')} onPress={enterCode} />
        <ListItem {...option('resendEmail')} onPress={() => navigate('invitationEmail')} />
        <ListItem
          {...option('faq')}
          iconName="exit-to-app"
          onPress={() => openExternal(helpAndSupportUrl()).catch(() => {})}
        />
        <ListItem {...option('support')} iconName="exit-to-app" onPress={askSupport} />
      </View>
    </FormPage>
  );
}

export default EligibilityClaimScreen;
