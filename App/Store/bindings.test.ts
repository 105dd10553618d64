import { runSaga, stdChannel } from 'redux-saga';
import { errors } from '../Platform/errors';
import { type Binding, every, first, latest, latestUnlessRepeated, lazily, poll, throttled } from './bindings';
import { delay } from './effects';

jest.mock('../Platform/errors', () => ({ errors: { captureException: jest.fn() } }));

/** Runs one binding with a routine that takes 100 ms. */
function start(bind: (worker: (action: { id: string }) => unknown) => Binding) {
  const done: string[] = [];
  const dispatched: { type: string }[] = [];
  const channel = stdChannel();
  const worker = function* ({ id }: { id: string }) {
    if (id === 'broken') throw new Error('broken');
    yield* delay(100);
    done.push(id);
  };
  const dispatch = (action: { type: string }) => dispatched.push(action);
  runSaga({ channel, dispatch, getState: () => ({}) }, bind(worker));
  return { done, dispatched, send: (id: string, type = 'GO') => channel.put({ type, id }) };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => jest.useRealTimers());

test.each<[string, (worker: never) => Binding, string[]]>([
  ['`latest` cancels the running routine', (worker) => latest('GO', worker), ['3', '4']],
  ['`every` runs the routine for each action', (worker) => every('GO', worker), ['1', '2', '3', '4']],
  ['`first` ignores actions while the routine runs', (worker) => first('GO', worker), ['1', '4']],
  [
    '`throttled` starts once in 5000 ms, and then with the latest action',
    (worker) => throttled(5000, 'GO', worker),
    ['1', '4'],
  ],
])('%s', async (_, bind, expected) => {
  const { done, send } = start(bind as never);
  for (const id of ['1', '2', '3']) send(id);
  await jest.advanceTimersByTimeAsync(200);
  send('4');
  await jest.advanceTimersByTimeAsync(6000);
  expect(done).toEqual(expected);
});

test('a repeated request waits for the running one, and a different request cancels it', async () => {
  const { done, send } = start((worker) => latestUnlessRepeated('GO', worker));
  for (const id of ['1', '1', '1', '2', '2', '2']) {
    send(id);
    await jest.advanceTimersByTimeAsync(40);
  }
  await jest.advanceTimersByTimeAsync(1000);
  expect(done).toEqual(['1', '2', '2']);
});

test('a failed run is reported once, and its binding keeps listening', async () => {
  const { done, dispatched, send } = start((worker) => latest('GO', worker));
  send('broken');
  send('1');
  await jest.advanceTimersByTimeAsync(200);
  expect(done).toEqual(['1']);
  expect(errors.captureException).toHaveBeenCalledTimes(1);
  expect(dispatched).toMatchObject([{ type: 'SET_SYSTEM_ERROR', errorMessage: 'Error: broken', fatal: true }]);
});

test('a poll runs at once and after each interval, even after a failure, until the stop action', async () => {
  const { done, dispatched, send } = start((worker) => poll('START', 'STOP', 1000, worker));
  send('early', 'STOP');
  send('1', 'START');
  send('2', 'START');
  await jest.advanceTimersByTimeAsync(1300);
  expect(done).toEqual(['1', '1']);
  send('', 'STOP');
  await jest.advanceTimersByTimeAsync(5000);
  expect(done).toEqual(['1', '1']);
  send('broken', 'START');
  await jest.advanceTimersByTimeAsync(2500);
  expect(dispatched).toHaveLength(3);
});

test('a press that needs code still has its effect if the code loads only at the third try', async () => {
  const offline = async () => Promise.reject('offline');
  const { done, dispatched, send } = start((routine) => {
    const load = jest.fn(async () => ({ routine }));
    return latest('GO', lazily(load.mockImplementationOnce(offline).mockImplementationOnce(offline), 'routine'));
  });
  send('1');
  await jest.advanceTimersByTimeAsync(2000);
  expect(done).toEqual(['1']);
  expect(dispatched).toEqual([]);
});
