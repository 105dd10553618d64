import { act } from 'react';
import { showScreen, testId } from '../Store/testingScreens';
import { MicroApp } from './MicroApp';
import { getSuitableFullscreenMicroAppForPost, getSuitableFullscreenMicroAppMeta } from './microApps';

const close = jest.fn();
const openUrl = jest.fn();

async function showMicroApp() {
  jest.spyOn(console, 'log').mockImplementation();
  const { find, actions } = await showScreen(<MicroApp appId="selfScheduling" close={close} openUrl={openUrl} />, {
    login: { accessToken: 'secret' },
  });
  const frame = find(`${testId('microApp')} iframe`) as HTMLIFrameElement;
  const address = { href: 'about:srcdoc' };
  const heard = jest.fn();
  Object.defineProperty(frame, 'contentWindow', { value: { location: address, postMessage: heard } });
  const say = (message: object, from: unknown = frame.contentWindow, origin = location.origin) =>
    act(async () => {
      const event = new MessageEvent('message', { data: JSON.stringify(message), origin });
      Object.defineProperty(event, 'source', { value: from });
      window.dispatchEvent(event);
    });
  return { say, heard, address, actions };
}

const call = (name: string, value: unknown = null) => ({ type: 'action', props: { [name]: value } });

beforeEach(() => jest.clearAllMocks());
afterEach(() => showScreen(<></>));

test('a micro-app can only call the functions that its owner passes to it', async () => {
  const { say, actions } = await showMicroApp();
  const before = actions.length;
  for (const name of ['dispatch', 'constructor', 'toString', '__proto__', 'accessToken', 'hasOwnProperty']) {
    await say(call(name, { type: 'LOGOUT' }));
  }
  expect(actions.length).toBe(before);
  expect(console.log).toHaveBeenCalledWith('no function found for: dispatch');
  await say(call('openUrl', 'https://example.org'));
  expect(openUrl.mock.calls).toEqual([['https://example.org']]);
  await say({ type: 'close' });
  expect(close).toHaveBeenCalledTimes(1);
});

test("member data is only sent to the micro-app's own page, and only that page's messages are accepted", async () => {
  const { say, heard, address } = await showMicroApp();
  await say({ type: 'ready' }, window);
  await say({ type: 'ready' }, undefined, 'https://elsewhere.example');
  expect(heard).not.toHaveBeenCalled();

  await say({ type: 'ready' });
  const [[text, target]] = heard.mock.calls as [[string, string]];
  expect(JSON.parse(text)).toMatchObject({ type: 'config', props: { accessToken: 'secret', appId: 'selfScheduling' } });
  expect(target).toBe(location.origin);

  // Another page with the same origin, such as an uploaded file.
  address.href = `${location.origin}/files/7.html`;
  heard.mockClear();
  await say({ type: 'ready' });
  await say(call('openUrl', 'https://example.org'));
  expect(heard).not.toHaveBeenCalled();
  expect(openUrl).not.toHaveBeenCalled();
});

test.each([
  ['selfScheduling.v2', 'selfScheduling', true],
  ['bodyPartSelector', 'bodyPartSelector', false],
  ['constructor', undefined, false],
  [undefined, undefined, false],
])('a message that requests the micro-app %s', (id, known, fillsScreen) => {
  const post = { props: { microapp: id && { id } } };
  expect(getSuitableFullscreenMicroAppMeta(post)[0]).toBe(known);
  expect(getSuitableFullscreenMicroAppForPost(post) !== null).toBe(fillsScreen);
});
