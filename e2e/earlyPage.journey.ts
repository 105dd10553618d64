import type { Page, TestInfo } from '@playwright/test';
import { tabTo } from './keyboard';
import { logInButton, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const APP_SCRIPTS = /\/start-\w+\.js$/;
const windows = [
  { width: 360, height: 640 },
  { width: 390, height: 844 },
  { width: 844, height: 390 },
  { width: 1200, height: 800 },
];

/** Opens the page on a line so slow that the app's scripts come, or fail, only when the returned function says so. */
async function openSlowly(page: Page, { url }: Tessarin): Promise<(outcome?: 'continue' | 'abort') => void> {
  let end = (_: 'continue' | 'abort') => {};
  const loading = new Promise<'continue' | 'abort'>((resolve) => {
    end = resolve;
  });
  await page.route(APP_SCRIPTS, async (route) => route[await loading]());
  await page.goto(url, { waitUntil: 'commit' });
  await expect(page.locator('#early')).toBeVisible();
  return (outcome = 'continue') => end(outcome);
}

/** The page in windows of each size, without what only the app can offer. */
async function picturesOf(page: Page, name: string, info: TestInfo): Promise<Buffer[]> {
  await page.addStyleTag({ content: '[data-testid=configPicker], [data-testid=view-qr] { opacity: 0 }' });
  const pictures: Buffer[] = [];
  for (const size of windows) {
    await page.setViewportSize(size);
    await page.evaluate('Promise.all([document.fonts.ready, new Promise(requestAnimationFrame)])');
    const picture = await page.screenshot();
    await info.attach(`${name}, ${size.width} wide`, { body: picture, contentType: 'image/png' });
    pictures.push(picture);
  }
  return pictures;
}

for (const locale of ['en-CA', 'fr-CA']) {
  test.describe(() => {
    // The picture of the welcome page stands still then.
    test.use({ locale, contextOptions: { reducedMotion: 'reduce' } });
    test(`the welcome page stays as it is when the app takes over, in ${locale}`, async ({ page, tessarin }, info) => {
      const startApp = await openSlowly(page, tessarin);
      const before = await picturesOf(page, 'before', info);
      startApp();
      await page.getByTestId('configPicker').waitFor();
      const after = await picturesOf(page, 'after', info);
      const changed = windows.filter((_, index) => !after[index]?.equals(before[index] as Buffer));
      expect(changed, 'compare the attached pictures').toEqual([]);
    });
  });
}

test('members see the logo where the app shows it', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  tessarin.sandbox.faults.add({ path: '/ca/*', delayMs: 1000 });
  const startApp = await openSlowly(page, tessarin);
  const before = await page.locator('#early .lockup').boundingBox();
  startApp();
  expect(await page.getByTestId('logo').boundingBox()).toEqual(before);
  await expect(page.locator('#early')).toHaveCount(0);
});

test('what is pressed before the app is there counts, and the keyboard goes on from there', async ({
  page,
  tessarin,
}) => {
  const startApp = await openSlowly(page, tessarin);
  await tabTo(page.getByRole('button', { name: 'Log In' }));
  await page.keyboard.press('Enter');
  const [signInPage] = await Promise.all([page.waitForEvent('popup'), startApp()]);
  await expect(signInPage.getByLabel('Email')).toBeVisible();
  await signInPage.close();
  await expect(page.locator('#early')).toHaveCount(0);
  await expect(logInButton(page)).toBeFocused();
});

test('no buttons stay that lead nowhere when the app cannot start', async ({ page, tessarin }) => {
  const startApp = await openSlowly(page, tessarin);
  startApp('abort');
  await expect(page.locator('#early')).toHaveCount(0);
});
