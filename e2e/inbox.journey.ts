import type { Page } from '@playwright/test';
import { signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const HEADACHE = 'ep-headache';

const nurseWrites = (tessarin: Tessarin, message: string) =>
  fetch(`${tessarin.url}/control/chat/posts`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ channel_id: HEADACHE, message }),
  });

const banner = (page: Page) => page.getByTestId('inAppMessage');
const newest = (page: Page) => page.getByTestId('BASE_EPISODE_LIST').first();
const openInbox = async (page: Page) => {
  await page.getByRole('tab', { name: 'Chat' }).click();
  await page.getByRole('tab', { name: 'Inbox' }).click();
};

test('a message of the care team arrives in the inbox and in a banner, which a swipe sends away', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await openInbox(page);
  await expect(newest(page)).toContainText('Headache');

  await nurseWrites(tessarin, 'Did you sleep well?');
  await expect(newest(page)).toHaveAccessibleName(/^Headache, Unread Messages, .*sleep well/);
  await expect(banner(page)).toContainText('Did you sleep well?');

  // Waits until it has come to rest.
  await banner(page).hover();
  await page.mouse.down();
  await page.mouse.move(195, 5, { steps: 5 });
  await page.mouse.up();
  await expect(banner(page)).toBeHidden();
  await expect(newest(page)).toBeVisible();
});

test('a tap on the banner opens the conversation, and the message counts as read', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await nurseWrites(tessarin, 'Did you sleep well?');
  await banner(page).click();
  await expect(page.getByRole('heading', { name: 'Headache' })).toBeVisible();
  await expect(banner(page)).toBeHidden();
  await page.goBack();
  await openInbox(page);
  await expect(newest(page)).toHaveAccessibleName(/^Headache, a few seconds, .*sleep well/);
});
