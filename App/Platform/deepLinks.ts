import branch from 'react-native-branch';
import type { DeepLinks } from './deepLinks.types';
import { isRestarted } from './restarted';

export const deepLinks: DeepLinks = {
  openUrl: (url) => branch.openURL(url),
  subscribe: (listener) =>
    branch.subscribe(async ({ error, params }) => {
      // The package repeats the last link to new listeners. After a restart, the app would follow it a second time.
      if (params?.['+rn_cached_initial_event'] && (await isRestarted)) return;
      listener({ error, params });
    }),
};
