import { act } from 'react';
import { useAppSelector } from '../../Store/hooks';
import { showScreen } from '../../Store/testingScreens';
import { PatientHistoryTypes as Types } from '../state/actions';
import { selectChannel } from '../state/history';
import { useOlderPosts } from './useOlderPosts';

function AtTheTop() {
  const onNearOldest = useOlderPosts(
    'ep1',
    useAppSelector((state) => selectChannel(state, 'ep1')),
  );
  return <button type="button" onClick={() => onNearOldest(true)} />;
}

const post = { id: 'p1', channel_id: 'ep1', user_id: 'u-nurse', create_at: 1, update_at: 1, type: '', message: 'Hi' };
const newest = { order: ['p1'], posts: { p1: post } };

test('older messages are fetched one page at a time, with growing pauses after failures', async () => {
  jest.useFakeTimers();
  const { actions, dispatch, press } = await showScreen(<AtTheTop />);
  const asked = () => actions.filter(({ type }) => type === Types.fetchOlderPostsForChannel.type).length;
  const pass = (milliseconds: number) => act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
  const poll = async () => {
    await dispatch(Types.fetchNewPostsForChannel('ep1', true));
    await dispatch(Types.fetchPostsSuccess('ep1', { order: [], posts: {} }, false, true));
  };
  await press('button');
  await dispatch(Types.receivePosts('ep1', newest));
  expect(asked()).toBe(0);
  await dispatch(Types.fetchPostsSuccess('ep1', newest));
  for (let second = 0; second < 12; second += 2) await poll();
  expect(asked()).toBe(1);

  const askedAfter: number[] = [];
  for (const pause of [1000, 1000, 2000, 2000]) {
    if (askedAfter.length % 2 === 0) await dispatch(Types.fetchPostsFailure('ep1', 'TIMEOUT_ERROR'));
    await poll();
    await pass(pause);
    askedAfter.push(asked());
  }
  expect(askedAfter).toEqual([1, 2, 2, 3]);
  jest.useRealTimers();
});

test('older messages are fetched only near the oldest one, and no more once all have come', async () => {
  const { actions, dispatch, press } = await showScreen(<AtTheTop />);
  const asked = () => actions.filter(({ type }) => type === Types.fetchOlderPostsForChannel.type).length;
  await dispatch(Types.fetchPostsSuccess('ep1', newest));
  expect(asked()).toBe(0);
  await press('button');
  expect(asked()).toBe(1);
  await dispatch(Types.setAllOlderPostsFetched('ep1', true));
  const first = { order: ['p0'], posts: { p0: { ...post, id: 'p0', create_at: 0 } } };
  await dispatch(Types.fetchPostsSuccess('ep1', first));
  expect(asked()).toBe(1);
});
