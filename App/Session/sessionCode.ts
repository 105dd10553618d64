import { neededCode } from '../Platform/neededCode';

let joinFeatures = async () => {};

/** The store calls this with the function that loads and adds the features. */
export function provideFeatures(join: () => Promise<void>): void {
  joinFeatures = join;
}

/** Loads the code for signed-in members, including all features, because the app can't work with one missing. */
export async function fetchSessionCode(): Promise<typeof import('./routines')> {
  const [routines] = await Promise.all([import('./routines'), joinFeatures()]);
  return routines;
}

/**
 * The code for signed-in members. It starts to load after the first screen, and loads again if that fails. If the
 * member presses "Log In" before it is ready, the sign-in waits.
 */
export const sessionCode = () => neededCode(fetchSessionCode);
