import { ApiRequestError } from '@tessarin/service-clients/BaseService';
import { act, useState } from 'react';
import { Toast } from '../../Components/windows/Toast';
import { toast } from '../../Components/windows/toasts';
import { device } from '../../Platform/device';
import { healthStore } from '../../Platform/healthStore';
import { showScreen, testId } from '../../Store/testingScreens';
import { OlderActiveMinutes } from '../OlderActiveMinutes';
import { ActiveMinutesTypes } from '../state/actions';
import type { UserTracker } from '../state/older/records';
import { WellnessCenterTypes } from '../state/older/wellnessCenterActions';
import { HealthTrackerSettingsScreen } from './HealthTrackerSettingsScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
afterEach(() => jest.useRealTimers());

const tracker = (tracker_name: UserTracker['tracker_name'], rest: Partial<UserTracker> = {}): UserTracker => ({
  tracker_name,
  status: 'connected',
  ...rest,
});

let setParams = (_: object) => {};

function Settings({ given }: { given: object }) {
  const [params, change] = useState(given);
  setParams = (changes) => change((params) => ({ ...params, ...changes }));
  const route = { key: 'k', name: 'healthTrackerSettings', params };
  return <HealthTrackerSettingsScreen navigation={{ setParams } as never} route={route as never} />;
}

async function openSettings(params: object = {}, user: UserTracker[] = []) {
  act(() => toast.hide());
  const screen = await showScreen(
    <>
      <Settings given={params} />
      <Toast />
    </>,
  );
  await screen.dispatch(WellnessCenterTypes.getTrackersSuccess({ user, supported: [], comingSoon: [] }));
  return screen;
}

const forbidden = 'This tracker may already be connected to another account.';

test.each([
  ['a connected tracker', { success: 'garmin' }, 'Tracker connected'],
  ['a refused permission', { error: 'Authorize Error' }, 'We didn’t get permission to read your activity.'],
  ['a tracker that belongs to another account', { error: ['Authorize Error', 'forbidden'] }, forbidden],
])("after visiting the maker's page, the member sees a message about %s", async (_, params, text) => {
  const { page } = await openSettings(params);
  expect(page.textContent).toContain(text);
});

test.each([
  ['a link of the other generation', { success: 'true', provider: 'FITBIT' }],
  ['unknown names', { success: 'constructor', error: 'toString' }],
])('%s shows no message', async (_, params) => {
  const { page } = await openSettings(params);
  expect(page.textContent).toBe('How trackers work');
});

/** Answers the latest request of this type. */
const answerLast = (actions: readonly { type: string }[], type: string, ...answer: unknown[]) =>
  act(async () => {
    const { callback } = actions.findLast((action) => action.type === type) as {
      callback?: (...of: unknown[]) => void;
    };
    callback?.(...answer);
  });

test('of several errors only the latest is shown, or the one that left a tracker connected', async () => {
  const { page, press, actions } = await openSettings({}, [tracker('fitbit'), tracker('strava', { status: 'broken' })]);
  await press(testId('trackerCta'), 1);
  await answerLast(actions, 'CONNECT_TRACKER', null, new Error('refused'));
  expect(page.textContent).toContain('We couldn’t connect your tracker.');
  await act(async () => setParams({ error: 'Authorize Error' }));
  expect(page.textContent).toContain('We didn’t get permission to read your activity.');
  await press(testId('trackerCta'), 0);
  await answerLast(actions, 'DISCONNECT_TRACKER', new Error('refused'));
  expect(page.textContent).toContain('Something went wrong.');
});

test('the reason why Apple Health was refused isn’t given for another tracker', async () => {
  jest.replaceProperty(device, 'platform', 'ios');
  jest.spyOn(healthStore, 'authorize').mockResolvedValue();
  const { page, press, actions } = await openSettings({}, [tracker('apple_healthkit', { status: 'broken' })]);
  await press(testId('trackerCta'));
  const refusal = new ApiRequestError('/trackers', { ok: false, status: 403, data: { error_code: 'FORBIDDEN' } });
  await answerLast(actions, 'CONNECT_TRACKER', null, refusal);
  expect(page.textContent).toContain(forbidden);
  await act(async () => setParams({ error: 'Authorize Error' }));
  expect(page.textContent).toContain('We didn’t get permission to read your activity.');
});

const NOW = '2030-04-30T12:00';
const old = { last_connected: '2030-04-01T00:00:00' };

test.each<[string, UserTracker[], number, string | undefined]>([
  ['no tracker', [], 0, 'NO_TRACKERS'],
  ['nothing since yesterday', [tracker('fitbit', { ...old, status: 'broken' })], 0, 'NO_DATA'],
  ['a tracker that has lost its connection', [tracker('fitbit', { ...old, status: 'broken' })], 20, 'BROKEN_TRACKER'],
  ['a tracker without its maker’s permission', [tracker('fitbit', { status: 'new' })], 20, undefined],
])("the week's message about trackers at the wellness centre: %s", async (_, user, minutes, status) => {
  jest.useFakeTimers({ now: new Date(NOW), doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const { dispatch } = await showScreen(<OlderActiveMinutes />);
  await dispatch(ActiveMinutesTypes.getActiveMinutesSuccess({ weekly_progress: { minutes }, days: [] }));
  await dispatch(WellnessCenterTypes.getTrackersSuccess({ user, supported: [], comingSoon: [] }));
  const banner = document.querySelector('[data-testid$=_BANNER]')?.getAttribute('data-testid');
  expect(banner).toBe(status && `${status}_BANNER`);
});
