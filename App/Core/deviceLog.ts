import { storage } from '../Platform/storage';

export const DEVICE_LOGGER_KEY = 'logDump';
const MOST_ENTRIES = 10_000;
/** Android can't read back a value of more than 2 MB. */
const MOST_LETTERS = 1_500_000;

/** A `log` action, as it was dispatched. */
export type LogEntry = { type: 'LOG'; message: string; timestamp: number };

async function readLogs(): Promise<LogEntry[]> {
  const text = await storage.get(DEVICE_LOGGER_KEY);
  const logs: unknown = text === null ? [] : JSON.parse(text);
  if (!Array.isArray(logs)) throw new Error('The device log is not a list');
  return logs;
}

/** Adds a batch to the log, newest lines first. Rejects if the device can't store it. */
export async function pushLogToDeviceStore(batch: LogEntry[]): Promise<void> {
  const logs = await readLogs();
  const newestFirst = [...batch].sort((one, other) => other.timestamp - one.timestamp);
  let kept = [...newestFirst, ...logs].slice(0, MOST_ENTRIES);
  let text = JSON.stringify(kept);
  while (text.length > MOST_LETTERS) {
    kept = kept.slice(0, kept.length / 2);
    text = JSON.stringify(kept);
  }
  await storage.set(DEVICE_LOGGER_KEY, text);
}

export async function getDeviceLogs(): Promise<LogEntry[]> {
  try {
    return await readLogs();
  } catch (error) {
    console.error('The device log cannot be read.', error);
    return [];
  }
}

export async function clearDeviceLogs(): Promise<void> {
  try {
    await storage.remove(DEVICE_LOGGER_KEY);
  } catch (error) {
    console.error('The device log cannot be cleared.', error);
  }
}
