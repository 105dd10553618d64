import { OTPublisher, OTSubscriberView, type PublisherAudioNetworkStats } from 'opentok-react-native';
import { type Context, useImperativeHandle, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { VideoViews } from './client.types';

/**
 * The vendor's views read their session from a private React context. Its session component is not an ancestor of these
 * views, so they set the context themselves.
 */
const SessionContext = (OTPublisher as unknown as { contextType: Context<object> }).contextType;

type VideoStats = { videoPacketsSent: number; videoPacketsLost: number };

/** The vendor reports one entry for each viewer. */
const sum = <Counts extends object>(entries: readonly Counts[], name: keyof Counts) =>
  entries.reduce((total, entry) => total + Number(entry[name]), 0);

export const CameraView: VideoViews['CameraView'] = (props) => {
  const { ref, sessionId, isMuted, isCameraOff, onAudioNetworkUpdate, onVideoNetworkUpdate, style } = props;
  const [cameraPosition, setCameraPosition] = useState<'front' | 'back'>('front');
  useImperativeHandle(ref, () => ({
    cycleCamera: () => setCameraPosition((position) => (position === 'front' ? 'back' : 'front')),
  }));
  return (
    <SessionContext.Provider value={{ sessionId }}>
      <OTPublisher
        style={style}
        properties={{ name: 'patient', publishAudio: !isMuted, publishVideo: !isCameraOff, cameraPosition }}
        eventHandlers={{
          audioNetworkStats: (stats) => {
            const entries = stats as PublisherAudioNetworkStats[];
            onAudioNetworkUpdate({
              audioPacketsSent: sum(entries, 'audioPacketsSent'),
              audioPacketsLost: sum(entries, 'audioPacketsLost'),
            });
          },
          videoNetworkStats: (stats) => {
            const entries = stats as VideoStats[];
            onVideoNetworkUpdate({
              videoPacketsSent: sum(entries, 'videoPacketsSent'),
              videoPacketsLost: sum(entries, 'videoPacketsLost'),
            });
          },
        }}
      />
    </SessionContext.Provider>
  );
};

export const SubscriberView: VideoViews['SubscriberView'] = ({ streamId, sessionId, isMuted, isVideoOff, style }) => {
  const subscriberProperties = { subscribeToAudio: !isMuted, subscribeToVideo: !isVideoOff };
  const context = { sessionId, subscriberProperties, eventHandlers: {}, style: StyleSheet.flatten(style) };
  return (
    <SessionContext.Provider value={context}>
      <OTSubscriberView streamId={streamId} />
    </SessionContext.Provider>
  );
};
