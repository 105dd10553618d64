import { videoService } from './service';

test('signing out while the vendor’s client is loading prevents the session', async () => {
  const initSession = jest.fn(() => ({ on() {}, connect() {} }));
  Object.assign(window, { OT: { initSession } });
  const client = videoService();
  const settle = () => new Promise((resolve) => setTimeout(resolve, 100));

  client.createSession('key', 'session', 'token');
  client.disconnect();
  await settle();
  expect(initSession).not.toHaveBeenCalled();

  client.createSession('key', 'session', 'token');
  await settle();
  expect(initSession).toHaveBeenCalledTimes(1);
});
