import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { useIsLooking } from '../Navigation/useIsLooking';
import { useAppDispatch } from '../Store/hooks';
import type { RootState } from '../Store/rootReducer';
import { PatientHistoryTypes } from './state/actions';
import { selectHistory } from './state/history';

/** A new post is shown first, and only then counts as seen: that changes much of the state again. */
const DRAWN_MILLISECONDS = 50;

const { updateChannelLastViewed } = PatientHistoryTypes;

/**
 * Whether no other conversation has come in the place of this one. On Android a closed screen goes only when it has slid
 * away, and by then must leave alone what belongs to the next.
 */
export function useIsCurrent(): (channelId: string) => boolean {
  const store = useStore<RootState>();
  return useCallback((channelId) => selectHistory(store.getState()).currentChannelId === channelId, [store]);
}

/** Newest first. */
type Shown = { channelId: string; order: readonly (string | number)[] };

/** Tells everybody that the member has seen the conversation: coming, leaving, and whenever there is more to see. */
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
