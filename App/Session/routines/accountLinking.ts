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
  // The service takes a request without a second identity for the wish to have a new account.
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
  // A browser may hide the provider's session from the silent sign-in, and an iPhone has one only where a link named the
  // connection. The new account would then be signed out: renewed tokens know of it as well.
  if (accountCreation && before.connection && device.platform !== 'web') {
    yield* put(LoginTypes.silentLoginRequestWithConnection(before.connection));
    yield* put(AccountLinkingTypes.accountLinkingSuccess());
    return;
  }
  try {
    yield* refreshAuth();
  } catch (error) {
    yield* put(LoggerTypes.error(`Error requesting token refresh ${describeFailure(error)}`));
    // On its own, since the end of the session ends this routine.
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
  // Not before the gates have led on: the question would come back meanwhile, and could be answered a second time.
  yield* put(AccountLinkingTypes.accountLinkingSuccess());
}

/**
 * Ties a single-sign-on identity to a member account: to the one that is signed in now, or, with `accountCreation`, to a
 * new one of its own.
 */
export function* requestAccountLinking({ accountCreation = false }: { accountCreation?: boolean }): Routine {
  yield* whileSignedIn(linkAccounts, accountCreation);
}
