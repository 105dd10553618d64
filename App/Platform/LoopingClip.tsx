import { useVideoPlayer, VideoView } from 'expo-video';
import { type ComponentProps, useEffect } from 'react';
import { Image, StyleSheet } from 'react-native';
import type { LoopingClipProps, LoopingClip as Type } from './LoopingClip.types';

function Film({ clip }: Pick<LoopingClipProps, 'clip'>) {
  const player = useVideoPlayer(clip, (fresh) => {
    fresh.loop = true;
    fresh.muted = true;
    // Whoever listens to music while opening the app goes on listening.
    fresh.audioMixingMode = 'mixWithOthers';
  });
  useEffect(() => player.play(), [player]);
  return (
    <VideoView
      // The package has one type of player for phones and one for browsers, and mixes them up.
      player={player as ComponentProps<typeof VideoView>['player']}
      nativeControls={false}
      contentFit="cover"
      // The other kind of surface is black until the first frame.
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
