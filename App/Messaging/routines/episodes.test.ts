import { act } from 'react';
import { navigate, navigationRef, pop } from '../../Navigation/navigation';
import { openScreens, showScreens, standAt } from '../../Session/testScreens';
import { playServices, startSession } from '../../Store/testing';
import { createEmptyChannel } from '../state/channels';
import {
  archiveEpisode,
  askAboutHealth,
  createEpisode,
  getOrCreateIcbtEpisode,
  launchEpisodeCommand,
} from './episodes';

beforeAll(() => showScreens(['loading', 'tabbar', 'conversation', 'newConversation', 'healthProfileConversation']));

const openConversations = () => navigationRef.getRootState()?.routes.slice(1);

test('a new conversation that is slow to create doesn’t replace one that was opened meanwhile', async () => {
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

test('a second press creates no second conversation, but another kind of care gets its own', async () => {
  standAt('tabbar');
  const created: string[] = [];
  playServices((line) => {
    if (line.endsWith('/episodes')) created.push(`ep${created.length + 1}`);
    return { body: { id: created.at(-1), created_at: '2030-01-01T00:00:00Z', order: [], posts: {} } };
  });
  const { run } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } });
  const runs: Promise<unknown>[] = [];
  const press = (command: string) => act(() => void runs.push(run(launchEpisodeCommand, { command })));
  press('/r prescriptions');
  press('/r prescriptions');
  act(() => pop());
  press('/r mental_health');
  await act(() => Promise.all(runs));
  expect(created).toEqual(['ep1', 'ep2']);
  expect(openConversations()).toMatchObject([{ name: 'newConversation', params: { channelId: 'ep2' } }]);
});

test.each([
  ['shows an error', false, true],
  ['shows no error in another one that is being created', true, undefined],
])('a conversation that could not be created %s', async (_, hasGoneOn, hasFailed) => {
  standAt('tabbar');
  let refuse = () => {};
  const refusal = new Promise<{ status: number }>((resolve) => {
    refuse = () => resolve({ status: 403 });
  });
  playServices(() => refusal);
  const { run } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } });
  const creation = run(launchEpisodeCommand, { command: '/r prescriptions' });
  await act(async () => {});
  if (hasGoneOn) {
    act(() => pop());
    act(() => navigate('newConversation', { about: '/r mental_health' }));
  }
  await act(async () => {
    refuse();
    await creation;
  });
  expect(openConversations()?.map(({ params }) => (params as { hasFailed?: true }).hasFailed)).toEqual([hasFailed]);
});

test.each([
  ['continues it', [], 1],
  ['opens another one if the member has written there since', ['me'], 2],
])('after a conversation whose first command has failed, the next try %s', async (_, allMembers, episodes) => {
  standAt('tabbar');
  const requests = playServices((line) => (line.endsWith('/command') ? { status: 409 } : { body: { id: 'ep1' } }));
  const { run } = startSession({
    login: { accessToken: 'token', messagingUserId: 'me' },
    patient: { profile: { id: `member with ${episodes}` } },
    history: { channels: { ep1: { ...createEmptyChannel('ep1'), allMembers } } },
  });
  for (const _try of [1, 2]) await act(() => run(createEpisode, { commandPost: '/r intake' }));
  expect(requests.filter(({ line }) => line.endsWith('/episodes'))).toHaveLength(episodes);
});

test('when creation fails before the list of conversations has loaded, no old conversation opens instead', async () => {
  standAt('tabbar');
  playServices((line) => {
    if (line.startsWith('POST')) return { status: 503 };
    return { body: { items: [{ id: 'health-profile', service_id: 'health_profile' }], order: [], posts: {} } };
  });
  const { run } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } });
  await act(() => run(createEpisode, {}));
  expect(openConversations()).toMatchObject([{ params: { hasFailed: true } }]);
});

const written = (id: string, props = {}) => {
  return { id, channel_id: 'ep1', user_id: 'bot', create_at: 1, update_at: 1, type: '', message: 'Hi', props };
};
const notes = Array.from({ length: 50 }, (_, index) => written(`note${index}`, { patient_visible: false }));

test.each([
  ['is empty, since the first command was lost', [], 1],
  ['has begun', [[written('p1')]], 0],
  ['has begun, and the care team has written many notes for itself since', [notes, [written('p1')]], 0],
])('whether the coach is called when the conversation %s', async (_, pages, commands) => {
  const left = [...pages];
  const requests = playServices((line) => {
    const posts = line.endsWith('/posts') ? (left.shift() ?? []) : [];
    return {
      body: {
        data: { id: 'ep1', created_at: '2030-01-01T00:00:00Z' },
        order: posts.map(({ id }) => id),
        posts: Object.fromEntries(posts.map((post) => [post.id, post])),
      },
    };
  });
  const profile = { id: '7001', eligibleServices: { icbt_guided: {} } };
  const { run } = startSession({ login: { accessToken: 'token' }, patient: { profile } });
  await act(() => run(getOrCreateIcbtEpisode, { ctaId: 'icbtCoach' }));
  expect(requests.filter(({ body }) => JSON.stringify(body)?.includes('icbt_coach'))).toHaveLength(commands);
});

test.each([
  [201, 'gets the health questions', ['healthProfileConversation'], false],
  [500, 'goes on into the app', ['loading'], true],
])('when the service answers %d, a new member %s', async (status, _, screens, goesOn) => {
  standAt('loading');
  jest.spyOn(console, 'error').mockReturnValue();
  playServices((line) => ({
    status: line.includes('health') ? status : 200,
    body: { data: { id: 'ep3' }, order: [], posts: {} },
  }));
  const { run, actions, getState } = startSession({ login: { accessToken: 'token' }, patient: { isOnboarding: true } });
  await act(() => run(askAboutHealth));
  expect(openScreens()).toEqual(screens);
  // Questionnaires don't belong in the inbox.
  expect(getState().history.orderedEpisodes).toEqual([]);
  expect(actions.some(({ type }) => type === 'SUBMIT_HEALTH_PROFILE_COMPLETED')).toBe(goesOn);
});

test.each([
  ['the cancelled chat', 'ep1', []],
  ['another chat', 'ep2', ['conversation']],
])('what a cancellation does to a screen that shows %s', async (_, channelId, left) => {
  standAt('tabbar');
  act(() => navigate('conversation', { channelId }));
  playServices();
  const { run } = startSession({ login: { accessToken: 'token' } });
  await act(() => run(archiveEpisode, { channelId: 'ep1' }));
  expect(openScreens()).toEqual(['tabbar', ...left]);
});
