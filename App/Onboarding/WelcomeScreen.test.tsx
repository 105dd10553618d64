import { act } from 'react';
import { AppConfig } from '../Config/AppConfig';
import { navigate } from '../Navigation/navigation';
import { alert } from '../Platform/alert';
import { storage } from '../Platform/storage';
import { LoginTypes } from '../Session/state/login';
import { showScreen, testId } from '../Store/testingScreens';
import { WelcomeScreen } from './WelcomeScreen';

jest.mock('../Navigation/navigation', () => ({
  ...jest.requireActual('../Navigation/navigation'),
  navigate: jest.fn(),
}));
jest.mock('../Platform/alert', () => ({ alert: jest.fn() }));

const SIGN_UP = 'Create Your Account';
const LOG_IN = 'Log In';

async function show(params?: { openUniversalLogin: boolean }) {
  const route = { key: 'welcome', name: 'welcome', params };
  const screen = await showScreen(<WelcomeScreen navigation={{} as never} route={route} />);
  const button = (name: string) => {
    const named = Array.from(document.querySelectorAll<HTMLElement>('[role=button]')).find(
      (element) => (element.getAttribute('aria-label') ?? element.textContent) === name,
    );
    if (!named) throw new Error(`There is no button "${name}"`);
    return named;
  };
  return {
    ...screen,
    button,
    click: (name: string) => act(async () => button(name).click()),
    requests: () => screen.actions.map(({ type }) => type).filter((type) => /^(LOGIN|SIGNUP)_REQUEST$/.test(type)),
  };
}

beforeEach(() => {
  HTMLDialogElement.prototype.showModal ??= () => {};
  HTMLDialogElement.prototype.close ??= () => {};
  jest.clearAllMocks();
});
afterEach(async () => {
  jest.restoreAllMocks();
  await AppConfig.changeEnvironment('PROD-CA');
});

test('only one request runs at a time, and the next can start when the sign-in page is closed', async () => {
  const { click, requests, button, dispatch } = await show();
  await click(SIGN_UP);
  await click(SIGN_UP);
  await click(LOG_IN);
  expect(requests()).toEqual(['SIGNUP_REQUEST']);
  expect([SIGN_UP, LOG_IN].map((name) => button(name).getAttribute('aria-busy'))).toEqual(['true', 'false']);

  await dispatch(LoginTypes.loginFailure('{"message":"The sign-in window was closed"}'));
  await click(LOG_IN);
  expect(requests()).toEqual(['SIGNUP_REQUEST', 'LOGIN_REQUEST']);
});

test('the chosen region takes effect just before the sign-in begins', async () => {
  const { click, requests, press } = await show();
  let finishSwitch = () => {};
  const stop = AppConfig.onConfigKeyChange('ENVIRONMENT', (done) => {
    finishSwitch = done;
  });
  await press(testId('configPicker'));
  await click('Europe 🇪🇺');
  expect(AppConfig.ENVIRONMENT).toBe('PROD-CA');

  await click(LOG_IN);
  expect([AppConfig.ENVIRONMENT, requests()]).toEqual(['PROD-EU', []]);
  await act(async () => finishSwitch());
  expect(requests()).toEqual(['LOGIN_REQUEST']);
  stop();
});

test('the buttons still work after the chosen region could not be stored', async () => {
  await AppConfig.changeEnvironment('PROD-EU');
  const { click, requests, press } = await show();
  await press(testId('configPicker'));
  await click('Other');
  jest.spyOn(storage, 'set').mockRejectedValueOnce(new Error('The disk is full'));
  await click(LOG_IN);
  expect(requests()).toEqual([]);
  expect(alert).toHaveBeenCalledTimes(1);
  await click(LOG_IN);
  expect([AppConfig.ENVIRONMENT, requests()]).toEqual(['PROD-CA', ['LOGIN_REQUEST']]);
});

test.each([
  ['opens the tenant switcher', { northvale: {} }, [['tenantSwitcherScreen']]],
  ['does nothing where there are no other tenants', {}, []],
])('a long press on "Log In" %s', async (_, hosts, opened) => {
  await AppConfig.overrideKey('HOST_OVERRIDES', hosts as never);
  const { button, requests } = await show();
  jest.useFakeTimers();
  const login = button(LOG_IN);
  const mouse = (type: string) => login.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1 }));
  await act(async () => {
    mouse('mousedown');
    jest.advanceTimersByTime(5100);
    mouse('mouseup');
    login.click();
  });
  jest.useRealTimers();
  expect(jest.mocked(navigate).mock.calls).toEqual(opened);
  expect(requests()).toEqual([]);
});

test('a link to log in opens the sign-in page without a press', async () => {
  const { requests } = await show({ openUniversalLogin: true });
  expect(requests()).toEqual(['LOGIN_REQUEST']);
});
