import type { Page, TestInfo } from '@playwright/test';
import { tabTo } from './keyboard';
import { logInButton, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const APP_SCRIPTS = /\/start-\w+\.js$/;
const windows = [
  { width: 360, height: 640 },
  { width: 390, height: 844 },
  { width: 844, height: 390 },
  { width: 960, height: 600 },
  { width: 1200, height: 800 },
];

/** Opens the page, but holds back the app's scripts until the returned function lets them load or fail. */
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

/** Screenshots of the page in windows of each size, without the parts that only the app can show. */
async function picturesOf(page: Page, name: string, info: TestInfo): Promise<Buffer[]> {
  await page.addStyleTag({ content: '[data-testid=configPicker], [data-testid=view-qr] { opacity: 0 }' });
  const pictures: Buffer[] = [];
  for (const size of windows) {
    await page.setViewportSize(size);
    await page.evaluate(async () => {
      await new Promise(requestAnimationFrame);
      const shown = Array.from(document.images).filter((image) => image.checkVisibility());
      await Promise.all([document.fonts.ready, ...shown.map((image) => image.decode())]);
    });
    const picture = await page.screenshot();
    await info.attach(`${name}, ${size.width} wide`, { body: picture, contentType: 'image/png' });
    pictures.push(picture);
  }
  return pictures;
}

for (const locale of ['en-CA', 'fr-CA']) {
  test.describe(() => {
    // With reduced motion, the picture of the welcome page doesn't move.
    test.use({ locale, contextOptions: { reducedMotion: 'reduce' } });
    test(`the welcome page doesn’t change when the app replaces it, in ${locale}`, async ({ page, tessarin }, info) => {
      const startApp = await openSlowly(page, tessarin);
      const before = await picturesOf(page, 'before', info);
      startApp();
      await page.getByTestId('configPicker').waitFor();
      // A busy machine may need a moment for the large picture.
      await expect(async () => {
        const after = await picturesOf(page, 'after', info);
        const changed = windows.filter((_, index) => !after[index]?.equals(before[index] as Buffer));
        expect(changed, 'compare the attached pictures').toEqual([]);
      }).toPass({ timeout: 15_000 });
    });
  });
}

test('members see the logo in the same place before and after the app has loaded', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  tessarin.sandbox.faults.add({ path: '/ca/*', delayMs: 1000 });
  const startApp = await openSlowly(page, tessarin);
  const before = await page.locator('#early .lockup').boundingBox();
  startApp();
  expect(await page.getByTestId('logo').boundingBox()).toEqual(before);
  await expect(page.locator('#early')).toHaveCount(0);
});

test('a press before the app has loaded is repeated in the app, and the focus stays', async ({ page, tessarin }) => {
  const startApp = await openSlowly(page, tessarin);
  await tabTo(page.getByRole('button', { name: 'Log In' }));
  await page.keyboard.press('Enter');
  const [signInPage] = await Promise.all([page.waitForEvent('popup'), startApp()]);
  await expect(signInPage.getByLabel('Email')).toBeVisible();
  await signInPage.close();
  await expect(page.locator('#early')).toHaveCount(0);
  await expect(logInButton(page)).toBeFocused();
});

test('buttons without a function disappear when the app cannot start', async ({ page, tessarin }) => {
  const startApp = await openSlowly(page, tessarin);
  startApp('abort');
  await expect(page.locator('#early')).toHaveCount(0);
});
