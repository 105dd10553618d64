import { AxeBuilder } from '@axe-core/playwright';
import type { Locator, Page } from '@playwright/test';
import { DESKTOP, expect, test } from './tessarin';

const PHONE = { width: 390, height: 844 };

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const press = (page: Page, name: string) => button(page, name).click();

const hasFocusInside = (window: Locator) => window.evaluate((element) => element.contains(document.activeElement));

/** Waits until the sheet has stopped moving, with its lower edge at the bottom of the page. */
const expectAtRest = (page: Page, sheet: Locator) =>
  expect
    .poll(async () => {
      const edge = await sheet.getByRole('heading').evaluate((title) => {
        const box = title.closest('div[style*="translate"]')?.getBoundingClientRect();
        return box && Math.round(box.bottom);
      });
      return edge === page.viewportSize()?.height;
    })
    .toBe(true);

test.use({ hasTouch: true });

test.beforeEach(async ({ page, tessarin }) => {
  await page.goto(`${tessarin.url}/kit/`);
  await expect(page.getByRole('heading', { name: 'The kit' })).toBeVisible();
});

test.describe('windows', () => {
  test('a tap opens a window, and a tap beside it closes it', async ({ page }) => {
    for (const name of ['Dialog', 'Sheet', 'Show more']) {
      await button(page, name).tap();
      await expect(page.getByRole('dialog')).toBeVisible();
      await page.touchscreen.tap(5, 5);
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
  });

  test('a dialog works by keyboard, also when reopened immediately', async ({ page }) => {
    const opener = button(page, 'Dialog');
    const dialog = page.getByRole('dialog', { name: 'Leave the challenge?' });
    await opener.focus();
    for (const _ of ['first', 'at once again']) {
      await page.keyboard.press('Enter');
      await expect(dialog).toBeVisible();
      for (const name of ['Cancel', 'Leave', 'Cancel']) {
        await page.keyboard.press('Tab');
        await expect(dialog.getByRole('button', { name })).toBeFocused();
      }
      await page.keyboard.press('Shift+Tab');
      await expect(dialog.getByRole('button', { name: 'Leave' })).toBeFocused();
      await page.keyboard.press('Escape');
      await expect(opener).toBeFocused();
    }
    await expect(dialog).toBeHidden();
  });

  test('a sheet can be reopened while it closes, closed while it opens, and rotated', async ({ page }) => {
    const sheet = page.getByTestId('sheet');
    // Members can't press the button below a sheet, but the app itself may open one at any moment.
    const open = () => button(page, 'Sheet').dispatchEvent('click');
    await press(page, 'Sheet');
    await expectAtRest(page, sheet);
    await page.keyboard.press('Escape');
    await page.waitForTimeout(60);
    await open();
    await expectAtRest(page, sheet);
    await page.setViewportSize({ width: PHONE.height, height: PHONE.width });
    await expectAtRest(page, sheet);
    expect(await hasFocusInside(sheet)).toBe(true);

    await page.keyboard.press('Escape');
    await open();
    await page.waitForTimeout(60);
    await page.keyboard.press('Escape');
    await expect(sheet).toBeHidden();
    await expect(button(page, 'Sheet')).toBeFocused();
  });

  test('one press closes two dialogs, and the focus returns to the first button', async ({ page }) => {
    await press(page, 'Dialog over dialog');
    await press(page, 'Leave');
    await press(page, 'Yes');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(button(page, 'Dialog over dialog')).toBeFocused();
  });

  test("the browser's Back closes the window and leaves the page", async ({ page }) => {
    await page.evaluate(() => location.assign('#toasts'));
    await press(page, 'Sheet');
    await page.evaluate(() => history.back());
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(page).toHaveURL(/#toasts$/);
    await page.evaluate(() => history.back());
    await expect(page).toHaveURL(/\/kit\/$/);
  });

  test('an action pressed twice runs once, and the dialog that it opens stays', async ({ page }) => {
    await page.getByTestId('moreBtn').click();
    await button(page, 'Leave').dblclick();
    await expect(page.getByRole('dialog', { name: 'Leave the challenge?' })).toBeVisible();
    await page.waitForTimeout(300);
    await expect(page.getByRole('dialog', { name: 'Leave the challenge?' })).toBeVisible();
    await expect(page.getByText('Asked 1 times')).toBeAttached();
  });

  test('presses in a sheet don’t press the card that contains it', async ({ page }) => {
    await page.getByTestId('sheet card').click();
    const sheet = page.getByTestId('sheet in card');
    await sheet.getByRole('textbox').pressSequentially('ten minutes');
    await page.keyboard.press('Enter');
    await sheet.getByRole('heading').click();
    await button(page, 'Save').click({ force: true });
    await expect(sheet.getByRole('textbox')).toHaveValue('ten minutes');
    await expectAtRest(page, sheet);
    await page.keyboard.press('Escape');
    await expect(sheet).toBeHidden();
    await expect(page.getByText('Pressed 1 times')).toBeVisible();
  });

  test('only its button closes the QR code', async ({ page }) => {
    await press(page, 'QR code');
    const code = page.getByTestId('QRCodeAppModal');
    await expect(code.getByRole('heading')).toBeVisible();
    await page.keyboard.press('Escape');
    await page.mouse.click(5, 5);
    await page.waitForTimeout(400);
    await expect(code).toBeVisible();
    await code.getByRole('button', { name: 'Close' }).click();
    await expect(code).toBeHidden();
  });

  test('a window and the alert above it wait for their answers, although a phone’s browser closes both', async ({
    page,
  }) => {
    await press(page, 'QR code');
    await button(page, 'Alert').evaluate((opener: HTMLElement) => opener.click());
    const alert = page.getByRole('alertdialog');
    await expect(alert).toBeVisible();
    // This is what the second back gesture does.
    await page.evaluate(() => {
      for (const dialog of Array.from(document.querySelectorAll('dialog')).reverse()) dialog.close();
    });
    await alert.getByRole('button').first().click();
    await expect(alert).toBeHidden();
    const code = page.getByTestId('QRCodeAppModal');
    await code.getByRole('button', { name: 'Close' }).click();
    await expect(code).toBeHidden();
  });
});

test('a toast replaces the last one, and appears above an open sheet', async ({ page }) => {
  await press(page, 'Success');
  await press(page, 'Failure');
  await expect(page.getByText('Not saved')).toBeInViewport();
  await press(page, 'Dismiss');
  await expect(page.getByText('Not saved')).toHaveCount(0);

  await press(page, 'Sheet');
  await press(page, 'Toast in the sheet');
  const saved = page.getByTestId('sheet').getByText('Saved');
  await expect(saved).toBeInViewport();
  // The first close button belongs to the sheet, the last one to the toast.
  await page.getByTestId('sheet').getByRole('button', { name: 'Close' }).last().click();
  await expect(saved).toBeHidden();
  await expect(page.getByTestId('sheet')).toBeVisible();
});

test('tooltips stay in the window at all four corners', async ({ page }) => {
  for (const day of ['Tuesday', 'Friday']) {
    for (const block of ['start', 'end'] as const) {
      const anchor = page.getByTestId('toggle').filter({ hasText: day });
      await anchor.evaluate((element, at) => element.scrollIntoView({ block: at }), block);
      await anchor.click();
      const bubble = page.getByTestId('tooltip');
      await expect(bubble).toBeInViewport({ ratio: 1 });
      const [above, below] = [await anchor.boundingBox(), await bubble.boundingBox()];
      expect(block === 'start' ? (above?.y ?? 0) < (below?.y ?? 0) : (above?.y ?? 0) > (below?.y ?? 0)).toBe(true);
      await page.keyboard.press('Escape');
      await expect(bubble).toBeHidden();
      await expect(anchor).toBeFocused();
    }
  }
});

test('confetti falls, but not with reduced motion', async ({ page }) => {
  const particles = page.getByTestId('confetti').getByText('🔥');
  const done = page.getByTestId('confetti').getByRole('button');
  await done.click();
  await expect(particles.first()).toBeVisible();
  await expect(particles.first()).toBeHidden();
  await done.click();
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await done.click();
  await page.waitForTimeout(100);
  await expect(particles.first()).toBeHidden();
});

test('without a connection, the notice about it comes first on every screen', async ({ page }) => {
  const stacked = page.getByTestId('notices bottom, stacked');
  await expect(stacked).not.toContainText("You're offline");
  await page.getByTestId('online').click();
  await expect(page.getByTestId('notices top')).toContainText("You're offline, please check your connection");
  await expect(page.getByTestId('notices top')).not.toContainText('Location is off');
  await expect(stacked).toContainText(/You're offline.*Location is off/);
});

test('a form moves the focus to a missing answer, and works by keyboard', async ({ page }) => {
  const form = page.locator('#forms');
  const name = form.getByLabel('First name');
  await press(page, 'Next');
  await expect(name).toBeFocused();
  await expect(name).toHaveAccessibleDescription('We need this to find your coverage.');

  await page.keyboard.type('Ada');
  await page.keyboard.press('Tab');
  await page.keyboard.type('ada@example.com');
  await page.keyboard.press('Tab');
  await page.keyboard.type('1984-03-12');
  const chooser = form.getByTestId('BASE_DATE_PICKER');
  await expect(chooser).toHaveValue('1984-03-12');
  await chooser.fill('1984-04-12');
  await expect(form.getByTestId('birthDate')).toHaveValue('1984-04-12');

  await form.getByRole('radio', { name: 'By phone' }).focus();
  await page.keyboard.press('ArrowDown');
  await expect(form.getByRole('radio', { name: 'By e-mail' })).toBeChecked();
  await press(page, 'Next');
  await expect(page.getByText('Thank you, Ada')).toBeVisible();
});

test('checkboxes, radio buttons and switches react to keys and to a press on their label', async ({ page }) => {
  const choices = page.locator('#choices');
  const box = choices.getByTestId('checkbox');
  const toggle = choices.getByTestId('switch').getByRole('switch');
  await box.focus();
  await page.keyboard.press('Space');
  await expect(box).toBeChecked();
  await choices.getByText('I agree to the terms').click();
  await expect(box).not.toBeChecked();

  await choices.getByText('Never').click();
  await page.keyboard.press('ArrowUp');
  await expect(choices.getByRole('radio', { name: 'More than half' })).toBeChecked();

  await toggle.focus();
  await page.keyboard.press('Space');
  await expect(toggle).not.toBeChecked();
  const { x, y, height } = (await toggle.boundingBox()) ?? { x: 0, y: 0, height: 0 };
  await page.mouse.click(x + 10, y + height / 2 + 18);
  await expect(toggle).toBeChecked();
});

test('the app accepts messages only from the page that it shows', async ({ page, tessarin }) => {
  const serve = (address: string, body: string, delay = 0) =>
    page.route(address, async (route) => {
      await new Promise((resolve) => setTimeout(resolve, delay));
      await route.fulfill({ contentType: 'text/html', body });
    });
  await serve(`${tessarin.foreignUrl}/ad`, '<script>top.postMessage("from an advertisement", "*")</script>');
  await serve(
    `${tessarin.url}/care`,
    `<script>parent.postMessage("from the page", "*")</script><iframe src="${tessarin.foreignUrl}/ad"></iframe>`,
    300,
  );
  await page.evaluate(() => {
    const heard: unknown[] = [];
    window.addEventListener('message', ({ data }) => heard.push(data));
    Object.assign(window, { heard });
  });

  const shown = page.getByTestId('web page');
  const cover = shown.getByTestId('TessarinWebView-loading-container');
  await shown.getByRole('textbox').fill(`${tessarin.url}/care`);
  await press(page, 'Open the page');
  await expect(cover).toBeVisible();
  await expect(cover).toBeHidden();
  await page.evaluate(() => window.postMessage('from the app itself', '*'));
  await page.waitForFunction(() => (window as unknown as { heard: unknown[] }).heard.length === 3);
  await expect(shown.getByTestId('messages')).toHaveText('Messages: "from the page"');

  await shown.getByRole('textbox').fill('javascript:parent.document.title="taken"');
  await press(page, 'Open the page');
  await expect(shown.locator('iframe')).toHaveCount(0);
  await expect(page).not.toHaveTitle('taken');
});

test('a web page that failed to load can be loaded again', async ({ page, context, tessarin }) => {
  const shown = page.getByTestId('web page');
  await context.setOffline(true);
  await shown.getByRole('textbox').fill(`${tessarin.url}/kit/`);
  await press(page, 'Open the page');
  await expect(shown.getByRole('alert')).toContainText('Something went wrong');
  await context.setOffline(false);
  await shown.getByRole('button', { name: 'Try again' }).click();
  await expect(shown.frameLocator('iframe').getByRole('heading', { name: 'The kit' })).toBeVisible();
  await expect(shown.getByRole('alert')).toHaveCount(0);
});

test('a link in a text opens a window without access to the app', async ({ page, context }) => {
  await context.route('https://www.example.com/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: 'Sleep' }),
  );
  const opened = context.waitForEvent('page');
  await page.getByRole('link', { name: 'www.example.com/sleep' }).click();
  const other = await opened;
  await expect(other).toHaveURL('https://www.example.com/sleep');
  expect(await other.evaluate(() => window.opener)).toBeNull();

  await expect(page.getByText('This link leads nowhere')).toBeVisible();
  await expect(page.getByRole('link', { name: 'link', exact: true })).toHaveCount(0);
});

test('presses are recorded under their names', async ({ page, tessarin }) => {
  await button(page, 'Book a visit').first().click();
  await press(page, 'Anything can be pressed');
  await page.getByTestId('BASE_CONTINUE_BTN').first().click();
  await press(page, 'Dialog');
  await press(page, 'Cancel');
  const values = async () =>
    (await tessarin.recorded('analytics')).map(({ event }) => {
      const { data } = event as { data: { button_value?: string; button_text?: string } };
      return data.button_text ?? data.button_value;
    });
  await expect.poll(values).toEqual(['Kit primary', 'Kit touchable', 'Continue', 'undefined', 'Cancel']);
});

/** The brand's own colour pairs with low contrast, text colour first. Any other pair with low contrast is a fault. */
const LOW_CONTRAST_BY_DESIGN = ['#ffffff #27c595', '#ffffff #e95d5d', '#e95d5d #fffcfa'];

async function seriousFaults(page: Page, part = 'body') {
  const { violations } = await new AxeBuilder({ page }).include(part).analyze();
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, any }) => {
        const { fgColor, bgColor } = any[0]?.data ?? {};
        return { id, html, pair: `${fgColor} ${bgColor}` };
      }),
    )
    .filter(({ pair }) => !LOW_CONTRAST_BY_DESIGN.includes(pair));
}

for (const { width, height } of [PHONE, DESKTOP]) {
  for (const scheme of ['light', 'dark']) {
    test(`an accessibility check finds no serious fault, ${scheme} and ${width} wide`, async ({ page, tessarin }) => {
      test.slow();
      await page.setViewportSize({ width, height });
      await page.goto(`${tessarin.url}/kit/?scheme=${scheme}`);
      await expect(page.locator('#pictures')).toBeAttached();
      // The check compares colours only in the visible part of the page.
      await page.setViewportSize({ width, height: 30_000 });
      expect(await seriousFaults(page)).toEqual([]);
      await page.setViewportSize({ width, height });
      for (const name of ['Dialog', 'Busy dialog', 'Sheet']) {
        await press(page, name);
        const window = page.getByRole('dialog');
        // During its animation, a window has other colours, and its hidden part would not be checked.
        await window.evaluate(async (element) => {
          await Promise.all(element.getAnimations().map(({ finished }) => finished));
        });
        if (name === 'Sheet') await expectAtRest(page, window);
        expect(await seriousFaults(page, 'dialog[open]')).toEqual([]);
        await page.keyboard.press('Escape');
        await expect(page.getByRole('dialog')).toHaveCount(0);
      }
    });
  }
}
