import type { Reachability, Reading } from './reachability.types';
import { simulatedPhone } from './simulatedPhone';

const readingOf = (online: boolean): Reading => ({ isConnected: online, isInternetReachable: online });

export const reachability: Reachability = {
  read: async () => readingOf(simulatedPhone.settings.online),
  onChange: (listener) => simulatedPhone.onOnline((online) => listener(readingOf(online))),
};
