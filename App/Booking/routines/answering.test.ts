import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { startSession } from '../../Store/testing';
import { updateAppointment } from '../updateAppointment';
import { declineQuestion } from './answering';

const member = { login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } };
const cancelled = { appointment_id: 'hx1', appointment: { status: 'cancelled' } } as const;

describe('cancelling at the schedule', () => {
  const answers = {
    lost: () => Promise.reject(new TypeError('Failed to fetch')),
    done: () => Promise.resolve(new Response('{"data":{"status":"cancelled"}}')),
    refused: () => Promise.resolve(new Response('{}', { status: 404 })),
  };

  test.each([
    ['done although the first answers got lost', cancelled, ['lost', 'lost', 'done'], undefined],
    ['not done when no answer comes at all', cancelled, ['lost', 'lost', 'lost'], { problem: 'NETWORK_ERROR' }],
    ['not done when the service refuses', cancelled, ['refused'], { code: 404 }],
    ['not done without an id', { ...cancelled, appointment_id: '' }, [], expect.any(TypeError)],
  ] as const)('is %s', async (_, change, received, error) => {
    jest.useFakeTimers();
    const asked = jest.spyOn(globalThis, 'fetch').mockReset();
    for (const answer of received) asked.mockImplementationOnce(answers[answer]);
    const result = startSession(member).run(updateAppointment, change);
    await jest.advanceTimersByTimeAsync(20_000);
    const told = await result;
    if (error) expect(told).toMatchObject({ error });
    else expect(told).toEqual({});
    expect(asked).toHaveBeenCalledTimes(received.length);
    jest.useRealTimers();
  });
});

test.each([
  ['is told once the old one is cancelled', PatientHistoryTypes.cancelAppointmentFromCalendarSuccess(), 1],
  ['is not told while the old one stands', PatientHistoryTypes.cancelAppointmentFromCalendarFailure('offline'), 0],
])('that no other time suits a member %s', async (_, outcome, times) => {
  const sendAnswer = jest.fn();
  const question = { id: 'q1', channelId: 'ep1', sendAnswer };
  const session = startSession(member);
  const declined = { payload: { question, appointmentId: 'hx1' } };
  const running = [session.run(declineQuestion, declined), session.run(declineQuestion, declined)];
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(sendAnswer).not.toHaveBeenCalled();
  session.dispatch(outcome);
  await Promise.all(running);
  expect(sendAnswer).toHaveBeenCalledTimes(times);
});
