import type { Page } from '@playwright/test';
import type { Tessarin } from './tessarin';

/** The conversation that comes first in Maya's inbox, and who is in it. */
export const HEADACHE = 'ep-headache';
export const MAYA = 'u-member-7001';
export const NURSE = 'u-nurse-501';

export const newest = (page: Page) => page.getByTestId('BASE_EPISODE_LIST').first();

export async function openInbox(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Chat' }).click();
  await page.getByRole('tab', { name: 'Inbox' }).click();
}

/** Somebody of the care team writes to Maya there. */
export const writeAs = (as: 'nurse' | 'bot', { url }: Tessarin, message: string, props = {}) =>
  fetch(`${url}/control/chat/posts`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ as, channel_id: HEADACHE, message, props }),
  });
