import { type Browser, chromium, type Page } from '@playwright/test';

export const openBrowser = (): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });

export type Start = { milliseconds: number; scriptKilobytes: number; memoryMegabytes: number };

/** Opens a page with nothing cached, and measures until the element is drawn. */
export async function measureStart(page: Page, url: string, selector: string): Promise<Start> {
  const session = await page.context().newCDPSession(page);
  await session.send('Network.clearBrowserCache');
  // This is a string because the compiler adds helpers to functions, which don't exist in the page.
  await page.addInitScript(`(function look() {
    if (!document.querySelector('${selector}')) return requestAnimationFrame(look);
    // The element has been painted two frames after it was found.
    requestAnimationFrame(() => requestAnimationFrame(() => console.debug(performance.mark('usable').name)));
  })()`);
  // The page reports by itself when it is ready, because asking it repeatedly would slow it down.
  const isUsable = page.waitForEvent('console', (message) => message.text() === 'usable');
  await page.goto(url, { waitUntil: 'commit' });
  await isUsable;
  const measured = await page.evaluate(() => {
    const milliseconds = performance.getEntriesByName('usable')[0]?.startTime ?? Number.NaN;
    const scripts = (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(
      (entry) => entry.name.endsWith('.js') && entry.responseEnd <= milliseconds,
    );
    return { milliseconds, scriptKilobytes: scripts.reduce((sum, entry) => sum + entry.encodedBodySize, 0) / 1024 };
  });
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return { ...measured, memoryMegabytes: usedSize / 1024 / 1024 };
}

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return ((sorted[Math.floor((sorted.length - 1) / 2)] ?? 0) + (sorted[Math.ceil((sorted.length - 1) / 2)] ?? 0)) / 2;
}
