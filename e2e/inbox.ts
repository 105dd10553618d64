import type { Page } from '@playwright/test';
import type { Tessarin } from './tessarin';

/** The first conversation in Maya's inbox, and the ids of the people in it. */
export const HEADACHE = 'ep-headache';
export const MAYA = 'u-member-7001';
export const NURSE = 'u-nurse-501';

export const newest = (page: Page) => page.getByTestId('BASE_EPISODE_LIST').first();

export async function openInbox(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Chat' }).click();
  await page.getByRole('tab', { name: 'Inbox' }).click();
}

/** The nurse or the bot writes to Maya in this conversation. */
export const writeAs = (as: 'nurse' | 'bot', { url }: Tessarin, message: string, props = {}) =>
  fetch(`${url}/control/chat/posts`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ as, channel_id: HEADACHE, message, props }),
  });
