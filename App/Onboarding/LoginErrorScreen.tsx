import { PrimaryButton, TertiaryButton } from '../Components/buttons/Buttons';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { contactSupport } from './contactSupport';
import { gateStyles, wideButton } from './gateStyles';

/** For members who have an account at the identity provider, which refuses to sign them in. */
export function LoginErrorScreen() {
  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
    >
      <SignupLogoHeader title={I18n.t('LoginErrorScreen.title')} subtitle={I18n.t('LoginErrorScreen.subtitle')} />
      <PrimaryButton
        style={wideButton}
        title={I18n.t('LoginErrorScreen.login')}
        analyticsName="LoginErrorScreen.login"
        onPress={() => navigate('welcome', { openUniversalLogin: true })}
      />
      <TertiaryButton
        style={wideButton}
        title={I18n.t('Common.contactSupport')}
        analyticsName="LoginErrorScreen.contactSupport"
        onPress={contactSupport}
      />
    </ResponsiveScrollView>
  );
}

export default LoginErrorScreen;
