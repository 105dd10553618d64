import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { useIsLooking } from '../Navigation/useIsLooking';
import { useAppDispatch } from '../Store/hooks';
import type { RootState } from '../Store/rootReducer';
import { PatientHistoryTypes } from './state/actions';
import { selectHistory } from './state/history';

/** A new post is drawn first and only then marked as read, because the mark causes much of the app to update again. */
const DRAWN_MILLISECONDS = 50;

const { updateChannelLastViewed } = PatientHistoryTypes;

/**
 * Whether this is still the current conversation. On Android, a closed screen is only removed after it has slid away.
 * By then, it must not change the next conversation's data.
 */
export function useIsCurrent(): (channelId: string) => boolean {
  const store = useStore<RootState>();
  return useCallback((channelId) => selectHistory(store.getState()).currentChannelId === channelId, [store]);
}

/** Newest first. */
type Shown = { channelId: string; order: readonly (string | number)[] };

/** Marks the conversation as read when the member opens or leaves it, comes back to the app, or gets a new post. */
export function useViewedMarks({ channelId, order }: Shown) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const isLooking = useIsLooking();
  const isCurrent = useIsCurrent();
  const [newestId] = order;

  useEffect(() => {
    if (!channelId) return;
    dispatch(updateChannelLastViewed(channelId));
    return () => {
      if (isCurrent(channelId)) dispatch(updateChannelLastViewed(channelId));
    };
  }, [channelId, isCurrent, dispatch]);

  const seen = useRef({ isLooking, newestId });
  useEffect(() => {
    const before = seen.current;
    seen.current = { isLooking, newestId };
    const hasComeBack = isLooking && !before.isLooking;
    const hasMore = newestId !== before.newestId && isFocused;
    if (!channelId || !(hasComeBack || hasMore)) return;
    const timer = setTimeout(() => dispatch(updateChannelLastViewed(channelId)), DRAWN_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [isLooking, isFocused, newestId, channelId, dispatch]);
}
