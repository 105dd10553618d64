import { createEmptyChannel } from '../../Messaging/state/channels';
import { startSession } from '../../Store/testing';
import { askedFor, readBooking } from '../bookingProps';
import { selectMadeFor } from './told';

const FIRST = '2030-05-03T09:00:00Z';
const SECOND = '2030-05-10T09:00:00Z';

/** A card that asks for a dietitian. `create_at` gives its position in the conversation. */
const card = (create_at: number, asked: object = {}) => {
  const microapp = {
    id: 'selfScheduling',
    appointment_type: 'dietitian',
    requested_slot: 'consult',
    patient_id: 7001,
    date_from: `2030-05-0${create_at}`,
    ...asked,
  };
  return { id: `card ${create_at}`, create_at, update_at: create_at, user_id: 'bot', props: { microapp } };
};
const answer = (create_at: number, start_at: string, slot = 'consult') => {
  const data = [`/answer_question${JSON.stringify({ [slot]: { is_booked: true, start_at } })}`];
  return { id: `answer ${create_at}`, create_at, props: { localId: create_at, answer: JSON.stringify({ data }) } };
};
type Post = ReturnType<typeof card> | ReturnType<typeof answer>;

const appointment = (start_at: string, changes = {}) => ({
  id: start_at,
  start_at,
  episode_id: 'ep1',
  appointment_type: 'dietitian',
  member: { id: 7001 },
  practitioner_emr_id: 71,
  ...changes,
});
const first = appointment(FIRST);
const second = appointment(SECOND);

type Expected = (string | undefined)[];

test.each<[string, Post[], object[], Expected, { booked?: Post }]>([
  ['only the later one was answered', [card(1), card(2), answer(3, SECOND)], [second], [undefined, SECOND], {}],
  ['each was answered', [card(1), answer(2, FIRST), card(3), answer(4, SECOND)], [second, first], [FIRST, SECOND], {}],
  [
    'this device has booked with the earlier one after the later one had come',
    [card(1), card(2), answer(3, FIRST)],
    [first],
    [FIRST, undefined],
    { booked: card(1) },
  ],
  [
    'they fill different slots',
    [card(1), card(2, { requested_slot: 'follow_up' }), answer(3, FIRST)],
    [first],
    [FIRST, undefined],
    {},
  ],
  [
    'the later one asks for another kind of appointment',
    [card(1), card(2, { appointment_type: 'nurse' }), answer(3, FIRST)],
    [first],
    [FIRST, undefined],
    {},
  ],
  [
    'the later one is for a child',
    [card(1), card(2, { patient_id: 7202 }), answer(3, FIRST)],
    [appointment(FIRST, { member: { id: 7202 } })],
    [undefined, FIRST],
    {},
  ],
  [
    'the later one has moved the appointment',
    [card(1), answer(2, FIRST), card(3, { is_rescheduling: true }), answer(4, SECOND)],
    [second],
    [SECOND, SECOND],
    {},
  ],
  [
    'the later one repeats the earlier one, which was answered',
    [card(1), answer(2, FIRST), { ...card(1), id: 'card 3', create_at: 3 }],
    [first],
    [FIRST, undefined],
    {},
  ],
])(
  'two cards of one conversation lead to the right appointments when %s',
  (_, posts, upcoming, expected, { booked }) => {
    const channel = {
      ...createEmptyChannel('ep1'),
      order: posts.map(({ id }) => id).reverse(),
      posts: Object.fromEntries(posts.map((post) => [post.id, post])),
    };
    const question = booked && askedFor('ep1', readBooking({ post: booked }));
    const attempts = question ? [{ question, channelId: 'ep1', start_at: FIRST, practitioner: 71 }] : [];
    const { getState } = startSession({
      history: { channels: { ep1: channel }, appointments: { upcoming } } as object,
      bookingQuestions: { attempts } as object,
    });
    const cards = posts.filter(({ id }) => id.startsWith('card'));
    const made = cards.map(({ id }) => selectMadeFor(getState(), { id, asks: '', channelId: 'ep1', sendAnswer() {} }));
    expect(made.map((one) => one?.start_at)).toEqual(expected);
  },
);
