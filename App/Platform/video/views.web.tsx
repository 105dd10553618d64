import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { video } from './client';
import type { VideoViews } from './client.types';
import type { BrowserVideoClient, Playback, Publication } from './media.types';

const OWN_SIDE = 'patient';
const COUNTING_MILLISECONDS = 2500;

const client = video as BrowserVideoClient;

/** React Native's views are HTML elements in browsers. */
const elementOf = (view: View | null) => view as unknown as HTMLElement;

// Both use layout effects, because only those end when another screen covers this one.

export const CameraView: VideoViews['CameraView'] = (props) => {
  const { ref, isMuted, isCameraOff, onAudioNetworkUpdate, onVideoNetworkUpdate, style } = props;
  const place = useRef<View>(null);
  const publication = useRef<Publication>(null);
  const sending = useRef({ audio: true, video: true });
  const tell = useRef({ onAudioNetworkUpdate, onVideoNetworkUpdate });
  tell.current = { onAudioNetworkUpdate, onVideoNetworkUpdate };

  useLayoutEffect(() => {
    sending.current = { audio: !isMuted, video: !isCameraOff };
    publication.current?.send(sending.current);
  }, [isMuted, isCameraOff]);

  useLayoutEffect(() => {
    let isShown = true;
    let clock: ReturnType<typeof setInterval>;
    async function publish() {
      const media = await client.media();
      // The call has ended before the camera was on.
      if (!isShown) return;
      const published = await media.publish(elementOf(place.current), OWN_SIDE);
      if (!isShown) return published.stop();
      publication.current = published;
      published.send(sending.current);
      clock = setInterval(async () => {
        const { audioPacketsSent, audioPacketsLost, videoPacketsSent, videoPacketsLost } = await published.counts();
        tell.current.onAudioNetworkUpdate({ audioPacketsSent, audioPacketsLost });
        tell.current.onVideoNetworkUpdate({ videoPacketsSent, videoPacketsLost });
      }, COUNTING_MILLISECONDS);
    }
    publish().catch(() => {});
    return () => {
      isShown = false;
      clearInterval(clock);
      publication.current?.stop();
      publication.current = null;
    };
  }, []);

  useImperativeHandle(ref, () => ({ cycleCamera: () => publication.current?.cycleCamera() }));
  return <View ref={place} style={style} />;
};

export const SubscriberView: VideoViews['SubscriberView'] = ({ streamId, isMuted, isVideoOff, style }) => {
  const place = useRef<View>(null);
  const playback = useRef<Playback>(null);
  const playing = useRef({ audio: true, video: true });

  useLayoutEffect(() => {
    playing.current = { audio: !isMuted, video: !isVideoOff };
    playback.current?.play(playing.current);
  }, [isMuted, isVideoOff]);

  useLayoutEffect(() => {
    let isShown = true;
    client.media().then(
      ({ subscribe }) => {
        if (!isShown) return;
        playback.current = subscribe(streamId, elementOf(place.current));
        playback.current.play(playing.current);
      },
      () => {},
    );
    return () => {
      isShown = false;
      playback.current?.stop();
      playback.current = null;
    };
  }, [streamId]);

  return <View ref={place} style={style} />;
};
