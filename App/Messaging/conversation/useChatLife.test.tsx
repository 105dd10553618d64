import { act, type ComponentType } from 'react';
import { navigate, pop } from '../../Navigation/navigation';
import { drawStack } from '../../Navigation/testStack';
import { startSession } from '../../Store/testing';
import { PatientHistoryTypes as Types } from '../state/actions';
import ConversationScreen from './ConversationScreen';

test('going back to a conversation shows its practitioner again, and marks it as read', async () => {
  jest.useFakeTimers();
  const store = startSession();
  const items = ['ep1', 'ep2'].map((id) => ({ id, created_at: '2030-01-01T00:00:00Z', state: 'in_progress' }));
  store.dispatch(Types.fetchEpisodeSuccess({ items }));
  const Conversation = ConversationScreen as ComponentType;
  const screens = { tabbar: () => null, newConversation: Conversation, conversation: Conversation };
  await drawStack(screens, undefined, store as never);
  const go = (step: () => void) =>
    act(async () => {
      step();
      await jest.advanceTimersByTimeAsync(100);
    });
  await go(() => navigate('newConversation', { channelId: 'ep1' }));
  await go(() => navigate('conversation', { channelId: 'ep2' }));
  store.actions.length = 0;
  await go(pop);
  const about = ['FETCH_ONE_EPISODE_SUCCESS', 'FETCH_ONE_EPISODE_REQUEST'];
  expect(store.actions.filter(({ type }) => about.includes(type))).toEqual([
    Types.fetchOneEpisodeSuccess({}),
    Types.fetchOneEpisodeRequest('ep1'),
  ]);
  expect(store.getState().history.currentChannelId).toBe('ep1');

  // On Android, the lower screen appears before the closed one has gone.
  await go(() => navigate('conversation', { channelId: 'ep2' }));
  store.dispatch(Types.updateChannelLastViewed('ep1'));
  store.actions.length = 0;
  await go(pop);
  expect(store.actions).not.toContainEqual(Types.fetchOneEpisodeSuccess({}));
  expect(store.actions).not.toContainEqual(expect.objectContaining({ channelId: 'ep2' }));
  jest.useRealTimers();
});
