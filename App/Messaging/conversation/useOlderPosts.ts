import { useEffect, useRef, useState } from 'react';
import { pauseAfter } from '../../Core/pauses';
import { useAppDispatch } from '../../Store/hooks';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatChannel } from '../state/records';

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 60_000;

/**
 * Fetches older posts while the oldest one is near. Returns a setter that tells whether it is. A page may contain only
 * posts that members don't see. The list then doesn't grow, so the next page must follow by itself. After a failure,
 * the pauses between the tries grow.
 */
export function useOlderPosts(channelId: string, channel?: ChatChannel) {
  const dispatch = useAppDispatch();
  const [isNearOldest, setIsNearOldest] = useState(false);
  const failures = useRef(0);
  const { oldestFetchedPostId, allOlderPostsFetched, fetchingPosts, fetchingPostsError } = channel ?? {};
  // Posts from the socket don't say where paging should start, so the first fetch must come before.
  const mayFetch = isNearOldest && Boolean(oldestFetchedPostId) && !allOlderPostsFetched && !fetchingPosts;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each new page may need another one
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
