import type { Page } from '@playwright/test';
import { newest, openInbox, writeAs } from './inbox';
import { tabTo } from './keyboard';
import { dispatch, home, signIn } from './member';
import { accept, BOTH, CAMERA, call, openPractice, seen } from './practice';
import { DESKTOP, expect, test } from './tessarin';

const MAYA = 'maya@courriel.example';
const says = (nurse: Page) => nurse.getByRole('status');

/** Shows the controls first, because they disappear after a while. */
async function press(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name: 'Show the controls' }).click();
  await page.getByRole('button', { name, exact: true }).click();
}

test('the nurse calls, both see and hear each other, and the member returns to the same screen', async ({
  page,
  context,
  tessarin,
}) => {
  await context.grantPermissions(CAMERA);
  await signIn(page, tessarin, MAYA);
  await openInbox(page);
  await newest(page).click();
  await page.getByTestId('input-bar').fill('I am waiting for');

  const nurse = await openPractice(context.browser(), tessarin);
  await call(nurse);
  await expect(page.getByRole('heading', { name: 'Hélène Marchand' })).toBeVisible();
  await expect(says(nurse)).toHaveText('Ringing Maya Tremblay…');
  // Only answering or declining ends the ringing.
  await page.goBack();
  await page.keyboard.press('Escape');
  await accept(page).click();
  for (const side of [page, nurse]) await expect.poll(() => seen(side)).toEqual(BOTH);

  await nurse.getByLabel('Muted').check();
  await expect.poll(() => seen(page)).toEqual(['silent', 'silent']);
  await nurse.getByLabel('Camera off').check();
  await expect.poll(() => seen(page)).toEqual(['silent']);
  await press(page, 'Mute your microphone');
  await expect(says(nurse)).toHaveText('Maya Tremblay is muted.');

  await press(page, 'Hang up');
  await expect(says(nurse)).toHaveText('Maya Tremblay has hung up.');
  await expect(page.locator('video')).toHaveCount(0);
  await expect(page.getByTestId('input-bar')).toHaveValue('I am waiting for');
});

test('a call rings over an open window, and a member who has refused the camera can answer the next call', async ({
  page,
  context,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await openInbox(page);
  await newest(page).click();
  await page.getByRole('log').getByText('If it is still there tonight').click({ delay: 800 });
  const sheet = page.getByRole('dialog').getByText('Copy');
  await expect(sheet).toBeVisible();

  const nurse = await openPractice(context.browser(), tessarin);
  await call(nurse);
  await accept(page).click();
  await expect(page.getByRole('alertdialog')).toContainText('enable your microphone and video permissions');
  await expect(says(nurse)).toHaveText('Maya Tremblay has not allowed the camera or the microphone.');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(sheet).toBeVisible();

  await context.grantPermissions(CAMERA);
  await call(nurse);
  await accept(page).click();
  await expect.poll(() => seen(page)).toEqual(BOTH);
  await nurse.getByRole('button', { name: 'Hang up' }).click();
  await expect(sheet).toBeVisible();
});

test('by keyboard on a wide window, a member answers a call over an open alert, and ends it', async ({
  page,
  context,
  tessarin,
}) => {
  await context.grantPermissions(CAMERA);
  await signIn(page, tessarin, MAYA);
  await openInbox(page);
  await newest(page).click();
  await page.setViewportSize(DESKTOP);
  await writeAs('bot', tessarin, 'Do you have a fever?', {
    type: 'prompt_choice_single',
    choices: [{ display: 'Yes' }, { display: 'No' }],
    member_app_fullscreen: {},
  });
  await page.getByRole('button', { name: 'Close' }).click();
  const alert = page.getByRole('alertdialog', { name: 'Are you sure you want to exit?' });
  await expect(alert).toBeVisible();

  const nurse = await openPractice(context.browser(), tessarin);
  await call(nurse);
  // The focus must not be on the answer button, or a member who is typing would answer with Enter.
  await expect(page.locator(':focus')).toHaveText('Incoming call...');
  await expect(alert).toBeHidden();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await expect(accept(page)).toBeFocused();
  await page.keyboard.press('Enter');
  await expect.poll(() => seen(page)).toEqual(BOTH);
  await expect(page.locator(':focus')).toHaveAccessibleName('Video call');

  await tabTo(page.getByRole('button', { name: 'Hang up' }));
  // With a mouse, the controls disappear sooner than this.
  await page.waitForTimeout(6000);
  await page.keyboard.press('Enter');
  await expect(says(nurse)).toHaveText('Maya Tremblay has hung up.');
  await expect(alert).toBeVisible();
});

test('a locked phone does not ring, and the member answers after unlocking it', async ({ page, context, tessarin }) => {
  await page.clock.install();
  await signIn(page, tessarin, MAYA, 'phone');
  await dispatch(page, { type: 'SET_APP_LOCK_TOGGLE', value: true });
  await page.evaluate('simulatedPhone.goToBackground()');
  await page.clock.fastForward(61_000);
  await page.evaluate('simulatedPhone.comeBack()');
  await expect(page.getByRole('alertdialog')).toBeVisible();

  const nurse = await openPractice(context.browser(), tessarin);
  await call(nurse);
  await nurse.waitForTimeout(2500);
  await expect(says(nurse)).toHaveText('Calling Maya Tremblay…');
  await expect(accept(page)).toHaveCount(0);

  const allow = () => page.getByRole('alertdialog').getByRole('button').last().click();
  await allow();
  await accept(page).click();
  await allow();
  await allow();
  for (const side of [page, nurse]) await expect.poll(() => seen(side)).toEqual(BOTH);
  await nurse.getByRole('button', { name: 'Hang up' }).click();
  await expect(home(page)).toBeVisible();
  await expect(page.locator('video')).toHaveCount(0);
});
