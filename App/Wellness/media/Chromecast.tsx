import { type ReactNode, useEffect, useRef } from 'react';
import { cast } from '../../Platform/cast';
import type { CastMedia } from '../../Platform/cast.types';
import { Colors } from '../../Themes';

/** Chooses the television that plays a video. */
export const ChromecastButton = () => <cast.CastButton size={24} color={Colors.text} />;

type Props = {
  /** The video to play. It starts as soon as a television is connected. */
  media?: CastMedia;
  children: ReactNode;
};

/** Plays a video on a television while its page is open. */
export function Chromecast({ media, children }: Props) {
  const receiver = cast.useReceiver();
  useEffect(() => {
    if (media) receiver?.play(media);
  }, [receiver, media]);

  const connected = useRef(receiver);
  connected.current = receiver;
  useEffect(() => () => connected.current?.end(), []);
  return children;
}
