import { act } from 'react';
import { featuresActions } from '../Core/state/features';
import { _Sprig } from '../Core/surveys';
import { closeConversation } from '../Messaging/closeConversation';
import { receiveAnswerForms } from '../Messaging/intakeForms';
import { PatientHistoryTypes as Types } from '../Messaging/state/actions';
import { selectChannel } from '../Messaging/state/history';
import type { AnyPost, ChatPost } from '../Messaging/state/records';
import { alert } from '../Platform/alert';
import { simulatedPhone } from '../Platform/simulatedPhone';
import { showScreen, testId } from '../Store/testingScreens';
import { IntakeSingleChoice } from './forms/IntakeSingleChoice';
import { IntakeText } from './forms/IntakeText';
import { IntakeAnswer } from './IntakeAnswer';
import IntakeScreen from './IntakeScreen';

/** Sends an answer as the form would. */
let answerWith = (_answer: object) => {};
const Form = ({ sendAnswer }: { sendAnswer: typeof answerWith }) => {
  answerWith = sendAnswer;
  return null;
};

receiveAnswerForms({
  prompt_choice_single: IntakeSingleChoice,
  prompt_text: IntakeText,
  prompt_booking: Form,
  prompt_file: Form,
});

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));
jest.mock('../Platform/alert', () => ({ ...jest.requireActual('../Platform/alert'), alert: jest.fn() }));
jest.mock('../Messaging/closeConversation', () => ({ closeConversation: jest.fn() }));

const surveyed = jest.spyOn(_Sprig, 'track').mockReturnValue();
const alerted = jest.mocked(alert);

const choices = [{ display: 'Yes' }, { display: 'No' }, { display: 'Maybe' }];

const asked = (id: string, at: number, props: object = {}): ChatPost => ({
  id,
  channel_id: 'ep1',
  user_id: 'bot',
  create_at: at,
  update_at: at,
  type: '',
  message: id,
  props: { type: 'prompt_choice_single', choices, member_app_fullscreen: {}, ...props },
});

const received = (...posts: ChatPost[]) =>
  Types.fetchPostsSuccess('ep1', {
    order: posts.map(({ id }) => id).reverse(),
    posts: Object.fromEntries(posts.map((post) => [post.id, post])),
    missingData: false,
  });

/** Tests have no animations, but the screen still waits for them to end. */
const settle = () => act(async () => void (await jest.advanceTimersByTimeAsync(1000)));

async function open(params: object = {}, ...posts: ChatPost[]) {
  jest.useFakeTimers({ now: 10_000 });
  jest.clearAllMocks();
  const navigation = { setOptions: jest.fn() };
  const screen = await showScreen(
    <IntakeScreen channelId="ep1" navigation={navigation as never} route={{ params: { ...params } }} />,
    { login: { messagingUserId: 'me' } },
  );
  await screen.dispatch(received(...(posts.length > 0 ? posts : [asked('Fever?', 1)])));
  await settle();
  const answers = () => screen.actions.filter(({ type }) => type === Types.submitTextWithPayloadPostRequest.type);
  const buttons = () => Array.from(document.querySelectorAll<HTMLElement>('[role=button]'));
  const press = (name: string, times = 1) =>
    act(async () => {
      const button = buttons().find((one) => (one.getAttribute('aria-label') ?? one.textContent)?.includes(name));
      for (let count = 0; count < times; count += 1) button?.click();
    });
  return {
    ...screen,
    sent: () => answers().map(({ text }) => text),
    /** The id of the newest answer until the server confirms it. */
    pendingId: () => Number(answers().at(-1)?.timeStamp),
    press,
    offers: (name: string) => buttons().some((one) => one.textContent === name),
  };
}

afterEach(() => jest.useRealTimers());

test('two quick presses, on the same choice or on two, send one answer', async () => {
  const { sent, press, offers } = await open();
  await act(async () => {
    document.querySelectorAll<HTMLElement>('[role=button]').forEach((button) => {
      button.click();
    });
  });
  await press('Yes', 2);
  expect(sent()).toEqual(['Yes']);
  expect(offers('Yes')).toBe(false);
});

test('only the question that the member sees can be answered', async () => {
  const { sent, find, press, store, offers } = await open();
  const yes = find('[role=button]', 1);
  expect(yes.textContent).toBe('Yes');
  // The next question has arrived, but isn't on the screen yet.
  await act(async () => {
    store.dispatch(received(asked('Cough?', 2)));
    yes.click();
  });
  expect(sent()).toEqual([]);

  const edited = { ...asked('Cough?', 2, { choices: [{ display: 'Never' }, ...choices] }), update_at: 3 };
  await settle();
  await act(async () => {
    store.dispatch(received(edited));
    find('[role=button]', 1).click();
  });
  expect(sent()).toEqual(['Yes']);
  expect(offers('Never')).toBe(false);
  await press('Yes');
  expect(sent()).toHaveLength(1);
});

test('the bot hears about an appointment once, even if a nurse wrote during the booking', async () => {
  const { sent, dispatch } = await open({}, asked('When?', 1, { type: 'prompt_booking' }));
  await dispatch(received({ ...asked('Hello', 2), user_id: 'nurse', props: {} }));
  const booked = { display: 'Friday, 9:00 AM', payload: { is_booked: true } };
  await act(async () => answerWith(booked));
  await act(async () => answerWith(booked));
  expect(sent()).toEqual(['Friday, 9:00 AM']);
});

test('a file that the server refuses can be replaced by another one', async () => {
  const { store, dispatch } = await open({}, asked('A photo?', 1, { type: 'prompt_file' }));
  const pending = () => Object.values(selectChannel(store.getState(), 'ep1')?.pendingPosts ?? {});
  const names = () => pending().map(({ localFile }) => localFile?.fileName);
  await act(async () => answerWith({ fileName: 'film.heic' }));
  await act(async () => answerWith({ fileName: 'too-early.jpg' }));
  expect(names()).toEqual(['film.heic']);
  await dispatch(Types.submitPostFailure('ep1', Number(pending()[0]?.id)));
  await act(async () => answerWith({ fileName: 'photo.jpg' }));
  expect(names()).toEqual(['photo.jpg']);
});

test('a document is shown by its name, both while it is being sent and afterwards', async () => {
  const sent = (more: Partial<AnyPost>) => {
    const answer = { ...asked('Image Upload', 2, { type: 'prompt_file_response' }), ...more } as AnyPost;
    const resolvers = {
      resolveAttachmentUrl: async () => 'https://chat.example/file',
      resolveGetPostFileMetadata: async () => [{ id: 'f1', name: 'referral.pdf', extension: 'pdf' }],
    };
    return showScreen(<IntakeAnswer answer={answer} onRetry={() => {}} {...resolvers} />);
  };
  const localFile = { fileName: 'referral.pdf', fileType: 'application/pdf' };
  expect((await sent({ localFile } as Partial<AnyPost>)).page.textContent).toBe('referral.pdf');
  expect((await sent({ file_ids: ['f1'] })).page.textContent).toBe('referral.pdf');
});

test('after a choice that only opened a link, the question can still be answered', async () => {
  const { sent, press, pendingId, dispatch } = await open();
  await press('No');
  await dispatch(Types.removePendingPost('ep1', pendingId()));
  await settle();
  await press('Maybe');
  expect(sent()).toEqual(['No', 'Maybe']);
});

test('an answer that could not be sent is sent again once, however often the member presses', async () => {
  const { press, actions, pendingId, dispatch, page } = await open();
  await press('No');
  await dispatch(Types.submitPostFailure('ep1', pendingId()));
  await settle();
  expect(page.textContent).toContain('Message not sent');
  await press('No Message not sent', 3);
  expect(actions.filter(({ type }) => type === Types.retryPostRequest.type)).toHaveLength(1);
  expect(page.textContent).not.toContain('Message not sent');
});

test.each([
  ['can be replaced if the server has refused it', true, ['No', 'Maybe']],
  ['can only be sent again if it may have arrived', false, ['No']],
])('an answer that could not be sent %s', async (_, isRefused, answers) => {
  const { press, pendingId, dispatch, sent, store } = await open();
  await press('No');
  await settle();
  await dispatch(Types.submitPostFailure('ep1', pendingId(), isRefused));
  await press('Maybe');
  expect(sent()).toEqual(answers);
  expect(selectChannel(store.getState(), 'ep1')?.pendingOrder).toHaveLength(1);
});

test('a text that the server has refused, because it is too long, can be shortened', async () => {
  const { find, press, pendingId, dispatch } = await open({}, asked('Why?', 1, { type: 'prompt_text' }));
  const field = () => find('textarea') as HTMLTextAreaElement;
  await act(async () => {
    Object.getOwnPropertyDescriptor(HTMLTextAreaElement.prototype, 'value')?.set?.call(field(), 'A long story');
    field().dispatchEvent(new Event('input', { bubbles: true }));
  });
  await press('Next');
  await settle();
  await dispatch(Types.submitPostFailure('ep1', pendingId(), true));
  expect(field().value).toBe('A long story');
});

test.each([true, false])(
  'members aren’t asked for a time again, even if the server refuses to tell the bot (booked: %s)',
  async (is_booked) => {
    const { dispatch, pendingId, sent } = await open({}, asked('When?', 1, { type: 'prompt_booking' }));
    const answer = () => act(async () => answerWith({ display: 'Friday', payload: { is_booked } }));
    await answer();
    await dispatch(Types.submitPostFailure('ep1', pendingId(), true));
    await answer();
    expect(sent()).toEqual(['Friday']);
  },
);

test('an unsent answer doesn’t count for the next question, even if the device’s clock is ahead', async () => {
  const { press, pendingId, dispatch, offers, page } = await open();
  await press('No');
  await dispatch(Types.submitPostFailure('ep1', pendingId()));
  await dispatch(received(asked('Cough?', 2)));
  await settle();
  expect(offers('Yes')).toBe(true);
  expect(page.textContent).not.toContain('Message not sent');
});

const gynaecology = { type: 'x', selected_choice: { display: 'Pain', group_id: 'sexual_health' } };

type Leaving = { params?: object; flag?: boolean; isDecided?: boolean; props?: object };

test.each<[string, Leaving, string | undefined, string]>([
  ['an ordinary intake', {}, 'Are you sure you want to exit?', 'MX_DROPOFF_INTAKE'],
  [
    'a questionnaire that has its own texts',
    { params: { exitAlert: { title: 'Stop?' } }, flag: true },
    'Stop?',
    'MX_DROPOFF_INTAKE',
  ],
  [
    'an intake whose next step is decided',
    { isDecided: true, flag: true },
    'Are you sure you want to exit?',
    'MX_DROPOFF_INTAKE',
  ],
  ['an intake with intimate questions', { props: gynaecology }, 'Are you sure you want to exit?', 'MX_GYN_DROPOFF'],
  ['an intake that can be cancelled', { params: { exitAlert: {} }, flag: true }, undefined, 'MX_DROPOFF_INTAKE'],
])('members are asked before they leave %s', async (_, { params, flag = false, isDecided, props }, title, survey) => {
  const before = { ...asked('Before', 1, props), user_id: 'me' };
  const hidden = asked('outcome_id set to 12', 2, { member_app_visible: false });
  const question = asked('Fever?', 3, { utterance: 'utter_ask_fever' });
  const screen = await open(params, ...[before, ...(isDecided ? [hidden] : []), question]);
  await screen.dispatch(featuresActions.setFeatures({ enableArchiveEpisode: flag }));
  await screen.press('Close');
  if (title) {
    expect(alerted).toHaveBeenCalledWith(title, expect.any(String), expect.any(Array));
    const buttons = alerted.mock.calls[0]?.[2] ?? [];
    await act(async () => buttons.find(({ text }) => text === 'Yes, I want to exit')?.onPress?.());
  } else {
    expect(alerted).not.toHaveBeenCalled();
    await screen.press('Save Chat');
  }
  expect(jest.mocked(closeConversation).mock.calls).toEqual([['ep1']]);
  expect(surveyed).toHaveBeenCalledWith(survey, { intake_utterance: 'utter_ask_fever', intake_message: 'Fever?' });
});

test.each([
  ['also asks before leaving', true, 1],
  ['does nothing in an intake below another screen', false, 0],
])('the back key of an Android phone %s', async (_, isFocused, questions) => {
  mockIsFocused = isFocused;
  await open();
  await act(async () => simulatedPhone.pressBackKey());
  expect(alerted).toHaveBeenCalledTimes(questions);
  mockIsFocused = true;
});

test('cancelling a chat needs a second confirmation', async () => {
  const { dispatch, press, actions } = await open();
  await dispatch(featuresActions.setFeatures({ enableArchiveEpisode: true }));
  await press('Close');
  await press('Cancel Chat');
  expect(actions.some(({ type }) => type === Types.archiveEpisodeRequest.type)).toBe(false);
  await settle();
  await act(async () => document.querySelector<HTMLElement>(testId('intakeConfirmCancelChatModalCancel'))?.click());
  expect(actions).toContainEqual(Types.archiveEpisodeRequest('ep1', {}));
});
