import { CommonActions } from '@react-navigation/native';
import { act } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Provider } from 'react-redux';
import * as navigation from '../../Navigation/navigation';
import { startSession } from '../../Store/testing';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatPost } from '../state/records';
import { InAppMessageNotification } from './InAppMessageNotification';

jest.mock('../../Navigation/navigation', () => ({
  ...jest.requireActual('../../Navigation/navigation'),
  getCurrentRouteName: jest.fn(),
  navigate: jest.fn(),
}));
const route = jest.mocked(navigation.getCurrentRouteName);
const changeRoute = jest.spyOn(navigation.navigationRef, 'dispatch').mockReturnValue();

const openScreens = (...names: string[]) =>
  jest
    .spyOn(navigation.navigationRef, 'getRootState')
    .mockReturnValue({ routes: names.map((name) => ({ key: name, name })) } as never);
jest.spyOn(navigation.navigationRef, 'isReady').mockReturnValue(true);

let root: Root;
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  route.mockReturnValue('todayTab');
  openScreens('tabbar');
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
});
afterEach(() => act(async () => root.unmount()));

async function start(known: Parameters<typeof startSession>[0] = {}) {
  const { log, ...store } = startSession(known);
  const page = document.body.appendChild(document.createElement('div'));
  root = createRoot(page);
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={store as never}>
          <InAppMessageNotification />
        </Provider>
      </AppThemeProvider>,
    ),
  );
  const pass = (milliseconds: number) => act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
  const dispatch = async (action: Parameters<typeof store.dispatch>[0]) => {
    await act(async () => void store.dispatch(action));
    await pass(1000);
  };
  const items = ['e1', 'e2'].map((id) => ({ id, created_at: '2030-01-01T00:00:00Z' }) as never);
  await dispatch(PatientHistoryTypes.fetchEpisodeSuccess({ items }));
  return {
    log,
    pass,
    dispatch,
    shown: () => page.querySelector('[data-testid="inAppMessage"]')?.textContent,
    press: () => act(async () => page.querySelector<HTMLElement>('button')?.click()),
    async write(channelId: string, message: string) {
      const post: ChatPost = {
        id: message,
        channel_id: channelId,
        user_id: 'bot',
        create_at: 1,
        update_at: 1,
        message,
      };
      await dispatch(PatientHistoryTypes.receivePosts(channelId, { order: [post.id], posts: { [post.id]: post } }));
      await dispatch(PatientHistoryTypes.setInAppNotificationData(channelId, post.id));
    },
  };
}

test('a new message is shown once, for seven seconds, unless a newer one replaces it', async () => {
  const { log, pass, dispatch, shown, write } = await start();
  await write('e1', 'first');
  expect(shown()).toBe('Wrennafirst');
  await pass(4000);
  await write('e2', 'second');
  expect(shown()).toBe('Wrennasecond');
  await pass(5000);
  expect(shown()).toBe('Wrennasecond');
  await pass(3000);
  expect(shown()).toBeUndefined();
  // Later changes don't bring it back.
  route.mockReturnValue('videoCall');
  await dispatch(PatientHistoryTypes.updateChannelLastViewed('e1'));
  route.mockReturnValue('todayTab');
  await dispatch(PatientHistoryTypes.updateChannelLastViewed('e2'));
  expect(shown()).toBeUndefined();
  expect(log).toEqual([
    'InAppMessageNotification shown (postId: first)',
    'InAppMessageNotification hidden by timeout (postId: second)',
  ]);
});

test.each<[string, string, string, Parameters<typeof startSession>[0]]>([
  ['during a call', 'videoCall', 'e1', {}],
  ['while the member reads it', 'conversation', 'e1', { history: { currentChannelId: 'e1' } }],
  ['for a questionnaire, which isn’t in the inbox', 'todayTab', 'questionnaire', {}],
])('no banner %s', async (_, routeName, channelId, known) => {
  const { shown, write } = await start(known);
  route.mockReturnValue(routeName);
  await write(channelId, 'secret');
  expect(shown()).toBeUndefined();
});

test.each([
  ['while the app is locked', ['tabbar', 'applock']],
  ['during the question whether others use this computer', ['publicComputer']],
  ['during the consent, even if Today is open below it', ['tabbar', 'consent']],
  ['while the app starts', ['loading']],
])('no banner %s', async (_, screens) => {
  const { shown, write } = await start();
  openScreens(...screens);
  await write('e1', 'secret');
  expect(shown()).toBeUndefined();
});

test('the banner disappears when its message is taken back', async () => {
  const { dispatch, shown, write } = await start();
  await write('e1', 'for somebody else');
  await dispatch(PatientHistoryTypes.removePosts('e1', ['for somebody else']));
  expect(shown()).toBeUndefined();
});

test('the banner disappears when the member opens the conversation', async () => {
  const { log, dispatch, shown, write } = await start();
  await write('e1', 'first');
  route.mockReturnValue('conversation');
  await dispatch(PatientHistoryTypes.updateChannelLastViewed('e1'));
  expect(shown()).toBeUndefined();
  expect(log.at(-1)).toBe('InAppMessageNotification hidden by visiting channel first');
});

test.each([
  ['todayTab', false],
  ['conversation', true],
  ['newConversation', true],
  ['healthProfileConversation', false],
])('whether a tap on the banner over %s changes the open conversation: %s', async (screen, changesOver) => {
  route.mockReturnValue(screen);
  const { pass, press, shown, write } = await start();
  await write('e1', 'first');
  await press();
  await pass(400);
  const inPlace = CommonActions.setParams({ channelId: 'e1', exitAlert: undefined });
  expect(changeRoute.mock.calls).toEqual(changesOver ? [[inPlace]] : []);
  expect(jest.mocked(navigation.navigate).mock.calls).toEqual(
    changesOver ? [] : [['conversation', { channelId: 'e1' }]],
  );
  await pass(1000);
  expect(shown()).toBeUndefined();
});

test('a conversation doesn’t open if the session ends right after the tap', async () => {
  const { pass, press, write } = await start();
  await write('e1', 'first');
  await press();
  await act(async () => root.unmount());
  await pass(1000);
  expect(navigation.navigate).not.toHaveBeenCalled();
});
