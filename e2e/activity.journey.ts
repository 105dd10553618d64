import type { FrameLocator, Page } from '@playwright/test';
import { signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const MAYA = 'maya@courriel.example';

const control = ({ url }: Tessarin, path: string, body: object) =>
  fetch(`${url}/control/${path}`, {
    method: 'PUT',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });

const openMove = async (app: Page | FrameLocator) => {
  await app.getByRole('tab', { name: 'Move' }).click();
  await app.getByRole('button', { name: 'Keep current target' }).click();
};
const card = (app: Page | FrameLocator, title: string) => app.getByTestId('challenge-card').filter({ hasText: title });
const row = (app: Page | FrameLocator, name: string) => app.getByTestId('ranked-list-row').filter({ hasText: name });

test('a member connects a tracker on its maker’s page, raises the target and reaches it', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await openMove(page);
  await page.getByTestId('moreBtn').click();
  await page.getByRole('button', { name: 'Tracker settings' }).click();

  await page.getByRole('button', { name: 'Connect, Strava' }).click();
  await page.getByTestId('trackerConnectCta').click();
  await page.getByRole('button', { name: 'Deny' }).click();
  await expect(page.getByText('We couldn’t connect your tracker')).toBeVisible();

  await control(tessarin, 'faults', { path: '/ca/active-minutes/v1/terra/trackers/auth', delayMs: 2000, times: 1 });
  await page.getByRole('button', { name: 'Connect, Garmin' }).click();
  await page.getByTestId('trackerConnectCta').click();
  await expect(page.getByTestId('GARMIN-modifying')).toBeVisible();
  await page.getByRole('button', { name: 'Allow' }).click();
  await expect(page.getByText('Tracker connected')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Disconnect, Garmin' })).toBeVisible();

  await page.getByTestId('BACK_BTN').last().click();
  await page.getByRole('tab', { name: 'Move' }).click();
  await expect(page.getByTestId('SYNCING_BANNER')).toBeVisible();
  await page.getByTestId('moreBtn').click();
  await page.getByRole('button', { name: 'Change target' }).click();
  await page.getByRole('slider').press('ArrowRight');
  await expect(page.getByTestId('progressFractionDenominator')).toHaveText('160');
  await page.keyboard.press('Escape');

  await control(tessarin, `members/${MAYA}/activity`, { minutes: 300 });
  await page.getByRole('tab', { name: 'Today' }).click();
  await page.getByRole('tab', { name: 'Move' }).click();
  await expect(page.getByText('Awesome effort!')).toBeVisible();
});

test('on a phone in French, a member joins a challenge, finds the leaderboard, invites a colleague and leaves', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA, 'phone');
  await page.evaluate("simulatedPhone.setLanguage('fr-CA')");
  await page.reload();
  // On a slow machine, the tabs are translated only at the next start, so this finds the tab by its position.
  await page.getByRole('tab').nth(1).click();
  await page.getByRole('button', { name: 'Garder l’objectif actuel' }).click();
  await card(page, 'Le tour du lac').click();
  await page.getByRole('button', { name: 'Rejoignez le défi' }).click();
  await row(page, 'Maya T.').scrollIntoViewIfNeeded();
  await expect(row(page, 'Maya T.')).toContainText('18');

  await page.getByTestId('moreBtn').last().click();
  await page.getByRole('button', { name: 'Inviter un(e) collègue' }).click();
  const link = await page.getByText(/wellness_challenges&id=around-the-lake/).textContent();
  await page.getByRole('button', { name: 'Copier' }).click();

  await page.getByTestId('moreBtn').last().click();
  await page.getByRole('button', { name: 'Abandonnez le défi' }).click();
  await page.getByRole('button', { name: 'Oui, Abandonnez' }).click();
  await expect(row(page, 'Maya T.')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Rejoignez le défi' })).toBeVisible();

  await page.getByTestId('BACK_BTN').last().click();
  await expect(page.getByTestId('description')).toBeHidden();
  await page.evaluate(`simulatedPhone.openLink(${JSON.stringify(link)})`);
  await expect(page.getByRole('button', { name: 'Rejoignez le défi' })).toBeVisible();
});

test('a member connects an iPhone, and another tracker on a page over the app', async ({ page, tessarin }) => {
  await signIn(page, tessarin, MAYA, 'phone');
  await openMove(page);
  await page.getByTestId('moreBtn').click();
  await page.getByRole('button', { name: 'Tracker settings' }).click();
  await page.getByRole('button', { name: 'Connect, Apple Health' }).click();
  await page.getByTestId('trackerConnectCta').click();
  await expect(page.getByRole('button', { name: 'Disconnect, Apple Health' })).toBeVisible();

  await page.getByRole('button', { name: 'Connect, Garmin' }).click();
  await page.getByTestId('trackerConnectCta').click();
  await page.frameLocator('.sign-in-page iframe').getByRole('button', { name: 'Allow' }).click();
  await expect(page.getByRole('button', { name: 'Disconnect, Garmin' })).toBeVisible();
});
