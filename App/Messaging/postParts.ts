/** What posts are made of, for the features that bring posts of their own. */
export { useChat, usePost } from './conversation/contexts';
export { MessageText } from './conversation/MessageText';
export { MessageContainer, TextMessage } from './conversation/TextMessage';
export { channelToTimeStampForNewPost } from './posts/classify';
