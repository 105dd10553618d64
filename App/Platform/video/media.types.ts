import type { PacketCounts, VideoClient } from './client.types';

/** The member's picture and sound in the session. */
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

/** Sends and shows pictures and sound in a browser. Each picture fills an element of the page. */
export interface VideoMedia {
  /** `name` is the participant's role. */
  publish(place: HTMLElement, name: string): Promise<Publication>;
  subscribe(streamId: string, place: HTMLElement): Playback;
}

export interface BrowserVideoClient extends VideoClient {
  /** Loads the code for pictures and sound, which is only needed for a call. */
  media(): Promise<VideoMedia>;
}
