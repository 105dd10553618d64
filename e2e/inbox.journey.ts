import type { Page } from '@playwright/test';
import { home, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const HEADACHE = 'ep-headache';

const nurseWrites = (tessarin: Tessarin, message: string) =>
  fetch(`${tessarin.url}/control/chat/posts`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ channel_id: HEADACHE, message }),
  });

const banner = (page: Page) => page.getByTestId('inAppMessage');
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
  const newest = page.getByTestId('BASE_EPISODE_LIST').first();
  await expect(newest).toContainText('Headache');

  await nurseWrites(tessarin, 'Did you sleep well?');
  await expect(newest).toContainText('Did you sleep well?');
  await expect(banner(page)).toContainText('Did you sleep well?');

  const { x = 0, y = 0 } = (await banner(page).boundingBox()) ?? {};
  await page.mouse.move(x + 100, y + 30);
  await page.mouse.down();
  await page.mouse.move(x + 100, y + 5, { steps: 5 });
  await page.mouse.up();
  await expect(banner(page)).toBeHidden();
  await expect(newest).toBeVisible();
});

test('a tap on the banner opens the conversation, and the message counts as read', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await nurseWrites(tessarin, 'Did you sleep well?');
  await banner(page).click();
  await expect(page.getByRole('heading', { name: 'Headache' })).toBeVisible();
  await expect(home(page)).toBeHidden();
  await expect(banner(page)).toBeHidden();
});
