import { act } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Provider } from 'react-redux';
import { featuresActions } from '../../Core/state/features';
import { _Sprig } from '../../Core/surveys';
import { announce } from '../../Platform/announce';
import { filePicker } from '../../Platform/filePicker';
import { PatientTypes } from '../../Session/state/patient';
import { startSession } from '../../Store/testing';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { PatientHistoryTypes as Types } from '../state/actions';
import type { ChatPost } from '../state/records';
import ConversationScreen from './ConversationScreen';
import { mapsLinkTo } from './InputAddress';
import type { MessageListProps } from './MessageList.types';

/** Tests have no layout, so there is nothing to scroll. */
jest.mock('./MessageList', () => ({
  MessageList: ({ ids, renderPost, children }: MessageListProps) => (
    <div role="log">
      {ids.map((id, index) => <section key={id}>{renderPost(index)}</section>).reverse()}
      {children}
    </div>
  ),
}));

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock('../../Platform/announce', () => ({ announce: jest.fn() }));

const surveyed = jest.spyOn(_Sprig, 'track').mockReturnValue();

const NOON = new Date(2030, 4, 6, 12).getTime();
const HOUR = 3_600_000;

const post = (id: string, hours: number, user_id: string, more: Partial<ChatPost> = {}): ChatPost => ({
  id,
  channel_id: 'ep1',
  user_id,
  create_at: NOON + hours * HOUR,
  update_at: 1,
  type: '',
  message: id,
  props: {},
  ...more,
});

let root: Root;
afterEach(() => act(async () => root.unmount()));

async function open(posts: ChatPost[]) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  jest.clearAllMocks();
  const store = startSession({
    login: { messagingUserId: 'me' },
    patient: { profile: { eligibleServices: { chat: {} } } },
  });
  const nurse = { id: 'nurse', first_name: 'Ann', nickname: 'Ann Roy', app_id: '7' };
  store.dispatch(Types.fetchPractitionersSuccess({ nurse }));
  const receive = (list: ChatPost[], channelId = 'ep1') =>
    store.dispatch(
      Types.fetchPostsSuccess(channelId, {
        order: list.map(({ id }) => id).reverse(),
        posts: Object.fromEntries(list.map((one) => [one.id, one])),
        missingData: false,
      }),
    );
  if (posts.length > 0) receive(posts);
  const page = document.body.appendChild(document.createElement('div'));
  const setOptions = jest.fn();
  const navigation = { setOptions };
  const draw = (params: { channelId?: string; hasFailed?: boolean }) =>
    act(async () =>
      root.render(
        <AppThemeProvider>
          <Provider store={store as never}>
            <ConversationScreen navigation={navigation as never} route={{ key: 'a', name: 'a', params }} />
          </Provider>
        </AppThemeProvider>,
      ),
    );
  root = createRoot(page);
  await draw(posts.length > 0 ? { channelId: 'ep1' } : {});
  return {
    page,
    setOptions,
    async goTo(channelId: string, ...list: ChatPost[]) {
      await act(async () => void receive(list, channelId));
      await draw({ channelId });
    },
    fail: () => draw({ hasFailed: true }),
    receive: (...list: ChatPost[]) => act(async () => void receive(list)),
    dispatch: (action: { type: string }) => act(async () => void store.dispatch(action)),
    rows: () => Array.from(page.querySelectorAll('[role=log] > section'), (row) => row as HTMLElement),
  };
}

test('several messages in a row show their author’s name and picture once', async () => {
  const { rows } = await open([
    post('a', 0, 'nurse'),
    post('b', 1, 'nurse'),
    post('c', 2, 'nurse'),
    post('d', 13, 'nurse'),
    post('e', 14, 'me'),
  ]);
  const seen = rows().map((row) => [
    row.textContent?.includes('Ann Roy'),
    row.querySelector('[data-testid=avatar]') !== null,
    /(AM|PM|2030)/.test(row.textContent ?? ''),
  ]);
  expect(seen).toEqual([
    [true, false, true],
    [false, false, false],
    [false, false, false],
    [true, true, true],
    [false, false, false],
  ]);
});

test('without a list of practitioners, only the one who looks after the conversation has a name', async () => {
  const { rows, dispatch, receive } = await open([post('a', 0, 'u-8'), post('b', 1, 'u-9')]);
  await dispatch(Types.fetchOneEpisodeSuccess({ assigneeId: '9', assigneeFirstName: 'Léa' }));
  await receive(post('c', 2, 'u-9'));
  expect(rows().map((row) => /Wrenna|Léa/.exec(row.textContent ?? '')?.[0])).toEqual(['Wrenna', 'Léa', undefined]);
  expect(announce).toHaveBeenCalledWith('Léa: c');
});

test('the member’s newest message shows whether it was delivered and read', async () => {
  const { rows, dispatch } = await open([post('a', 0, 'nurse'), post('b', 1, 'me')]);
  const last = () => rows().at(-1)?.textContent;
  expect(last()).toBe('bDelivered');

  await dispatch(featuresActions.setFeatures({ readReceipts: true }));
  await dispatch(Types.fetchOneEpisodeSuccess({ assigneeId: '7' }));
  await dispatch(Types.fetchEpisodeMembersSuccess([{ userId: 'nurse', lastViewedAt: NOON + HOUR }]));
  expect(last()).toMatch(/^bRead/);
  await dispatch(Types.fetchEpisodeMembersSuccess([{ userId: 'nurse', lastViewedAt: NOON + HOUR - 1 }]));
  expect(last()).toBe('bDelivered');

  const written = NOON + 2 * HOUR;
  await dispatch(Types.submitTextPostRequest('ep1', 'me', 'Still there?', written));
  await dispatch(Types.fetchEpisodeMembersSuccess([{ userId: 'nurse', lastViewedAt: written + 1 }]));
  expect(last()).toBe('Still there?');
  await dispatch(Types.submitPostFailure('ep1', written));
  expect(last()).toContain('Not sent.');
  expect(announce).toHaveBeenCalledWith(expect.stringContaining('Not sent.'));
});

test('the number of members who wait ahead is only shown once it is known', async () => {
  const { page, dispatch } = await open([post('a', 0, 'nurse')]);
  const ahead = () => /\d+ people ahead/.exec(page.textContent ?? '')?.[0];
  const queue = { showEstimationComponent: true, showEstimatedComponentForQueues: { q1: true } };
  await dispatch(featuresActions.setFeatures(queue));
  await dispatch(Types.fetchOneEpisodeSuccess({ queueId: 'q1', waitingStats: {} }));
  expect(ahead()).toBeUndefined();
  await dispatch(Types.fetchOneEpisodeSuccess({ queueId: 'q1', waitingStats: { positionInQueue: 3 } }));
  expect(ahead()).toBe('3 people ahead');
});

test('a message that was begun before the bot offered buttons can be sent after a press on the field', async () => {
  const { page, receive } = await open([post('a', 0, 'nurse')]);
  const field = page.querySelector('textarea');
  await act(async () => field?.focus());
  const choices = [{ display: 'Yes' }, { display: 'No' }];
  await receive(post('Are you in pain?', 1, 'nurse', { props: { type: 'prompt_choice_single', choices } }));
  expect(field?.placeholder).toBe('Tap a button to answer');
  await act(async () => field?.click());
  expect(field?.placeholder).toBe('Send a message...');
});

test('nothing from one conversation appears in the next', async () => {
  const { page, setOptions, dispatch, goTo } = await open([post('a', 0, 'nurse')]);
  await dispatch(Types.fetchOneEpisodeSuccess({ assigneeId: '7' }));
  expect(setOptions.mock.lastCall[0].subHeader).not.toBeNull();
  Object.assign(filePicker, { pickAny: async () => ({ assets: [{ uri: 'blob:1', fileName: 'knee.png' }] }) });
  await act(async () => page.querySelector<HTMLElement>('[data-testid=attach-file-right-icon]')?.click());
  expect(page.textContent).toContain('knee.png');

  await goTo('ep2', post('b', 0, 'nurse'));
  expect(page.textContent).not.toContain('knee.png');
  expect(setOptions.mock.lastCall[0].subHeader).toBeNull();
});

test('an unfinished message stays in its own conversation', async () => {
  const { page, goTo } = await open([post('a', 0, 'nurse')]);
  const field = () => page.querySelector('textarea');
  await act(async () => {
    Object.getOwnPropertyDescriptor(HTMLTextAreaElement.prototype, 'value')?.set?.call(field(), 'Since yesterday I');
    field()?.dispatchEvent(new Event('input', { bubbles: true }));
  });
  await goTo('ep2', post('b', 0, 'nurse'));
  expect(field()?.value).toBe('');
  await goTo('ep1');
  expect(field()?.value).toBe('Since yesterday I');
});

test('a conversation that stays open overnight updates its dates', async () => {
  jest.useFakeTimers({ now: NOON });
  const { page } = await open([post('a', 0, 'nurse')]);
  expect(page.textContent).toContain('Today at 12:00 PM');
  jest.setSystemTime(NOON + 20 * HOUR);
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(page.textContent).toContain('Yesterday at 12:00 PM');
  jest.useRealTimers();
});

test('each new message of the care team is read out once, even above one that could not be sent', async () => {
  const { dispatch, receive } = await open([post('a', 0, 'nurse'), post('b', 1, 'me')]);
  const written = NOON + 2 * HOUR;
  await dispatch(Types.submitTextPostRequest('ep1', 'me', 'Hello?', written));
  await dispatch(Types.submitPostFailure('ep1', written));
  await receive(post('c', 3, 'nurse'));
  await dispatch(Types.removePendingPost('ep1', written));
  await dispatch(Types.removePosts('ep1', ['c']));
  expect(jest.mocked(announce).mock.calls).toEqual([[expect.stringContaining('Not sent.')], ['Ann Roy: c']]);
});

test('choices are below the newest post until it is answered', async () => {
  const choices = [{ display: 'Yes' }, { display: 'No' }];
  const { page, dispatch } = await open([
    post('Does it hurt?', 0, 'bot', { props: { type: 'prompt_choice_single', choices } }),
  ]);
  const field = () => page.querySelector('textarea')?.placeholder;
  const isTyping = () => page.textContent?.includes('Ann') === true;
  await dispatch(Types.fetchOneEpisodeSuccess({ id: 'ep1', assigneeId: 'nurse', assigneeFirstName: 'Ann' } as never));
  await dispatch(
    Types.setTypingEventData({ event: 'typing', data: { user_id: 'nurse' }, broadcast: { channel_id: 'ep1' } }),
  );
  expect(page.textContent).toContain('YesNo');
  // It would move the buttons while the member is pressing one.
  expect(isTyping()).toBe(false);
  expect(field()).toBe('Tap a button to answer');
  await dispatch(Types.submitTextPostRequest('ep1', 'me', 'A little', NOON + 1));
  expect(page.textContent).not.toContain('YesNo');
  expect(isTyping()).toBe(true);
  expect(field()).toBe('Send a message...');
});

test('members can write unless their coverage is known to have ended', async () => {
  const { page, dispatch } = await open([post('a', 0, 'nurse')]);
  const field = () => page.querySelector('textarea')?.placeholder;
  await dispatch(PatientTypes.penwickV2UserFetchFailure());
  expect(field()).toBe('Send a message...');
  await dispatch(PatientTypes.penwickV2UserFetchSuccess({ eligibleServices: {}, creditCard: null } as never));
  expect(field()).toBe('Your coverage is no longer active');
});

test('a conversation that could not be created shows an error and can be closed', async () => {
  const { page, setOptions, fail } = await open([]);
  expect(page.querySelector('[data-testid=spinner]')).not.toBeNull();
  expect(setOptions).toHaveBeenLastCalledWith(expect.objectContaining({ headerShown: false }));
  await fail();
  expect(page.textContent).toBe('Something went wrong. Please try again or contact support.');
  expect(setOptions).toHaveBeenLastCalledWith(expect.objectContaining({ headerShown: true }));
});

test('a conversation that doesn’t belong to the member shows an error', async () => {
  const { page, goTo, dispatch } = await open([post('a', 0, 'nurse')]);
  await goTo('nowhere');
  expect(page.querySelector('[data-testid=spinner]')).not.toBeNull();
  await dispatch(Types.fetchChannelsSuccess([]));
  expect(page.textContent).toBe('Something went wrong. Please try again or contact support.');
});

test.each([
  ['sexual_health', 'MX_UROGYN_AFTERCONSULTATION'],
  ['skin', 'PHONE_OR_VIDEO_ENDED'],
])('after a call about %s, the right survey follows', async (group_id, survey) => {
  const { receive } = await open([post('a', 0, 'me', { props: { selected_choice: { group_id } } })]);
  expect(surveyed).not.toHaveBeenCalledWith(expect.any(String), { episode_id: 'ep1' });
  await receive(post('b', 1, 'bot', { props: { member_app_visible: false, tessarin_type: 'episode_call_ended' } }));
  expect(surveyed).toHaveBeenCalledWith(survey, { episode_id: 'ep1' });
});

test('a link to the map works for addresses with special characters', () => {
  const { searchParams } = new URL(mapsLinkTo({ address: '1 Main St #4 & Co', placeId: 'pl=1' }));
  expect(Object.fromEntries(searchParams)).toEqual({ api: '1', query: '1 Main St #4 & Co', query_place_id: 'pl=1' });
});
