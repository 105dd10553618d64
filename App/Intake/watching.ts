import { useEffect, useMemo, useState } from 'react';
import { selectChannel } from '../Messaging/state/history';
import type { ChatChannel } from '../Messaging/state/records';
import { useAppSelector } from '../Store/hooks';
import type { Posts } from './question';

const LEAVING_MILLISECONDS = 2000;

const DRAWN = ['order', 'pendingPosts', 'active', 'fetchingPosts', 'fetchingPostsError'] as const;

const looksTheSame = (drawn?: ChatChannel, newest?: ChatChannel) =>
  DRAWN.every((field) => drawn?.[field] === newest?.[field]);

/** The conversation as it is drawn. It isn't updated while the member can't see it. */
export function useDrawnChannel(channelId: string, isWatched: boolean) {
  return useAppSelector(
    (state) => selectChannel(state, channelId),
    (drawn, newest) => drawn?.channelId === newest?.channelId && (!isWatched || looksTheSame(drawn, newest)),
  );
}

/**
 * Posts after the last question belong to the chat. They are held back for a moment, so that this screen can close
 * first.
 */
export function useWithoutSequel(all: Posts, isAsking: boolean): Posts {
  const [wasAsking, setWasAsking] = useState(isAsking);
  const [isLeaving, setIsLeaving] = useState(false);
  if (wasAsking !== isAsking) {
    setWasAsking(isAsking);
    setIsLeaving(wasAsking);
  }
  useEffect(() => {
    if (!isLeaving) return;
    const timer = setTimeout(() => setIsLeaving(false), LEAVING_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isLeaving]);

  return useMemo(() => {
    const last = all.order.findIndex((id) => all.posts[id]?.props?.member_app_fullscreen);
    return isLeaving && last > 0 ? { ...all, order: all.order.slice(last) } : all;
  }, [all, isLeaving]);
}
