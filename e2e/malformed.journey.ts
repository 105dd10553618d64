import type { Page, Route } from '@playwright/test';
import { logInButton, signIn } from './member';
import { expect, test } from './tessarin';

/** The services that answer before signing in, and those that answer a member on Today. */
const BEFORE = '/flags|/cms/';
const ALL = '/flags|/ca/(?!collector|assets|errors)';

type Answers = Map<string, unknown>;

/** Records the answers that the page receives, by path. */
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

/** The same answer with an object in place of each text, and a text in place of each list. */
function malformed(value: unknown): unknown {
  if (typeof value === 'string') return { text: value };
  if (Array.isArray(value)) return 'a list';
  if (typeof value !== 'object' || value === null) return [value];
  return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, malformed(entry)]));
}

/**
 * Malforms the answer only once, because the app repeats requests that it depends on, and signs out if they keep
 * failing.
 */
async function malformOnce(page: Page, path: string, body: unknown): Promise<void> {
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const answer = (route: Route) => route.fulfill({ json: malformed(body) });
  await page.route(({ pathname }) => pathname === path, answer, { times: 1 });
}

test('the welcome screen appears whatever the services answer', async ({ page, tessarin }) => {
  const answers = await listen(page, BEFORE);
  await page.goto(tessarin.url);
  await logInButton(page).waitFor();
  await expect.poll(() => answers.size).toBeGreaterThan(0);
  for (const [path, body] of [...answers]) {
    await malformOnce(page, path, body);
    await page.reload();
    await expect(logInButton(page), path).toBeVisible();
  }
});

test('a member can always continue, whatever a service answers', async ({ page, tessarin }) => {
  test.setTimeout(180_000);
  await signIn(page, tessarin, 'maya@courriel.example');
  const answers = await listen(page, ALL);
  await page.reload();
  const wayToCare = page.getByRole('tab', { name: 'Chat' });
  await wayToCare.waitFor();
  await page.waitForLoadState('networkidle');
  expect(answers.size).toBeGreaterThan(12);

  for (const [path, body] of [...answers]) {
    await malformOnce(page, path, body);
    await page.reload();
    // If the member's data can't be read, a screen with a button to try again appears.
    const wayOn = wayToCare.or(page.getByRole('button')).first();
    await expect(wayOn, path).toBeVisible({ timeout: 30_000 });
  }
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.reload();
  await wayToCare.waitFor();
});
