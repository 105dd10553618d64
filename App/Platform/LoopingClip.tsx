import { useVideoPlayer, VideoView } from 'expo-video';
import { type ComponentProps, useEffect } from 'react';
import { Image, StyleSheet } from 'react-native';
import type { LoopingClipProps, LoopingClip as Type } from './LoopingClip.types';

function Film({ clip }: Pick<LoopingClipProps, 'clip'>) {
  const player = useVideoPlayer(clip, (fresh) => {
    fresh.loop = true;
    fresh.muted = true;
    // Music from other apps keeps playing.
    fresh.audioMixingMode = 'mixWithOthers';
  });
  useEffect(() => player.play(), [player]);
  return (
    <VideoView
      // The package's types for phones and browsers contradict each other.
      player={player as ComponentProps<typeof VideoView>['player']}
      nativeControls={false}
      contentFit="cover"
      // The default surface is black until the first frame.
      surfaceType="textureView"
      style={StyleSheet.absoluteFill}
    />
  );
}

export const LoopingClip = (({ clip, poster, isPlaying }) => (
  <>
    <Image source={poster} resizeMode="cover" style={styles.poster} />
    {isPlaying && <Film clip={clip} />}
  </>
)) satisfies Type;

const styles = StyleSheet.create({ poster: { position: 'absolute', width: '100%', height: '100%' } });
