import { useEffect, useRef, useState } from 'react';
import { pauseAfter } from '../../Core/pauses';
import { useAppDispatch } from '../../Store/hooks';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatChannel } from '../state/records';

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 60_000;

/**
 * Fetches older posts for as long as the member is near the oldest one. Gives the function that takes whether they are.
 *
 * A page may hold nothing that members see: the list stays as long as it was, and the next page has to follow by itself.
 * One that fails is asked for again, less and less often.
 */
export function useOlderPosts(channelId: string, channel?: ChatChannel) {
  const dispatch = useAppDispatch();
  const [isNearOldest, setIsNearOldest] = useState(false);
  const failures = useRef(0);
  const { oldestFetchedPostId, allOlderPostsFetched, fetchingPosts, fetchingPostsError } = channel ?? {};
  // What has come live has no place in the pages yet: the first fetch gives it one.
  const mayFetch = isNearOldest && Boolean(oldestFetchedPostId) && !allOlderPostsFetched && !fetchingPosts;

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again after each page
  useEffect(() => {
    if (!mayFetch) return;
    const fetchOlder = () => void dispatch(PatientHistoryTypes.fetchOlderPostsForChannel(channelId));
    failures.current = fetchingPostsError ? failures.current + 1 : 0;
    if (failures.current === 0) return fetchOlder();
    const timer = setTimeout(fetchOlder, pauseAfter(failures.current, FIRST_PAUSE, LONGEST_PAUSE));
    return () => clearTimeout(timer);
  }, [mayFetch, oldestFetchedPostId, channelId, dispatch]);

  return setIsNearOldest;
}
