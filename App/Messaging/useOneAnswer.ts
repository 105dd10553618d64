import { useStore } from 'react-redux';
import { useChannelId, usePost } from './conversation/contexts';
import { newestPostOf } from './posts/classify';
import { selectChannel } from './state/history';

/**
 * Lets one answer through. Of two quick presses the second would reach the bot as the answer to its next question, and the
 * screen is too slow to keep it away: the store knows at once that the question is not the newest post any more.
 */
export function useOneAnswer() {
  const { post } = usePost();
  const channelId = useChannelId();
  const store = useStore<Parameters<typeof selectChannel>[0]>();
  return (send: () => void) => {
    const channel = selectChannel(store.getState(), channelId);
    const newest = channel && newestPostOf(channel);
    if (!newest || newest.id === post.id) send();
  };
}
