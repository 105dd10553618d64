import type { PacketCounts, VideoClient } from './client.types';

/** The member's picture and sound on their way to the session. */
export interface Publication {
  send(what: { audio: boolean; video: boolean }): void;
  cycleCamera(): void;
  counts(): Promise<PacketCounts>;
  /** Switches camera and microphone off. */
  stop(): void;
}

export interface Playback {
  play(what: { audio: boolean; video: boolean }): void;
  stop(): void;
}

/** What a browser does with pictures and sound. Each fills a place in the page. */
export interface VideoMedia {
  /** `name` says whose side it is. */
  publish(place: HTMLElement, name: string): Promise<Publication>;
  subscribe(streamId: string, place: HTMLElement): Playback;
}

export interface BrowserVideoClient extends VideoClient {
  /** Comes with the first call: until then nobody needs more than to listen for one. */
  media(): Promise<VideoMedia>;
}
