import type { ComponentType } from 'react';

export type CastMedia = {
  /** Where the television finds it. */
  url: string;
  title?: string;
  /** Address of a picture. */
  poster?: string;
};

/** A television that the member has chosen. */
export type CastReceiver = {
  /** Plays it there, and shows its controls here. */
  play(media: CastMedia): void;
  /** Stops what is playing, and lets go of the television. */
  end(): void;
};

export interface Cast {
  /** A hook: nothing as long as no television is connected. */
  useReceiver(): CastReceiver | undefined;
  /** Chooses a television, or controls the one that is connected. */
  CastButton: ComponentType<{ size: number; color: string }>;
}
