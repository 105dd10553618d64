import { storage } from './storage';

/** Stored before the app restarts itself, and removed when it has started again. */
const MARK = 'restarting';

export const markRestart = () => storage.set(MARK, 'true');

async function takeMark(): Promise<boolean> {
  const isMarked = (await storage.get(MARK)) !== null;
  if (isMarked) await storage.remove(MARK);
  return isMarked;
}

/** Whether the app has restarted itself. The phone then still reports the link that was already followed. */
export const isRestarted: Promise<boolean> = takeMark().catch(() => false);
