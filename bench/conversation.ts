import type { Browser, Page } from '@playwright/test';
import { HEADACHE, MAYA, NURSE, newest, openInbox } from '../e2e/inbox';
import { inStore, signIn } from '../e2e/member';
import type { RunningSandbox } from '../sandbox/server';
import { median } from './browser';

const SLOWDOWN = 4;
const TIMES = 10;
const WHEEL_TURNS = 150;

/** Fills the open app's state as if the member had scrolled back through that many messages. */
const fill = (page: Page, count: number) =>
  inStore(
    page,
    (store, { channelId, authors, length }) => {
      const posts = Array.from({ length }, (_, index) => {
        const at = Date.now() - 3_600_000 * (length - index + 1);
        const id = `bench${index}`;
        const message = `${index}: It hurts when I swallow, and a little when I do not. ${'And again. '.repeat(index % 9)}`;
        const user_id = authors[index % 3 === 0 ? 0 : 1] ?? '';
        return { id, channel_id: channelId, user_id, create_at: at, update_at: at, type: '', message, props: {} };
      });
      const order = posts.map(({ id }) => id).reverse();
      const postData = { order, posts: Object.fromEntries(posts.map((post) => [post.id, post])), missingData: false };
      store.dispatch({ type: 'FETCH_POSTS_SUCCESS', channelId, postData });
      store.dispatch({ type: 'SET_ALL_OLDER_POSTS_FETCHED', channelId, allOlderPostsFetched: true });
    },
    { channelId: HEADACHE, authors: [MAYA, NURSE], length: count },
  );

/** Milliseconds from a change of the state until the next frame is drawn. Fails if that frame doesn't show the text. */
const untilShown = (page: Page, text: string, action: object) =>
  inStore(
    page,
    (store, given) =>
      new Promise<number>((resolve, reject) => {
        const start = performance.now();
        store.dispatch(given.action as never);
        requestAnimationFrame(() => {
          const isThere = document.querySelector('[role=log]')?.textContent?.includes(given.text);
          // The browser has finished the frame when the next task begins.
          setTimeout(() =>
            isThere ? resolve(performance.now() - start) : reject(new Error('Not in the first frame')),
          );
        });
      }),
    { text, action },
  );

/** Counts key presses after which the browser took more than two frames to show the letter. */
async function slowKeys(page: Page): Promise<number> {
  await page.evaluate(`
    slowKeys = 0;
    new PerformanceObserver((list) => {
      for (const { name, duration } of list.getEntries()) if (name === 'keydown' && duration > 34) slowKeys += 1;
    }).observe({ type: 'event', durationThreshold: 16 });
  `);
  await page.getByTestId('input-bar').focus();
  await page.keyboard.type('It is a little better than it was this morning.', { delay: 60 });
  return page.evaluate('slowKeys');
}

/** Scrolls back quickly. Counts the frames that show neither a message from the last frame nor the one above it. */
async function leaps(page: Page): Promise<number> {
  await page.evaluate(`
    leaps = 0;
    let oldest;
    (function look() {
      const { top, bottom } = document.querySelector('[role=log]').getBoundingClientRect();
      const inSight = Array.from(document.querySelectorAll('[data-message]')).filter((message) => {
        const place = message.getBoundingClientRect();
        return place.bottom > top && place.top < bottom;
      });
      // Messages that arrived during the test have no number.
      const numbers = inSight.map(({ textContent }) => parseInt(textContent)).filter((number) => number >= 0);
      if (numbers.length > 0) {
        if (Math.max(...numbers) < oldest - 1) leaps += 1;
        oldest = Math.min(...numbers);
      }
      requestAnimationFrame(look);
    })();
  `);
  await page.getByRole('log').hover();
  for (let turn = 0; turn < WHEEL_TURNS; turn += 1) {
    await page.mouse.wheel(0, -700);
    await page.waitForTimeout(30);
  }
  return page.evaluate('leaps');
}

async function measure(browser: Browser, sandbox: RunningSandbox, count: number) {
  sandbox.sandbox.reset();
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-CA' });
  const page = await context.newPage();
  const messages = page.getByRole('log');
  await signIn(page, sandbox, 'maya@courriel.example');
  await openInbox(page);
  await fill(page, count);
  const device = await context.newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });

  const opening = [];
  for (let time = 0; time < TIMES; time += 1) {
    const start = Date.now();
    await newest(page).click();
    await messages.waitFor();
    opening.push(Date.now() - start);
    await page.getByTestId('BACK_BTN').last().click();
    await messages.waitFor({ state: 'detached' });
  }
  await newest(page).click();
  await messages.waitFor();

  // This comes before anything is sent, because the care team's answers would disturb the measurement.
  const late = await slowKeys(page);

  const received = [];
  const sent = [];
  for (let time = 0; time < TIMES; time += 1) {
    const at = Date.now();
    const answer = { id: `new${at}`, channel_id: HEADACHE, user_id: NURSE, create_at: at, update_at: at, type: '' };
    const posts = { [answer.id]: { ...answer, message: `And now? ${time}` } };
    const postData = { order: [answer.id], posts, missingData: false };
    received.push(await untilShown(page, `And now? ${time}`, { type: 'RECEIVE_POSTS', channelId: HEADACHE, postData }));
    const text = `Better. ${time}`;
    const submit = { type: 'SUBMIT_TEXT_POST_REQUEST', channelId: HEADACHE, userId: MAYA, text, timeStamp: at + 1 };
    sent.push(await untilShown(page, text, submit));
    await page.waitForTimeout(200);
  }

  await device.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const leapt = await leaps(page);
  await context.close();
  return { opening: median(opening), received: median(received), sent: median(sent), 'slow keys': late, leaps: leapt };
}

/** A conversation must stay fast, however long it becomes. */
export async function benchConversation(browser: Browser, sandbox: RunningSandbox): Promise<void> {
  console.log(`\nA conversation on a processor ${SLOWDOWN} times as slow, in milliseconds\n`);
  const [short, long] = [await measure(browser, sandbox, 100), await measure(browser, sandbox, 10_000)];
  for (const what of ['opening', 'received', 'sent', 'slow keys', 'leaps'] as const) {
    const [few, many] = [short[what].toFixed(0).padStart(5), long[what].toFixed(0).padStart(5)];
    console.log(`  ${what.padEnd(12)}100 posts ${few}   10,000 posts ${many}`);
  }
}
