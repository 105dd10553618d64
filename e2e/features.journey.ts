import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { home, signIn } from './member';
import { expect, test } from './tessarin';

const LATE_PART = '**/features-*.js';

const [, list = ''] = /Feature>> = {(.*?)}/s.exec(readFileSync('App/features.ts', 'utf8')) ?? [];
/** Signing in ends at the home tab, so these journeys can't do without it. */
const names = (list.match(/\w+/g) ?? []).filter((name) => name !== 'home');

/** Removes a feature from the list when the app reads it. */
const without = (page: Page, missing: string) =>
  page.addInitScript((missing) => {
    const valuesOf = Object.values;
    Object.values = (record: object) => {
      if (!('messaging' in record && 'home' in record)) return valuesOf(record);
      Object.assign(window, { missing });
      return valuesOf(Object.fromEntries(Object.entries(record).filter(([name]) => name !== missing)));
    };
  }, missing);

for (const name of names) {
  test(`the app starts and signs in without the feature ${name}`, async ({ page, tessarin }) => {
    await without(page, name);
    await signIn(page, tessarin, 'maya@courriel.example');
    await page.reload();
    await page.waitForFunction((name) => (window as { missing?: string }).missing === name, name);
    await home(page).waitFor();
  });
}

test('a member gets in when the script with the features fails to load several times', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  let lost = 0;
  await page.route(LATE_PART, (route) => {
    lost += 1;
    return lost < 4 ? route.abort() : route.continue();
  });
  await page.reload();
  await home(page).waitFor();
  expect(lost).toBeGreaterThan(3);
});

test('the first scripts contain no texts of the features behind the tabs', async ({ request, tessarin }) => {
  const page = await (await request.get(tessarin.url)).text();
  const addresses = Array.from(page.matchAll(/<script src="([^"]+)"/g), ([, address = '']) => tessarin.url + address);
  const first = (await Promise.all(addresses.map(async (address) => (await request.get(address)).text()))).join('\n');
  expect(first).toContain('Log In');

  const read = (file: string) => readFileSync(file, 'utf8');
  const early = ['I18n/en/common', 'I18n/en/onboarding', 'Config/brands']
    .map((name) => read(`App/${name}.ts`))
    .join('');
  const sentences = readdirSync('App')
    .map((folder) => `App/${folder}/texts/en.ts`)
    .filter(existsSync)
    .flatMap((file) => read(file).match(/(?<=')[a-zA-Z ,.?]{25,}(?=')/g) ?? [])
    .filter((sentence) => !early.includes(sentence));
  expect(sentences.length).toBeGreaterThan(100);
  expect(sentences.filter((sentence) => first.includes(sentence))).toEqual([]);
});
