import { clearAllQueryParamsAndHash } from './pageAddress.web';

test('the link that opened the page is delivered even if the app listens late', () => {
  jest.useFakeTimers();
  history.replaceState(null, '', '/?$deeplink_path=healthTrackerSettings&success=true');
  const { deepLinks } = require('./deepLinks.web') as typeof import('./deepLinks.web');
  clearAllQueryParamsAndHash();
  const listener = jest.fn();
  deepLinks.subscribe(listener);
  jest.runAllTimers();
  expect(listener).toHaveBeenCalledWith({ params: { $deeplink_path: 'healthTrackerSettings', success: 'true' } });
  jest.useRealTimers();
});
