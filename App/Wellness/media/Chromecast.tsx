import { type ReactNode, useEffect, useRef } from 'react';
import { cast } from '../../Platform/cast';
import type { CastMedia } from '../../Platform/cast.types';
import { Colors } from '../../Themes';

/** Chooses the television on which a video is to play. */
export const ChromecastButton = () => <cast.CastButton size={24} color={Colors.text} />;

type Props = {
  /** What the member has asked to see there. It begins as soon as a television is connected. */
  media?: CastMedia;
  children: ReactNode;
};

/** Plays a video on a television for as long as its page is open. */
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
