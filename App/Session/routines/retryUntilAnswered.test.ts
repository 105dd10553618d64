import { AppSessionTypes } from '../../Core/state/appSession';
import { playServices, startSession } from '../../Store/testing';
import { retryUntilAnswered } from './retryUntilAnswered';

test('in the background the app sends nothing, and on its return it renews the token before the request', async () => {
  jest.useFakeTimers();
  const steps: string[] = [];
  playServices((line) => {
    if (line.endsWith('/token')) steps.push('renewed');
    return { body: { access_token: 'new', refresh_token: 'r2', expires_in: 3600 } };
  });
  const { run, dispatch } = startSession({
    login: { accessToken: 'old', refreshToken: 'r1', tokenExpiration: 0 },
    appSession: { isConnected: true },
  });
  dispatch(AppSessionTypes.setAppBackgrounded());
  // biome-ignore lint/correctness/useYield: this answer comes at once
  const answered = run(retryUntilAnswered, function* () {
    steps.push('asked');
    return true;
  });
  await jest.advanceTimersByTimeAsync(3_600_000);
  expect(steps).toEqual([]);

  dispatch(AppSessionTypes.setAppForegrounded());
  await jest.advanceTimersByTimeAsync(0);
  await answered;
  expect(steps).toEqual(['renewed', 'asked']);
  jest.useRealTimers();
});
