import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What somebody publishes into the session, under the name of their side. */
export type VideoStream = { streamId: string; name: string; hasAudio: boolean; hasVideo: boolean };

export type AudioCounts = { audioPacketsSent: number; audioPacketsLost: number };
export type VideoCounts = { videoPacketsSent: number; videoPacketsLost: number };
/** Of the member's own stream, since it began. */
export type PacketCounts = AudioCounts & VideoCounts;

type Connection = { connectionId?: string };

export type VideoEvents = {
  sessionConnected: { connection?: Connection };
  /** The session was lost or left. */
  sessionDisconnected: undefined;
  sessionFailed: undefined;
  /** Also for a stream that is there already and has changed. */
  streamCreated: VideoStream;
  streamDestroyed: VideoStream;
  /** `data` is a JSON text. */
  signal: { type?: string; data?: string; from?: Connection | null };
  publisherStatsUpdate: PacketCounts;
};

export type VideoEvent = keyof VideoEvents;

/** The member's standing video session, in which the care team calls. */
export interface VideoClient {
  on<Name extends VideoEvent>(name: Name, handler: (event: VideoEvents[Name]) => void): void;
  /** Success and failure arrive as events. A session that is open gives way without a word. */
  createSession(apiKey: string, sessionId: string, token: string): void;
  /** Reaches every connection of the session, this one too. Without a session, nobody. */
  sendSignal(type: string, data: object): void;
  disconnect(): void;
  /** Hands on what the publisher view has counted, as "publisherStatsUpdate". */
  reportPublisherStats(counts: PacketCounts): void;
  /** Drawn beside the screens for as long as the app runs, where a platform needs that. */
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
  /** Publishes the member's camera and microphone for as long as it is shown. */
  CameraView: ComponentType<CameraProps>;
  /** Plays one stream of the session. */
  SubscriberView: ComponentType<SubscriberProps>;
}
