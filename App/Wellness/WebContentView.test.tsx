import { act } from 'react';
import type { WebFrameProps } from '../Components/web/WebFrame.types';
import { openLink } from '../Core/openLink';
import { showScreen, testId } from '../Store/testingScreens';
import { WebContentView } from './WebContentView';

let frame: WebFrameProps | undefined;
jest.mock('../Components/web/WebFrame', () => ({
  FRAME_MARGIN: 0,
  WebFrame: (props: WebFrameProps) => {
    frame = props;
    return null;
  },
}));
jest.mock('../Core/openLink', () => ({ openLink: jest.fn() }));

const uri = 'https://a.example/consent?name=Zoé Roy';
const onLoad = jest.fn();
const onMessage = jest.fn();
const show = () =>
  showScreen(<WebContentView uri={uri} screen="consent" autoHeight onLoad={onLoad} onMessage={onMessage} />);

beforeEach(() => {
  jest.clearAllMocks();
  frame = undefined;
});

test("the page's height is used by the view, and all other messages go to the owner", async () => {
  const { find } = await show();
  const say = (data: string) => act(async () => frame?.onMessage?.({ data, origin: 'https://a.example' }));
  await say('{"topic":"rnaw","height":812}');
  expect(find(testId('webContentView')).style.height).toBe('812px');
  for (const data of ['not JSON', 'null', '{"topic":"read","height":5}']) await say(data);
  expect(onMessage).toHaveBeenCalledTimes(3);
  expect(find(testId('webContentView')).style.height).toBe('812px');
});

test('links in the page open outside the app', async () => {
  await show();
  await act(async () => frame?.onArrival?.('page'));
  expect(frame?.onNavigate?.('https://a.example/consent?name=Zo%C3%A9%20Roy')).toBe(true);
  expect(openLink).not.toHaveBeenCalled();
  expect(frame?.onNavigate?.('https://a.example/terms')).toBe(false);
  expect(openLink).toHaveBeenCalledWith('https://a.example/terms');
});

test("an error page doesn't count as loaded, and the member can try again", async () => {
  const { press, page } = await show();
  await act(async () => frame?.onArrival?.('errorPage'));
  expect(onLoad).not.toHaveBeenCalled();
  frame = undefined;
  await press('[role=alert] [role=button]');
  expect(frame).toBeDefined();
  await act(async () => frame?.onArrival?.('page'));
  expect(onLoad).toHaveBeenCalledTimes(1);
  expect(page.querySelector('[role=alert]')).toBeNull();
});

test('only web addresses are opened', async () => {
  await showScreen(<WebContentView uri="javascript:alert(1)" />);
  expect(frame).toBeUndefined();
});
