import type { FrameLocator, Page } from '@playwright/test';
import { signIn } from './member';
import { expect, phoneApp, type Tessarin, test } from './tessarin';

const MAYA = 'maya@courriel.example';
const BREATHS = 'Take four slow breaths';

const row = (app: Page | FrameLocator, title: string) => app.getByTestId('habit').filter({ hasText: title });

const beSlow = ({ url }: Tessarin, path: string, delayMs: number) =>
  fetch(`${url}/control/faults`, {
    method: 'PUT',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ path, delayMs }),
  });

test('a member adds a habit, marks it done, looks back on it, links it to a moment of the day, and removes it', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByRole('button', { name: 'Food' }).click();
  await page.getByRole('button', { name: 'Add something green' }).click();
  const title = (await page.getByTestId('title').textContent()) ?? '';
  await page.getByRole('button', { name: 'Track habit' }).click();

  const done = page.getByRole('checkbox', { name: `${title}, done today` });
  await done.click();
  await expect(done).toBeChecked();
  await expect(page.getByTestId('confetti')).toBeAttached();
  // The animation must not stay on the screen when the member leaves the tab while it runs.
  await page.getByRole('tab', { name: 'Move' }).click();
  await page.getByRole('button', { name: 'Keep current target' }).click();
  await page.getByRole('tab', { name: 'Today' }).click();
  await expect(page.getByTestId('confetti').getByText('💯').first()).toBeHidden();

  // The description that screen readers read.
  const today = new Date().toLocaleDateString('en', { month: 'long', day: 'numeric', year: 'numeric' });
  await expect(page.getByRole('button', { name: today })).toHaveAccessibleDescription('33% done');
  await page.getByRole('button', { name: `See total progress, ${title}` }).click();
  await expect(page.getByRole('img', { name: `${today}, done` })).toBeVisible();
  await expect(page.getByRole('img', { name: 'Done 1 time this week' })).toBeVisible();
  await expect(page.getByTestId('habitProgressModal')).toContainText('1longest daily streak');
  await page.getByTestId('closeHabitProgressModal').click();

  await page.getByRole('button', { name: `Edit habit, ${title}` }).click();
  await page.getByTestId('promptEditCta').click();
  await page.getByTestId('promptOption').first().click();
  await expect(row(page, title).getByTestId('habitSubtitle')).toBeVisible();

  await page.getByRole('button', { name: `Edit habit, ${title}` }).click();
  await page.getByRole('button', { name: /Remove Habit/ }).click();
  await expect(row(page, title)).toHaveCount(0);
});

test('habits that are ticked off quickly are all marked, and a double click marks one', async ({ page, tessarin }) => {
  const own = tessarin.sandbox.world.habits.get('7001');
  const more = ['stretch', 'same-hour', 'three-good-things', 'tomorrow-list'];
  Object.assign(own ?? {}, Object.fromEntries(more.map((id) => [id, { ...own?.water, done: new Set() }])));
  await signIn(page, tessarin, MAYA);
  const buttons = page.getByRole('checkbox', { name: /, done today$/ });
  await expect(buttons).toHaveCount(6);

  const press = async (index: number, pause: number) => {
    await buttons.nth(index).click();
    await page.waitForTimeout(pause);
  };
  const marked = page.getByRole('checkbox', { checked: true });
  // She goes from one row to the next, and doesn't wait for anything.
  tessarin.sandbox.faults.add({ path: '/ca/*', delayMs: 300 });
  for (const index of [0, 1, 2, 3, 4]) await press(index, 700);
  await expect(marked).toHaveCount(5);

  // The answer comes before the second click.
  tessarin.sandbox.faults.clear();
  await press(5, 300);
  await press(5, 500);
  await expect(marked).toHaveCount(6);
});

test('a member looks back on a habit to its first day, two years ago', async ({ page, tessarin }) => {
  const water = tessarin.sandbox.world.habits.get('7001')?.water;
  Object.assign(water ?? {}, { startedAt: '2025-01-06' });
  await signIn(page, tessarin, MAYA);
  await page.getByRole('button', { name: 'See total progress, Start with a glass of water' }).click();
  await expect(page.getByRole('img', { name: /, done$/ }).last()).toBeInViewport();
  await page.getByTestId('todayMark').hover();
  await page.mouse.wheel(0, -20_000);
  await expect(page.getByRole('img', { name: 'January 6, 2025, not done' })).toBeInViewport();
});

test('a page left open overnight loads the new day when the member returns to it', async ({ page, tessarin }) => {
  await page.clock.install();
  await signIn(page, tessarin, MAYA);
  const habits = page.getByRole('checkbox', { name: /, done today$/ });
  await expect(habits.first()).toBeVisible();
  const count = await habits.count();
  const turn = (state: 'hidden' | 'visible') =>
    page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await page.waitForLoadState('networkidle');
  await turn('hidden');
  tessarin.sandbox.world.accounts.expireAccessTokens();
  tessarin.sandbox.recorder.clear();

  const NIGHT = 22 * 60 * 60_000;
  await page.clock.fastForward(NIGHT);
  const name = new Date(Date.now() + NIGHT).toLocaleDateString('en', {
    month: 'long',
    day: 'numeric',
    year: 'numeric',
  });
  await expect(page.getByRole('button', { name })).toHaveAttribute('aria-current', 'true');
  const asked = async () => (await tessarin.recorded('requests')).filter(({ path }) => /\/habits/.test(String(path)));
  expect(await asked()).toEqual([]);

  await turn('visible');
  await expect(habits).toHaveCount(count);
  await expect(page.getByTestId('retry')).toHaveCount(0);
});

test('on a phone, a habit added from a slow library while another day is shown sends reminders', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA, 'phone');
  await page.setViewportSize({ width: 1200, height: 1000 });
  await page.clock.install();
  await page.goto(`${tessarin.url}/phone/`);
  const app = phoneApp(page);
  await app.getByTestId('dayItem').nth(6).click();
  await beSlow(tessarin, '/ca/cms/habit/four-breaths', 3000);

  await app.getByRole('button', { name: 'Add', exact: true }).click();
  await app.getByRole('button', { name: 'Stress' }).click();
  await app.getByRole('button', { name: BREATHS }).click();
  await app.getByRole('button', { name: 'Track habit' }).click();
  await app.getByTestId('promptOption').first().click();

  const soon = new Date(Date.now() + 5 * 60_000);
  const time = soon.toTimeString().slice(0, 5);
  await app.getByRole('button', { name: 'What time?' }).click();
  await app.locator('input[type="time"]').fill(time);
  await app.getByRole('button', { name: 'Save' }).click();
  await expect(app.getByTestId('reminderView')).toBeHidden();

  // The reminder comes even when the app is closed.
  await page.getByRole('button', { name: /^Close/ }).click();
  await page.clock.fastForward(soon.setSeconds(5) - Date.now());
  await expect(page.locator('#banner')).toContainText(BREATHS);
});

test('a member adds a shared habit from its link, in French too', async ({ page, tessarin }) => {
  await signIn(page, tessarin, MAYA, 'phone');
  await page.evaluate("simulatedPhone.setLanguage('fr-CA')");
  await page.reload();
  await page.getByTestId('habits').waitFor();
  await page.evaluate(
    "simulatedPhone.openLink('https://tessarin.example/?$deeplink_path=habitDetailScreen&id=stretch&services=wellness_habits&share=true')",
  );
  await page.getByRole('button', { name: 'Suivre l’habitude' }).click();
  await expect(page.getByText('Planifiez le bon moment')).toBeVisible();
  await expect(row(page, 'S’étirer deux minutes')).toBeVisible();
});
