import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PrimaryButton, TertiaryButton } from '../Components/buttons/Buttons';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { ScrollViewWithFooter } from '../Components/layout/ScrollViewWithFooter';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { Typography } from '../Components/texts/Typography';
import { Modal } from '../Components/windows/Modal';
import { toast } from '../Components/windows/toasts';
import { StartupTypes } from '../Core/state/app';
import { I18n } from '../I18n/I18n';
import { LoginTypes, selectLoginState } from '../Session/state/login';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { contactSupport } from './contactSupport';
import { gateStyles, wideButton } from './gateStyles';

const confirmText = I18n.group('MultiFactorAuthentication.confirmModal');

/** The last step before the tabs, for members whose employer requires a second factor. */
export function MandatoryMFAScreen() {
  const dispatch = useAppDispatch();
  const { toggleMfaRequestRunning } = useAppSelector(selectLoginState);
  const [isConfirming, setIsConfirming] = useState(false);
  const close = () => setIsConfirming(false);
  const [reason, requirement, consequence] = I18n.t('MandatoryMFAScreen.subtitle', { returnObjects: true });

  return (
    <ResponsiveView style={gateStyles.page}>
      <ScrollViewWithFooter
        contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
        footerComponent={
          <TessarinTouchableOpacity
            style={styles.signOut}
            analyticsName="Logout"
            testID="LOGOUT"
            onPress={() => dispatch(LoginTypes.logout('Declined MFA challenge'))}
          >
            <Typography>{I18n.t('MandatoryMFAScreen.signout')}</Typography>
          </TessarinTouchableOpacity>
        }
      >
        <SignupLogoHeader
          title={I18n.t('MandatoryMFAScreen.title')}
          subtitle={
            <Text>
              {reason}
              <Typography variant="bodyNormalBold">{requirement}</Typography>
              {`\n\n${consequence}`}
            </Text>
          }
        />
        <PrimaryButton
          style={wideButton}
          title={I18n.t('MandatoryMFAScreen.setupBtn')}
          analyticsName="MandatoryMFAScreen.setupBtn"
          showActivityIndicator={toggleMfaRequestRunning}
          activityIndicatorColor={Colors.buttonPrimaryText}
          onPress={() => setIsConfirming(true)}
        />
        <TertiaryButton
          style={wideButton}
          title={I18n.t('MandatoryMFAScreen.contactUsBtn')}
          analyticsName="Common.contactSupport"
          onPress={contactSupport}
        />
      </ScrollViewWithFooter>
      <Modal
        visible={isConfirming}
        title={confirmText('title')}
        subtitle={confirmText('description')}
        secondaryActionText={confirmText('cancel')}
        handleSecondaryAction={close}
        primaryActionText={confirmText('confirm')}
        handlePrimaryAction={() => {
          toast.hide();
          dispatch(StartupTypes.mandatoryMfaToggleRequest());
          close();
        }}
        handleCloseModal={close}
      />
    </ResponsiveView>
  );
}

export default MandatoryMFAScreen;

const styles = StyleSheet.create({
  signOut: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    margin: Metrics.baseMargin,
    marginBottom: Metrics.baseMargin + Metrics.bottomSpace,
  },
});
