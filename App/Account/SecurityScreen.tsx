import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { Modal } from '../Components/windows/Modal';
import { StartupTypes } from '../Core/state/app';
import { I18n } from '../I18n/I18n';
import { SecurityDrawing } from '../Images/accountDrawings';
import { device } from '../Platform/device';
import { APP_LOCK_STATE, biometricsState } from '../Session/biometrics';
import { LoginTypes, selectLoginState } from '../Session/state/login';
import { selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { AccountPage } from './AccountPage';
import { Divider, settingsStyles } from './Divider';
import { ToggleCard } from './ToggleCard';

const text = I18n.group('SecurityScreen');
const mfaText = I18n.group('MultiFactorAuthentication');

/** Checked each time the app is opened, because the member may have set up a fingerprint in the system's settings. */
function useBiometricState() {
  const isActive = useAppSelector(({ appSession }) => appSession.isActive);
  const [biometricState, setBiometricState] = useState<Awaited<ReturnType<typeof biometricsState>>>(
    APP_LOCK_STATE.NOT_SUPPORTED,
  );
  useEffect(() => {
    if (isActive) biometricsState().then(setBiometricState);
  }, [isActive]);
  return biometricState;
}

/** Switches the app lock, which asks for a fingerprint or face when the app is opened again. */
function AppLockSection() {
  const dispatch = useAppDispatch();
  const isToggled = useAppSelector(({ app }) => app.appLock?.isToggled);
  const biometricState = useBiometricState();

  if (biometricState === APP_LOCK_STATE.SUPPORTED) {
    return (
      <ToggleCard
        title={text('appLock.title')}
        description={text('description')}
        label={text('appLock.label')}
        isToggled={isToggled}
        onToggleChange={() =>
          dispatch(isToggled ? StartupTypes.setAppLockToggle(false) : StartupTypes.activateAppLockToggle())
        }
        testID="APP_LOCK_TOGGLE_CARD"
      />
    );
  }
  return (
    <View style={settingsStyles.section}>
      <Typography variant="h3">{text('appLock.title')}</Typography>
      <Typography>{text(biometricState === APP_LOCK_STATE.NOT_ENROLLED ? 'notEnrolled' : 'unsupported')}</Typography>
    </View>
  );
}

function SecondFactorDescription({ isOn, isRequired }: { isOn: boolean; isRequired: boolean }) {
  if (!isOn) return <Text testID="MFA_OFF">{mfaText('description.off')}</Text>;
  if (!isRequired) return <Text testID="NOT_MANDATORY_TEXT">{mfaText('description.on')}</Text>;
  return <Text testID="MANDATORY_TEXT">{`${mfaText('description.mandatory')}\n\n${mfaText('description.on')}`}</Text>;
}

function SecondFactorSection() {
  const dispatch = useAppDispatch();
  const { profile, userInfo } = useAppSelector(selectPatientState);
  const { toggleMfaRequestRunning } = useAppSelector(selectLoginState);
  const [confirmVisible, setConfirmVisible] = useState(false);
  const isOn = userInfo?.user_metadata?.mfa_enabled ?? false;
  const change = () => dispatch(LoginTypes.toggleMfaRequest());
  const close = () => setConfirmVisible(false);

  return (
    <>
      <ToggleCard
        title={mfaText('title')}
        description={<SecondFactorDescription isOn={isOn} isRequired={profile.mfaRequired} />}
        label={mfaText('label')}
        isToggled={isOn}
        disabled={profile.mfaRequired}
        isLoading={toggleMfaRequestRunning}
        onToggleChange={isOn ? change : () => setConfirmVisible(true)}
        testID="MFA_TOGGLE_CARD"
      />
      <Modal
        visible={confirmVisible}
        title={mfaText('confirmModal.title')}
        subtitle={mfaText('confirmModal.description')}
        secondaryActionText={mfaText('confirmModal.cancel')}
        handleSecondaryAction={close}
        primaryActionText={mfaText('confirmModal.confirm')}
        handlePrimaryAction={() => {
          change();
          close();
        }}
        handleCloseModal={close}
      />
    </>
  );
}

/** How the account is protected: the lock on this phone, and the second factor at sign-in. */
export function SecurityScreen() {
  return (
    <AccountPage style={settingsStyles.column}>
      <View style={settingsStyles.drawing}>
        <SecurityDrawing />
      </View>
      <Typography variant="h2">{text('title')}</Typography>
      <Divider />
      {device.platform !== 'web' && (
        <>
          <AppLockSection />
          <Divider />
        </>
      )}
      <SecondFactorSection />
      <Divider />
    </AccountPage>
  );
}

export default SecurityScreen;
