import { act } from 'react';
import { toast } from '../../Components/windows/toasts';
import { showScreens, standAt } from '../../Session/testScreens';
import { startSession } from '../../Store/testing';
import { bookOnce } from './bookOnce';

test.each([
  ['still looks at the times gets no second message', ['tabbar', 'conversation'], 0],
  ['has gone on to Today is told there', ['tabbar'], 1],
])('when a booking fails, a member who %s', async (_, later, times) => {
  await showScreens(['tabbar', 'conversation']);
  standAt('tabbar', 'conversation');
  const tell = jest.spyOn(toast, 'show').mockClear().mockReturnValue();
  const { run } = startSession({ login: { accessToken: 'token' } });
  const question = { id: 'q1', asks: 'a consult', channelId: 'ep1', sendAnswer() {} };
  const refuse = async () => {
    standAt(...later);
    throw new Error('taken');
  };
  const answer = { display: '', payload: { is_booked: true } };
  const wanted = { start_at: '2130-05-01T09:00:00Z', practitioner: 71, answer };
  await act(() => run(bookOnce, question, wanted, refuse).catch(() => {}));
  expect(tell).toHaveBeenCalledTimes(times);
});
