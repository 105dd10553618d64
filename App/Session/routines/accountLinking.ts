import { LoggerTypes } from '../../Core/state/logger';
import { device } from '../../Platform/device';
import { describeFailure } from '../../Services/describeFailure';
import { KeyfoldApi } from '../../Services/keyfoldApi';
import { call, delay, put, type Routine, select, spawn } from '../../Store/effects';
import { AccountLinkingTypes } from '../state/accountLinking';
import { type LoginState, LoginTypes, selectLoginState } from '../state/login';
import { processLoginSuccess } from './afterSignIn';
import { whileSignedIn } from './sessionScope';
import { logout } from './signOut';
import { refreshAuth } from './tokens';
import { checkRenewAuth } from './tokenWatch';

const ATTEMPTS = 3;
const PAUSE_MILLISECONDS = 1500;

function* askForLink(login: LoginState, accountCreation: boolean): Routine {
  const { secondaryAccessToken } = login;
  // Without a second identity, the service would create a new account.
  if (!accountCreation && !secondaryAccessToken) throw new Error('There is no identity to link');
  const { linkUserAccount } = KeyfoldApi.create(login);
  for (let attempt = 1; ; attempt += 1) {
    try {
      yield* call(linkUserAccount, accountCreation ? null : secondaryAccessToken);
      return;
    } catch (error) {
      if (attempt === ATTEMPTS) throw error;
    }
    yield* delay(PAUSE_MILLISECONDS);
  }
}

function* linkAccounts(accountCreation: boolean): Routine {
  let before: LoginState;
  try {
    yield* checkRenewAuth();
    before = yield* select(selectLoginState);
    yield* askForLink(before, accountCreation);
  } catch (error) {
    const reason = describeFailure(error);
    yield* put(AccountLinkingTypes.accountLinkingFailure(reason, accountCreation ? 'creation' : 'linking'));
    yield* put(LoggerTypes.error(`Error requesting account linking ${reason}`));
    return;
  }
  yield* put(LoginTypes.clearSecondaryAccessToken());
  yield* put(LoginTypes.clearConnection());
  // After creating an account, phones sign in again without showing a page. Browsers may block that, and iPhones can do
  // it only if a link has named the connection. They renew the tokens instead, which then include the new account.
  if (accountCreation && before.connection && device.platform !== 'web') {
    yield* put(LoginTypes.silentLoginRequestWithConnection(before.connection));
    yield* put(AccountLinkingTypes.accountLinkingSuccess());
    return;
  }
  try {
    yield* refreshAuth();
  } catch (error) {
    yield* put(LoggerTypes.error(`Error requesting token refresh ${describeFailure(error)}`));
    // Started separately, because the end of the session cancels this routine.
    yield* spawn(logout, { reason: 'Error requesting token refresh ' });
    return;
  }
  try {
    yield* processLoginSuccess(before.customClaims.sso, true);
  } catch (error) {
    const reason = describeFailure(error);
    yield* put(LoggerTypes.error(`Error calling processLoginSuccess ${reason}`));
    yield* put(LoginTypes.loginFailure(reason));
  }
  // Only after the gates have opened the next screen. Otherwise the question would appear again, and the member could
  // answer it twice.
  yield* put(AccountLinkingTypes.accountLinkingSuccess());
}

/**
 * Links a single-sign-on identity to the member's signed-in account or, with `accountCreation`, turns it into a new
 * account.
 */
export function* requestAccountLinking({ accountCreation = false }: { accountCreation?: boolean }): Routine {
  yield* whileSignedIn(linkAccounts, accountCreation);
}
