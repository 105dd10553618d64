import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { _Analytics } from '../Core/analytics';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { AccountLinkingScreen } from './AccountLinkingScreen';
import {
  type AccountLinkingState,
  AccountLinkingTypes,
  accountLinkingReducer,
  INITIAL_STATE as notLinking,
} from './state/accountLinking';
import { type LoginState, LoginTypes, loginReducer, INITIAL_STATE as signedOut } from './state/login';

jest.mock('../Components/layout/Header', () => ({
  Header: ({ onBackButtonPress }: { onBackButtonPress: () => void }) => (
    <button type="button" data-testid="back" onClick={onBackButtonPress} />
  ),
}));

const seen = jest.spyOn(_Analytics, 'trackScreen').mockReturnValue();

/** Returns whether the screen stays. */
let goBack: () => boolean;
const navigation = {
  setOptions() {},
  addListener(_: string, listener: (leaving: object) => void) {
    goBack = () => {
      const preventDefault = jest.fn();
      listener({ data: { action: { type: 'GO_BACK' } }, preventDefault });
      return preventDefault.mock.calls.length > 0;
    };
    return () => {};
  },
};

type Known = { login?: Partial<LoginState>; accountLinking?: Partial<AccountLinkingState> };

async function show(sso?: 'ask-link' | 'force-link' | 'linked', known: Known = {}) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const store = configureStore({
    reducer: { login: loginReducer, accountLinking: accountLinkingReducer },
    preloadedState: {
      login: { ...signedOut, accessToken: 'token', customClaims: { sso, email: 'ada@a.example' }, ...known.login },
      accountLinking: { ...notLinking, ...known.accountLinking },
    },
  });
  const dispatched = jest.spyOn(store, 'dispatch');
  const page = document.body.appendChild(document.createElement('div'));
  await act(async () =>
    createRoot(page).render(
      <AppThemeProvider>
        <Provider store={store}>
          <AccountLinkingScreen navigation={navigation as never} />
        </Provider>
      </AppThemeProvider>,
    ),
  );
  const press = (id: string) => act(async () => page.querySelector<HTMLElement>(`[data-testid="${id}"]`)?.click());
  return { page, press, actions: () => dispatched.mock.calls.map(([action]) => action) };
}

beforeEach(() => jest.clearAllMocks());

const loading = 'Taking you to Tessarin...';
const error = { error: '{}', errorType: 'linking' } as const;

test.each([
  ['an account with the same address', 'force-link', {}, 'using ada@a.example, log in below', ['SSOAccountMatch']],
  ['no such account', 'ask-link', {}, 'Have you used Tessarin before?', ['SSONoAccountMatch']],
  ['a running link', 'force-link', { accountLinking: { running: true } }, loading, []],
  ['a running sign-in', 'ask-link', { login: { fetching: true } }, loading, []],
  ['a link that failed', undefined, { accountLinking: error }, 'an issue on our end', ['SSOAccountLinkingError']],
  ['a member without single sign-on', undefined, {}, loading, []],
  ['an account that is linked already', 'linked', {}, 'reached this screen by mistake', []],
] as const)('with %s', async (_, sso, known, text, screens) => {
  const { page } = await show(sso, known);
  expect(page.textContent).toContain(text);
  expect(seen.mock.calls.map(([name]) => name)).toEqual(screens);
});

test('members with an account log in to it, and can go back', async () => {
  const { page, press, actions } = await show('ask-link');
  await press('primaryBtn');
  expect(page.textContent).toContain('link your account with ada@a.example.');
  await press('back');
  await press('secondaryBtn');
  expect(actions()).toEqual([AccountLinkingTypes.requestAccountLinking(true)]);
});

test('going back leads from the login to the question, and from there to the welcome screen, signed out', async () => {
  const { page, press, actions } = await show('ask-link');
  await press('primaryBtn');
  expect(await act(async () => goBack())).toBe(true);
  expect(page.textContent).toContain('Have you used Tessarin before?');
  expect(actions()).toEqual([]);
  expect(goBack()).toBe(false);
  expect(actions()).toEqual([LoginTypes.logout('Left account linking')]);
});

test.each([
  ['linking', undefined],
  ['creation', true],
] as const)('after a failed %s the same is tried again, or the member leaves', async (errorType, accountCreation) => {
  const { press, actions } = await show('ask-link', { accountLinking: { error: '{}', errorType } });
  await press('tertiaryBtn');
  expect(actions()).toEqual([AccountLinkingTypes.resetAccountLinking(), LoginTypes.logout('Failed account linking')]);
  const again = await show('ask-link', { accountLinking: { error: '{}', errorType } });
  await again.press('primaryBtn');
  expect(again.actions()).toEqual([AccountLinkingTypes.requestAccountLinking(accountCreation)]);
});
