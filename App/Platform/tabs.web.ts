import { sliceKey } from '../Config/storageKeys';
import { openChannel } from './openChannel';
import { storage } from './storage';
import { SIGNED_OUT, type Tabs } from './tabs.types';

const channel = openChannel('tabs');

export const tabs: Tabs = {
  async exclusively(name, work) {
    let hasBegun = false;
    try {
      return await navigator.locks.request(name, () => {
        hasBegun = true;
        return work();
      });
    } catch (error) {
      if (hasBegun) throw error;
      // A browser that blocks site data has no locks either. Its tabs share nothing, so they can't disturb each other.
      return work();
    }
  },
  tell: (message) => channel?.postMessage(message),
  listen(listener) {
    const take = ({ data }: MessageEvent<string>) => listener(data);
    // Safari's Back button shows a page as it was left, and that page has missed the messages since then. Only signed-in
    // members have a stored record.
    const catchUp = async ({ persisted }: PageTransitionEvent) => {
      if (persisted && (await storage.get(sliceKey('patient')).catch(() => '')) === null) listener(SIGNED_OUT);
    };
    channel?.addEventListener('message', take);
    window.addEventListener('pageshow', catchUp);
    return () => {
      channel?.removeEventListener('message', take);
      window.removeEventListener('pageshow', catchUp);
    };
  },
};
