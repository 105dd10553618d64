import { lateCode } from '../Platform/lateCode';

const PAUSES_MILLISECONDS = [300, 1500, 3000];

let joinFeatures = async () => {};

/** The store calls this with the function that loads and adds the features. */
export function provideFeatures(join: () => Promise<void>): void {
  joinFeatures = join;
}

async function fetchAll(): Promise<typeof import('./routines')> {
  const [routines] = await Promise.all([import('./routines'), joinFeatures()]);
  return routines;
}

/**
 * Loads the code for signed-in members, including all features, because the app can't work with one missing. It starts
 * after the first screen, and tries again if it fails. If the member presses "Log In" before it is ready, the sign-in
 * waits.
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
