import type { ReactElement } from 'react';
import { toast } from '../Components/windows/toasts';
import { type LoginError, LoginTypes } from '../Session/state/login';
import { showScreen, testId } from '../Store/testingScreens';
import { AccountCreationScreen } from './AccountCreationScreen';
import { EnrolmentCodeScreen } from './EnrolmentCodeScreen';

const navigation = { isFocused: () => true };
const route = { key: 'signup', name: 'signupEnrolmentCode', params: { code: 'maple' } };
const accountCreation = <AccountCreationScreen navigation={navigation as never} route={route} />;
const signUp = testId('BASE_SIGN_UP_BTN');
const next = testId('BASE_NEXT_BTN');

async function show(screen: ReactElement, known?: Parameters<typeof showScreen>[1]) {
  const shown = await showScreen(screen, known);
  return {
    ...shown,
    says: (text: string) => Boolean(shown.page.textContent?.includes(text)),
    signupProps: () => shown.actions.flatMap((action) => ('signupProps' in action ? [action.signupProps] : [])),
    refuse: (error: LoginError) =>
      shown.dispatch(LoginTypes.createAccountFailure(error, 'ada@example.com', 'long enough')),
  };
}

test('a new account needs a valid address and a password, and gets the code of the link', async () => {
  const { type, leave, says, isDisabled, press, signupProps } = await show(accountCreation);
  await type('a@b.c');
  await leave();
  expect(says('Please enter a valid email address')).toBe(true);
  await type('Ada@example.com');
  await type('7 signs', 1);
  expect(isDisabled(signUp)).toBe(true);
  await type('8 signs!', 1);
  await press(signUp);
  await press(signUp);
  expect(signupProps()).toEqual([
    { username: 'Ada@example.com', password: '8 signs!', enrolmentCode: 'maple', flowId: 'enrolmentCodeSignup' },
  ]);
});

test.each<[LoginError, string, boolean]>([
  [{ code: 'user_exists' }, 'You already have an account, please login', true],
  [{ code: 'TIMEOUT_ERROR' }, 'Please check your internet connection and try again', true],
  [{ errorCode: 'access_denied' }, 'Something went wrong. Please try again or contact support', true],
  // The error is about the password, so it stays while the member types another address.
  [{ code: 'invalid_password', name: 'PasswordDictionaryError' }, 'Your password is too common', false],
])('the refusal %j is explained under its field', async (error, words, goesWithTyping) => {
  const { type, press, refuse, says } = await show(accountCreation);
  await type('ada@example.com');
  await type('long enough', 1);
  await press(signUp);
  await refuse(error);
  expect(says(words)).toBe(true);
  await type('longer than that', 1);
  expect(says(words)).toBe(!goesWithTyping);
});

test('a refusal without a text of its own shows a general message', async () => {
  const tell = jest.spyOn(toast, 'show').mockImplementation();
  const { type, press, refuse } = await show(accountCreation);
  await type('ada@example.com');
  await type('long enough', 1);
  await press(signUp);
  await refuse({ code: 'not_whitelisted' });
  expect(tell).toHaveBeenCalledWith({ text1: 'Something went wrong. Please try again or contact support' });
  tell.mockRestore();
});

test('an access code repeats the refused sign-up, whatever its capitals and spaces', async () => {
  const login = { username: 'ada@example.com', password: 'long enough' };
  const { type, leave, says, isDisabled, press, signupProps, refuse } = await show(<EnrolmentCodeScreen />, { login });
  const invalid = 'Your access code is invalid, please contact support.';
  await leave();
  expect([says(invalid), isDisabled(next)]).toEqual([true, true]);
  await type(' Maple-7 ');
  await press(next);
  await press(next);
  // Sending the form with the keyboard's own key also removes the focus.
  await leave();
  expect(signupProps()).toEqual([
    { ...login, organizationEnrolmentCode: 'maple-7', flowId: 'organizationEnrolmentCodeSignup' },
  ]);
  await refuse({ code: 'invalid_code' });
  expect([says(invalid), isDisabled(next)]).toEqual([true, false]);
});

test.each<[LoginError, string]>([
  // The code has worked, but the sign-in after it has failed.
  [{ errorCode: 'access_denied' }, 'You already have an account, please login'],
  [{ code: 'user_exists' }, 'You already have an account, please login'],
  // The sign-up was not answered.
  [{ code: 'script_error' }, 'Something went wrong. Please try again or contact support'],
])('the error %j is not blamed on the access code', async (error, words) => {
  const login = { username: 'ada@example.com', password: 'long enough' };
  const { type, says, press, dispatch, refuse } = await show(<EnrolmentCodeScreen />, { login });
  await type('maple');
  await press(next);
  if (error.errorCode) await dispatch(LoginTypes.loginFailure(error.errorCode));
  else await refuse(error);
  expect(says(words)).toBe(true);
});

test('a member who left the app to look for the access code can still sign up', async () => {
  const login = { username: 'ada@example.com', password: 'long enough' };
  const stayed = await show(<EnrolmentCodeScreen />, { login });
  await stayed.dispatch(LoginTypes.clearState());
  await stayed.type('maple');
  await stayed.press(next);
  expect(stayed.signupProps()).toMatchObject([login]);

  const cameLater = await show(<EnrolmentCodeScreen />);
  await cameLater.type('maple', 2);
  expect(cameLater.isDisabled(next)).toBe(true);
  await cameLater.type(login.username);
  await cameLater.type(login.password, 1);
  await cameLater.press(next);
  expect(cameLater.signupProps()).toMatchObject([{ ...login, organizationEnrolmentCode: 'maple' }]);
});
