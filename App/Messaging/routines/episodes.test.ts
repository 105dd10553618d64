import { act } from 'react';
import { navigate, navigationRef } from '../../Navigation/navigation';
import { showScreens, standAt } from '../../Session/testScreens';
import { playServices, startSession } from '../../Store/testing';
import { createEpisode } from './episodes';

const openConversations = () => navigationRef.getRootState()?.routes.slice(1);

test('a new conversation that comes late does not take the place of the one that was opened meanwhile', async () => {
  await showScreens(['tabbar', 'conversation', 'newConversation']);
  standAt('tabbar');
  playServices((line) => {
    if (line.endsWith('/episodes')) act(() => navigate('conversation', { channelId: 'ep1' }));
    return { body: { id: 'ep2', created_at: '2030-01-01T00:00:00Z', order: [], posts: {} } };
  });
  const { run } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } });
  await act(() => run(createEpisode, {}));
  expect(openConversations()).toMatchObject([
    { name: 'newConversation', params: { channelId: 'ep2' } },
    { name: 'conversation', params: { channelId: 'ep1' } },
  ]);
});
