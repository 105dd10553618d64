import type { Browser, BrowserContext } from '@playwright/test';
import { median, openUntil } from './browser';

const RUNS = 3;
const SLOWDOWN = 4;

/**
 * The longest acceptable waits on a cheap phone, in seconds. `habits` counts from the moment when the messages are
 * shown.
 */
const lines = [
  { name: '1.6 Mbit/s, 150 ms', kilobits: 1600, latency: 150, aims: { read: 0.7, messages: 4.5, habits: 1 } },
  { name: '400 kbit/s, 400 ms', kilobits: 400, latency: 400, aims: { read: 1.3, messages: 14, habits: 1 } },
];
type Line = (typeof lines)[number];

const WELCOME = '#root [data-testid=configPicker]';
const MESSAGES = '[data-testid=recentMessagesList]';
const HABITS = '[data-testid=habit]';

/** Seconds until the first text is shown, and until each of the elements is there. */
async function openOn(line: Line, context: BrowserContext, url: string, selectors: string[]): Promise<number[]> {
  const page = await context.newPage();
  const device = await context.newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await device.send('Network.enable');
  const throughput = (line.kilobits * 1000) / 8;
  await device.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: line.latency,
    downloadThroughput: throughput,
    uploadThroughput: throughput,
  });
  const painted = await openUntil(page, url, selectors);
  const first = await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? 0);
  await page.close();
  return [first, ...painted].map((milliseconds) => milliseconds / 1000);
}

/** `visitor` is a browser in which no member has signed in yet, and `member` one with a signed-in member. */
async function measureLine(line: Line, visitor: BrowserContext, member: BrowserContext, url: string) {
  const [read = 0, welcome = 0] = await openOn(line, visitor, url, [WELCOME]);
  const [logo = 0, messages = 0, habits = 0] = await openOn(line, member, url, [MESSAGES, HABITS]);
  return { read, welcome, logo, messages, habits };
}

export async function benchSlowLines(browser: Browser, member: BrowserContext, url: string): Promise<void> {
  console.log(`\nOn a slow line and a processor ${SLOWDOWN} times as slow, in seconds`);
  for (const line of lines) {
    const runs: Awaited<ReturnType<typeof measureLine>>[] = [];
    for (let run = 0; run < RUNS; run += 1) {
      const visitor = await browser.newContext({ viewport: { width: 390, height: 844 } });
      runs.push(await measureLine(line, visitor, member, url));
      await visitor.close();
    }
    const of = (what: keyof (typeof runs)[number]) => median(runs.map((run) => run[what]));
    const { read, messages, habits } = line.aims;
    console.log(`\n${line.name}`);
    for (const [what, seconds, aim] of [
      ['something to read', of('read'), read],
      ['the welcome page can be used', of('welcome')],
      ['signed in: the logo', of('logo')],
      ["Today's messages", of('messages'), messages],
      ['habits, after the messages', of('habits') - of('messages'), habits],
    ] as const) {
      console.log(`  ${what.padEnd(32)}${seconds.toFixed(1).padStart(5)}${aim ? `   aim: at most ${aim}` : ''}`);
    }
  }
}
