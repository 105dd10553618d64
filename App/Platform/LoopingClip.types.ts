import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';

/** A clip that is part of the app, as imported by the bundler. */
export type Clip = string | number;

export type LoopingClipProps = {
  clip: Clip;
  /** Shown until the clip plays, or instead of it if it can't. It must look like the clip's first frame. */
  poster: ImageSourcePropType;
  isPlaying: boolean;
};

/** Plays a silent clip in a loop. The clip fills the frame and is cropped to it. */
export type LoopingClip = ComponentType<LoopingClipProps>;
