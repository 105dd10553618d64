import { act, useState } from 'react';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { createEmptyChannel } from '../Messaging/state/channels';
import { restart } from '../Platform/restart';
import { simulatedPhone } from '../Platform/simulatedPhone';
import { showScreen } from '../Store/testingScreens';
import { useRestartWhenOutdated } from './useRestartWhenOutdated';

declare const setTimeZone: (zone: string) => void;

jest.mock('../Platform/restart', () => ({ restart: jest.fn() }));

beforeEach(() => jest.useFakeTimers());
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

test('a flight restarts the app, and a drive from Windsor to Detroit doesn’t', async () => {
  setTimeZone('America/Toronto');
  await showScreen(<Form />);
  const hasRestartedIn = (zone: string) => {
    simulatedPhone.goToBackground();
    setTimeZone(zone);
    simulatedPhone.comeBack();
    return hasRestarted();
  };
  expect(await hasRestartedIn('America/Detroit')).toBe(false);
  expect(await hasRestartedIn('America/Vancouver')).toBe(true);
});
