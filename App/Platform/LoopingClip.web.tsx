import { useLayoutEffect, useRef } from 'react';
import type { LoopingClip as Type } from './LoopingClip.types';

const style = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

export const LoopingClip = (({ clip, poster, isPlaying }) => {
  const video = useRef<HTMLVideoElement>(null);
  // Must be a layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    const element = video.current;
    if (!element || !isPlaying) return;
    // Browsers refuse to play when the battery is low; then the poster stays.
    element.play().catch(() => {});
    return () => element.pause();
  }, [isPlaying]);
  return (
    <video
      ref={video}
      src={String(clip)}
      poster={(poster as { uri: string }).uri}
      preload="none"
      muted
      loop
      playsInline
      aria-hidden
      tabIndex={-1}
      style={style}
    />
  );
}) satisfies Type;
