import type { Browser, BrowserContext } from '@playwright/test';
import { signIn } from '../e2e/member';
import { type RunningSandbox, startSandbox } from '../sandbox/server';
import { measureStart, median, openBrowser, type Start } from './browser';
import { benchConversation } from './conversation';
import { benchLeaderboard } from './leaderboard';
import { benchSlowLines } from './slowLines';

const RUNS = 10;
const MEASURES = ['milliseconds', 'scriptKilobytes', 'memoryMegabytes'] as const;
const FIRST_SCREEN = '[data-testid=LOADING_SCREEN]';

type Kind = {
  name: string;
  path: string;
  /** The element that ends the measurement. */
  until: string;
  isSignedIn?: boolean;
  /** The aims, as multiples of what the bare app needs. */
  aims?: Partial<Record<keyof Start, number>>;
};

const bare: Kind = { name: 'a bare app', path: '/bare/', until: FIRST_SCREEN };
const kinds: Kind[] = [
  { name: 'to the first screen', path: '/', until: FIRST_SCREEN, aims: { milliseconds: 1.35, scriptKilobytes: 1.5 } },
  { name: 'signed in, to the tabs', path: '/', until: '[role=tab]', isSignedIn: true, aims: { milliseconds: 2.5 } },
];

const SERVICES = ['/ca/*', '/flags*'];
const DELAY_MILLISECONDS = 200;
const MOST_OF_DELAY = 450;

const newVisitor = (browser: Browser) => browser.newContext({ viewport: { width: 390, height: 844 } });

async function newMember(browser: Browser, sandbox: RunningSandbox): Promise<BrowserContext> {
  const context = await newVisitor(browser);
  const page = await context.newPage();
  await signIn(page, sandbox, 'maya@courriel.example');
  await page.close();
  return context;
}

/** Measures how much longer a member waits for the tabs when every answer is delayed. */
async function benchLateAnswers(member: BrowserContext, { url, sandbox }: RunningSandbox): Promise<void> {
  const times: Record<'prompt' | 'late', number[]> = { prompt: [], late: [] };
  for (let run = 0; run < RUNS; run += 1) {
    for (const [kind, list] of Object.entries(times)) {
      sandbox.faults.clear();
      if (kind === 'late') for (const path of SERVICES) sandbox.faults.add({ path, delayMs: DELAY_MILLISECONDS });
      const page = await member.newPage();
      list.push((await measureStart(page, url, '[role=tab]')).milliseconds);
      await page.close();
    }
  }
  sandbox.faults.clear();
  const more = median(times.late) - median(times.prompt);
  console.log(`\nSigned in, with every answer ${DELAY_MILLISECONDS} ms late`);
  console.log(`  ${more.toFixed(0)} ms longer to the tabs, aim: at most ${MOST_OF_DELAY}`);
}

async function main() {
  const sandbox = await startSandbox();
  const browser = await openBrowser();
  const member = await newMember(browser, sandbox);
  const starts = new Map<Kind, Start[]>([bare, ...kinds].map((kind) => [kind, []]));
  for (let run = 0; run < RUNS; run += 1) {
    for (const [{ path, until, isSignedIn }, list] of starts) {
      const context = isSignedIn ? member : await newVisitor(browser);
      const page = await context.newPage();
      list.push(await measureStart(page, sandbox.url + path, until));
      await (isSignedIn ? page : context).close();
    }
  }

  const medianOf = (kind: Kind, measure: keyof Start) =>
    median((starts.get(kind) ?? []).map((start) => start[measure]));
  console.log(`\nStarts with nothing cached, medians of ${RUNS} in turn\n`);
  for (const measure of MEASURES) {
    const yardstick = medianOf(bare, measure);
    console.log(`${measure}\n  ${bare.name.padEnd(24)}${yardstick.toFixed(0).padStart(5)}`);
    for (const kind of kinds) {
      const value = medianOf(kind, measure);
      const aim = kind.aims?.[measure];
      const ratio = `${(value / yardstick).toFixed(2)} times${aim ? `, aim: at most ${aim}` : ''}`;
      console.log(`  ${kind.name.padEnd(24)}${value.toFixed(0).padStart(5)}   ${ratio}`);
    }
  }
  await benchLateAnswers(member, sandbox);
  await benchSlowLines(browser, member, sandbox.url);
  await benchConversation(browser, sandbox);
  await benchLeaderboard(browser, sandbox);
  await browser.close();
  await sandbox.close();
}

main();
