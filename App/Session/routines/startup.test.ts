import { act } from 'react';
import { StartupTypes } from '../../Core/state/app';
import { device } from '../../Platform/device';
import { flags } from '../../Platform/flags';
import { startSession } from '../../Store/testing';
import { openScreens, showScreens } from '../testScreens';
import { startupNavigation } from './gates';
import { appVersionIsSupported, startup } from './startup';

test.each([
  ['9.10', '9.9.3', false],
  ['9.10', '9.10.0', true],
  [9.2, '9.1', false],
  [undefined, '1.0', true],
])('from version %p on, %s is supported: %p', async (min_version, installed, isSupported) => {
  jest.replaceProperty(device, 'platform', 'ios');
  jest.spyOn(device, 'getVersion').mockReturnValue(installed);
  jest.spyOn(flags, 'jsonVariation').mockResolvedValue({ ios: { min_version } });
  expect(await startSession().run(appVersionIsSupported)).toBe(isSupported);
});

test('pauses grow between failed starts', async () => {
  jest.useFakeTimers();
  jest.replaceProperty(device, 'platform', 'ios');
  jest.spyOn(flags, 'start').mockResolvedValue();
  jest.spyOn(flags, 'jsonVariation').mockRejectedValue(new Error('No answer'));
  const { run } = startSession({ appSession: { isConnected: true } });
  const pauses: number[] = [];
  for (let start = 0; start < 5; start += 1) {
    const began = Date.now();
    const pause = run(startup, StartupTypes.startup()).then(() => Date.now() - began);
    await jest.advanceTimersByTimeAsync(60_000);
    pauses.push(await pause);
  }
  jest.useRealTimers();
  expect(pauses[0]).toBeLessThan(3000);
  expect(pauses[4]).toBeGreaterThan(20_000);
});

test('in a browser, the welcome page does not wait for the flags, but the steps after signing in do', async () => {
  jest.replaceProperty(device, 'platform', 'web');
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  jest.spyOn(flags, 'start').mockReturnValue(answered);
  await showScreens(['loading', 'welcome', 'accountLinking']);
  await act(() => startSession().run(startup, StartupTypes.startup()));
  expect(openScreens()).toEqual(['welcome']);

  const member = startSession({ login: { customClaims: { sso: 'force-link' } } });
  const entered = member.run(startupNavigation);
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(openScreens()).toEqual(['welcome']);
  answer();
  await act(() => entered);
  expect(openScreens()).toEqual(['welcome', 'accountLinking']);
});
