import { type FlagClient, flagService } from './flagService';
import { flagsAt } from './flagsAt';

const clientWith = (on: boolean) => {
  let tell = (_context: unknown, _keys: string[]) => {};
  const client: FlagClient = {
    waitForInitialization: async () => ({ status: 'complete' }),
    identify: jest.fn(async () => {}),
    boolVariation: () => on,
    jsonVariation: (_key, fallback) => fallback,
    on: (_event, listener) => {
      tell = listener;
    },
    close: jest.fn(async () => {}),
  };
  return { client, change: (...keys: string[]) => tell({}, keys) };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a server that never answers does not block the start', async () => {
  Object.assign(globalThis, { EventSource: class {} });
  globalThis.fetch = (_url, init) =>
    new Promise((_resolve, reject) => {
      init?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
    });
  const flags = flagsAt('https://flags.example.org');
  const started = flags.start();
  await jest.advanceTimersByTimeAsync(3_000);
  await started;
  expect(await flags.booleanVariation('read-receipts', true)).toBe(true);
});

test('a service that connects late still learns who the member is', async () => {
  const { client, change } = clientWith(true);
  let arrive = (_client: FlagClient) => {};
  const flags = flagService(
    () => 'ca',
    () =>
      new Promise((resolve) => {
        arrive = resolve;
      }),
  );
  const heard = jest.fn();
  flags.onChange(heard);
  const started = flags.start();
  await jest.advanceTimersByTimeAsync(3_000);
  await started;
  flags.identify('m-1');
  expect(await flags.booleanVariation('read-receipts', false)).toBe(false);

  arrive(client);
  await jest.advanceTimersByTimeAsync(0);
  change('read-receipts');
  expect(heard).toHaveBeenCalledWith(['read-receipts']);
  expect(client.identify).toHaveBeenCalledWith({ kind: 'user', key: 'm-1' });
  expect(await flags.booleanVariation('read-receipts', false)).toBe(true);
});

test('another region has its own flags', async () => {
  const clients = { ca: clientWith(true).client, eu: clientWith(false).client };
  let region: keyof typeof clients = 'ca';
  const flags = flagService(
    () => region,
    async (key) => clients[key as keyof typeof clients],
  );
  await flags.start();
  region = 'eu';
  await flags.start();
  expect(await flags.booleanVariation('read-receipts', true)).toBe(false);
  expect(clients.ca.close).toHaveBeenCalled();
});
