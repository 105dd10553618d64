import { biometrics } from '../Platform/biometrics';
import { biometricsAvailable, biometricsState, triggerBiometrics } from './biometrics';

test.each([
  { hardware: true, enrolled: true, available: true, state: 'supported' },
  { hardware: true, enrolled: false, available: false, state: 'notEnrolled' },
  { hardware: false, enrolled: true, available: false, state: 'notSupported' },
  { hardware: new Error('No answer'), enrolled: true, available: false, state: false },
])('hardware $hardware, enrolled $enrolled: $state', async ({ hardware, enrolled, available, state }) => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(biometrics, 'hasHardware').mockImplementation(async () => {
    if (hardware instanceof Error) throw hardware;
    return hardware;
  });
  jest.spyOn(biometrics, 'isEnrolled').mockResolvedValue(enrolled);
  expect(await biometricsAvailable()).toBe(available);
  expect(await biometricsState()).toBe(state);
});

test('a prompt that fails counts as a failed check', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(biometrics, 'prompt').mockRejectedValue(new Error('Closed by the system'));
  expect(await triggerBiometrics()).toBe(false);
});
