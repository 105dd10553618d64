import { playServices, startSession } from '../../Store/testing';
import { PatientHistoryTypes as Types } from '../state/actions';
import { retryPost } from './sending';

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
