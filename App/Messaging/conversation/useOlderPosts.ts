import { useEffect, useState } from 'react';
import { useAppDispatch } from '../../Store/hooks';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatChannel } from '../state/records';

/**
 * Fetches older posts for as long as the member is near the oldest one. Gives the function that takes whether they are.
 *
 * A page may hold nothing that members see: the list stays as long as it was, and the next page has to follow by itself. A
 * failure stops this until the channel's next fetch, which the running chat makes every other second.
 */
export function useOlderPosts(channelId: string, channel?: ChatChannel) {
  const dispatch = useAppDispatch();
  const [isNearOldest, setIsNearOldest] = useState(false);
  const { oldestFetchedPostId, allOlderPostsFetched, fetchingPosts, fetchingPostsError } = channel ?? {};
  const mayFetch = isNearOldest && !allOlderPostsFetched && !fetchingPosts && !fetchingPostsError;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each page that comes calls for the next one
  useEffect(() => {
    if (mayFetch) dispatch(PatientHistoryTypes.fetchOlderPostsForChannel(channelId));
  }, [mayFetch, oldestFetchedPostId, channelId, dispatch]);

  return setIsNearOldest;
}
