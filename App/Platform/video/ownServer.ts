import { createListeners } from '../listeners';
import type { VideoStream } from './client.types';
import { createVideoEvents } from './events';
import type { BrowserVideoClient } from './media.types';

type From = { from: { connectionId: string } };

/** What the server says, one JSON text each. */
export type VideoFrame =
  | { event: 'sessionConnected'; connection: { connectionId: string } }
  | { event: 'streamCreated' | 'streamDestroyed'; stream: VideoStream }
  | ({ event: 'signal'; type: string; data: string } & From)
  /** Somebody wants to see a stream of this connection. */
  | ({ event: 'subscribed'; streamId: string } & From)
  /** A word between two browsers on how to reach each other. */
  | ({ event: 'passed'; data: unknown } & From)
  /** A server beside this browser loses nothing. It can ask for this share of the packets to count as lost. */
  | { event: 'line'; loss: number };

const fetchMedia = () => import('./peers');

/**
 * Video sessions on a server of our own, which passes on what the browsers of a session say to each other. Pictures and
 * sound go from browser to browser.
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
      // Here already when a call is taken, like the video service's own client.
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
