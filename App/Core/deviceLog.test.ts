import { storage } from '../Platform/storage';
import { clearDeviceLogs, DEVICE_LOGGER_KEY, getDeviceLogs, pushLogToDeviceStore } from './deviceLog';

const lines = (...timestamps: number[]) =>
  timestamps.map((timestamp) => ({ type: 'LOG' as const, message: `line ${timestamp}`, timestamp }));
const timestamps = async () => (await getDeviceLogs()).map(({ timestamp }) => timestamp);

beforeEach(clearDeviceLogs);

test('a new batch comes before the older ones, newest line first', async () => {
  await pushLogToDeviceStore(lines(1, 3, 2));
  await pushLogToDeviceStore(lines(0, 9));
  expect(await timestamps()).toEqual([9, 0, 3, 2, 1]);
  await clearDeviceLogs();
  expect(await timestamps()).toEqual([]);
});

test('the oldest lines are removed when the log is full', async () => {
  await pushLogToDeviceStore(lines(...Array.from({ length: 10_000 }, (_, index) => index)));
  await pushLogToDeviceStore(lines(10_000, 10_001));
  const kept = await timestamps();
  expect([kept.length, kept[0], kept.at(-1)]).toEqual([10_000, 10_001, 2]);
});

test('long lines never take more space than a phone can read back', async () => {
  const long = lines(1, 2, 3, 4, 5, 6, 7, 8).map((line) => ({ ...line, message: 'x'.repeat(300_000) }));
  await pushLogToDeviceStore(long);
  expect(await timestamps()).toEqual([8, 7, 6, 5]);
});

test('a damaged log reads as empty, and writing to it fails with an error', async () => {
  const complain = jest.spyOn(console, 'error').mockImplementation(() => {});
  for (const text of ['{"half', '{}']) {
    await storage.set(DEVICE_LOGGER_KEY, text);
    expect(await getDeviceLogs()).toEqual([]);
    await expect(pushLogToDeviceStore(lines(1))).rejects.toThrow();
  }
  expect(complain).toHaveBeenCalledTimes(2);
});
