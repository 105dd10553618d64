import { I18n } from '../I18n/I18n';
import { biometrics } from '../Platform/biometrics';

/** The first three are states of the app lock, the others tell whether the device supports it. */
export const APP_LOCK_STATE = {
  ENABLED: 'enabled',
  DISABLED: 'disabled',
  /** The lock is on, but the device can no longer recognise the member. */
  ENABLED_BLOCKED: 'enabledBlocked',
  SUPPORTED: 'supported',
  NOT_ENROLLED: 'notEnrolled',
  NOT_SUPPORTED: 'notSupported',
} as const;
export type AppLockState = (typeof APP_LOCK_STATE)[keyof typeof APP_LOCK_STATE];

/** If the device doesn't answer, the result is false. */
async function orFalse<Result>(name: string, ask: () => Promise<Result>): Promise<Result | false> {
  try {
    return await ask();
  } catch (error) {
    console.log(`${name} rejection`, error);
    return false;
  }
}

export const biometricsAvailable = (): Promise<boolean> =>
  orFalse('biometricsAvailable', async () => (await biometrics.hasHardware()) && (await biometrics.isEnrolled()));

export const biometricsState = () =>
  orFalse('biometricsAvailable', async () => {
    if (!(await biometrics.hasHardware())) return APP_LOCK_STATE.NOT_SUPPORTED;
    return (await biometrics.isEnrolled()) ? APP_LOCK_STATE.SUPPORTED : APP_LOCK_STATE.NOT_ENROLLED;
  });

/** Asks the member to unlock with their face, finger or code. The check has passed only if `success` is true. */
export const triggerBiometrics = () =>
  orFalse('triggerBiometrics', () =>
    biometrics.prompt({ message: I18n.t('AppLock.promptMessage'), cancel: I18n.t('AppLock.cancelMessage') }),
  );
