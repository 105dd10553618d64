import type { Page } from '@playwright/test';
import { tabTo } from './keyboard';
import { logInButton, signIn } from './member';
import { expect, test } from './tessarin';

const MAYA = 'maya@courriel.example';

type Role = 'button' | 'checkbox' | 'link' | 'tab';

const control = (page: Page, role: Role, name: string | RegExp) =>
  page.getByRole(role, { name, exact: true }).filter({ visible: true }).first();

const focused = (page: Page) => page.locator(':focus');

/** Moves the focus to a control and presses it. Checkboxes and tabs need the space bar, as in all browsers. */
async function press(page: Page, role: Role, name: string | RegExp): Promise<void> {
  await tabTo(control(page, role, name));
  await page.keyboard.press(role === 'checkbox' || role === 'tab' ? 'Space' : 'Enter');
}

/** Tab reaches only one control in a group, and the arrow keys move on from there. */
async function moveTo(page: Page, role: Role, from: string | RegExp, to: string | RegExp): Promise<void> {
  await tabTo(control(page, role, from));
  for (let step = 0; step < 20; step += 1) {
    if (await control(page, role, to).evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press('ArrowRight');
  }
  throw new Error(`The arrow keys do not lead to ${to}`);
}

test('by keyboard, a member finds care, answers the intake and books a time', async ({ page, tessarin }) => {
  Object.assign(tessarin.sandbox.world.chat.delays, { bot: 100, nurse: 100 });
  await signIn(page, tessarin, MAYA);
  await press(page, 'button', 'Chat with a professional');
  await press(page, 'button', /^Mental health/);
  await expect(focused(page)).toHaveText('Mental health');
  await press(page, 'button', /^Start a consultation/);
  await expect(focused(page)).toHaveText(/weigh.* on you most\?$/);
  await press(page, 'button', 'Stress');

  const answers = page.getByRole('radiogroup').filter({ visible: true });
  for (const question of ['Little joy in what you do', 'Feeling nervous or on edge']) {
    await page.getByRole('radiogroup', { name: question }).waitFor();
    for (const group of await answers.all()) {
      await tabTo(group.getByRole('radio').first());
      await page.keyboard.press('ArrowRight');
      await expect(group.getByRole('radio', { name: 'Several days' })).toBeChecked();
    }
    await press(page, 'button', 'Next');
  }
  await press(page, 'link', 'More options');
  await press(page, 'button', 'Choose a time');

  const chosenDay = page.getByRole('toolbar', { name: 'Days' }).getByRole('button', { pressed: true });
  await tabTo(chosenDay);
  const today = await chosenDay.textContent();
  await page.keyboard.press('ArrowRight');
  await expect(chosenDay).toHaveText(String(today));
  await page.keyboard.press('Space');
  await expect(chosenDay).not.toHaveText(String(today));
  await expect(chosenDay).toBeFocused();
  if (new Date().getDay() === 6) {
    // Tomorrow is a Sunday, when no clinician works.
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('Space');
  }
  await press(page, 'button', /Priya Raman/);
  // The time on Priya's card is selected among all her free times.
  const chosenTime = page.getByRole('toolbar', { name: 'Availabilities' }).getByRole('button', { pressed: true });
  await tabTo(chosenTime);
  const offered = String(await chosenTime.textContent());
  await page.keyboard.press('ArrowDown');
  await expect(chosenTime).toHaveText(offered);
  await page.keyboard.press('Space');
  await expect(chosenTime).not.toHaveText(offered);
  await expect(chosenTime).toBeFocused();
  await press(page, 'button', 'Confirm Appointment');
  await expect(page.getByText(/ is yours. See you then!$/)).toBeVisible();
});

test('by keyboard, a member marks a habit, joins a challenge, filters the library and logs out', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  const habit = page.getByRole('checkbox', { name: /^Walk ten minutes after lunch, / });
  // In a low window, the habit would leave it by moving to the end of the list.
  await page.setViewportSize({ width: 390, height: 400 });
  await tabTo(habit);
  await page.keyboard.press('Space');
  await expect(habit).toBeChecked();
  await expect(habit).toBeFocused();
  await expect(habit).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });

  await moveTo(page, 'tab', 'Today', 'Move');
  await expect(page.getByRole('tab', { name: 'Today' })).toHaveAttribute('aria-selected', 'true');
  await page.keyboard.press('Space');
  await press(page, 'button', 'Keep current target');
  await press(page, 'button', /Once around the lake/);
  await expect(focused(page)).toHaveRole('heading');
  await press(page, 'button', 'Join Challenge');
  // Joining removes the button, so the focus must move to the heading.
  await expect(page.getByRole('button', { name: 'Join Challenge' })).toHaveCount(0);
  await expect(focused(page)).toHaveRole('heading');
  await press(page, 'button', 'Back');

  await moveTo(page, 'tab', 'Move', 'Browse');
  await page.keyboard.press('Space');
  await press(page, 'button', 'Filters');
  await press(page, 'checkbox', 'Videos');
  await press(page, 'button', /^Show \d+ items$/);
  await expect(page.getByTestId('filter-badge')).toBeVisible();

  await moveTo(page, 'tab', 'Browse', 'Today');
  await page.keyboard.press('Space');
  await press(page, 'button', 'Account');
  await expect(focused(page)).toHaveText('Account');
  await press(page, 'button', 'Sign Out');
  await expect(logInButton(page)).toBeVisible();
});

test('a focus ring shows where the keyboard is, also after clicks and after a key in a frame', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await page.getByTestId('profile-icon').click();
  await page.getByTestId('ACCOUNT_SCREEN_PAYMENT_MENU_ITEM').click();
  await page.getByRole('button', { name: 'Edit card' }).click();
  await page.frameLocator('[data-testid=CARD_FIELD] iframe').getByLabel('CVC').click();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Save card' })).toHaveCSS('outline-style', 'solid');
});

test('the keys that scroll do so as soon as a screen or a window has opened', async ({ page, tessarin }) => {
  await signIn(page, tessarin, MAYA);
  await page.setViewportSize({ width: 390, height: 400 });
  await page.getByTestId('profile-icon').click();
  await expect(focused(page)).toHaveText('Account');
  const last = page.getByRole('button', { name: 'Sign Out' });
  await expect(last).not.toBeInViewport();
  for (let press = 0; press < 3; press += 1) await page.keyboard.press('PageDown');
  await expect(last).toBeInViewport();

  // A screen that needn't scroll keeps the focus, although the side menu could scroll.
  await page.setViewportSize({ width: 1200, height: 400 });
  await page.getByTestId('ACCOUNT_SCREEN_COVERAGE_MENU_ITEM').click();
  await expect(focused(page)).toHaveText('Your Coverage');
  await page.keyboard.press('PageDown');
  await expect(focused(page)).toHaveText('Your Coverage');

  await control(page, 'button', 'Browse').click();
  await page.getByRole('button', { name: 'Filters' }).click();
  await expect(focused(page)).toHaveAccessibleName('Filters');
  const first = page.getByRole('checkbox', { name: 'Videos' });
  await expect(first).toBeInViewport();
  await page.keyboard.press('Space');
  await expect(first).not.toBeInViewport();
});
