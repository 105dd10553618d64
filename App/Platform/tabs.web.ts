import type { Tabs } from './tabs.types';

const channel = new BroadcastChannel('tabs');

export const tabs: Tabs = {
  exclusively: async (name, work) => navigator.locks.request(name, work),
  tell: (message) => channel.postMessage(message),
  listen(listener) {
    const take = ({ data }: MessageEvent<string>) => listener(data);
    channel.addEventListener('message', take);
    return () => channel.removeEventListener('message', take);
  },
};
