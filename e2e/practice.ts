import type { Browser, Page } from '@playwright/test';
import type { Tessarin } from './tessarin';

export const CAMERA = ['camera', 'microphone'];

/** Opens the care team's page in another browser session. */
export async function openPractice(browser: Browser | null, { url }: Tessarin): Promise<Page> {
  const context = await browser?.newContext({ permissions: CAMERA });
  const nurse = (await context?.newPage()) as Page;
  await nurse.goto(`${url}/practitioner/`);
  return nurse;
}

export const call = (nurse: Page) => nurse.getByRole('button', { name: 'Call Maya Tremblay' }).click();
export const accept = (page: Page) => page.getByTestId('accept-call');

/**
 * For each video that is playing, whether it has sound. People don't hear themselves, so their own picture is silent.
 */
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
