import { AppConfig } from '../Config/AppConfig';
import { navigate } from '../Navigation/navigation';
import { alert } from '../Platform/alert';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';
import { handlePressContactSupport } from './support';

jest.mock('../Navigation/navigation', () => ({ navigate: jest.fn() }));
jest.mock('../Platform/alert', () => ({ alert: jest.fn() }));
jest.mock('../Platform/links', () => ({ openExternal: jest.fn() }));

test('support is a prepared e-mail or an edition’s page, and a missing mail app is explained', async () => {
  const report = jest.spyOn(errors, 'captureException').mockImplementation(() => {});
  jest.mocked(openExternal).mockRejectedValue(new Error('No app for it'));
  handlePressContactSupport();
  await Promise.resolve();
  expect(openExternal).toHaveBeenCalledWith(expect.stringMatching(/^mailto:support/));
  expect(String(report.mock.calls[0]?.[0])).toMatch(/message: No app for it, url: mailto:/);
  expect(alert).toHaveBeenCalledWith('Oops!', 'Sorry, you have not set up email on this device yet.', [{ text: 'OK' }]);
  expect(navigate).not.toHaveBeenCalled();

  await AppConfig.overrideKey('CUSTOM_SUPPORT_PAGE', { title: { en: 'Help', fr: 'Aide' } } as never);
  handlePressContactSupport();
  expect(navigate).toHaveBeenCalledWith('contactUs');
  expect(openExternal).toHaveBeenCalledTimes(1);
});
