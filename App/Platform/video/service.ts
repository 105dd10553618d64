import type OT from '@opentok/client';
import { idle } from '../idle';
import type { PacketCounts, VideoStream } from './client.types';
import { videoDevices } from './devices';
import { createVideoEvents } from './events';
import type { BrowserVideoClient, VideoMedia } from './media.types';

declare global {
  interface Window {
    OT?: typeof OT;
  }
}

/**
 * The vendor's client is ten times as large as the app, and bundlers can't process it. So it is a separate file beside
 * the page.
 */
const loadService = () =>
  new Promise<typeof OT>((resolve, reject) => {
    if (window.OT) return resolve(window.OT);
    const script = document.createElement('script');
    script.src = `${process.env.EXPO_BASE_URL ?? ''}/opentok.min.js`;
    script.onload = () => (window.OT ? resolve(window.OT) : reject(new Error('The video client did not start')));
    script.onerror = reject;
    document.head.append(script);
  });

const FILLS_ITS_PLACE = { insertMode: 'append', width: '100%', height: '100%', showControls: false } as const;

const streamOf = ({ streamId, name, hasAudio, hasVideo }: OT.Stream): VideoStream => ({
  streamId,
  name,
  hasAudio,
  hasVideo,
});

async function countPackets(publisher: OT.Publisher): Promise<PacketCounts> {
  const counts = { audioPacketsSent: 0, audioPacketsLost: 0, videoPacketsSent: 0, videoPacketsLost: 0 };
  // This fails as long as nobody receives the member's picture.
  const receivers = await publisher.getStats().catch(() => []);
  for (const { stats } of receivers) {
    // Without a microphone there is no `audio`, whatever the vendor's types say.
    const { audio, video }: Partial<OT.PublisherStats> = stats;
    counts.audioPacketsSent += audio?.packetsSent ?? 0;
    counts.audioPacketsLost += audio?.packetsLost ?? 0;
    counts.videoPacketsSent += video?.packetsSent ?? 0;
    counts.videoPacketsLost += video?.packetsLost ?? 0;
  }
  return counts;
}

/** Video sessions with the vendor's service, in browsers. */
export function videoService(): BrowserVideoClient {
  const { on, tell } = createVideoEvents();
  const streams = new Map<string, OT.Stream>();
  let service: typeof OT;
  let session: OT.Session | null = null;
  let openings = 0;

  function leave(): void {
    openings += 1;
    const left = session;
    session = null;
    streams.clear();
    left?.off();
    left?.disconnect();
  }

  async function open(apiKey: string, sessionId: string, token: string): Promise<void> {
    const opening = openings;
    // After signing in, the home screen loads first.
    await idle();
    service = await loadService();
    if (opening !== openings) return;

    const opened = service.initSession(apiKey, sessionId);
    session = opened;
    const fail = () => opened === session && tell('sessionFailed', undefined);
    const showStream = ({ stream }: { stream: OT.Stream }) => {
      streams.set(stream.streamId, stream);
      tell('streamCreated', streamOf(stream));
    };
    opened.on({
      sessionConnected: () => tell('sessionConnected', { connection: opened.connection }),
      sessionDisconnected() {
        leave();
        tell('sessionDisconnected', undefined);
      },
      streamCreated: showStream,
      streamPropertyChanged: showStream,
      streamDestroyed({ stream }: { stream: OT.Stream }) {
        streams.delete(stream.streamId);
        tell('streamDestroyed', streamOf(stream));
      },
      signal: ({ type, data, from }: { type: string; data?: string; from: OT.Connection | null }) =>
        tell('signal', { type: type.replace(/^signal:/, ''), data, from }),
    });
    opened.connect(token, (error) => error && fail());
  }

  const media: VideoMedia = {
    async publish(place, name) {
      const hasMicrophone = (await videoDevices.request('microphone')) === 'granted';
      // The vendor's client can only switch cameras that it has opened itself.
      videoDevices.release();
      const audioSource = hasMicrophone ? undefined : null;
      const publisher = service.initPublisher(place, { ...FILLS_ITS_PLACE, name, audioSource });
      session?.publish(publisher);
      return {
        send({ audio, video }) {
          publisher.publishAudio(audio);
          publisher.publishVideo(video);
        },
        cycleCamera: () => void publisher.cycleVideo().catch(() => {}),
        counts: () => countPackets(publisher),
        stop: () => void publisher.destroy(),
      };
    },
    subscribe(streamId, place) {
      const stream = streams.get(streamId);
      const subscriber = stream && session?.subscribe(stream, place, FILLS_ITS_PLACE);
      return {
        play({ audio, video }) {
          subscriber?.subscribeToAudio(audio);
          subscriber?.subscribeToVideo(video);
        },
        stop: () => subscriber && session?.unsubscribe(subscriber),
      };
    },
  };

  return {
    on,
    createSession(apiKey, sessionId, token) {
      leave();
      open(apiKey, sessionId, token).catch(() => tell('sessionFailed', undefined));
    },
    sendSignal: (type, data) => void session?.signal({ type, data: JSON.stringify(data) }).catch(() => {}),
    disconnect() {
      const wasOpen = session !== null;
      // This also cancels a session that is still opening.
      leave();
      if (wasOpen) tell('sessionDisconnected', undefined);
    },
    reportPublisherStats: (counts) => tell('publisherStatsUpdate', counts),
    media: async () => media,
  };
}
