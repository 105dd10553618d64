import { AppConfig } from '../Config/AppConfig';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';
import { showScreen } from '../Store/testingScreens';
import { UnsupportedVersionScreen } from './UnsupportedVersionScreen';

jest.mock('../Platform/links', () => ({ openExternal: jest.fn() }));

const { APP_STORE, APP_STORE_URL, PLAY_STORE, PLAY_STORE_URL } = AppConfig;

test.each([
  ['ios', 0, [APP_STORE]],
  ['android', 0, [PLAY_STORE]],
  ['ios', 1, [APP_STORE, APP_STORE_URL.en]],
  ['android', 2, [PLAY_STORE, PLAY_STORE_URL.en]],
] as const)('on %s, with %i links that fail, the store is looked for at %j', async (platform, failures, opened) => {
  const open = jest.mocked(openExternal).mockReset().mockResolvedValue();
  for (let failure = 0; failure < failures; failure += 1) open.mockRejectedValueOnce(new Error('Nothing opens it'));
  const report = jest.spyOn(errors, 'captureMessage').mockImplementation();
  jest.replaceProperty(device, 'platform', platform);
  const { press } = await showScreen(<UnsupportedVersionScreen />);
  await press('[role=button]');
  expect(open.mock.calls.flat()).toEqual(opened);
  expect(report).toHaveBeenCalledTimes(failures);
  jest.restoreAllMocks();
});
