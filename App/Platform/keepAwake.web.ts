import type { KeepAwake } from './keepAwake.types';

let lock: Promise<WakeLockSentinel> | undefined;

/** Browsers refuse this when the battery is low, and end it whenever the page is hidden. */
function ask(): void {
  if (document.visibilityState !== 'visible') return;
  lock = navigator.wakeLock.request('screen');
  lock.catch(() => {});
}

export const keepAwake: KeepAwake = {
  isAvailable: async () => 'wakeLock' in navigator,
  activate() {
    ask();
    document.addEventListener('visibilitychange', ask);
  },
  deactivate() {
    document.removeEventListener('visibilitychange', ask);
    lock?.then((held) => held.release()).catch(() => {});
    lock = undefined;
  },
};
