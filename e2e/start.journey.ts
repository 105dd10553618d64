import type { Page } from '@playwright/test';
import { fillIn, logInButton, openSignInPage, signIn } from './member';
import { expect, phoneApp, test } from './tessarin';

const devices = [
  { name: 'in a browser', path: '/', appOf: (page: Page) => page.locator('body') },
  { name: 'on a phone', path: '/phone/', appOf: (page: Page) => phoneApp(page).locator('body') },
];
const languages = [
  { locale: 'en-CA', logIn: 'Log In' },
  { locale: 'fr-CA', logIn: 'Connexion' },
];

for (const { name, path, appOf } of devices) {
  for (const { locale, logIn } of languages) {
    test.describe(() => {
      test.use({ locale });
      test(`the app starts ${name} in ${locale} and has nothing to report`, async ({ page, tessarin }) => {
        await page.goto(tessarin.url + path);
        // The simulated phone has its own language setting.
        if (path !== '/') await page.locator('[name=language]').selectOption(locale);
        await expect(appOf(page).locator('#root').getByRole('button', { name: logIn })).toBeVisible();
        expect(await tessarin.recorded('errors')).toEqual([]);
      });
    });
  }

  test(`the region chosen ${name} is where the member signs in, and is remembered`, async ({ page, tessarin }) => {
    await page.goto(tessarin.url + path);
    const app = appOf(page);
    await app.getByTestId('configPicker').click();
    await app.getByRole('button', { name: /Europe/ }).click();
    await app.getByRole('button', { name: 'Log In' }).click();
    await expect.poll(async () => JSON.stringify(await tessarin.recorded('requests'))).toContain('/eu/auth0/authorize');
    await page.reload();
    await expect(app.getByTestId('configPicker')).toContainText('Europe');
  });
}

for (const locale of ['en-GB', 'fr-FR']) {
  test.describe(() => {
    test.use({ locale, timezoneId: 'America/Toronto' });
    test(`the app starts in the Canadian region in Toronto, although the browser says ${locale}`, async ({
      page,
      tessarin,
    }) => {
      await page.goto(tessarin.url);
      await expect(page.getByTestId('configPicker')).toContainText('Canada');
    });
  });
}

test('choosing a region in another tab does not interrupt signing in', async ({ page, context, tessarin }) => {
  await page.goto(tessarin.url);
  const other = await context.newPage();
  await other.goto(tessarin.url);
  await other.getByTestId('configPicker').click();
  await other.getByRole('button', { name: /Europe/ }).click();
  const signInPage = await openSignInPage(other, 'browser', () => logInButton(other).click());
  await (signInPage as Page).close();

  await fillIn(await openSignInPage(page, 'browser', () => logInButton(page).click()), 'maya@courriel.example');
  for (const tab of [page, other]) await expect(tab.getByText('Are you on a public computer?')).toBeVisible();
});

test('the link to the phone app appears immediately', async ({ page, tessarin }) => {
  await page.goto(tessarin.url);
  await page.getByTestId('qr-code-button').click();
  await expect(page.getByRole('heading', { name: 'Download our mobile app' })).toBeVisible();
});

const services = ['/flags*', '/ca/cms/*', '/ca/collector/*', '/recorder/survey', '/api/*'];

for (const [trouble, fault] of Object.entries({
  'answer with an error': { status: 500 },
  hang: { delayMs: 60_000 },
  'send nonsense': { body: '<p>{"half' },
  'cannot be reached': { drop: true },
})) {
  test(`the app starts when its services ${trouble}`, async ({ page, tessarin }) => {
    for (const path of services) tessarin.sandbox.faults.add({ ...fault, path });
    await page.goto(tessarin.url);
    await expect(logInButton(page)).toBeVisible();
  });
}

const brokenStorages = {
  full: () => {
    Storage.prototype.setItem = () => {
      throw new DOMException('No room', 'QuotaExceededError');
    };
  },
  forbidden: () => {
    function refuse(): never {
      throw new DOMException('Not here', 'SecurityError');
    }
    Object.defineProperty(window, 'localStorage', { get: refuse });
    IDBFactory.prototype.open = refuse;
    LockManager.prototype.request = async () => refuse();
    Object.assign(window, { BroadcastChannel: refuse });
  },
  corrupt: () => {
    for (const name of ['persist:login', 'persist:app', 'persist:patient', 'override-config', 'config-env']) {
      localStorage.setItem(name, '{"half');
    }
  },
};

for (const [state, breakStorage] of Object.entries(brokenStorages)) {
  test(`the app starts when the storage is ${state}, and reports it`, async ({ page, tessarin }) => {
    await page.addInitScript(breakStorage);
    await page.goto(tessarin.url);
    await expect(logInButton(page)).toBeVisible();
    await expect.poll(() => tessarin.recorded('errors')).not.toEqual([]);
  });
}

test('a member signs in although the browser blocks site data', async ({ page, tessarin }) => {
  await page.addInitScript(brokenStorages.forbidden);
  await signIn(page, tessarin, 'maya@courriel.example');
});

test('a second press on Log In shows the open sign-in window again, or a new one if it was closed', async ({
  page,
  tessarin,
}) => {
  await page.goto(tessarin.url);
  const first = await openSignInPage(page, 'browser', () => logInButton(page).dblclick());
  await page.getByRole('button', { name: 'Create Your Account' }).click();
  expect(page.context().pages()).toHaveLength(2);

  await (first as Page).close();
  await fillIn(await openSignInPage(page, 'browser', () => logInButton(page).click()), 'maya@courriel.example');
  await expect(page.getByRole('radio', { name: 'No' })).toBeVisible();
});

test('on a phone held sideways, the whole menu can be reached', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.setViewportSize({ width: 844, height: 390 });
  const last = page.locator('[data-testid^=menuItem-]').last();
  await page.getByRole('navigation').hover();
  await page.mouse.wheel(0, 400);
  await expect(last).toBeInViewport({ ratio: 1 });
});

test('the side menu opens a tab each time it is pressed', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.setViewportSize({ width: 1200, height: 800 });
  for (const tab of ['Mind', 'Browse', 'Mind', 'Browse']) {
    const item = page.getByRole('navigation').getByRole('button', { name: tab });
    await item.click();
    await expect(item).toHaveAttribute('aria-current', 'page');
  }
});
