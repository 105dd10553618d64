import { toast } from '../../Components/windows/toasts';
import { playServices, startSession } from '../../Store/testing';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import { doneHabit, removeHabitPrompt } from './changes';
import { getHabitList, getSingleHabitProgress } from './days';

declare const setTimeZone: (zone: string) => void;

const habit = (identifier: string, percentage: number, started_at: string) => ({
  identifier,
  title: { en: identifier, fr: identifier },
  cadence: 'daily',
  status: { percentage },
  started_at,
});
const done = (...days: string[]) => days.map((day) => ({ day, progress: { percentage: 100 } }));

/** The list in the store after it was loaded at this moment. */
async function readOn(now: string, answers: Record<string, unknown>) {
  jest.useFakeTimers({ now: new Date(now), doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const sent = playServices((line) => ({ body: { data: answers[line.slice(line.lastIndexOf('/'))] } }));
  const { dispatch, run, getState } = startSession({ login: { accessToken: 'token' } });
  const date = now.slice(0, 10);
  dispatch(HabitTypes.getHabitList(date));
  await run(getHabitList, { date });
  jest.useRealTimers();
  return { sent: sent.map(({ line }) => line), ...selectHabits(getState()).habits };
}

const week = [
  { day: '2030-05-02', progress: { percentage: 99 } },
  ...done('2030-05-03', '2030-04-29', '2030-05-01', '2030-04-30'),
];

test.each([
  ['a Friday', '2030-05-03T12:00', { timesCompleted: 4, thirdTimeCompletedOn: '2030-05-01' }, 1],
  ['a Tuesday, too early in the week to have done it three times', '2030-04-30T12:00', { timesCompleted: 0 }, 0],
])('the week of a habit on %s', async (_, now, weekly, requests) => {
  const answers = { '/habits': [habit('a', 0, '2030-04-01')], '/stats': { commits: { done: 1 } }, '/days': week };
  const { progressStats, sent } = await readOn(now, answers);
  expect(progressStats).toEqual({ a: { completedFirstTime: true, weekly } });
  expect(sent.filter((line) => line.endsWith('/days'))).toHaveLength(requests);
});

test("habits still to do come first, the newest at the top; an unreadable one doesn't hide the others", async () => {
  const list = [
    habit('old', 0, '2030-01-01T08:00:00Z'),
    habit('done', 100, '2030-04-01'),
    { identifier: 7, title: null },
    habit('new', 0, '2030-04-02'),
  ];
  const { data } = await readOn('2030-04-30T12:00', { '/habits': list, '/stats': {} });
  expect(data.map(({ identifier }) => identifier)).toEqual(['new', 'old', 'done']);
});

test("the list is shown even if its weekly figures can't be read", async () => {
  const answers = { '/habits': [habit('a', 0, '2030-04-01')], '/stats': 'maintenance' };
  expect(await readOn('2030-04-30T12:00', answers)).toMatchObject({ data: [{ identifier: 'a' }], retry: false });
});

test('an unreadable answer counts as a failed request', async () => {
  expect(await readOn('2030-04-30T12:00', { '/habits': 'maintenance' })).toMatchObject({ retry: true, loading: false });
});

test('a mark sends as many requests with 30 habits as with three', async () => {
  async function sentForMark(count: number): Promise<string[]> {
    const list = Array.from({ length: count }, (_, index) => habit(`h${index}`, 0, '2030-04-01'));
    const answers: Record<string, unknown> = { '/habits': list, '/stats': {}, '/days': [] };
    const sent = playServices((line) => ({ body: { data: answers[line.slice(line.lastIndexOf('/'))] } }));
    const { dispatch, run } = startSession({ login: { accessToken: 'token' } });
    const date = '2030-05-03';
    dispatch(HabitTypes.getHabitList(date));
    await run(getHabitList, { date });
    sent.length = 0;
    await run(doneHabit, { id: 'h0', date });
    return sent.map(({ line }) => line);
  }
  const sentWithThree = await sentForMark(3);
  expect(sentWithThree).toContainEqual(expect.stringMatching(/h0\/stats$/));
  expect(await sentForMark(30)).toEqual(sentWithThree);
});

test('the new figures of a marked habit are kept, whatever else is loading', async () => {
  const date = '2030-05-03';
  const release: (() => void)[] = [];
  let isMarked = false;
  let late = '/stats';
  playServices(async (line) => {
    const name = line.slice(line.lastIndexOf('/'));
    const list = [habit('a', isMarked ? 100 : 0, '2030-04-02'), habit('b', 0, '2030-04-01')];
    const answers: Record<string, unknown> = { '/habits': list, '/stats': { commits: { done: isMarked ? 1 : 0 } } };
    if (name === late) await new Promise<void>((resolve) => release.push(resolve));
    return { body: { data: answers[name] ?? [] } };
  });
  const { dispatch, run, getState } = startSession({ login: { accessToken: 'token' } });
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
  dispatch(HabitTypes.getHabitList(date));
  const opening = run(getHabitList, { date });
  await settle();

  isMarked = true;
  late = '/habits';
  const marking = run(doneHabit, { id: 'a', date });
  await settle();
  // Another change loads a newer list than the mark.
  late = '';
  await run(removeHabitPrompt, { id: 'b', prompt: {}, date });
  release.pop()?.();
  await marking;
  for (const answer of release) answer();
  await opening;
  expect(selectHabits(getState()).habits.progressStats).toMatchObject({
    a: { completedFirstTime: true },
    b: { completedFirstTime: false },
  });
});

test('each failed mark is told, and the day is loaded only once when the service is back', async () => {
  const told = jest.spyOn(toast, 'show').mockReturnValue();
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  let isDown = true;
  const sent = playServices(() => (isDown ? { status: 503 } : { body: { data: [] } }));
  const { dispatch, run } = startSession({
    login: { accessToken: 'token', tokenExpiration: Number.MAX_SAFE_INTEGER },
  });
  const date = '2030-05-03';
  dispatch(HabitTypes.getHabitList(date));
  for (const id of ['a', 'b', 'c']) {
    dispatch(HabitTypes.doneHabit(id, date));
    await run(doneHabit, { id, date });
  }
  expect(told).toHaveBeenCalledTimes(3);
  isDown = false;
  sent.length = 0;
  await jest.advanceTimersByTimeAsync(30_000);
  jest.useRealTimers();
  expect(sent.map(({ line }) => line.slice(line.lastIndexOf('/')))).toEqual(['/habits']);
});

test.each([
  ['in the morning in Tokyo, before the day begins in UTC', 'Asia/Tokyo', '2030-05-02T22:00Z'],
  ['in the evening in Toronto, when UTC is a day ahead', 'America/Toronto', '2030-05-03T01:00Z'],
])('the progress of a habit includes today, %s', async (_, zone, now) => {
  setTimeZone(zone);
  jest.useFakeTimers({ now: new Date(now), doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  playServices(() => ({ body: { data: [] } }));
  await startSession({ login: { accessToken: 'token' } }).run(getSingleHabitProgress, {
    id: 'a',
    fromDate: '2030-04-29',
  });
  jest.useRealTimers();
  expect(String(jest.mocked(fetch).mock.lastCall?.[0])).toContain('to_date=2030-05-03');
});
