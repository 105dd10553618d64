import { lateCode } from './lateCode';

const PAUSES_MILLISECONDS = [300, 1500, 3000];

/** Loads code that somebody is waiting for. If that fails, it tries again after short pauses. */
export async function neededCode<Part>(load: () => Promise<Part>): Promise<Part> {
  for (const pause of PAUSES_MILLISECONDS) {
    try {
      return await lateCode(load);
    } catch {
      await new Promise((done) => setTimeout(done, pause));
    }
  }
  return load();
}
