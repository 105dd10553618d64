import { act, useState } from 'react';
import { FormTextInput } from '../Components/forms/FormTextInput';
import { PatientHistoryTypes } from '../Messaging/state/actions';
import { createEmptyChannel } from '../Messaging/state/channels';
import { restart } from '../Platform/restart';
import { simulatedPhone } from '../Platform/simulatedPhone';
import { showScreen } from '../Store/testingScreens';
import { useColorSchemeRestart } from './useColorSchemeRestart';

jest.mock('../Platform/restart', () => ({ restart: jest.fn() }));

function Form() {
  useColorSchemeRestart();
  const [name, setName] = useState('Maya');
  return <FormTextInput value={name} onChangeText={setName} />;
}

test('a change between light and dark restarts the app only when the member has nothing typed to lose', async () => {
  jest.useFakeTimers();
  const history = { channels: { ep1: createEmptyChannel('ep1') } };
  const { type, dispatch } = await showScreen(<Form />, { history });
  const hasRestarted = async () => {
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    return jest.mocked(restart).mock.calls.length > 0;
  };
  await type('Maya T');
  simulatedPhone.setColorScheme('dark');
  expect(await hasRestarted()).toBe(false);
  await dispatch(PatientHistoryTypes.changeDraftText('ep1', 'Since yesterday'));
  await type('Maya');
  expect(await hasRestarted()).toBe(false);
  await dispatch(PatientHistoryTypes.changeDraftText('ep1', ''));
  expect(await hasRestarted()).toBe(true);
  jest.useRealTimers();
});
