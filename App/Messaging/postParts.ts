/** What other features need to draw their own posts. */
export { useChat, usePost } from './conversation/contexts';
export { channelToTimeStampForNewPost } from './posts/classify';
