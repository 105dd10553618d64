import type { Page, Route } from '@playwright/test';
import { logInButton, signIn } from './member';
import { expect, test } from './tessarin';

/** What the services answer before anybody signs in, and to a member whose home is open. */
const BEFORE = '/flags|/cms/';
const ALL = '/flags|/ca/(?!collector|assets|errors)';

type Answers = Map<string, unknown>;

/** Notes what the page is told, by address. */
async function listen(page: Page, services: string): Promise<Answers> {
  const answers: Answers = new Map();
  page.on('response', async (response) => {
    const { pathname } = new URL(response.url());
    if (response.request().method() !== 'GET' || !new RegExp(services).test(pathname)) return;
    const body = await response.json().catch(() => undefined);
    if (body !== undefined) answers.set(pathname, body);
  });
  return answers;
}

/** The same document with a record in the place of every text, and a text in the place of every list. */
function spoilt(value: unknown): unknown {
  if (typeof value === 'string') return { text: value };
  if (Array.isArray(value)) return 'a list';
  if (typeof value !== 'object' || value === null) return [value];
  return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, spoilt(entry)]));
}

/** Once: what the app can't do without it asks for again, and ends the session when that never helps. */
async function spoil(page: Page, path: string, body: unknown): Promise<void> {
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const answer = (route: Route) => route.fulfill({ json: spoilt(body) });
  await page.route(({ pathname }) => pathname === path, answer, { times: 1 });
}

test('before a member signs in, no answer leaves a white page', async ({ page, tessarin }) => {
  const answers = await listen(page, BEFORE);
  await page.goto(tessarin.url);
  await logInButton(page).waitFor();
  await expect.poll(() => answers.size).toBeGreaterThan(0);
  for (const [path, body] of [...answers]) {
    await spoil(page, path, body);
    await page.reload();
    await expect(logInButton(page), path).toBeVisible();
  }
});

test('whatever a service answers, a member is led on, also after a reload', async ({ page, tessarin }) => {
  test.setTimeout(180_000);
  await signIn(page, tessarin, 'maya@courriel.example');
  const answers = await listen(page, ALL);
  await page.reload();
  const wayToCare = page.getByRole('tab', { name: 'Chat' });
  await wayToCare.waitFor();
  await page.waitForLoadState('networkidle');
  expect(answers.size).toBeGreaterThan(12);

  for (const [path, body] of [...answers]) {
    await spoil(page, path, body);
    await page.reload();
    // A record that can't be read leads to a gate, which asks for it anew.
    const wayOn = wayToCare.or(page.getByRole('button')).first();
    await expect(wayOn, path).toBeVisible({ timeout: 30_000 });
  }
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.reload();
  await wayToCare.waitFor();
});
