import { openChannel } from './openChannel';
import { SHOWN_AGAIN, type Tabs } from './tabs.types';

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
    const returnTo = ({ persisted }: PageTransitionEvent) => persisted && listener(SHOWN_AGAIN);
    channel?.addEventListener('message', take);
    window.addEventListener('pageshow', returnTo);
    return () => {
      channel?.removeEventListener('message', take);
      window.removeEventListener('pageshow', returnTo);
    };
  },
};
