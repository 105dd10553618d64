import type { Page } from '@playwright/test';
import { SECOND_FACTOR_CODE } from '../sandbox/signInPages';
import { PASSWORD } from '../sandbox/world/people';
import { dispatch, fillIn, home, inStore, logInButton, openSignInPage, profileOn, secretsOn, signIn } from './member';
import { type Language, newcomer } from './newcomer';
import { DESKTOP, expect, type Tessarin, test } from './tessarin';

const MAYA = 'maya@courriel.example';

/** With a window open, the page below it may have a button of the same name. The last one is in the window. */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();

/** Opens the account through the side menu, which only wide windows have. */
async function openAccount(page: Page, item: string): Promise<void> {
  const size = page.viewportSize() ?? DESKTOP;
  await page.setViewportSize(DESKTOP);
  await page.getByTestId('menuItem-account').click();
  await page.setViewportSize(size);
  await page.getByTestId(`ACCOUNT_SCREEN_${item}_MENU_ITEM`).click();
}

for (const language of ['en', 'fr'] satisfies Language[]) {
  test.describe(() => {
    test.use({ locale: `${language}-CA` });
    test(`in ${language}, a profile shows the stored data after a failed change and after a lost answer`, async ({
      page,
      tessarin,
    }) => {
      const { sandbox } = tessarin;
      const { texts, logIn, settleIn, tabs } = await newcomer(page, tessarin, 'browser', language);
      await logIn(MAYA);
      await settleIn();
      await tabs.first().waitFor();
      await openAccount(page, 'ACCOUNT');
      const number = page.getByTestId('PROFILE_SCREEN_PHONE_NUMBER_FIELD');
      const field = page.getByLabel(texts.ProfileScreen.number);
      const save = page.getByTestId('SAVE_BTN');

      await page.getByTestId('TOOLBAR_RIGHT_BUTTON').click();
      await field.fill('none');
      await expect(save).toBeDisabled();
      await field.fill('(514) 555-0199');

      sandbox.faults.add({ method: 'PATCH', path: '/ca/quillfen/v1/patients/me', status: 503, times: 1 });
      await save.click();
      await expect(page.getByText(texts.Common.error.generic)).toBeVisible();
      await expect(field).toHaveValue('(514) 555-0199');
      await page.goBack();
      await expect(number).toContainText('(514) 555-0134');

      // The service makes this change, but its answer is lost.
      await page.getByTestId('TOOLBAR_RIGHT_BUTTON').click();
      await field.fill('514.555.0199');
      sandbox.faults.add({ method: 'PATCH', path: '/ca/quillfen/v1/patients/me', drop: 'after', times: 1 });
      await field.press('Tab');
      await save.focus();
      await page.keyboard.press('Enter');
      await expect(number).toContainText('(514) 555-0199');

      // The member leaves before the answer arrives, and later finds the change made.
      await page.getByTestId('TOOLBAR_RIGHT_BUTTON').click();
      await page.getByLabel(texts.ProfileScreen.preferredNameOptional).fill('May');
      sandbox.faults.add({ method: 'PATCH', path: '/ca/quillfen/v1/patients/me', delayMs: 500, times: 1 });
      await save.click();
      await page.goBack();
      await expect(page.getByTestId('PROFILE_SCREEN_PREFERRED_NAME_FIELD')).toContainText('May');

      await page.reload();
      await openAccount(page, 'ACCOUNT');
      await expect(page.getByTestId('PROFILE_SCREEN_PREFERRED_NAME_FIELD')).toContainText('May');
      await expect(number).toContainText('(514) 555-0199');
    });
  });
}

test('if the payment service is blocked, the member learns that the card can’t be added', async ({
  page,
  tessarin,
}) => {
  await page.route('**/payments/script.js', (route) => route.abort());
  await signIn(page, tessarin, MAYA);
  await openAccount(page, 'PAYMENT');
  await press(page, 'Edit card');
  await page.getByRole('button', { name: 'Save card' }).focus();
  // The second press must not close the message.
  for (const key of ['Enter', 'Enter']) await page.keyboard.press(key);
  await expect(page.getByRole('alertdialog')).toContainText('Could not add credit card.');
});

test('a saved card shows its last digits, and the full number appears only in its field', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await openAccount(page, 'PAYMENT');
  await press(page, 'Edit card');
  const card = page.frameLocator('[data-testid=CARD_FIELD] iframe');
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url() + request.postData()));

  async function save(number: string, expiry = '12 / 40') {
    await card.getByLabel('Card number').fill(number);
    await card.getByLabel('MM / YY').fill(expiry);
    await card.getByLabel('CVC').fill('123');
    await press(page, 'Save card');
  }

  await save('4242 4242 4242 4241');
  await expect(card.getByLabel('Card number')).toHaveAttribute('aria-invalid', 'true');
  await save('4242 4242 4242 4242', '01 / 20');
  await expect(card.getByLabel('MM / YY')).toHaveAttribute('aria-invalid', 'true');
  for (const refused of ['4000 0000 0000 0002', '4000 0000 0000 0069']) {
    await save(refused);
    await expect(page.getByText('Could not add credit card.')).toBeVisible();
    await answer(page, 'Ok');
    await expect(page.getByLabel('Last name on card')).toHaveValue('Tremblay');
  }
  tessarin.sandbox.faults.add({ path: '/ca/penwick/v1/users/7001/stripe_registrations', drop: 'after', times: 1 });
  await save('5555 5555 5555 4444');
  await answer(page, 'Finish');
  await expect(page.getByText('**** **** **** 4444')).toBeVisible();

  await page.reload();
  await openAccount(page, 'PAYMENT');
  await expect(page.getByText('**** **** **** 4444')).toBeVisible();
  const known = [
    await inStore(page, (store) => JSON.stringify(store.getState())),
    await page.evaluate(() => JSON.stringify([localStorage, sessionStorage])),
    JSON.stringify(await Promise.all((['analytics', 'errors', 'requests'] as const).map(tessarin.recorded))),
    ...sent,
  ].join();
  expect(known.replace(/[\s+]|%20/g, '')).not.toMatch(/4242424242424|40000000000000|55555555555/);
});

const NEW = 'maya@home.example';

async function askForNewAddress(page: Page): Promise<void> {
  await openAccount(page, 'ACCOUNT');
  await page.getByTestId('PROFILE_SCREEN_EMAIL_FIELD').click();
  const field = page.getByTestId('changeEmailFormInput');
  await field.fill('maya@home');
  await field.press('Enter');
  await expect(page.getByText('Please enter a valid email address')).toBeVisible();
  await expect(field).toBeFocused();
  await field.fill(NEW);
  await field.press('Enter');
  await expect(page.getByText('Please verify your email address')).toBeVisible();
}

async function giveSecondFactor(page: Page, email: string, open: () => Promise<unknown>): Promise<void> {
  const signInPage = await openSignInPage(page, 'browser', open);
  await fillIn(signInPage, email);
  await signInPage.getByLabel('Six digits').fill(SECOND_FACTOR_CODE);
  await signInPage.getByLabel('Six digits').press('Enter');
}

const linkIn = ({ url, sandbox }: Tessarin) => `${url}${sandbox.world.mailbox.at(-1)?.link.href}`;

async function confirm(page: Page, password: string): Promise<void> {
  await page.getByTestId('changeEmailPassword').fill(password);
  await page.getByTestId('changeEmailPassword').press('Enter');
}

test('the email address changes only with the right password, and then works for signing in', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await askForNewAddress(page);
  const other = await page.context().newPage();
  await other.goto(linkIn(tessarin));
  await confirm(other, 'a guess');
  await expect(other.getByText('Oh no!')).toBeVisible();
  await press(other, 'Close');
  await home(other).waitFor();
  expect((await profileOn(other)).email).toBe(MAYA);

  await other.goto(linkIn(tessarin));
  await confirm(other, PASSWORD);
  await expect(other.getByText('Success!')).toBeVisible();
  await press(other, 'Continue');
  await home(other).waitFor();
  expect((await profileOn(other)).email).toBe(NEW);

  // The tab that was open before still has the same member, now with the new address.
  await page.reload();
  await home(page).waitFor();
  expect((await profileOn(page)).email).toBe(NEW);
});

test('a signed-out member with a second factor confirms a new email address on the provider’s page', async ({
  page,
  tessarin,
}) => {
  await signIn(page, tessarin, MAYA);
  await askForNewAddress(page);
  for (const member of tessarin.sandbox.world.members) if (member.email === MAYA) member.secondFactor = 'on';
  await dispatch(page, { type: 'LOGOUT' });
  await logInButton(page).waitFor();
  await expect.poll(() => secretsOn(page)).toEqual([]);
  // The app has signed out, but the browser still loads the provider's sign-out page.
  await page.waitForLoadState('networkidle');

  await page.goto(linkIn(tessarin));
  await giveSecondFactor(page, MAYA, () => confirm(page, PASSWORD));
  await expect(page.getByText('Success!')).toBeVisible();
  await giveSecondFactor(page, NEW, () => press(page, 'Continue'));
  await page.getByRole('radio', { name: 'No' }).click();
  await press(page, 'Login');
  await home(page).waitFor();
  expect((await profileOn(page)).email).toBe(NEW);
});

test('a member with an employer’s sign-in changes the email address without a password or a new sign-in', async ({
  page,
  tessarin,
}) => {
  const zoe = await newcomer(page, tessarin);
  await zoe.logInThroughEmployer('zoe@fernhill.example');
  await zoe.settleIn();
  await zoe.tabs.first().waitFor();
  await askForNewAddress(page);
  await page.goto(linkIn(tessarin));
  // Today has a button "Next", too, and is shown first.
  await expect(page.getByRole('heading', { name: 'Verify your new email address' })).toBeVisible();
  await press(page, 'Next');
  await expect(page.getByText('Success!')).toBeVisible();
  const signInPage = await openSignInPage(page, 'browser', () => press(page, 'Continue'));
  await (signInPage as Page).close();
  await home(page).waitFor();
  expect((await profileOn(page)).email).toBe(NEW);
});

test('a member removes and adds family members, and sees each child’s health card', async ({ page, tessarin }) => {
  const { sandbox } = tessarin;
  await signIn(page, tessarin, MAYA);
  await openAccount(page, 'FAMILY');

  // The browser repeats this request, although the service has already removed the member.
  sandbox.faults.add({ method: 'DELETE', path: '/ca/penwick/v1/families/*', drop: 'after', times: 1 });
  await page.getByText('alex.tremblay@courriel.example').click();
  await answer(page, 'Delete');
  await expect(page.getByText('alex.tremblay@courriel.example')).toBeHidden();

  await press(page, 'Add adult (14+)');
  await page.getByTestId('emailFormInput').fill('Sam@courriel.example');
  await press(page, 'Send Invite');
  await expect(page.getByTestId('invited-family-member')).toHaveText('sam@courriel.example');

  await press(page, 'Add child (0-13)');
  await page.getByTestId('firstNameInput').fill('Zoé & Max');
  await page.getByTestId('lastNameInput').fill('Tremblay');
  await page.getByTestId('dobFormInput').fill('2010-1-1');
  await expect(page.getByText(/Please enter a valid date/)).toBeVisible();
  await page.getByTestId('dobFormInput').fill('2022-05-04');
  await press(page, 'Next');
  await press(page, 'Agree');
  await answer(page, 'Agree');
  await page.getByText('Zoé & Max Tremblay').click();
  await expect(page.getByTestId('DEPENDENT_PROFILE_SCREEN_BIRTHDAY_PICKER')).toContainText('May 4, 2022');

  await page.getByTestId('DEPENDENT_PROFILE_SCREEN_PHOTO_ID').click();
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Select Photo');
  await (await choosing).setFiles('App/Images/card-front.png');
  await expect(page.getByText('On File')).toBeVisible();

  await page.reload();
  await openAccount(page, 'FAMILY');
  await expect(page.getByTestId('child-family-member')).toHaveCount(2);
  await expect(page.getByTestId('invited-family-member')).toHaveText('sam@courriel.example');
});
