import { act, useState } from 'react';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { AppSessionTypes } from '../Core/state/appSession';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { createEmptyChannel } from '../Messaging/state/channels';
import { restart } from '../Platform/restart';
import { simulatedPhone } from '../Platform/simulatedPhone';
import { showScreen } from '../Store/testingScreens';
import { useRestartWhenOutdated } from './useRestartWhenOutdated';

declare const setTimeZone: (zone: string) => void;

jest.mock('../Platform/restart', () => ({ restart: jest.fn() }));

beforeEach(() => {
  jest.useFakeTimers();
  setTimeZone('America/Toronto');
});
afterEach(() => {
  jest.useRealTimers();
  jest.clearAllMocks();
  simulatedPhone.setColorScheme('light');
});

async function hasRestarted() {
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  return jest.mocked(restart).mock.calls.length > 0;
}

function Form() {
  useRestartWhenOutdated();
  const [name, setName] = useState('Maya');
  return <FormTextInput value={name} onChangeText={setName} />;
}

test('a change between light and dark restarts the app only when the member has nothing typed to lose', async () => {
  const history = { channels: { ep1: createEmptyChannel('ep1') } };
  const { type, dispatch } = await showScreen(<Form />, { history });
  await type('Maya T');
  simulatedPhone.setColorScheme('dark');
  expect(await hasRestarted()).toBe(false);
  await dispatch(PatientHistoryTypes.changeDraftText('ep1', 'Since yesterday'));
  await type('Maya');
  expect(await hasRestarted()).toBe(false);
  await dispatch(PatientHistoryTypes.changeDraftText('ep1', ''));
  expect(await hasRestarted()).toBe(true);
});

test.each([
  ['a flight restarts the app', 'America/Vancouver', true],
  ['a flight to a place with other clocks in summer restarts the app', 'America/Cancun', true],
  ['a drive from Windsor to Detroit doesn’t restart the app', 'America/Detroit', false],
])('%s', async (_, zone, expected) => {
  jest.setSystemTime(Date.UTC(2027, 0, 13));
  await showScreen(<Form />);
  simulatedPhone.goToBackground();
  setTimeZone(zone);
  simulatedPhone.comeBack();
  expect(await hasRestarted()).toBe(expected);
});

test('a time zone that the phone finds while the app is open restarts it as soon as there is a network', async () => {
  const { dispatch } = await showScreen(<Form />);
  await dispatch(AppSessionTypes.setIsConnected(false));
  setTimeZone('America/Vancouver');
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(await hasRestarted()).toBe(false);
  await dispatch(AppSessionTypes.setIsConnected(true));
  expect(await hasRestarted()).toBe(true);
});
