import { _Analytics } from '../../Core/analytics';
import type { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import { selectHistory } from '../../Messaging/state/history';
import { type Caller, dismissCall, findCallScreen, showCall } from '../../Navigation/callOnTop';
import { alert } from '../../Platform/alert';
import { device } from '../../Platform/device';
import { permissions } from '../../Platform/permissions';
import { videoDevices } from '../../Platform/video/devices';
import { isInStack, isLocked } from '../../Session/locks';
import { selectPatientProfile } from '../../Session/state/patient';
import { call, put, type Routine, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { videoSessionActions as actions, selectVideoSession, videoSessionSelectors } from '../state/videoSession';

/** From this version on, Android has a permission for wireless headphones. */
const ANDROID_12 = 31;

/** The caller's entry in the directory. Callers without one can still call. */
export function* getCaller(): Routine<Caller | undefined> {
  const practitionerId = yield* select(videoSessionSelectors.selectPractitionerId);
  if (practitionerId === null) return {};
  const { practitioners } = yield* select(selectHistory);
  return Object.values(practitioners).find(({ app_id }) => String(app_id) === String(practitionerId));
}

/** The app must be past sign-in and unlocked. The care platform keeps signalling, so the call rings once it is. */
const canRing = (state: RootState) => isInStack('tabbar') && !isLocked(state);

export function* incomingCall(): Routine {
  if (!(yield* select(canRing))) return;
  const { id: userId } = yield* select(selectPatientProfile);
  const caller = yield* getCaller();
  const shown = findCallScreen();
  if (shown?.name === 'videoCall') return;
  // Shown again even if the call is already ringing, because someone else may have taken over as the caller.
  showCall('incomingCall', { caller });
  if (shown) return;
  yield* put(actions.patientRinging({ userId }));
}

export function dismissVideoCallScreen(): void {
  dismissCall();
  videoDevices.release();
}

/**
 * One stream may end while others go on, e.g. when the caller reloads the page. An old stream may also end while the
 * next call is ringing.
 */
export function* dismissWithoutStreams(): Routine {
  const { streams } = yield* select(selectVideoSession);
  if (streams.length === 0 && findCallScreen()?.name === 'videoCall') dismissVideoCallScreen();
}

export function showAppSettingsAlert(): void {
  const button =
    device.platform === 'web'
      ? { text: I18n.t('IncomingCallScreen.bluetoothConnectDisclaimerCta') }
      : { text: I18n.t('IncomingCallScreen.permissionCTA'), onPress: () => void permissions.openSettings() };
  alert('', I18n.t('IncomingCallScreen.permissionToConnect'), [button]);
}

export const showBluetoothAlert = (): Promise<void> =>
  new Promise((resolve) => {
    const button = { text: I18n.t('IncomingCallScreen.bluetoothConnectDisclaimerCta'), onPress: () => resolve() };
    alert('', I18n.t('IncomingCallScreen.bluetoothConnectDisclaimer'), [button], { cancelable: false });
  });

/** In the order in which they are requested. Members without a microphone can still be seen. */
const NEEDED_PERMISSIONS = [
  {
    permission: 'camera',
    suffices: ['granted'],
    asking: actions.patientAskingVideoPermission,
    accepted: actions.patientAcceptedVideoPermission,
    declined: actions.patientDeclinedVideoPermission,
  },
  {
    permission: 'microphone',
    suffices: ['granted', 'unavailable'],
    asking: actions.patientAskingAudioPermission,
    accepted: actions.patientAcceptedAudioPermission,
    declined: actions.patientDeclinedAudioPermission,
  },
] as const;

/**
 * Asks for the permissions, and then opens the call. The member may take a while to answer, and meanwhile the call may
 * end or another one begin. In both cases the call screen is no longer the same.
 */
export function* patientAcceptedCall(): Routine {
  const { id: userId } = yield* select(selectPatientProfile);
  const screen = findCallScreen()?.key;
  const isOver = () => findCallScreen()?.key !== screen;

  const states = {
    camera: yield* call(videoDevices.check, 'camera'),
    microphone: yield* call(videoDevices.check, 'microphone'),
    bluetooth: yield* call(videoDevices.check, 'bluetooth'),
  };
  for (const { permission, suffices, asking, accepted, declined } of NEEDED_PERMISSIONS) {
    if (states[permission] === 'granted') continue;
    if (isOver()) return;
    yield* put(asking({ userId }));
    const answer = yield* call(videoDevices.request, permission);
    if (isOver()) return;
    if (!suffices.some((enough) => enough === answer)) {
      yield* put(declined({ userId }));
      dismissVideoCallScreen();
      return showAppSettingsAlert();
    }
    yield* put(accepted({ userId }));
  }
  const hasBluetoothPermission = device.platform === 'android' && Number(device.systemVersion) >= ANDROID_12;
  if (hasBluetoothPermission && states.bluetooth === 'denied' && !isOver()) {
    if ((yield* call(videoDevices.request, 'bluetooth')) === 'denied') yield* call(showBluetoothAlert);
  }
  if (!isOver()) showCall('videoCall', { caller: yield* getCaller() });
}

export function trackVideoQualityStats({
  current,
  previous,
}: ReturnType<typeof LoggerTypes.trackVideoQualityChange>): void {
  _Analytics.trackEvent('video_quality_change', { value: current, previous_value: previous });
}
