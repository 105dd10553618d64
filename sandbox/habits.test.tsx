/** @jest-environment-options {"customExportConditions": ["node"]} */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppSessionTypes } from '../App/Core/state/appSession';
import { Habits } from '../App/Habits/Habits';
import { AppThemeProvider } from '../App/Themes/AppThemeProvider';
import { type RunningSandbox, startSandbox } from './server';
import { dice, travel } from './stormyNetwork';
import { startApp } from './testingApp';
import { habitCatalogue } from './world/content/habits';
import { addDays, today } from './world/days';
import { habitOf } from './world/habits';

jest.mock('../App/Session/routines/presence', () => ({
  ...jest.requireActual('../App/Session/routines/presence'),
  *gotoForeground() {},
  *setIsConnected() {},
}));

let server: RunningSandbox;
beforeAll(async () => {
  server = await startSandbox();
});
afterAll(() => server.close());

const MAYA = '7001';

/** Opens Today for Maya, who has had three habits since yesterday or longer. */
async function open(seed: number) {
  // A Thursday, because the test needs other days in the same week.
  jest.useFakeTimers({ now: new Date(2030, 4, 2, 11), doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  server.sandbox.reset();
  const { world } = server.sandbox;
  const days = [addDays(today(), -1), today()];
  const catalogued = habitCatalogue.filter(({ occasional }) => !occasional);
  const own = catalogued.slice(0, 3).map(({ id, title }) => ({ id, title: title.en }));
  world.habits.set(MAYA, {});
  for (const { id } of own) {
    Object.assign(habitOf(world.habits, MAYA, id), { startedAt: days[0], runs: [{ from: days[0] }] });
  }
  const network = travel(server, 'u-member-7001', dice(seed + 1000));
  const app = startApp(world);
  app.beginSession(MAYA);
  const page = document.body.appendChild(document.createElement('div'));
  const drawing = createRoot(page);
  await act(async () =>
    drawing.render(
      <AppThemeProvider>
        <Provider store={app as never}>
          <Habits />
        </Provider>
      </AppThemeProvider>,
    ),
  );
  const isHeld = (id: string, day: string) => habitOf(world.habits, MAYA, id).done.has(day);
  const pass = (milliseconds: number) => act(() => network.pass(milliseconds));
  const all = (selector: string) => Array.from(document.querySelectorAll<HTMLElement>(selector));
  const press = (selector: string) => act(async () => all(selector)[0]?.click());
  await pass(2000);
  return {
    own,
    days,
    network,
    pass,
    all,
    press,
    comeBack: () => act(async () => void app.dispatch(AppSessionTypes.setAppForegrounded())),
    isHeld,
    heldShare: (day: string) => Math.round((100 * own.filter(({ id }) => isHeld(id, day)).length) / own.length),
    async close() {
      await act(async () => drawing.unmount());
      page.remove();
      jest.useRealTimers();
    },
  };
}

const dateOf = (day: string) =>
  new Date(`${day}T12:00`).toLocaleDateString('en', { month: 'long', day: 'numeric', year: 'numeric' });
const dayButton = (day: string) => `[data-testid="dayItem"][aria-label="${dateOf(day)}"]`;
const boxOf = (title: string) => `[role="checkbox"][aria-label^="${title}, "]`;

test('habits that are pressed quickly are all marked as done, each of them once', async () => {
  const { own, days, press, pass, isHeld, close } = await open(0);
  const [, now = ''] = days;
  for (const { title } of own) await press(boxOf(title));
  // The first request for this habit is still running.
  await press(boxOf(own[2]?.title ?? ''));
  await pass(5000);
  expect(own.map(({ id }) => isHeld(id, now))).toEqual([true, true, true]);
  const marks = jest
    .mocked(fetch)
    .mock.calls.filter(([address]) => new URL(String(address)).pathname.endsWith('/done'));
  expect(marks).toHaveLength(3);
  await close();
});

test('a habit is shown as done and celebrated even if the list fails to reload', async () => {
  const { own, press, pass, all, close } = await open(0);
  const [{ id = '', title = '' } = {}] = own;
  const isShownDone = () => all(boxOf(title))[0]?.getAttribute('aria-checked');
  const confetti = () => all('[data-testid="confetti"]').length;
  const refuse = (path: string) => server.sandbox.faults.add({ method: 'GET', path, status: 503 });

  refuse('/ca/habits/habits');
  await press(boxOf(title));
  await pass(3000);
  expect([isShownDone(), all('[data-testid="habit"]').length, confetti()]).toEqual(['true', 3, 1]);

  server.sandbox.faults.clear();
  await press('[data-testid="retry"]');
  await pass(3000);
  expect([isShownDone(), all('[data-testid="retry"]').length]).toEqual(['true', 0]);

  // Figures from before the mark don't celebrate a second time.
  await press(boxOf(title));
  await pass(3000);
  refuse(`/ca/habits/habits/${id}/stats`);
  await press(boxOf(title));
  await pass(3000);
  expect([isShownDone(), confetti()]).toEqual(['true', 0]);
  server.sandbox.faults.clear();
  await close();
});

const seeds: readonly number[] = process.env.HABIT_SEEDS?.split(',').map(Number) ?? [1, 2, 3];

test.each(seeds.map((seed) => [seed] as const))(
  'with late and lost answers, all views end up showing the service’s data (seed %i)',
  async (seed) => {
    const { own, days, network, pass, press, all, comeBack, isHeld, heldShare, close } = await open(seed);
    const { pick, upTo } = dice(seed);
    network.isStormy = true;
    for (let count = 0; count < 25; count += 1) {
      if (upTo(3) === 0) await press(dayButton(pick(days)));
      else await press(boxOf(pick(own).title));
      await pass(upTo(4000));
    }
    await pass(60_000);
    network.isStormy = false;
    await comeBack();
    await pass(60_000);

    for (const day of days) {
      await press(dayButton(day));
      await pass(3000);
      await press('[data-testid="retry"]');
      await pass(3000);
      const description = document.getElementById(all(dayButton(day))[0]?.getAttribute('aria-describedby') ?? '');
      expect(description?.textContent).toBe(`${heldShare(day)}% done`);
      for (const { id, title } of own) {
        const state = { day, title, isDone: all(boxOf(title))[0]?.getAttribute('aria-checked') };
        expect(state).toEqual({ day, title, isDone: String(isHeld(id, day)) });
      }
    }
    for (const { id, title } of own) {
      await press(`[data-testid="openProgressModal"][aria-label*="${title}"]`);
      await pass(3000);
      const told = days.map((day) =>
        all(`[role="img"][aria-label^="${dateOf(day)}, "]`)[0]?.getAttribute('aria-label'),
      );
      expect(told).toEqual(days.map((day) => `${dateOf(day)}, ${isHeld(id, day) ? 'done' : 'not done'}`));
      await press('[data-testid="closeHabitProgressModal"]');
      await pass(1000);
    }
    await close();
  },
  60_000,
);
