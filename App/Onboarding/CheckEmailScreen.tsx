import { PrimaryButton, TertiaryButton } from '../Components/buttons/Buttons';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { getBrandConfig } from '../Core/brandConfig';
import { I18n } from '../I18n/I18n';
import { RichText } from '../I18n/RichText';
import type { ScreenProps } from '../Navigation/screenOptions';
import { device } from '../Platform/device';
import { selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppSelector } from '../Store/hooks';
import { ChallengedInvitationFooter } from './ChallengedInvitationFooter';
import { reportNameOf } from './enrolmentReports';
import { FormPage } from './FormPage';
import { wideButton } from './gateStyles';
import { showInbox } from './showInbox';

/**
 * Says that an invitation was sent to the address. It says so even if none was, so that it doesn't reveal whose
 * addresses an employer knows.
 */
export function CheckEmailScreen({ route }: ScreenProps<'checkEmail'>) {
  const { challengedInvitationQueue } = useAppSelector(selectPatientState);
  const values = {
    productName: getBrandConfig(AppConfig.BRAND_ID, I18n.baseLocale).productName,
    email: route.params?.email,
  };
  return (
    <FormPage
      footer={
        <>
          {device.platform !== 'web' && (
            <PrimaryButton
              style={wideButton}
              title={I18n.t('CheckEmailScreen.openEmailButton')}
              analyticsName="CheckEmailScreen.openEmailApp"
              onPress={showInbox}
            />
          )}
          <TertiaryButton
            style={wideButton}
            title={I18n.t('Common.contactSupport')}
            analyticsName="Common.contactSupport"
            onPress={() => handlePressContactSupport()}
          />
          {challengedInvitationQueue.length > 0 && (
            <ChallengedInvitationFooter
              analyticsName={reportNameOf(route)}
              invitation={route.params?.challengedInvitation}
            />
          )}
        </>
      }
    >
      <SignupLogoHeader
        title={I18n.t('CheckEmailScreen.title')}
        subtitle={
          <RichText
            textKey="CheckEmailScreen.subtitle"
            values={values}
            tags={[
              <Typography key="product" variant="subheaderBold" />,
              <Typography key="email" variant="subheaderBold" />,
            ]}
          />
        }
      />
    </FormPage>
  );
}

export default CheckEmailScreen;
