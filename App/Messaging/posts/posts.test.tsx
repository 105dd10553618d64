import { combineReducers, configureStore, type Middleware, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { act, type ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppConfig } from '../../Config/AppConfig';
import { appSessionReducer } from '../../Core/state/appSession';
import { alert } from '../../Platform/alert';
import { errors } from '../../Platform/errors';
import type { PostProps, WirePost } from '../../Services/chatRecords';
import { loginReducer } from '../../Session/state/login';
import { patientReducer } from '../../Session/state/patient';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import {
  ChannelContext,
  ChatContext,
  type ChatContextValue,
  PostContext,
  type PostContextValue,
} from '../conversation/contexts';
import { LastPostExtras } from '../conversation/LastPostExtras';
import { TextMessage } from '../conversation/TextMessage';
import { PatientHistoryTypes } from '../state/actions';
import { historyReducer } from '../state/history';
import type { AnyPost } from '../state/records';
import { AddressPicker } from './AddressPicker';
import { AddToCalendar } from './AddToCalendar';
import { download } from './attachedFiles';
import { CarePlan } from './CarePlan';
import { Charge } from './Charge';
import { pressChoice } from './ChoiceReplies';
import { CmsContent } from './CmsContent';
import type { Choice } from './classify';
import { File } from './File';
import { getPostComponent } from './getPostComponent';
import { MicroApp } from './MicroApp';
import { normalizePostActions } from './normalise';
import { PostWithMissingData } from './PostWithMissingData';
import { ResourceLink } from './ResourceLink';

jest.mock('../../Platform/alert', () => ({ alert: jest.fn() }));

const wire = (props: PostProps = {}, fields: Partial<WirePost> = {}): WirePost => ({
  id: 'p1',
  channel_id: 'ep1',
  user_id: 'u-nurse',
  create_at: 1000,
  update_at: 1000,
  type: '',
  message: 'Hello',
  props,
  ...fields,
});

const slices = combineReducers({
  appSession: appSessionReducer,
  history: historyReducer,
  login: loginReducer,
  patient: patientReducer,
});

afterEach(() => {
  jest.restoreAllMocks();
  jest.mocked(alert).mockClear();
});

const page = document.body.appendChild(document.createElement('div'));
const root = createRoot(page);

/** Shows the post as the newest one in its conversation. */
async function show(sent: WirePost) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const actions: UnknownAction[] = [];
  const record: Middleware = () => (next) => (action) => {
    actions.push(action as UnknownAction);
    return next(action);
  };
  const store = configureStore({ reducer: slices, middleware: () => new Tuple(record) });
  const episode = { id: 'ep1', created_at: '2030-01-01T00:00:00Z', state: 'in_progress' };
  store.dispatch(PatientHistoryTypes.fetchEpisodeSuccess({ items: [episode] }));
  store.dispatch(PatientHistoryTypes.receivePosts('ep1', { order: [sent.id], posts: { [sent.id]: sent } }));
  const chat: Partial<ChatContextValue> = {
    channelId: 'ep1',
    sendSingleChoiceAnswer: (_, choice) =>
      store.dispatch(PatientHistoryTypes.submitTextPostRequest('ep1', 'me', String((choice as Choice).display), 2000)),
  };
  const answers: unknown[] = [];
  chat.sendMultiChoiceAnswer = (_, choices) => answers.push(choices);
  const post = normalizePostActions(sent);
  const Renderer = getPostComponent(post);
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store}>
          <ChatContext.Provider value={chat as ChatContextValue}>
            <ChannelContext.Provider value="ep1">
              <PostContext.Provider value={{ post, isMember: false } as PostContextValue}>
                <Renderer key={Math.random()} />
                <LastPostExtras />
              </PostContext.Provider>
            </ChannelContext.Provider>
          </ChatContext.Provider>
        </Provider>
      </AppThemeProvider>,
    ),
  );
  const button = (text: string) =>
    Array.from(page.querySelectorAll<HTMLElement>('button, [role=button], [role=link], [role=checkbox]')).find(
      (element) => element.textContent === text,
    );
  return {
    store,
    answers,
    button,
    press: (text: string) => act(async () => button(text)?.click()),
    sent: (type: string) => actions.filter((action) => action.type === type),
  };
}

const single = (...choices: Choice[]): PostProps => ({ type: 'prompt_choice_single', choices });
const calendarLink = { link: 'data:text/calendar,BEGIN:VCALENDAR' };

test.each<[string, AnyPost, ComponentType]>([
  ['a file, even with a charge', normalizePostActions(wire({ type: 'charge' }, { file_ids: ['f1'] })), File],
  ['a file that is being sent', { ...wire(), localFile: {}, isLocal: true } as unknown as AnyPost, File],
  ['a charge', normalizePostActions(wire({ type: 'charge' }, { type: 'tessarin_system' })), Charge],
  ['a care plan', normalizePostActions(wire({ actions: [{ uri: '/encounter/1' }] })), CarePlan],
  ['a place', normalizePostActions(wire({ type: 'findAddress.v1' })), AddressPicker],
  ['a micro-app', normalizePostActions(wire({ type: 'microAppCta.v1' })), MicroApp],
  ['content', normalizePostActions(wire(single({ link: '/a/', context: { link_type: 'cms' } }))), CmsContent],
  ['events', normalizePostActions(wire({ ...single(calendarLink), utterance: 'utter_calendar_url' })), AddToCalendar],
  ['a calendar link under other words', normalizePostActions(wire(single(calendarLink))), TextMessage],
  ['a broken question', normalizePostActions(wire({ ...single(), missingData: true })), TextMessage],
  ['a resource', normalizePostActions(wire({ resource: 'https://example.org' })), ResourceLink],
  [
    'a broken body part',
    normalizePostActions(wire({ type: 'bodyPartSelector.v1', missingData: true })),
    PostWithMissingData,
  ],
  ['words', normalizePostActions(wire()), TextMessage],
])('%s has its own component', (_, post, renderer) => {
  expect(getPostComponent(post)).toBe(renderer);
});

test('only the first of two quick presses counts, but a question that stays open can be answered again', async () => {
  const { button, store, sent } = await show(wire(single({ display: 'Yes' }, { display: 'No' })));
  await act(async () => {
    button('Yes')?.click();
    button('No')?.click();
  });
  expect(sent('SUBMIT_TEXT_POST_REQUEST')).toMatchObject([{ text: 'Yes' }]);
  await act(async () => void store.dispatch(PatientHistoryTypes.removePendingPost('ep1', 2000)));
  await act(async () => button('No')?.click());
  expect(sent('SUBMIT_TEXT_POST_REQUEST')).toHaveLength(2);
});

test('ticked choices stay ticked when the question is edited, unless their text has changed', async () => {
  const question = (...texts: string[]) =>
    wire({ type: 'prompt_choice_multi', choices: texts.map((display, id) => ({ id, display })) });
  const { press, answers } = await show(question('Fever', 'Cough', 'I smoke'));
  for (const text of ['Fever', 'Cough', 'I smoke']) await press(text);
  const edited = await show(question('Fever', 'Cough', 'I do not smoke'));
  await edited.press('Cough');
  await edited.press('Submit');
  expect([...answers, ...edited.answers]).toEqual([[{ id: 0, display: 'Fever' }]]);
});

test('choices that exclude each other can’t be chosen together', () => {
  const none: Choice = { display: 'None', exclusive: true };
  const [a1, a2, b]: [Choice, Choice, Choice] = [
    { display: 'A1', group_id: 'a' },
    { display: 'A2', group_id: 'a' },
    { display: 'B', group_id: 'b' },
  ];
  const afterPressing = (...presses: Choice[]) =>
    presses.reduce<readonly Choice[]>((chosen, choice) => pressChoice(chosen, choice, 'None'), []);
  expect(afterPressing(a1, a2)).toEqual([a1, a2]);
  expect(afterPressing(a1, a2, a1)).toEqual([a2]);
  expect(afterPressing(a1, b)).toEqual([b]);
  expect(afterPressing(a1, none)).toEqual([none]);
  expect(afterPressing(none, none)).toEqual([none]);
  // Neither of the two has a group.
  expect(afterPressing(none, { display: 'C' })).toEqual([{ display: 'C' }]);
});

test.each([
  ['https://c/charges/ch1', 'ch1'],
  ['https://c/charges/ch1/capture?x', 'ch1'],
  ['https://c/other', undefined],
])('whether a payment link works: %s', async (href, chargeId) => {
  const { press, sent } = await show(
    wire({ type: 'charge', amount: '25.00', description: 'Travel%20vaccine', href }, { type: 'tessarin_system' }),
  );
  await press('Pay $25.00 CAD');
  const [title, question, [decline, accept] = []] = jest.mocked(alert).mock.lastCall ?? [];
  expect([title, question]).toEqual(['Charge Card', expect.stringContaining('25.00 CAD for: Travel vaccine')]);
  decline?.onPress?.();
  expect(sent('PATIENT_CREDIT_CARD_CHARGE')).toEqual([]);
  accept?.onPress?.();
  expect(sent('PATIENT_CREDIT_CARD_CHARGE')).toEqual(chargeId ? [expect.objectContaining({ args: { chargeId } })] : []);
  expect(alert).toHaveBeenCalledTimes(chargeId ? 1 : 2);
});

test('links in a post can’t run code in the app or show a foreign page as our own', async () => {
  const fetch = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('nothing is fetched'));
  const open = jest.spyOn(window, 'open').mockReturnValue(null);
  const report = jest.spyOn(errors, 'captureMessage').mockImplementation(() => {});
  const resource = await show(wire({ resource: 'javascript:alert(1)' }));
  await resource.press('View resources');
  expect(open).not.toHaveBeenCalled();
  expect(report).toHaveBeenCalledWith('Error opening link to resource', expect.anything());
  for (const link of ['@other.example/x', '//other.example/x', 'https://other.example/x', '/../../x']) {
    await show(wire(single({ link, context: { link_type: 'cms' } })));
  }
  expect(fetch).not.toHaveBeenCalled();
});

test('an event without a time is not added to the calendar', async () => {
  jest.spyOn(errors, 'captureException').mockImplementation(() => {});
  const link = `data:text/calendar;charset=utf8,${encodeURI('BEGIN:VCALENDAR\nBEGIN:VEVENT\nSUMMARY:x\nEND:VEVENT')}`;
  const { press } = await show(wire({ ...single({ display: 'Add', link }), utterance: 'utter_calendar_url' }));
  await press('Add');
  expect(alert).toHaveBeenCalledWith('Oops!', expect.any(String), expect.anything());
  expect(window.simulatedPhone.settings.events).toEqual([]);
});

describe('an attached file', () => {
  const answer = { ok: true, blob: async () => new Blob() } as Response;

  test.each([
    ['https://chat.example/files/f1', true],
    ['http://chat.example/files/f1', false],
    ['https://chat.example.evil.example/files/f1', false],
    ['https://chat.example@evil.example/files/f1', false],
    ['https://files.tessarin.example/f1', true],
  ])('is fetched from %s; with the token: %s', async (link, hasToken) => {
    await AppConfig.overrideKey('MATTERMOST_API_URL', 'https://chat.example');
    await AppConfig.overrideKey('EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST', ['.tessarin.example']);
    Object.assign(URL, { createObjectURL: () => 'blob:1' });
    const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(answer);
    await download(link, 'scan.pdf', 'secret');
    expect(fetch).toHaveBeenCalledWith(link, { headers: hasToken ? { cookie: 'MMAUTHTOKEN=secret' } : {} });
  });

  test.each(['', '..', 'a/..', 'x\\.'])('is not saved as "%s"', async (name) => {
    await expect(download('https://chat.example/f1', name, null)).rejects.toThrow('not a valid file name');
  });
});
