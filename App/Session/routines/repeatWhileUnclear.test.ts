import { startSession } from '../../Store/testing';
import { repeatWhileUnclear } from './repeatWhileUnclear';

test.each([
  ['fails at once', 0, 3],
  ['fails after some seconds', 5000, 2],
  ['hangs', 18_000, 1],
])('on a connection that %s, the member doesn’t wait for minutes', async (_, milliseconds, attempts) => {
  jest.useFakeTimers();
  const send = jest.fn(async () => {
    await new Promise((resolve) => setTimeout(resolve, milliseconds));
    throw new TypeError('Failed to fetch');
  });
  const ended = startSession()
    .run(repeatWhileUnclear, send)
    .catch((error) => error);
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  expect(await ended).toBeInstanceOf(TypeError);
  expect(send).toHaveBeenCalledTimes(attempts);
});
