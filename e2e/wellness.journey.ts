import type { FrameLocator, Page } from '@playwright/test';
import { dispatch, home, signIn } from './member';
import { expect, type Tessarin, test } from './tessarin';

const library = (page: Page) => page.getByTestId('library-list').filter({ visible: true });
const eventsOf = async (tessarin: Tessarin) => (await tessarin.recorded('survey')).map(({ event }) => event);

/** Sends the app a message from its own window and from another frame, which it must both ignore. */
async function postFromElsewhere(page: Page, message: unknown): Promise<void> {
  await page.evaluate((message) => window.postMessage(message, '*'), message);
  await page.evaluate(() =>
    document.body.append(Object.assign(document.createElement('iframe'), { name: 'stranger' })),
  );
  await page.frame({ name: 'stranger' })?.evaluate((message) => parent.postMessage(message, '*'), message);
  await page.evaluate(() => document.querySelector('iframe[name=stranger]')?.remove());
}

test('a member finds an article by category and with filters, in English and French', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.getByRole('tab', { name: 'Browse' }).click();
  await expect(library(page)).toContainText('One soup for the whole week');
  await page.getByRole('button', { name: 'Calm' }).click();
  await expect(library(page)).toContainText('Four slow breaths');

  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('checkbox', { name: 'Videos' }).click();
  await page.getByRole('checkbox', { name: 'Audio' }).click();
  await page.getByRole('button', { name: /Show \d+ items/ }).click();
  await expect(page.getByTestId('filter-badge')).toBeVisible();
  await expect(library(page)).not.toContainText('Four slow breaths');
  await page.getByTestId('toggles').getByRole('button', { pressed: false }).first().click();
  await page.getByRole('button', { name: 'Calm' }).click();
  await expect(library(page)).toContainText('Four slow breaths');

  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('button', { name: 'Language settings' }).click();
  await page.getByRole('radio', { name: 'French' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Show all' }).click();
  await expect(library(page)).toContainText('Quatre respirations lentes');
  await expect(page.getByTestId('toggles').getByRole('button', { pressed: true })).toHaveText('Calme');

  // After returning from an article, the list is unchanged and loads nothing again.
  await page.setViewportSize({ width: 390, height: 844 });
  const row = library(page).getByTestId('contentList').first();
  const swiped = await row.evaluate((element) => {
    element.scrollLeft = 60;
    return element.scrollLeft;
  });
  expect(swiped).toBeGreaterThan(0);
  const feeds = async () =>
    (await tessarin.recorded('requests')).filter(({ path }) => String(path).includes('/app_content/')).length;
  const asked = await feeds();
  await library(page).getByText('Une heure du coucher qui fonctionne').click();
  await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
  await expect(row).toBeHidden();
  await page.goBack();
  await expect(row).toBeVisible();
  await page.waitForTimeout(500);
  expect([await row.evaluate((element) => element.scrollLeft), await feeds()]).toEqual([swiped, asked]);
});

test('the app records playback events from the video’s own page only', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.getByRole('button', { name: 'Watch a fitness video' }).click();
  await library(page).getByText('Ten gentle stretches for the morning').click();
  const player = page.frameLocator('iframe').locator('video');
  await expect(player).toBeVisible();
  await expect(page.locator(':focus')).toHaveAccessibleName('Ten gentle stretches for the morning');
  await postFromElsewhere(page, JSON.stringify({ trigger: 'progress', type: 'percent', value: 99 }));

  await player.evaluate((video: HTMLVideoElement) => {
    video.muted = true;
    video.playbackRate = 4;
    return video.play();
  });
  await expect.poll(() => eventsOf(tessarin)).toContain('WELLNESS_CENTER_VIDEO_PROGRESS_PERCENT_50');
  await player.evaluate((video) => video.requestFullscreen());
  await player.evaluate(() => document.exitFullscreen());
  await expect.poll(() => eventsOf(tessarin)).toContain('WELLNESS_CENTER_VIDEO_EXIT_FULLSCREEN');
  const events = await eventsOf(tessarin);
  expect(events).toContain('WELLNESS_CENTER_VIDEO_PLAY');
  expect(events).not.toContain('WELLNESS_CENTER_VIDEO_PROGRESS_PERCENT_99');
});

test('a page shown in the app cannot open another one in place of the app', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example');
  await page.getByRole('button', { name: 'Watch a fitness video' }).click();
  await library(page).getByText('Ten gentle stretches for the morning').click();
  const shown = page.frameLocator('iframe');
  await shown.locator('body').evaluate((body) => {
    const button = document.createElement('button');
    button.textContent = 'Session expired. Log in';
    button.onclick = () => {
      try {
        Object.assign(window.top?.location ?? {}, { href: '/mailbox' });
      } catch {
        button.textContent = 'Refused';
      }
    };
    body.prepend(button);
  });
  await shown.getByRole('button', { name: 'Session expired. Log in' }).click();
  await expect(shown.getByRole('button', { name: 'Refused' })).toBeVisible();
});

test('after the well-being check, the chart shows the new score, with advice below', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'rosalie@courriel.example');
  const score = page.getByRole('button', { name: 'Your well-being assessment' });
  await expect(score).toContainText('85');
  await score.click();
  const chart = page.getByRole('slider', { name: 'Your scores over the last six months' });
  await expect(chart).toHaveAttribute('aria-valuetext', /^85, /);
  await page.getByRole('button', { name: 'Check in' }).click();
  for (const question of ['good mood', 'calm', 'moving', 'rested', 'interest you']) {
    await expect(page.getByText(question)).toBeVisible();
    await page.getByRole('button', { name: '1', exact: true }).click();
  }
  await page.getByRole('button', { name: 'See my score' }).click();

  await expect(chart).toHaveAttribute('aria-valuetext', '25, Today');
  await chart.press('ArrowLeft');
  await expect(chart).toHaveAttribute('aria-valuetext', /^85, /);
  await expect(page.getByRole('img', { name: 'Overall (25): Poor' })).toBeVisible();
  await page.getByRole('button', { name: 'Find a habit' }).click();
  await page.getByTestId('habitTopic').first().click();
  await page.getByTestId('habitTopic').first().click();
  await expect(page.getByTestId('habitRecommendationDrawer')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Back' }).last()).toBeVisible();
});

test('the guided programme reopens where the member left it, until they sign out', async ({ page, tessarin }) => {
  await signIn(page, tessarin, 'maya@courriel.example', 'phone');
  const programme: FrameLocator = page.frameLocator('iframe');
  // Uses events instead of clicks, because Playwright hangs when a page closes before the key or finger is released.
  const firstStep = programme.getByText('Write your worry down');
  const open = () => page.getByRole('tab', { name: 'Mind' }).click();
  await open();
  await programme.getByRole('link', { name: 'When worries go round' }).dispatchEvent('click');
  await expect(firstStep).toBeVisible();
  await page.reload();
  await home(page).waitFor();
  await open();
  await expect(firstStep).toBeVisible();

  const conversations = async () =>
    (await tessarin.recorded('requests')).filter(({ path }) => String(path).endsWith('/icbt_episode')).length;
  await postFromElsewhere(page, { type: 'coach_button_clicked' });
  await programme.getByRole('link', { name: 'All toolkits' }).dispatchEvent('click');
  const coach = programme.getByRole('button', { name: 'Write to my coach' });
  await expect(coach).toBeVisible();
  expect(await conversations()).toBe(0);
  await coach.dispatchEvent('click');
  await expect.poll(conversations).toBe(1);

  const lastPage = () => page.evaluate(() => localStorage.getItem('phone:icbt_iframe_last_url'));
  expect(await lastPage()).toMatch(/\/en\/home\?theme=[^#]*$/);
  await dispatch(page, { type: 'LOGOUT' });
  await expect.poll(lastPage).toBeNull();
});
