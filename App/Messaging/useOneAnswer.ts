import { useStore } from 'react-redux';
import { useChannelId, usePost } from './conversation/contexts';
import { newestPostOf } from './posts/classify';
import { selectChannel } from './state/history';

/**
 * Accepts only one answer. After a quick second press, the bot would take it as the answer to its next question. The
 * screen is too slow to prevent that, but the store knows at once that the question is no longer the newest post.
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
