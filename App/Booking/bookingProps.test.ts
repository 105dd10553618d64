import { timeAnswer } from './answers';
import { readBooking, wrapAnswer } from './bookingProps';

const chatPost = { user_id: 'bot', create_at: 1, update_at: 1 };
const asked = { requested_slot: 'consult_slot', appointment_type: 'pc_initial_short' };
const slot = {
  start_at: '2030-07-03T16:00:00Z',
  until_at: '2030-07-03T16:30:00Z',
  ih_practitioner_user_id: 77,
  ih_service_id: 12,
};
const command =
  '/answer_question{"consult_slot":{"is_booked":true,"start_at":"2030-07-03T16:00:00Z","until_at":"2030-07-03T16:30:00Z","ih_service_id":12,"ih_practitioner_user_id":77}}';
const none = { display: 'None', payload: { is_booked: false } };

test.each([
  ['an intake’s question', { ...asked, member_id: 7, patient_id: 42 }, { ...asked, member_id: 7 }],
  [
    'a card, which has other names for some fields',
    { post: { ...chatPost, props: { microapp: { ...asked, patient_id: 42, member_id: 7, episode_title: 'Léo' } } } },
    { ...asked, member_id: 42, appointment_title: 'Léo' },
  ],
  ['a card that names no member', { post: { ...chatPost, props: { microapp: { ...asked, member_id: 7 } } } }, asked],
  [
    'a post of the member gateway',
    { post: { microapp_props: { ...asked, patient_id: '42' } } },
    { ...asked, member_id: '42' },
  ],
  ['a malformed card', { post: { ...chatPost, props: { microapp: [{ date_from: 7 }] } } }, {}],
])('reads %s', (_, host, expected) => {
  expect(readBooking(host)).toEqual(expected);
});

test.each([
  ['an intake', {}, timeAnswer(slot), { payload: { is_booked: true, service_id: 12, provider_id: 77 } }],
  ['a card', { post: chatPost }, timeAnswer(slot), { question_type: 'multiChoiceQuestion', payload: [command] }],
  ['a card', { post: chatPost }, none, { display: 'None', payload: ['/answer_question{"consult_slot":{}}'] }],
  ['the gateway', { post: { local_id: 5 } }, none, { question_type: 'choice', local_id: 5 }],
])('answers %s in its own format', (_, host, answer, expected) => {
  const sendAnswer = jest.fn();
  wrapAnswer({ ...host, sendAnswer }, asked)(answer);
  expect(sendAnswer.mock.calls).toMatchObject([[expected]]);
});
