import { test as base, type Page } from '@playwright/test';
import { type RunningSandbox, startSandbox } from '../sandbox/server';
import { MOMENT, millisecondsUntil, turnClock } from './moment';

type Recorded = Record<string, unknown>;

/** The running app and its sandbox. */
export type Tessarin = RunningSandbox & {
  /** Everything that the app has reported or requested so far. */
  recorded(kind: 'analytics' | 'survey' | 'errors' | 'requests'): Promise<Recorded[]>;
};

/**
 * Journeys use the built app. Each worker has its own sandbox, which is reset before each journey. A journey fails if
 * the page has an uncaught error.
 */
export const test = base.extend<
  { tessarin: Tessarin; uncaught: string[] },
  { moment: string; isTwice: boolean; ahead: number; running: RunningSandbox }
>({
  moment: [MOMENT, { scope: 'worker', option: true }],
  isTwice: [false, { scope: 'worker', option: true }],
  ahead: [
    async ({ moment }, use) => {
      const ahead = millisecondsUntil(moment);
      turnClock(ahead);
      await use(ahead);
    },
    { scope: 'worker', auto: true },
  ],
  running: [
    async ({ ahead: _, isTwice }, use) => {
      const running = await startSandbox({ isTwice });
      await use(running);
      await running.close();
    },
    { scope: 'worker' },
  ],
  context: async ({ context, ahead }, use) => {
    await context.addInitScript(turnClock, ahead);
    await use(context);
  },
  tessarin: async ({ running }, use) => {
    running.sandbox.reset();
    await use({
      ...running,
      recorded: async (kind) => (await fetch(`${running.url}/recorder/${kind}`)).json() as Promise<Recorded[]>,
    });
  },
  uncaught: [
    async ({ page }, use) => {
      const uncaught: string[] = [];
      page.on('pageerror', (error) => uncaught.push(error.stack ?? error.message));
      await use(uncaught);
      if (uncaught.length > 0) throw new Error(`Uncaught errors:\n${uncaught.join('\n')}`);
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';

export const DESKTOP = { width: 1200, height: 800 };

/** The app inside the simulated phone's frame. */
export const phoneApp = (page: Page) => page.frameLocator('iframe');
