import { StackActions } from '@react-navigation/native';
import { navigationRef } from '../Navigation/navigation';
import { CONVERSATION_ROUTES } from '../Navigation/routes';

/** Closes a conversation's screen even if another one, such as a call, is on top of it. */
export function closeConversation(channelId: string): void {
  const { key: target, routes = [] } = navigationRef.getRootState() ?? {};
  const shows = ({ name, params }: { name: string; params?: { channelId?: string } }) =>
    CONVERSATION_ROUTES.includes(name) && params?.channelId === channelId;
  const screen = routes.findLast(shows);
  if (screen) navigationRef.dispatch({ ...StackActions.pop(), source: screen.key, target });
}
