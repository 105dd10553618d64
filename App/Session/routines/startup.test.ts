import { device } from '../../Platform/device';
import { flags } from '../../Platform/flags';
import { startSession } from '../../Store/testing';
import { appVersionIsSupported } from './startup';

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
