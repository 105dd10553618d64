import type { FrameLocator, Page } from '@playwright/test';
import { signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const MAYA = 'maya@courriel.example';

const setGeneration = ({ url }: Tessarin, isCurrent: boolean) =>
  fetch(`${url}/control/flags`, {
    method: 'PUT',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ 'terra-driven-wellness': isCurrent }),
  });

const card = (app: Page | FrameLocator, title: string) => app.getByTestId('challenge-card').filter({ hasText: title });

test.beforeEach(({ tessarin }) => setGeneration(tessarin, false));

test('a member with the older wellness centre connects a tracker there, joins a team and leaves it', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await page.getByRole('tab', { name: 'Move' }).click();
  await page.getByRole('button', { name: 'Keep current target' }).click();
  await page.getByTestId('moreBtn').click();
  await page.getByRole('button', { name: 'Tracker settings' }).click();
  await page.getByRole('button', { name: 'Connect, Garmin' }).click();
  await page.getByTestId('trackerConnectCta').click();
  await page.getByRole('button', { name: 'Deny' }).click();
  await expect(page.getByText('We didn’t get permission to read your activity.')).toBeVisible();
  await page.getByRole('button', { name: 'Connect, Garmin' }).click();
  await page.getByRole('button', { name: 'Allow' }).click();
  await expect(page.getByText('Tracker connected')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Disconnect, Garmin' })).toBeVisible();

  await page.getByTestId('BACK_BTN').last().click();
  await page.getByRole('tab', { name: 'Move' }).click();
  await expect(page.getByTestId('SYNCING_BANNER')).toBeVisible();
  await card(page, 'Three floors').click();
  await page.getByRole('button', { name: 'Join Challenge' }).click();
  await page.getByTestId('team').filter({ hasText: 'Rooftop' }).click();
  await expect(page.getByTestId('teamsModal')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Join Challenge' })).toBeHidden();

  await page.getByTestId('pressable-participant').filter({ hasText: 'Rooftop' }).click();
  await expect(page.getByTestId('leaderboardTitle').last()).toHaveText('Team members (41)');
  await expect(page.getByTestId('participantName').filter({ hasText: 'Maya T.' })).toBeVisible();
  await page.getByTestId('BACK_BTN').last().click();

  await page.getByTestId('moreBtn').last().click();
  await page.getByRole('button', { name: 'Leave challenge' }).click();
  await page.getByRole('button', { name: 'Yes, leave' }).click();
  await expect(page.getByRole('button', { name: 'Join Challenge' })).toBeVisible();
});

test('on an iPhone in French, a member joins a challenge alone and invites a colleague', async ({ page, tessarin }) => {
  await signIn(page, tessarin, MAYA, 'phone');
  await page.evaluate("simulatedPhone.setLanguage('fr-CA')");
  await page.reload();
  // On a slow machine, the tabs are translated only at the next start, so this finds the tab by its position.
  await page.getByRole('tab').nth(1).click();
  await page.getByRole('button', { name: 'Garder l’objectif actuel' }).click();
  await page.getByTestId('moreBtn').click();
  await page.getByRole('button', { name: 'Paramètres des moniteurs' }).click();
  await page.getByRole('button', { name: /Apple/ }).click();
  await page.getByTestId('trackerConnectCta').click();
  await page.getByRole('button', { name: 'Autoriser', exact: true }).click();
  await expect(page.getByRole('button', { name: /^Déconnecter, .*Apple/ })).toBeVisible();
  await page.evaluate('simulatedPhone.setSteps(20000)');
  await page.getByTestId('BACK_BTN').last().click();
  await expect(page.getByTestId('progressFractionNumerator')).toHaveText(/^[2-9]\d\d$/);

  await card(page, 'Au travail à vélo').click();
  await page.getByRole('button', { name: 'Rejoignez le défi' }).click();
  await expect(page.getByTestId('confetti')).toBeAttached();
  await expect(page.getByTestId('participantName').filter({ hasText: 'Maya T.' })).toBeVisible();
  await expect(page.getByTestId('confetti')).not.toBeAttached();

  await page.getByTestId('moreBtn').last().click();
  await page.getByRole('button', { name: 'Inviter un(e) collègue' }).click();
  await expect(page.getByText(/wellness_challenges&id=15/)).toBeVisible();
});

test('when the flag changes during use, the other version’s challenges and windows disappear', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await page.getByRole('tab', { name: 'Move' }).click();
  await page.getByRole('button', { name: 'Keep current target' }).click();
  await card(page, 'Walk to the sea').click();
  // Until the challenge is there, the last menu button is that of the tab.
  await expect(page.getByTestId('participantName').first()).toBeVisible();
  await page.getByTestId('moreBtn').last().click();
  await page.getByRole('button', { name: 'Leave challenge' }).click();
  await setGeneration(tessarin, true);
  await expect(card(page, 'Spring Steps')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await card(page, 'Spring Steps').click();
  await expect(page.getByTestId('ranked-list-row').first()).toBeVisible();
  await setGeneration(tessarin, false);
  await expect(card(page, 'Walk to the sea')).toBeVisible();
});
