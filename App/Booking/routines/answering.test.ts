import { toast } from '../../Components/windows/toasts';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { createEmptyChannel } from '../../Messaging/state/channels';
import { credentials } from '../../Platform/credentials';
import { playServices, startSession } from '../../Store/testing';
import { noneOfThese } from '../answers';
import { questionActions } from '../state/questions';
import { updateAppointment } from '../updateAppointment';
import { declineQuestion, openQuestion } from './answering';
import { bookOnce } from './bookOnce';

const member = { login: { accessToken: 'token' }, patient: { profile: { id: '7001' } } };
const cancelled = { appointment_id: 'hx1', appointment: { status: 'cancelled' } } as const;

describe('cancelling an appointment', () => {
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
  ['hears of it once the old appointment is cancelled', PatientHistoryTypes.cancelAppointmentFromCalendarSuccess(), 1],
  [
    'hears nothing if the old appointment can’t be cancelled',
    PatientHistoryTypes.cancelAppointmentFromCalendarFailure('offline'),
    0,
  ],
])('when no other time suits the member, the bot %s', async (_, outcome, times) => {
  const sendAnswer = jest.fn();
  const question = { id: 'q1', asks: 'a consult', channelId: 'ep1', sendAnswer };
  const session = startSession(member);
  const declined = { payload: { question, appointmentId: 'hx1' } };
  const running = [session.run(declineQuestion, declined), session.run(declineQuestion, declined)];
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(sendAnswer).not.toHaveBeenCalled();
  session.dispatch(outcome);
  await Promise.all(running);
  expect(sendAnswer).toHaveBeenCalledTimes(times);
});

describe('a question that the bot asks again', () => {
  const start_at = '2130-05-03T09:00:00Z';
  const booked = { display: 'Friday', payload: { is_booked: true, start_at } };
  const appointment = { id: 1, start_at, end_at: '2130-05-03T09:30:00Z', episode_id: 'ep1', practitioner_emr_id: 71 };
  const telling = { id: 'p1', create_at: 2, props: { localId: 2, ...booked.payload } };

  const attempt = { question: 'a consult', channelId: 'ep1', start_at, practitioner: 71, answer: booked };

  const agenda = { appointments: [appointment] };

  /** The member has booked with the first question. The bot has asked again in the post "q2". */
  function askAgain(posts: object, attempts = [attempt], family: object = agenda) {
    jest.spyOn(credentials, 'get').mockResolvedValue(JSON.stringify(attempts));
    jest.spyOn(credentials, 'set').mockResolvedValue();
    playServices((line) => (line.endsWith('family-appointments') ? { body: { data: [family] } } : {}));
    const repeated = { id: 'q2', create_at: 3, props: { type: 'prompt_booking' } };
    const channel = {
      ...createEmptyChannel('ep1'),
      order: ['q2', ...Object.keys(posts)],
      posts: { ...posts, q2: repeated },
    };
    const sendAnswer = jest.fn();
    const session = startSession({ ...member, history: { channels: { ep1: channel } } as object });
    return { ...session, sendAnswer, question: { id: 'q2', asks: 'a consult', channelId: 'ep1', sendAnswer } };
  }

  const appointments = [{ ...appointment, practitioner_emr_id: 75 }];
  test.each([
    ['is answered with an appointment that the bot never heard about', agenda, [[booked]]],
    ['is answered with it even if the agenda doesn’t say who the practitioner is', { appointments }, [[booked]]],
    [
      'is not answered with an appointment with somebody else',
      { appointments, practitioners: [{ id: 505, emr_id: 75 }] },
      [],
    ],
  ])('%s', async (_, family, sent) => {
    const { run, question, sendAnswer } = askAgain({}, [attempt], family);
    await run(openQuestion, { payload: question });
    expect(sendAnswer.mock.calls).toEqual(sent);
  });

  test('takes a new answer when the bot knows about the first appointment', async () => {
    const { run, question, sendAnswer } = askAgain({ p1: telling });
    await run(openQuestion, { payload: question });
    expect(sendAnswer).not.toHaveBeenCalled();
    const book = jest.fn(async () => ({ data: 'new' }));
    const wanted = { start_at: '2130-05-10T09:00:00Z', practitioner: 71, answer: booked };
    expect(await run(bookOnce, question, wanted, book)).toEqual({ data: 'new' });
    await run(declineQuestion, { payload: { question } });
    expect(sendAnswer.mock.calls).toEqual([[noneOfThese()]]);
  });

  test('can be answered again after a message if the agenda could not be read', async () => {
    const { run, question, sendAnswer } = askAgain({});
    const offline = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
    const tell = jest.spyOn(toast, 'show').mockReturnValue();
    await run(declineQuestion, { payload: { question } });
    expect(tell).toHaveBeenCalledTimes(1);
    expect(sendAnswer).not.toHaveBeenCalled();
    offline.mockImplementation(async () => new Response('{"data":[]}'));
    await run(declineQuestion, { payload: { question } });
    expect(sendAnswer.mock.calls).toEqual([[noneOfThese()]]);
  });

  test('can be declined while the app itself still tries to read the agenda', async () => {
    const { run, dispatch, question, sendAnswer } = askAgain({});
    const offline = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
    const tell = jest.spyOn(toast, 'show').mockClear().mockReturnValue();
    const settle = () => new Promise((resolve) => setTimeout(resolve, 50));
    const checking = run(openQuestion, { payload: question });
    await settle();
    async function decline() {
      dispatch(questionActions.declined({ question }));
      await run(declineQuestion, { payload: { question } });
      await settle();
    }
    await decline();
    await decline();
    expect(tell).toHaveBeenCalledTimes(2);
    expect(sendAnswer).not.toHaveBeenCalled();
    offline.mockImplementation(async () => new Response('{"data":[]}'));
    await decline();
    await checking;
    expect(sendAnswer.mock.calls).toEqual([[noneOfThese()]]);
  });

  test('is not booked again when another device has just answered it', async () => {
    const { run, question } = askAgain({ p1: { ...telling, create_at: 4 } }, []);
    const book = jest.fn();
    const wanted = { start_at: '2130-05-10T09:00:00Z', practitioner: 71, answer: booked };
    expect(await run(bookOnce, question, wanted, book)).toMatchObject({ data: { id: 1 } });
    expect(book).not.toHaveBeenCalled();
  });
});
