import type { Locator } from '@playwright/test';
import { newest, openInbox } from './inbox';
import { dispatch, signIn } from './member';
import { expect, test } from './tessarin';

/** The visible height of the list or page around an element. */
const roomAround = (element: Locator) =>
  element.evaluate((start) => {
    let area = start as HTMLElement;
    while (!/auto|scroll/.test(getComputedStyle(area).overflowY)) area = area.parentElement as HTMLElement;
    const { top, bottom } = area.getBoundingClientRect();
    return Math.min(bottom, innerHeight) - Math.max(top, 0);
  });

test('at a zoom of 400%, headers and footers leave room for the content', async ({ page, tessarin }) => {
  Object.assign(tessarin.sandbox.world.chat.delays, { bot: 100, nurse: 100 });
  await signIn(page, tessarin, 'maya@courriel.example');
  /**
   * Scrolls until there is enough room, since a window that is still sliding in ignores the wheel. In small steps, or it may
   * scroll too far.
   */
  const scrolled = (element: Locator) =>
    expect.poll(async () => {
      await page.mouse.move(160, 100);
      await page.mouse.wheel(0, 50);
      return roomAround(element);
    });

  await page.getByRole('tab', { name: 'Browse' }).click();
  await page.setViewportSize({ width: 320, height: 256 });
  await page.getByRole('button', { name: 'Filters' }).click();
  await scrolled(page.getByRole('checkbox', { name: 'Articles' })).toBeGreaterThan(200);
  await page.keyboard.press('Escape');

  await openInbox(page);
  await newest(page).click();
  await scrolled(page.getByTestId('conversation')).toBeGreaterThan(150);
  await page.goBack();

  await dispatch(page, { type: 'CREATE_EPISODE_REQUEST', ctaId: null, commandPost: '/r intake' });
  await expect(page.getByRole('heading', { name: /Who needs care today\?$/ })).toBeInViewport({ ratio: 1 });
});
