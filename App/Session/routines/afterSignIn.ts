import { LoggerTypes } from '../../Core/state/logger';
import { describeFailure } from '../../Services/describeFailure';
import { put, type Routine, select } from '../../Store/effects';
import { LoginTypes } from '../state/login';
import { selectPatientState } from '../state/patient';
import { startupNavigation } from './gates';
import { requestMessagingCredentials } from './memberData';
import { registerToken } from './pushDevice';

/**
 * Everything after a sign-in: loads the chat user, registers for push, opens the gates, and keeps renewing the tokens.
 */
export function* processLoginSuccess(sso: string | undefined, triggerStartupNav = false): Routine {
  try {
    const { userInfo } = yield* select(selectPatientState);
    if (userInfo?.email_verified && (!sso || sso === 'linked')) {
      yield* requestMessagingCredentials();
      yield* registerToken();
    }
    if (triggerStartupNav) yield* startupNavigation();
    yield* put(LoginTypes.startRefreshAuthPoll());
    yield* put(LoginTypes.loginFetchComplete());
  } catch (error) {
    const reason = describeFailure(error);
    yield* put(LoggerTypes.error(`Error in processLoginSuccess ${reason}`));
    throw new Error(reason);
  }
}
