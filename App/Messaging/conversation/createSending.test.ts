import { startSession } from '../../Store/testing';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatPost } from '../state/records';
import { createSending } from './createSending';

const post = (props: object, id = 'p1') =>
  ({
    id,
    channel_id: 'ep1',
    user_id: 'bot',
    create_at: 1000,
    update_at: 1000,
    type: '',
    message: 'Well?',
    props,
  }) as ChatPost;

function open(newest: ChatPost) {
  const { dispatch, getState, actions } = startSession();
  const posts = { order: [newest.id], posts: { [newest.id]: newest }, missingData: false };
  dispatch(PatientHistoryTypes.fetchPostsSuccess('ep1', posts));
  return {
    ...createSending({ dispatch, getState } as never, 'ep1'),
    sent: () => actions.slice(1),
    pending: () => Object.values(getState().history.channels.ep1?.pendingPosts ?? {}),
  };
}

const choices = [
  { display: 'Fever', slot: 'fever', true_value: true, false_value: false, text: 'Fever', value: 1 },
  { display: 'Cough', slot: 'cough', true_value: true, false_value: false, text: 'Cough', value: 2 },
  { display: 'Rash', slot: 'rash', true_value: true, false_value: false, text: 'Rash', value: 3 },
];
const legacy = post({
  requested_slot: 'symptoms',
  question_type: 'multiSelect',
  choices,
  question: { guid: 'g1', type: 'multiChoiceQuestion', question_id: 'q1', reply_props: { seen: true } },
});

type Chat = ReturnType<typeof open>;

test.each<[string, (chat: Chat) => void, object, boolean]>([
  ['text', (chat) => chat.sendMessage({ message: ' ' }), { type: 'SUBMIT_TEXT_POST_REQUEST', text: ' ' }, true],
  [
    'one choice',
    (chat) => chat.sendSingleChoiceAnswer(legacy, choices[0] ?? {}),
    {
      type: 'SUBMIT_ANSWER_POST_REQUEST',
      answer: {
        question_guid: 'g1',
        question_type: 'multiChoiceQuestion',
        question_name: 'q1',
        text: 'Fever',
        data: [1],
      },
      flags: { seen: true },
    },
    true,
  ],
  [
    'several choices',
    (chat) => chat.sendMultiChoiceAnswer(legacy, choices.slice(0, 2)),
    {
      type: 'SUBMIT_TEXT_WITH_PAYLOAD_POST_REQUEST',
      text: 'Fever, Cough',
      flags: { update_channel_state: false, question_type: 'multiSelect' },
      payload: '/answer_question{"symptoms":true,"fever":true,"cough":true,"rash":false}',
    },
    false,
  ],
  [
    'an address with special characters',
    (chat) =>
      chat.sendTextWithPayload({ message: 'Here', payload: "1 $& St $'", payloadTemplate: '[%VALUE%] %VALUE%' }),
    { type: 'SUBMIT_TEXT_WITH_PAYLOAD_POST_REQUEST', payload: "[1 $& St $'] %VALUE%" },
    true,
  ],
  [
    'a file',
    (chat) => chat.onFilePicked({ fileName: 'a.jpg' }),
    { type: 'SUBMIT_FILE_POST_REQUEST', fileObj: { fileName: 'a.jpg' } },
    false,
  ],
])('sends %s', (_, send, expected, isViewed) => {
  const chat = open(legacy);
  send(chat);
  const [sent, viewed] = chat.sent();
  expect(sent).toMatchObject(expected);
  expect(viewed?.type).toBe(isViewed ? 'UPDATE_CHANNEL_LAST_VIEWED' : undefined);
});

test('two messages sent at the same moment both arrive', () => {
  const chat = open(legacy);
  chat.sendMessage({ message: 'One' });
  chat.sendMessage({ message: 'Two' });
  expect(chat.pending()).toHaveLength(2);
});

test('typed text answers the open question, but only once', () => {
  const chat = open(post({ type: 'prompt_text', member_app_fullscreen: true }));
  chat.sendMessage({ message: 'Since Monday' });
  chat.sendMessage({ message: 'Or Sunday' });
  const [answer, , text] = chat.sent();
  expect(answer).toMatchObject({
    type: 'SUBMIT_TEXT_WITH_PAYLOAD_POST_REQUEST',
    text: 'Since Monday',
    flags: { type: 'prompt_text_response', member_app_fullscreen: true },
  });
  expect(text).toMatchObject({ type: 'SUBMIT_TEXT_POST_REQUEST', text: 'Or Sunday' });
});

test('a chosen file answers a question that asks for one', () => {
  const chat = open(post({ type: 'prompt_file' }));
  chat.onFilePicked({ fileName: 'a.jpg' });
  expect(chat.sent()[0]).toMatchObject({ fileObj: { fileName: 'a.jpg' }, flags: { type: 'prompt_file_response' } });
});
