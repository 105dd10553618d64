// Takes the screenshots in the README: node scripts/screenshots.mjs
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { tsImport } from 'tsx/esm/api';
import { build } from './build.mjs';
import { prepareChromium, root } from './prepare.mjs';

process.env.TZ = 'America/Toronto';
const load = (file) => tsImport(`../${file}`, import.meta.url);
const { startSandbox } = await load('sandbox/server.ts');
const { signIn, home } = await load('e2e/member.ts');
const { openInbox, newest } = await load('e2e/inbox.ts');
const { MOMENT, millisecondsUntil, turnClock } = await load('e2e/moment.ts');

const folder = join(root, 'docs');
mkdirSync(folder, { recursive: true });

await Promise.all([build('web'), build('phone')]);
// A fixed date and time, so that the pictures change only when the app does.
turnClock(millisecondsUntil(MOMENT));
const sandbox = await startSandbox();
const browser = await chromium.launch({ executablePath: prepareChromium() });

async function take(name, device, go) {
  const context = await browser.newContext({ viewport: { width: 390, height: 700 }, locale: 'en-CA' });
  await context.clock.install({ time: Date.now() });
  const page = await context.newPage();
  await signIn(page, sandbox, 'maya@courriel.example', device);
  await go(page);
  await page.mouse.move(0, 0);
  await page.waitForLoadState('networkidle');
  await page.screenshot({ path: join(folder, `${name}.png`), animations: 'disabled' });
  await context.close();
}

await take('today', 'phone', async (page) => {
  // Close two notices, which would hide half of the page.
  for (const title of ['Signed up with a work email?', 'Enjoying Tessarin?']) {
    await page.getByText(title).waitFor();
    await page.getByRole('button', { name: 'Close' }).first().click();
  }
  await home(page).click();
});
await take('conversation', 'browser', async (page) => {
  await openInbox(page);
  await newest(page).click();
  await page.getByText('is assigned to this chat').waitFor();
  await page.setViewportSize({ width: 1000, height: 700 });
});

await browser.close();
await sandbox.close();
