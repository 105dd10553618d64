import type { Browser, Page } from '@playwright/test';
import type { Tessarin } from './tessarin';

export const CAMERA = ['camera', 'microphone'];

/** The care team's page, in a browser of its own. */
export async function openPractice(browser: Browser | null, { url }: Tessarin): Promise<Page> {
  const context = await browser?.newContext({ permissions: CAMERA });
  const nurse = (await context?.newPage()) as Page;
  await nurse.goto(`${url}/practitioner/`);
  return nurse;
}

export const call = (nurse: Page) => nurse.getByRole('button', { name: 'Call Maya Tremblay' }).click();
export const accept = (page: Page) => page.getByTestId('accept-call');

/** The pictures that move, and whether one hears them: what comes from the other side, and one's own in the mirror. */
export const seen = (page: Page) =>
  page.evaluate(async () => {
    const screens = Array.from(document.querySelectorAll('video')).filter(({ srcObject }) => srcObject);
    const before = screens.map(({ currentTime }) => currentTime);
    await new Promise((done) => setTimeout(done, 400));
    return screens
      .filter((screen, index) => screen.currentTime > (before[index] ?? 0) && screen.style.visibility !== 'hidden')
      .map(({ muted }) => (muted ? 'silent' : 'heard'));
  });

export const BOTH = ['heard', 'silent'];
