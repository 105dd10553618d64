import type { OTSessionEventHandlers, OTSessionInstance } from 'opentok-react-native';
import { useSyncExternalStore } from 'react';
import { type TurboModule, TurboModuleRegistry } from 'react-native';
import { createListeners } from '../listeners';
import type { VideoClient, VideoStream } from './client.types';
import { createVideoEvents } from './events';

type Listen<News> = (listener: (news: News) => void) => void;

/** Events that the vendor's native module reports, but its package doesn't pass on. */
type VendorModule = TurboModule & {
  onSessionDisconnected: Listen<{ sessionId: string }>;
  onSessionError: Listen<unknown>;
};

type Opening = { apiKey: string; sessionId: string; token: string };

const LONGEST_CLOSING_MILLISECONDS = 3000;

const { on, tell } = createVideoEvents();
const changes = createListeners<void>();

let vendor: typeof import('opentok-react-native') | undefined;
let instance: OTSessionInstance | null = null;
let wanted: Opening | null = null;
let held: Opening | null = null;
let isConnected = false;
let closing: ReturnType<typeof setTimeout> | undefined;

/**
 * Opens the wanted session after the last one has ended. The vendor identifies sessions only by their id, and a
 * member's next session has the same id, so it would be closed together with the last one.
 */
function openWanted(): void {
  if (held === wanted || closing) return;
  if (held) closing = setTimeout(endClosing, LONGEST_CLOSING_MILLISECONDS);
  isConnected = false;
  held = held ? null : wanted;
  changes.tell();
}

function endClosing(): void {
  clearTimeout(closing);
  closing = undefined;
  openWanted();
}

function lose(event: 'sessionDisconnected' | 'sessionFailed'): void {
  held = null;
  wanted = null;
  isConnected = false;
  changes.tell();
  tell(event, undefined);
}

async function loadVendor(): Promise<void> {
  if (vendor) return;
  // Fails if the vendor's native module is missing from the app.
  const loaded = await import('opentok-react-native');
  const sessions = TurboModuleRegistry.get<VendorModule>('OpentokReactNative');
  sessions?.onSessionDisconnected(({ sessionId }) => {
    if (closing) endClosing();
    else if (sessionId === held?.sessionId) lose('sessionDisconnected');
  });
  sessions?.onSessionError(() => {
    if (held && !isConnected) lose('sessionFailed');
  });
  vendor = loaded;
}

const streamOf = ({ streamId, name, hasAudio, hasVideo }: VideoStream) => ({ streamId, name, hasAudio, hasVideo });

/** Ignores events from sessions that have already been closed, since the vendor still reports them. */
function handlersOf(opening: Opening): OTSessionEventHandlers {
  const whileHeld =
    <News,>(hear: (news: News) => void) =>
    (news: News) => {
      if (opening === held) hear(news);
    };
  return {
    sessionConnected: whileHeld(({ connection }) => {
      isConnected = true;
      tell('sessionConnected', { connection });
    }),
    streamCreated: whileHeld((stream) => tell('streamCreated', streamOf(stream))),
    streamPropertyChanged: whileHeld(({ stream }) => tell('streamCreated', streamOf(stream))),
    streamDestroyed: whileHeld((stream) => tell('streamDestroyed', streamOf(stream))),
    signal: whileHeld(({ type, data, connectionId }) => tell('signal', { type, data, from: { connectionId } })),
  };
}

/** The vendor's session is a component, and stays open while it is rendered. */
function Session() {
  const opening = useSyncExternalStore(changes.add, () => held);
  if (!vendor || !opening) return null;
  const { OTSession } = vendor;
  return (
    <OTSession
      key={opening.token}
      {...opening}
      eventHandlers={handlersOf(opening)}
      ref={(shown) => {
        instance = shown as OTSessionInstance | null;
      }}
    />
  );
}

export const video: VideoClient = {
  on,
  createSession(apiKey, sessionId, token) {
    const opening = { apiKey, sessionId, token };
    wanted = opening;
    loadVendor().then(openWanted, () => wanted === opening && lose('sessionFailed'));
  },
  sendSignal(type, data) {
    if (isConnected) instance?.signal({ type, data: JSON.stringify(data) });
  },
  disconnect() {
    if (!wanted) return;
    wanted = null;
    openWanted();
    tell('sessionDisconnected', undefined);
  },
  reportPublisherStats: (counts) => tell('publisherStatsUpdate', counts),
  Session,
};
