/** What the posts of other features work with. */
export { useChat, usePost } from './conversation/contexts';
export { channelToTimeStampForNewPost } from './posts/classify';
