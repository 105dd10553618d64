import { AppSessionTypes } from '../../Core/state/appSession';
import { LoginTypes } from '../../Session/state/login';
import { playServices, startSession } from '../../Store/testing';
import { mattermostStart } from './live';
import { instances } from './socket';

test('the chat is live only while the member uses the app, and ends with the session', async () => {
  jest.useFakeTimers();
  playServices(() => ({ body: { order: [], posts: {} } }));
  Object.assign(globalThis, {
    WebSocket: class {
      close() {}
    },
  });
  // The network was found again while nobody looked.
  const { run, dispatch } = startSession({ login: { accessToken: 'token' }, appSession: { isActive: false } });
  const chat = run(mattermostStart);
  const socketsAfter = async (milliseconds: number) => {
    await jest.advanceTimersByTimeAsync(milliseconds);
    return instances.size;
  };
  expect(await socketsAfter(9000)).toBe(1);
  expect(await socketsAfter(1000)).toBe(0);

  dispatch(AppSessionTypes.setAppForegrounded());
  expect(await socketsAfter(60_000)).toBe(1);
  dispatch(AppSessionTypes.setAppBackgrounded());
  expect(await socketsAfter(9000)).toBe(1);
  dispatch(AppSessionTypes.setAppForegrounded());
  expect(await socketsAfter(60_000)).toBe(1);

  dispatch(LoginTypes.logout());
  await chat;
  expect(instances.size).toBe(0);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
