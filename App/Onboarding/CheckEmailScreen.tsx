import { PrimaryButton, TertiaryButton } from '../Components/Buttons';
import { SignupLogoHeader } from '../Components/SignupLogoHeader';
import { Typography } from '../Components/Typography';
import { AppConfig } from '../Config/AppConfig';
import { getBrandConfig } from '../Home/brands';
import { I18n } from '../I18n/I18n';
import { RichText } from '../I18n/RichText';
import type { ScreenProps } from '../Navigation/screenOptions';
import { openExternal } from '../Platform/links';
import { selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppSelector } from '../Store/hooks';
import { ChallengedInvitationFooter } from './ChallengedInvitationFooter';
import { reportNameOf } from './enrolmentReports';
import { FormPage } from './FormPage';

/** An invitation is on its way. It may well not be: the app must not tell whose address an employer knows. */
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
          <PrimaryButton
            title={I18n.t('CheckEmailScreen.openEmailButton')}
            analyticsName="CheckEmailScreen.openEmailApp"
            // No system can be asked for the inbox itself, but this opens the program that has it.
            onPress={() => openExternal('mailto:').catch(() => {})}
          />
          <TertiaryButton
            title={I18n.t('Common.contactSupport')}
            analyticsName="Common.contactSupport"
            onPress={() => handlePressContactSupport()}
          />
          {challengedInvitationQueue.length > 0 && <ChallengedInvitationFooter analyticsName={reportNameOf(route)} />}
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
