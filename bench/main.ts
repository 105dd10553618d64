import { startSandbox } from '../sandbox/server';
import { measureStart, median, openBrowser, type Start } from './browser';

const RUNS = 10;
const AIMS: Partial<Record<keyof Start, number>> = { milliseconds: 1.5, scriptKilobytes: 1.6 };

async function main() {
  const sandbox = await startSandbox();
  const browser = await openBrowser();
  const starts: Record<'bare' | 'app', Start[]> = { bare: [], app: [] };
  for (let run = 0; run < RUNS; run += 1) {
    for (const [name, path] of [['bare', '/bare/'] as const, ['app', '/'] as const]) {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
      starts[name].push(await measureStart(await context.newPage(), sandbox.url + path, 'LOADING_SCREEN'));
      await context.close();
    }
  }
  console.log(`\nFirst start to the first screen, medians of ${RUNS} starts in turn\n`);
  for (const what of ['milliseconds', 'scriptKilobytes', 'memoryMegabytes'] as const) {
    const [bare, app] = [starts.bare, starts.app].map((list) => median(list.map((start) => start[what])));
    const ratio = (app ?? 0) / (bare ?? 1);
    const aim = AIMS[what] ? `  (aim: at most ${AIMS[what]})` : '';
    console.log(`${what.padEnd(18)} bare ${bare?.toFixed(0).padStart(5)}   app ${app?.toFixed(0).padStart(5)}   ratio ${ratio.toFixed(2)}${aim}`);
  }
  await browser.close();
  await sandbox.close();
}

main();
