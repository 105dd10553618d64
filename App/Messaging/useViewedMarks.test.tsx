import { act } from 'react';
import { useAppSelector } from '../Store/hooks';
import { showScreen } from '../Store/testingScreens';
import { PatientHistoryTypes as Types } from './state/actions';
import { selectChannel } from './state/history';
import { useViewedMarks } from './useViewedMarks';

let mockIsFocused: boolean;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

function Conversation() {
  const order = useAppSelector((state) => selectChannel(state, 'ep1')?.order);
  useViewedMarks({ channelId: 'ep1', order: order ?? [] });
  return null;
}

const received = (id: string, create_at: number) => {
  const post = { id, channel_id: 'ep1', user_id: 'u-nurse', create_at, update_at: create_at, type: '', message: id };
  return Types.receivePosts('ep1', { order: [id], posts: { [id]: post } });
};

test.each([
  ['in the open conversation counts as seen', true, true],
  ['while another screen covers the conversation stays new', false, false],
])('a message that arrives %s', async (_, isFocused, isSeen) => {
  jest.useFakeTimers();
  mockIsFocused = isFocused;
  const { dispatch, store } = await showScreen(<Conversation />);
  await dispatch(received('first', 1000));
  await dispatch(Types.updateChannelLastViewed('ep1'));
  await dispatch(received('second', 2000));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const { lastViewedAt = 0 } = selectChannel(store.getState(), 'ep1') ?? {};
  expect(lastViewedAt > 2000).toBe(isSeen);
  jest.useRealTimers();
});
