import {
  cpSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { SourceMap, type SourceMapping } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { startSandbox } from '../sandbox/server';
import { newest, openInbox } from './inbox';
import { home, signIn } from './member';
import { newcomer } from './newcomer';
import { accept, BOTH, CAMERA, call, openPractice, seen } from './practice';
import { test as base, expect } from './tessarin';

const MAYA = 'maya@courriel.example';
const SCRIPTS = '_expo/static/js';

/** A copy of the built app, whose files can be replaced while a page is open. */
const test = base.extend<{ release: () => void }, { served: string }>({
  served: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from the pattern what the fixture needs
    async ({}, use) => {
      const root = mkdtempSync(join(tmpdir(), 'release-'));
      // Leaves out the compressed files, because they would not contain the changes below.
      const filter = (file: string) => !file.endsWith('.br');
      cpSync(join(__dirname, '../build/web'), join(root, 'build/web'), { recursive: true, filter });
      symlinkSync(join(__dirname, '../sandbox'), join(root, 'sandbox'));
      await use(root);
      rmSync(root, { recursive: true });
    },
    { scope: 'worker' },
  ],
  running: [
    async ({ ahead: _, served }, use) => {
      const running = await startSandbox({ root: served });
      await use(running);
      await running.close();
    },
    { scope: 'worker' },
  ],
  /** Installs the next release, in which all scripts have new addresses and the old ones are gone. */
  release: async ({ served }, use) => {
    await use(() => {
      const folder = join(served, 'build/web');
      const [before = ''] = readdirSync(join(folder, SCRIPTS));
      const after = `${before}-next`;
      renameSync(join(folder, SCRIPTS, before), join(folder, SCRIPTS, after));
      const scripts = readdirSync(join(folder, SCRIPTS, after)).map((name) => join(SCRIPTS, after, name));
      for (const name of ['index.html', ...scripts]) {
        const file = join(folder, name);
        writeFileSync(file, readFileSync(file, 'utf8').replaceAll(`${SCRIPTS}/${before}/`, `${SCRIPTS}/${after}/`));
      }
    });
  },
});

const scriptsOn = (page: Page): Promise<number> =>
  page.evaluate(() => performance.getEntriesByType('resource').filter(({ name }) => name.includes('/_expo/')).length);

/** Waits until the page has preloaded scripts, because most releases come later than that. */
const hasFetchedAhead = (page: Page) =>
  expect(async () => {
    const before = await scriptsOn(page);
    await page.waitForTimeout(1000);
    expect(await scriptsOn(page)).toBe(before);
  }).toPass();

test('a member who signs in after a release gets to the tabs', async ({ page, tessarin, release }) => {
  const maya = await newcomer(page, tessarin);
  await hasFetchedAhead(page);
  release();
  await maya.logIn(MAYA);
  await maya.settleIn();
  await expect(maya.tabs).toHaveCount(5);
});

test('a sign-up that a release interrupts continues at the same step', async ({ page, tessarin, release }) => {
  const jo = await newcomer(page, tessarin);
  await jo.signUp('jo@courriel.example');
  await jo.verifyAddress();
  await jo.readConsent();
  await hasFetchedAhead(page);
  release();
  await jo.agree();
  await page.getByTestId('loadScreenAgain').click();
  await jo.fillInProfile();
  await jo.skipCoverage();
  await page.getByText(jo.texts.PublicComputerScreen.title).waitFor();
  await hasFetchedAhead(page);
  release();
  // Today loads its scripts without a press, so the page also reloads by itself.
  await jo.settleIn({ hasCoverage: false });
  await expect(jo.tabs).toHaveCount(1);
});

test('a call rings after a release, and can be answered', async ({ page, context, tessarin, release }) => {
  await context.grantPermissions(CAMERA);
  await signIn(page, tessarin, MAYA);
  await hasFetchedAhead(page);
  release();
  const nurse = await openPractice(context.browser(), tessarin);
  await call(nurse);
  await accept(page).click();
  for (const side of [page, nurse]) await expect.poll(() => seen(side)).toEqual(BOTH);
});

test('a screen whose script is gone after a release opens after a reload, which loses no text', async ({
  page,
  tessarin,
  release,
}) => {
  await page.route(/\/PractitionerScreen-/, (route) => route.abort());
  await signIn(page, tessarin, MAYA);
  await openInbox(page);
  await newest(page).click();
  const message = page.getByTestId('input-bar');
  await message.fill('It hurts when I');
  await hasFetchedAhead(page);
  release();
  await page.unroute(/\/PractitionerScreen-/);

  const profile = page.getByRole('button', { name: /Hélène/ }).first();
  const tryAgain = page.getByTestId('loadScreenAgain');
  await profile.click();
  await tryAgain.click();
  await expect(tryAgain).toBeVisible();
  await page.goBack();
  await expect(message).toHaveValue('It hurts when I');

  await message.fill('');
  await profile.click();
  await tryAgain.click();
  await expect(home(page)).toBeVisible();
});

test('the source maps lead from a compressed script to the original line', () => {
  const thrown = 'The sign-in window was closed';
  const folder = join(__dirname, '../build/web', SCRIPTS, 'web');
  const found = readdirSync(folder).flatMap((name) => {
    const lines = readFileSync(join(folder, name), 'utf8').split('\n');
    const line = lines.findIndex((text) => text.includes(thrown));
    return line < 0 ? [] : [{ name, line, column: lines[line]?.indexOf(thrown) ?? 0 }];
  });
  expect(found).toHaveLength(1);
  for (const { name, line, column } of found) {
    const map = JSON.parse(readFileSync(join(__dirname, '../build/source-maps/web', `${name}.map`), 'utf8'));
    const origin = new SourceMap(map).findEntry(line, column) as SourceMapping;
    expect(origin.originalSource).toBe('/App/Platform/signInBrowser.web.ts');
    const source = readFileSync(join(__dirname, '..', origin.originalSource), 'utf8').split('\n');
    expect(source[origin.originalLine]).toContain(thrown);
  }
});
