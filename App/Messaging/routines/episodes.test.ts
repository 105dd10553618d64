import { act } from 'react';
import { navigate, navigationRef } from '../../Navigation/navigation';
import { openScreens, showScreens, standAt } from '../../Session/testScreens';
import { playServices, startSession } from '../../Store/testing';
import { askAboutHealth, createEpisode } from './episodes';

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

test.each([
  [201, 'is asked', ['healthProfileConversation'], false],
  [500, 'gets into the app all the same', ['loading'], true],
])('when the service answers %d, a new member %s', async (status, _, screens, goesOn) => {
  await showScreens(['loading', 'healthProfileConversation']);
  standAt('loading');
  jest.spyOn(console, 'error').mockReturnValue();
  playServices((line) => ({
    status: line.includes('health') ? status : 200,
    body: { data: { id: 'ep3' }, order: [], posts: {} },
  }));
  const { run, actions, getState } = startSession({ login: { accessToken: 'token' }, patient: { isOnboarding: true } });
  await act(() => run(askAboutHealth));
  expect(openScreens()).toEqual(screens);
  // Questionnaires are not for the inbox.
  expect(getState().history.orderedEpisodes).toEqual([]);
  expect(actions.some(({ type }) => type === 'SUBMIT_HEALTH_PROFILE_COMPLETED')).toBe(goesOn);
});
