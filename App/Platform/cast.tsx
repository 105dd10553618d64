import { useMemo } from 'react';
import GoogleCast, { CastButton, useRemoteMediaClient } from 'react-native-google-cast';
import type { Cast } from './cast.types';

/** Requests fail if the television has just been switched off, and then there is nothing left to do. */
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
