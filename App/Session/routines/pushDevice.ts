import { AppConfig } from '../../Config/AppConfig';
import { type AppState, StartupTypes } from '../../Core/state/app';
import { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { errors } from '../../Platform/errors';
import { push } from '../../Platform/push';
import { tabs } from '../../Platform/tabs';
import { PushDevicesClient } from '../../Services/pushDevicesApi';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { checkPostNotificationsState } from '../devicePermissions';
import { selectLoginState } from '../state/login';
import { selectPatientProfile } from '../state/patient';

export const REGISTER_PUSH_TOKEN_RETRY_LIMIT = 5;

/**
 * Sends requests about this device to the push service one after the other. Otherwise a slow registration could arrive
 * after the sign-out, or a slow sign-out after the next member's registration.
 */
export const inTurn = <Answer>(ask: () => Promise<Answer>): Promise<Answer> => tabs.exclusively('push-device', ask);

/**
 * Registers this device for the member's push messages. If the service fails, this tries again after 2, 4, 8, 16 and 32
 * seconds. If no member is known yet, the token waits in the app's state.
 */
export function* registerPushToken({ pushToken, retryCount = 0 }: { pushToken: string; retryCount?: number }): Routine {
  const { id, preferred_language } = yield* select(selectPatientProfile);
  if (!id) return;
  yield* put(LoggerTypes.log('Registering device'));
  const api = PushDevicesClient.create(yield* select(selectLoginState));
  const language = preferred_language || I18n.baseLocale;
  const response = yield* call(inTurn, () => api.registerPushToken(pushToken, language));
  if (response.ok) {
    yield* put(StartupTypes.setPushTokenSuccess(pushToken));
    yield* put(LoggerTypes.log('Registered device successfully'));
    return;
  }
  const problem = response.problem ?? 'UNKNOWN_ERROR';
  const message = `Failed to register push token ${pushToken}. Error: ${problem}`;
  yield* put(StartupTypes.setPushTokenFailure(pushToken, message, retryCount));
  yield* put(LoggerTypes.log('Failed to register device'));
  if (retryCount >= REGISTER_PUSH_TOKEN_RETRY_LIMIT) {
    errors.captureException(new Error(`Failed to register this device for push: ${problem}`));
    return;
  }
  yield* delay(2 ** (retryCount + 1) * 1000);
  yield* registerPushToken({ pushToken, retryCount: retryCount + 1 });
}

/** Registers the device's push token, if there is one. */
export function* registerToken(): Routine {
  const { pushToken } = yield* select((state: { app: AppState }) => state.app);
  if (pushToken) yield* registerPushToken({ pushToken });
}

// Android's notification channels. Members can switch off each of them in the system's settings.

const channels = [
  { name: 'video', importance: 5 },
  { name: 'text', importance: 4 },
  { name: 'habit', importance: 4 },
] as const;
type ChannelName = (typeof channels)[number]['name'];

export const channelId = (name: ChannelName): string => `${AppConfig.ANDROID_APP_IDENTIFIER}.${name}_channel`;

export async function createChannels(): Promise<void> {
  for (const { name, importance } of channels) {
    await push.createChannel({ id: channelId(name), name: I18n.t(`NotificationChannels.${name}`), importance });
  }
}

const channelExists = async (name: ChannelName): Promise<boolean> =>
  device.platform === 'android' && push.channelExists(channelId(name));

export const videoChannelExists = () => channelExists('video');
export const textChannelExists = () => channelExists('text');

/**
 * From Android 13 on, creating a channel makes the system ask for the permission, which must wait until the app has
 * explained it.
 */
const ASKS_FOR_PERMISSION = 33;

export function* createNotificationChannels(): Routine {
  const status = yield* call(checkPostNotificationsState);
  const asks = device.platform === 'android' && Number(device.systemVersion) >= ASKS_FOR_PERMISSION;
  if (!asks || status === 'granted') yield* call(createChannels);
}
