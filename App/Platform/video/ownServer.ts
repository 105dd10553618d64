import { createListeners } from '../listeners';
import type { VideoStream } from './client.types';
import { createVideoEvents } from './events';
import type { BrowserVideoClient } from './media.types';

type From = { from: { connectionId: string } };

/** The messages from the server, each as JSON. */
export type VideoFrame =
  | { event: 'sessionConnected'; connection: { connectionId: string } }
  | { event: 'streamCreated' | 'streamDestroyed'; stream: VideoStream }
  | ({ event: 'signal'; type: string; data: string } & From)
  /** Another participant wants to see a stream of this connection. */
  | ({ event: 'subscribed'; streamId: string } & From)
  /** A message from another browser about how to connect. */
  | ({ event: 'passed'; data: unknown } & From)
  /** The share of packets to report as lost. Connections to a local server lose none, so tests set it. */
  | { event: 'line'; loss: number };

const fetchMedia = () => import('./peers');

/**
 * Video sessions on our own server, which passes messages between the browsers. Pictures and sound go directly from
 * browser to browser.
 */
export function videoAt(url: string): BrowserVideoClient {
  const { on, tell } = createVideoEvents();
  const frames = createListeners<VideoFrame>();
  let socket: WebSocket | null = null;

  function send(frame: object): void {
    if (socket?.readyState === WebSocket.OPEN) socket.send(JSON.stringify(frame));
  }

  function leave(): void {
    const left = socket;
    socket = null;
    left?.close();
  }

  frames.add((frame) => {
    if (frame.event === 'sessionConnected' || frame.event === 'signal') tell(frame.event, frame);
    if (frame.event === 'streamCreated' || frame.event === 'streamDestroyed') tell(frame.event, frame.stream);
  });

  return {
    on,
    createSession(apiKey, sessionId, token) {
      leave();
      // Load this in advance, so that it is ready when the member answers a call.
      fetchMedia().catch(() => {});
      const opened = new WebSocket(url);
      let isLetIn = false;
      socket = opened;
      opened.onopen = () => send({ op: 'connect', apiKey, sessionId, token });
      opened.onmessage = ({ data }) => {
        isLetIn = true;
        if (opened === socket) frames.tell(JSON.parse(data));
      };
      opened.onclose = () => {
        if (opened !== socket) return;
        socket = null;
        tell(isLetIn ? 'sessionDisconnected' : 'sessionFailed', undefined);
      };
    },
    sendSignal: (type, data) => send({ op: 'signal', type, data: JSON.stringify(data) }),
    disconnect() {
      if (!socket) return;
      leave();
      tell('sessionDisconnected', undefined);
    },
    reportPublisherStats: (counts) => tell('publisherStatsUpdate', counts),
    media: async () => (await fetchMedia()).videoPeers({ send, onFrame: frames.add }),
  };
}
