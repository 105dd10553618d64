import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { selectIsActive } from '../Core/state/appSession';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { PatientHistoryTypes } from './state/actions';

/** A new post is shown first, and only then counts as seen: that changes much of the state again. */
const DRAWN_MILLISECONDS = 50;

const { updateChannelLastViewed } = PatientHistoryTypes;

/** Newest first. */
type Shown = { channelId: string; order: readonly (string | number)[] };

/** Tells everybody that the member has seen the conversation: coming, leaving, and whenever there is more to see. */
export function useViewedMarks({ channelId, order }: Shown) {
  const dispatch = useAppDispatch();
  const isActive = useAppSelector(selectIsActive);
  const isFocused = useIsFocused();
  const isLooking = isActive && isFocused;
  const [newestId] = order;

  useEffect(() => {
    if (!channelId) return;
    dispatch(updateChannelLastViewed(channelId));
    return () => {
      dispatch(updateChannelLastViewed(channelId));
    };
  }, [channelId, dispatch]);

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
