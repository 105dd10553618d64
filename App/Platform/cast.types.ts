import type { ComponentType } from 'react';

export type CastMedia = {
  /** The address from which the television loads it. */
  url: string;
  title?: string;
  /** The address of a picture. */
  poster?: string;
};

/** The connected television. */
export type CastReceiver = {
  /** Plays the media on the television, with controls in the app. */
  play(media: CastMedia): void;
  /** Stops playing and disconnects. */
  end(): void;
};

export interface Cast {
  /** A hook that returns undefined while no television is connected. */
  useReceiver(): CastReceiver | undefined;
  /** Lets the member choose a television, or control the connected one. */
  CastButton: ComponentType<{ size: number; color: string }>;
}
