import { LoginTypes } from '../Session/state/login';
import { startSession } from './testing';

test('when a session ends, no feature keeps data of the member', () => {
  const { history, habits, videoSession } = startSession().getState();
  const { dispatch, getState } = startSession({
    history: { completedCarePlans: [{ id: '7' }] },
    habits: { habits: { data: [{ identifier: 'sleep', title: {} }] } },
    videoSession: { callId: 7 },
  });
  dispatch(LoginTypes.sessionEnded());
  expect(getState()).toMatchObject({ history, habits, videoSession });
});
