import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';

/** A clip that came with the app, as the bundler names it. */
export type Clip = string | number;

export type LoopingClipProps = {
  clip: Clip;
  /** Seen until the clip moves, and in its place when it never does. It must look like the clip's first frame. */
  poster: ImageSourcePropType;
  isPlaying: boolean;
};

/** A silent clip that goes round and round and covers its frame, which also clips it. */
export type LoopingClip = ComponentType<LoopingClipProps>;
