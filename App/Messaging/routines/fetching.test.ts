import { PatientTypes } from '../../Session/state/patient';
import { playServices, startSession } from '../../Store/testing';
import { messaging } from '../feature';
import { fetchPractitioners } from './appointments';
import { fetchChannels, fetchEncounters, fetchNewPostsForChannel } from './fetching';

test('care plans and their authors’ names are loaded even if the first answers get lost', async () => {
  jest.useFakeTimers();
  const asked = new Set<string>();
  playServices((line) => {
    if (!asked.has(line)) {
      asked.add(line);
      return { status: 503 };
    }
    return { body: { data: [{ id: '501', first_name: 'Hélène' }] } };
  });
  const { run, getState } = startSession({ login: { accessToken: 'token' } });
  const work = [run(fetchEncounters), run(fetchPractitioners)];
  await jest.advanceTimersByTimeAsync(2000);
  await Promise.all(work);
  const { encounters, practitioners } = getState().history;
  expect([Object.keys(encounters), Object.keys(practitioners)]).toEqual([['501'], ['501']]);
  jest.useRealTimers();
});

test('a care plan that was written while the member was away is loaded with the message about it', async () => {
  const message = '%[Care plan](https://care.example/encounter/301)';
  const post = { id: 'p1', channel_id: 'ep1', user_id: 'u-nurse', create_at: 1, update_at: 1, type: '', message };
  playServices((line) => ({
    body: line.endsWith('/encounters') ? { data: [{ id: '301' }] } : { order: ['p1'], posts: { p1: post } },
  }));
  const { run, getState } = startSession({ login: { accessToken: 'token' } });
  await run(fetchNewPostsForChannel, { channelId: 'ep1' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(Object.keys(getState().history.encounters)).toEqual(['301']);
});

test('corrections of a care plan are loaded with the rest of the member’s record', async () => {
  playServices(() => ({ body: { data: [{ id: '301', note: 'Rest for a week' }] } }));
  const { run, dispatch, getState } = startSession({
    login: { accessToken: 'token' },
    history: { encounters: { 301: { id: '301', note: 'Rest for a day' } } },
  });
  for (const binding of messaging.routines ?? []) run(binding);
  dispatch(PatientTypes.patientProfileFetchRequest());
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(getState().history.encounters[301]).toMatchObject({ note: 'Rest for a week' });
});

test.each([
  ['not read yet', 0, 'p1'],
  ['read on another device', 21, null],
])('a refresh announces a message only when it was %s', async (_, last_viewed_at, announced) => {
  const post = {
    id: 'p1',
    channel_id: 'ep1',
    user_id: 'u-nurse',
    create_at: 20,
    update_at: 20,
    type: '',
    message: 'Hi',
  };
  playServices((line) => {
    if (line.endsWith('/posts')) return { body: { order: ['p1'], posts: { p1: post } } };
    if (line.endsWith('/channels')) return { body: [{ id: 'ep1', total_msg_count: 1, update_at: 20 }] };
    if (line.endsWith('/members')) return { body: [{ channel_id: 'ep1', last_viewed_at }] };
    return { body: { items: [{ id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'in_progress' }] } };
  });
  const { run, getState } = startSession({
    login: { accessToken: 'token', messagingTeamId: 't1' },
    patient: { profile: { id: '7001' } },
  });
  await run(fetchChannels, {});
  expect(getState().history.inAppNotificationPostId).toBe(announced);
});

test('a conversation can be opened even if its newest posts are all notes of the care team', async () => {
  const post = (id: string, props = {}) => {
    return { id, channel_id: 'ep1', user_id: 'u-nurse', create_at: 1, update_at: 1, type: '', message: 'Hi', props };
  };
  const notes = Array.from({ length: 25 }, (_, index) => post(`note${index}`, { patient_visible: false }));
  const pages = [notes, [post('p1')]];
  playServices((line) => {
    if (line.endsWith('/posts')) {
      const page = pages.shift() ?? [];
      return { body: { order: page.map(({ id }) => id), posts: Object.fromEntries(page.map((one) => [one.id, one])) } };
    }
    if (line.endsWith('/channels')) return { body: [{ id: 'ep1', total_msg_count: 26, update_at: 1 }] };
    if (line.endsWith('/members')) return { body: [] };
    return { body: { items: [{ id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'in_progress' }] } };
  });
  const { run, getState } = startSession({
    login: { accessToken: 'token', messagingTeamId: 't1' },
    patient: { profile: { id: '7001' } },
  });
  await run(fetchChannels, { bootstrap: true });
  expect(getState().history.channels.ep1?.order).toEqual(['p1']);
});
