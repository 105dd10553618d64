const PAUSES_MILLISECONDS = [300, 1500, 3000];

/**
 * All that runs for somebody who signs in or is signed in. It is fetched after the first screen, and more than once where
 * that fails: whoever presses "log in" meanwhile waits for it.
 */
export async function sessionCode(): Promise<typeof import('./routines')> {
  for (const pause of PAUSES_MILLISECONDS) {
    try {
      return await import('./routines');
    } catch {
      await new Promise((done) => setTimeout(done, pause));
    }
  }
  return import('./routines');
}
