import type { Browser, Page } from '@playwright/test';
import { inStore, signIn } from '../e2e/member';
import type { RunningSandbox } from '../sandbox/server';
import { activityOf } from '../sandbox/world/activity';
import { median } from './browser';

const MAYA = '7001';
const CHALLENGE = 'spring-steps';
const SLOWDOWN = 4;
const TIMES = 8;
const MOST = 1.5;

/** The number of participants, and the member's place among them. */
const boards: Record<string, { crowd: number; place?: number }> = {
  '60, at place 3': { crowd: 60, place: 3 },
  '5,000, at place 3': { crowd: 5000, place: 3 },
  '5,000, at place 2,500': { crowd: 5000, place: 2500 },
  '5,000, not joined': { crowd: 5000 },
};

function fill({ sandbox }: RunningSandbox, { crowd, place }: { crowd: number; place?: number }): void {
  const challenge = sandbox.world.activity.challenges.find(({ id }) => id === CHALLENGE);
  if (!challenge) throw new Error('The challenge is gone');
  challenge.crowd = crowd;
  const { joined } = activityOf(sandbox.world.activity, MAYA);
  joined.delete(CHALLENGE);
  const score = place && challenge.best * (1 - (place - 1.5) / (crowd + 4));
  if (score) joined.set(CHALLENGE, { at: new Date().toISOString(), score: Math.round(score) });
}

/** Counts the changes to the page in one second. Only the countdown may change. */
const changesInATick = (page: Page): Promise<number> =>
  page.evaluate(`new Promise((done) => {
    let changes = 0;
    const watch = new MutationObserver((list) => { changes += list.length; });
    watch.observe(document.querySelector('#root'), { subtree: true, childList: true, characterData: true, attributes: true });
    setTimeout(() => { watch.disconnect(); done(changes); }, 1000);
  })`);

/** The first row must appear equally fast, however many members take part. */
export async function benchLeaderboard(browser: Browser, running: RunningSandbox): Promise<void> {
  running.sandbox.reset();
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-CA' });
  const page = await context.newPage();
  await signIn(page, running, 'maya@courriel.example');
  await page.getByRole('tab', { name: 'Move' }).click();
  await page.getByRole('button', { name: 'Keep current target' }).click();
  const device = await context.newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });

  const times = new Map(Object.keys(boards).map((name) => [name, [] as number[]]));
  let changes = 0;
  for (let time = 0; time < TIMES; time += 1) {
    for (const [name, list] of times) {
      fill(running, boards[name] ?? { crowd: 0 });
      // Load another board first, because its rows would otherwise appear at once.
      await inStore(page, (store) =>
        store.dispatch({ type: 'GET_CHALLENGE_LEADERBOARD', challengeId: 'around-the-lake' }),
      );
      const card = page.getByTestId('challenge-card').filter({ hasText: 'Spring steps' });
      await card.scrollIntoViewIfNeeded();
      const start = Date.now();
      await card.click();
      await page.getByTestId('ranked-list-row').first().waitFor();
      list.push(Date.now() - start);
      if (time === 0) {
        await page.waitForTimeout(2500);
        changes = Math.max(changes, await changesInATick(page));
      }
      await page.getByTestId('BACK_BTN').last().click();
      await page.getByTestId('ranked-list-row').first().waitFor({ state: 'detached' });
    }
  }
  await context.close();

  console.log(`\nThe first row of a leaderboard, on a processor ${SLOWDOWN} times as slow\n`);
  const few = median(times.get('60, at place 3') ?? []);
  for (const [name, list] of times) {
    const ratio = median(list) / few;
    console.log(
      `  ${name.padEnd(24)}${median(list).toFixed(0).padStart(5)} ms   ${ratio.toFixed(2)} times, aim: ${MOST}`,
    );
  }
  console.log(`  Changes of the page in a tick of the countdown: ${changes}, aim: 1`);
}
