import { StartupTypes } from '../Core/state/app';
import { device } from '../Platform/device';
import { push } from '../Platform/push';
import { PatientTypes } from '../Session/state/patient';
import { showScreen } from '../Store/testingScreens';
import { PushNotificationPermissionScreen } from './PushNotificationPermissionScreen';

afterEach(() => jest.restoreAllMocks());

const accepted = StartupTypes.setNotificationPermissionAccepted;

test.each([
  ['ios', '26.0', async () => ({ alert: 1 }) as const, [accepted(true)], 0],
  ['ios', '26.0', async () => ({ alert: 0 }) as const, [accepted(false)], 0],
  ['ios', '26.0', () => Promise.reject(new Error('no answer')), [accepted(false)], 0],
  ['android', '33', undefined, [PatientTypes.postNotificationsRequest()], 3],
  ['android', '32', undefined, [], 0],
] as const)(
  'on %s %s the member goes on, whatever the answer: %#',
  async (platform, version, answer, next, channels) => {
    jest.replaceProperty(device, 'platform', platform);
    jest.replaceProperty(device, 'systemVersion', version);
    jest.spyOn(push, 'requestPermissions').mockImplementation(answer);
    const createChannel = jest.spyOn(push, 'createChannel').mockResolvedValue();
    const { press, actions } = await showScreen(<PushNotificationPermissionScreen />);
    await press('[aria-label="Allow notifications"]');
    expect(actions).toEqual(next);
    expect(createChannel).toHaveBeenCalledTimes(channels);
  },
);
