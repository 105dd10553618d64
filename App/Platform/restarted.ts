import { storage } from './storage';

/** Stands on the device from a restart of the app until its code runs anew. */
const MARK = 'restarting';

export const markRestart = () => storage.set(MARK, 'true');

async function takeMark(): Promise<boolean> {
  const isMarked = (await storage.get(MARK)) !== null;
  if (isMarked) await storage.remove(MARK);
  return isMarked;
}

/** Whether the app has started itself anew. The phone then still holds the link that was followed before. */
export const isRestarted: Promise<boolean> = takeMark().catch(() => false);
