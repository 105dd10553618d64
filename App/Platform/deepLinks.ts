import { Platform } from 'react-native';
import branch from 'react-native-branch';
import type { DeepLinks } from './deepLinks.types';
import { isRestarted } from './restarted';

/** Android reports this error whenever the member answers a question about permissions. It isn't about a link. */
const NO_LINK = 'Session initialization already happened';

export const deepLinks: DeepLinks = {
  openUrl: (url) => branch.openURL(url),
  subscribe(listener) {
    /**
     * On Android, links like "tessarin://…" are reported again each time the member returns to the app. Only a new one
     * is announced first, or comes with `uri` because it has started the app.
     */
    let isAnnounced = false;
    return branch.subscribe({
      onOpenStart: () => {
        isAnnounced = true;
      },
      async onOpenComplete({ error, params, uri }) {
        // The package repeats the last link to new listeners. After a restart, the app would follow it a second time.
        if (params?.['+rn_cached_initial_event'] && (await isRestarted)) {
          isAnnounced = false;
          return;
        }
        if (error?.includes(NO_LINK)) return;
        if (Platform.OS === 'android' && params?.['+non_branch_link']) {
          if (!isAnnounced && !uri) return;
          isAnnounced = false;
        }
        listener({ error, params });
      },
    });
  },
};
