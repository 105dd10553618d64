import type { Page } from '@playwright/test';
import { addPast } from '../sandbox/world/chat/channels';
import { HEADACHE, MAYA, NURSE, newest, openInbox, writeAs } from './inbox';
import { signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const messages = (page: Page) => page.getByRole('log', { name: 'Messages' });
const focusedMessage = (page: Page) => messages(page).locator('[data-message]:focus');
const field = (page: Page) => page.getByTestId('input-bar');

async function openConversation(page: Page, tessarin: Tessarin) {
  await signIn(page, tessarin, 'maya@courriel.example');
  await openInbox(page);
  await newest(page).click();
  await messages(page).getByText('If it is still there tonight').waitFor();
}

/** The top visible message, and its distance from the top. */
const place = (page: Page) =>
  messages(page).evaluate((box) => {
    const { top } = box.getBoundingClientRect();
    const found = Array.from(box.querySelectorAll('[data-message]')).find(
      (message) => message.getBoundingClientRect().top > top,
    );
    return { text: found?.textContent, at: Math.round(found?.getBoundingClientRect().top ?? 0) };
  });

/** The distance to the newest message, in pixels. */
const distanceToNewest = (page: Page) =>
  messages(page).evaluate((box) => Math.round(box.scrollHeight - box.clientHeight - box.scrollTop));

test('the member writes, and the nurse’s answer appears and is read out', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  await page.getByText('is assigned to this chat').waitFor();
  await expect.poll(() => distanceToNewest(page)).toBe(0);
  await field(page).fill('It is better now');
  await field(page).press('Enter');
  await expect(field(page)).toBeEmpty();
  await expect(field(page)).toBeFocused();
  await expect(messages(page).getByText('It is better now')).toBeInViewport();
  await expect(messages(page).getByText('Delivered')).toBeVisible();

  await writeAs('nurse', tessarin, 'I am glad to hear it');
  await expect(messages(page).getByText('I am glad to hear it')).toBeInViewport();
  await expect(page.locator('[aria-live=polite] p')).toHaveText('Hélène Marchand: I am glad to hear it');
});

test('new messages don’t move the list while the member reads older ones', async ({ page, tessarin }) => {
  addPast(tessarin.sandbox.world.chat, HEADACHE, 300, [MAYA, NURSE]);
  await openConversation(page, tessarin);

  await messages(page).hover();
  await page.mouse.wheel(0, -600);
  await expect.poll(() => distanceToNewest(page)).toBe(600);
  const before = await place(page);
  await writeAs('nurse', tessarin, 'One more thing');
  const unread = page.getByRole('button', { name: 'Unread Messages' });
  await unread.waitFor();
  expect(await place(page)).toEqual(before);

  await unread.click();
  await expect(messages(page).getByText('One more thing')).toBeInViewport();
  await expect(unread).toBeHidden();

  // Who is only a line or two away from the newest message still follows the conversation.
  await expect.poll(() => distanceToNewest(page)).toBe(0);
  await messages(page).hover();
  await page.mouse.wheel(0, -40);
  await expect.poll(() => distanceToNewest(page)).toBe(40);
  await writeAs('nurse', tessarin, 'That was all');
  await messages(page).getByText('That was all').waitFor();
  await expect.poll(() => distanceToNewest(page)).toBe(0);
});

test('older messages that load slowly don’t move the list while the oldest one is in sight', async ({
  page,
  tessarin,
}) => {
  addPast(tessarin.sandbox.world.chat, HEADACHE, 300, [MAYA, NURSE]);
  await openConversation(page, tessarin);
  const path = `/ca/chat/api/v4/channels/${HEADACHE}/posts`;
  tessarin.sandbox.faults.add({ method: 'GET', path, delayMs: 1500 });
  const loading = page.getByTestId('spinner');
  const toOldest = () => messages(page).evaluate((box) => box.scrollTo(0, 0));
  for (let pages = 0; pages < 3; pages += 1) {
    await expect(async () => {
      await toOldest();
      await expect(loading).toBeVisible({ timeout: 50 });
    }).toPass({ intervals: [0] });
    await toOldest();
    const atOldest = await place(page);
    await loading.waitFor({ state: 'hidden' });
    expect(await place(page)).toEqual(atOldest);
  }
});

test('a member can scroll back to the first message', async ({ page, tessarin }) => {
  addPast(tessarin.sandbox.world.chat, HEADACHE, 120, [MAYA, NURSE]);
  await openConversation(page, tessarin);
  const oldest = tessarin.sandbox.world.chat.channels.get(HEADACHE)?.posts[0]?.message ?? '';
  await messages(page).focus();
  await expect(async () => {
    await page.keyboard.press('Home');
    await expect(messages(page).getByText(oldest, { exact: true })).toBeInViewport({ timeout: 50 });
  }).toPass({ intervals: [0] });
});

test('the arrow keys move from message to message', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  await messages(page).focus();
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('ArrowUp');
  await expect(focusedMessage(page)).toHaveText('Hello again Maya. How is your head now?');
  await page.keyboard.press('Enter');
  await expect(messages(page).getByText(/^\d+:\d\d [AP]M$/)).toBeVisible();
});

test('a message that could not be sent stays until the member sends it again', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  tessarin.sandbox.faults.add({ method: 'POST', path: '/ca/chat/api/v4/posts', status: 503, times: 1 });
  await field(page).fill('Are you there?');
  await field(page).press('Enter');
  const notSent = page.getByRole('button', { name: 'Not sent.' });

  await notSent.click();
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('actionSheet')).toBeHidden();
  await expect(notSent).toBeVisible();

  await notSent.click();
  await page.getByRole('button', { name: 'Retry', exact: true }).click();
  await expect(messages(page).getByText('Delivered')).toBeVisible();
  await expect(messages(page).getByText('Are you there?')).toHaveCount(1);
  await expect(focusedMessage(page)).toHaveText('Are you there?');
});

test('after an answer by button, the focus is on the answer', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  const choices = [{ display: 'Yes' }, { display: 'No' }];
  await writeAs('bot', tessarin, 'Does it still hurt?', { type: 'prompt_choice_single', choices });
  await page.getByRole('button', { name: 'No', exact: true }).press('Enter');
  await expect(messages(page).getByText('Delivered')).toBeVisible();
  await expect(focusedMessage(page)).toHaveText('No');
});

async function sendPicture(page: Page) {
  const [dialog] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Attach file' }).click(),
  ]);
  const picture = Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  );
  await dialog.setFiles({ name: 'forehead.png', mimeType: 'image/png', buffer: picture });
  await expect(page.getByText('forehead.png')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Send' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(field(page)).toBeFocused();
}

test('a picture is sent after a preview', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  await sendPicture(page);
  await expect(messages(page).getByTestId('IMAGE').last()).toBeInViewport();
});

test('a picture appears after its first requests have failed', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  const parts = ['/ca/chat/api/v4/posts/*', '/ca/chat/api/v4/files/*', '/ca/chat/files/*'];
  for (const path of parts) tessarin.sandbox.faults.add({ method: 'GET', path, status: 503, times: 1 });
  await sendPicture(page);
  const picture = messages(page).getByRole('button', { name: 'forehead.png' }).locator('img');
  await expect(picture).toHaveJSProperty('naturalWidth', 1, { timeout: 15_000 });
});

test('the browser asks before a reload only while a picture is being sent', async ({ page, tessarin }) => {
  await openConversation(page, tessarin);
  tessarin.sandbox.faults.add({ method: 'POST', path: '/ca/chat/api/v4/files', delayMs: 4000, times: 1 });
  await sendPicture(page);
  const question = page.waitForEvent('dialog');
  await page.evaluate('void setTimeout(() => location.reload())');
  await (await question).dismiss();
  await expect(messages(page).getByTestId('IMAGE').last()).toBeInViewport();
  await page.reload();
  await expect(messages(page)).toBeHidden();
});
