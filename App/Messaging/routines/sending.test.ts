import { playServices, startSession } from '../../Store/testing';
import { PatientHistoryTypes as Types } from '../state/actions';
import { retryPost, submitPost } from './sending';

const photo = { fileUri: 'file:///photo', fileType: 'image/jpeg', fileName: 'photo.jpg' };

test.each([
  ['after three failed tries to send a message again', Types.submitTextPostRequest('ep1', 'me', 'Hi', 1), [3, 4]],
  ['never for a file that the server refuses', Types.submitFilePostRequest('ep1', 'me', photo, 1), []],
])('the member is told how to reach support %s', async (_, submission, told) => {
  playServices((line) => ({ status: line.startsWith('POST') ? 500 : 200, body: { order: [], posts: {} } }));
  const { run, dispatch, getState } = startSession({ login: { accessToken: 'token' } });
  dispatch(Types.fetchEpisodeSuccess({ items: [{ id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'open' }] }));
  dispatch(submission);
  dispatch(Types.submitPostFailure('ep1', 1));
  const toldAt: number[] = [];
  for (const attempt of [1, 2, 3, 4]) {
    dispatch(Types.setFailedPostError('ep1', false));
    await run(retryPost, { channelId: 'ep1', postId: 1 });
    const { hasPostFailureError, pendingPosts } = getState().history.channels.ep1 ?? {};
    expect(pendingPosts?.[1]?.props).toMatchObject({ failed: true, retryCount: attempt + 1 });
    if (hasPostFailureError) toldAt.push(attempt);
  }
  expect(toldAt).toEqual(told);
});

test.each([
  [400, true],
  [429, false],
  [503, false],
])('after status %d, it is known whether the server will never accept the message', async (status, refused) => {
  playServices(() => ({ status }));
  const { run, dispatch, getState } = startSession({ login: { accessToken: 'token' } });
  dispatch(Types.fetchEpisodeSuccess({ items: [{ id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'open' }] }));
  const submission = Types.submitTextPostRequest('ep1', 'me', 'A long story', 1);
  dispatch(submission);
  await run(submitPost, submission);
  expect(getState().history.channels.ep1?.pendingPosts[1]?.props).toMatchObject({ failed: true, refused });
});

test.each([
  ['is sent again', { selected_choice: { display: 'No' } }, {}, 1],
  [
    'is dropped if the bot has asked something else by then',
    { selected_choice: { display: 'No' } },
    { type: 'prompt_text' },
    0,
  ],
  ['of several is dropped then, too', { selected_choices: [{ display: 'No' }] }, { type: 'prompt_text' }, 0],
])('a choice that was not sent %s', async (_, flags, props, sent) => {
  const post = {
    id: 'p2',
    channel_id: 'ep1',
    user_id: 'bot',
    create_at: 2,
    update_at: 2,
    type: '',
    message: '',
    props,
  };
  const requests = playServices((line) =>
    line.startsWith('POST') ? { status: 503 } : { body: { order: ['p2'], posts: { p2: post } } },
  );
  const { run, dispatch, getState } = startSession({ login: { accessToken: 'token' } });
  dispatch(Types.fetchEpisodeSuccess({ items: [{ id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'open' }] }));
  dispatch(Types.submitTextWithPayloadPostRequest('ep1', 'me', 'No', 1, flags));
  await run(retryPost, { channelId: 'ep1', postId: 1 });
  expect(requests.filter(({ line }) => line.startsWith('POST'))).toHaveLength(sent);
  expect(getState().history.channels.ep1?.pendingOrder).toHaveLength(sent);
});
