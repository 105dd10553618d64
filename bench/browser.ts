import { type Browser, chromium, type Page } from '@playwright/test';

export const openBrowser = (): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });

export type Start = { milliseconds: number; scriptKilobytes: number; memoryMegabytes: number };

/** Opens a page with nothing cached. Resolves with the milliseconds until each of the elements was painted. */
export async function openUntil(page: Page, url: string, selectors: string[]): Promise<number[]> {
  const session = await page.context().newCDPSession(page);
  await session.send('Network.clearBrowserCache');
  for (const selector of selectors) {
    // This is a string because the compiler adds helpers to functions, which don't exist in the page.
    await page.addInitScript(`(function look() {
      if (!document.querySelector('${selector}')) return requestAnimationFrame(look);
      // The element has been painted two frames after it was found.
      requestAnimationFrame(() => requestAnimationFrame(() => console.debug(performance.mark('${selector}').name)));
    })()`);
  }
  // The page reports by itself when it is ready, because asking it repeatedly would slow it down.
  const arePainted = selectors.map((selector) =>
    page.waitForEvent('console', { predicate: (message) => message.text() === selector, timeout: 120_000 }),
  );
  await page.goto(url, { waitUntil: 'commit' });
  await Promise.all(arePainted);
  return page.evaluate(
    (names) => names.map((name) => performance.getEntriesByName(name)[0]?.startTime ?? 0),
    selectors,
  );
}

/** Like `openUntil`, but also measures scripts and memory. */
export async function measureStart(page: Page, url: string, selector: string): Promise<Start> {
  const [milliseconds = Number.NaN] = await openUntil(page, url, [selector]);
  const scriptKilobytes = await page.evaluate((end) => {
    const scripts = (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(
      (entry) => entry.name.endsWith('.js') && entry.responseEnd <= end,
    );
    return scripts.reduce((sum, entry) => sum + entry.encodedBodySize, 0) / 1024;
  }, milliseconds);
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return { milliseconds, scriptKilobytes, memoryMegabytes: usedSize / 1024 / 1024 };
}

export function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return ((sorted[Math.floor((sorted.length - 1) / 2)] ?? 0) + (sorted[Math.ceil((sorted.length - 1) / 2)] ?? 0)) / 2;
}
