import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** The picture and sound of one participant. `name` is their role. */
export type VideoStream = { streamId: string; name: string; hasAudio: boolean; hasVideo: boolean };

export type AudioCounts = { audioPacketsSent: number; audioPacketsLost: number };
export type VideoCounts = { videoPacketsSent: number; videoPacketsLost: number };
/** Counts for the member's own stream, since it began. */
export type PacketCounts = AudioCounts & VideoCounts;

type Connection = { connectionId?: string };

export type VideoEvents = {
  sessionConnected: { connection?: Connection };
  /** The session has ended, or the connection was lost. */
  sessionDisconnected: undefined;
  sessionFailed: undefined;
  /** Also reported when an existing stream changes. */
  streamCreated: VideoStream;
  streamDestroyed: VideoStream;
  /** `data` is JSON. */
  signal: { type?: string; data?: string; from?: Connection | null };
  publisherStatsUpdate: PacketCounts;
};

export type VideoEvent = keyof VideoEvents;

/** The member's permanent video session, in which the care team calls. */
export interface VideoClient {
  on<Name extends VideoEvent>(name: Name, handler: (event: VideoEvents[Name]) => void): void;
  /** Reports success or failure as events. Closes an open session without an event. */
  createSession(apiKey: string, sessionId: string, token: string): void;
  /** Sends a signal to all participants, including this one. Does nothing without a session. */
  sendSignal(type: string, data: object): void;
  disconnect(): void;
  /** Reports the publisher view's counts as "publisherStatsUpdate". */
  reportPublisherStats(counts: PacketCounts): void;
  /** Platforms that need this component render it beside the screens as long as the app runs. */
  Session?: ComponentType;
}

export type CameraHandle = { cycleCamera(): void };

export type CameraProps = {
  ref?: Ref<CameraHandle>;
  sessionId: string;
  isMuted: boolean;
  isCameraOff: boolean;
  onAudioNetworkUpdate: (counts: AudioCounts) => void;
  onVideoNetworkUpdate: (counts: VideoCounts) => void;
  style?: StyleProp<ViewStyle>;
};

export type SubscriberProps = {
  sessionId: string;
  streamId: string;
  isMuted: boolean;
  isVideoOff: boolean;
  style?: StyleProp<ViewStyle>;
};

export interface VideoViews {
  /** Sends the member's picture and sound while it is shown. */
  CameraView: ComponentType<CameraProps>;
  /** Shows one stream of the session. */
  SubscriberView: ComponentType<SubscriberProps>;
}
