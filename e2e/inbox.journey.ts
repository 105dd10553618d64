import type { Page } from '@playwright/test';
import { newest, openInbox, writeAs } from './inbox';
import { signIn } from './member';
import { expect, test } from './tessarin';

const banner = (page: Page) => page.getByTestId('inAppMessage');

test('a message from the care team appears in the inbox and in a banner, which a swipe closes', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await openInbox(page);
  await expect(newest(page)).toContainText('Headache');

  await writeAs('nurse', tessarin, 'Did you sleep well?');
  await expect(newest(page)).toHaveAccessibleName(/^Headache, Unread Messages, .*sleep well/);
  await expect(banner(page)).toContainText('Did you sleep well?');

  // Waits until the banner has stopped moving.
  await banner(page).hover();
  await page.mouse.down();
  await page.mouse.move(195, 5, { steps: 5 });
  await page.mouse.up();
  await expect(banner(page)).toBeHidden();
  await expect(newest(page)).toBeVisible();
});

test('a tap on the banner opens the conversation, and the message counts as read', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await writeAs('nurse', tessarin, 'Did you sleep well?');
  await banner(page).click();
  await expect(page.getByRole('heading', { name: 'Headache' })).toBeVisible();
  await expect(banner(page)).toBeHidden();
  await page.goBack();
  await openInbox(page);
  await expect(newest(page)).toHaveAccessibleName(/^Headache, a few seconds, .*sleep well/);
});
