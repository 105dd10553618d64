import { lateCode } from '../Platform/lateCode';

const PAUSES_MILLISECONDS = [300, 1500, 3000];

let joinFeatures = async () => {};

/** The store says how the features behind the tabs come in. */
export function provideFeatures(join: () => Promise<void>): void {
  joinFeatures = join;
}

async function fetchAll(): Promise<typeof import('./routines')> {
  const [routines] = await Promise.all([import('./routines'), joinFeatures()]);
  return routines;
}

/**
 * All that runs for somebody who signs in or is signed in, and with it every feature behind the tabs: nobody gets further
 * while one is missing. It is fetched after the first screen, and more than once where that fails: whoever presses
 * "log in" meanwhile waits for it.
 */
export async function sessionCode(): Promise<typeof import('./routines')> {
  for (const pause of PAUSES_MILLISECONDS) {
    try {
      return await lateCode(fetchAll);
    } catch {
      await new Promise((done) => setTimeout(done, pause));
    }
  }
  return fetchAll();
}
