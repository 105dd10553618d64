import { useMemo } from 'react';
import GoogleCast, { CastButton, useRemoteMediaClient } from 'react-native-google-cast';
import type { Cast } from './cast.types';

/** A television that has just been switched off refuses. There is nothing left to do then. */
const quietly = (request: Promise<unknown>) => void request.catch(() => {});

export const cast: Cast = {
  useReceiver() {
    const client = useRemoteMediaClient();
    return useMemo(
      () =>
        client
          ? {
              play({ url, title, poster }) {
                const images = poster ? [{ url: poster }] : [];
                const mediaInfo = { contentUrl: url, metadata: { type: 'generic', title, images } } as const;
                quietly(client.loadMedia({ mediaInfo }).then(() => GoogleCast.showExpandedControls()));
              },
              end() {
                quietly(client.stop());
                quietly(GoogleCast.getSessionManager().endCurrentSession(true));
              },
            }
          : undefined,
      [client],
    );
  },
  CastButton: ({ size, color }) => <CastButton style={{ width: size, height: size, tintColor: color }} />,
};
