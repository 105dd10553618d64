import { videoService } from './service';

jest.mock('./devices', () => ({ videoDevices: { request: async () => 'denied', release() {} } }));

const settle = () => new Promise((resolve) => setTimeout(resolve, 100));

test('signing out while the vendor’s client is loading prevents the session', async () => {
  const initSession = jest.fn(() => ({ on() {}, connect() {} }));
  Object.assign(window, { OT: { initSession } });
  const client = videoService();

  client.createSession('key', 'session', 'token');
  client.disconnect();
  await settle();
  expect(initSession).not.toHaveBeenCalled();

  client.createSession('key', 'session', 'token');
  await settle();
  expect(initSession).toHaveBeenCalledTimes(1);
});

test('packets can be counted without a receiver and without a microphone', async () => {
  const getStats = jest.fn().mockRejectedValue(new Error('not connected'));
  const initSession = () => ({ on() {}, connect() {}, publish() {} });
  Object.assign(window, { OT: { initSession, initPublisher: () => ({ getStats }) } });
  const client = videoService();
  client.createSession('key', 'session', 'token');
  await settle();
  const { counts } = await (await client.media()).publish(document.body, 'patient');
  expect(await counts()).toMatchObject({ audioPacketsSent: 0, videoPacketsSent: 0 });
  getStats.mockResolvedValue([{ stats: { video: { packetsSent: 90, packetsLost: 2 } } }]);
  expect(await counts()).toMatchObject({ audioPacketsSent: 0, videoPacketsSent: 90, videoPacketsLost: 2 });
});
