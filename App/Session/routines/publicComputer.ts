import { eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import { describeFailure } from '../../Services/describeFailure';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { getMaxPublicSessionTimestamp, MINUTE_IN_MILLISECOND } from '../authHelpers';
import { onMemberInput } from '../memberInput';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { LoginTypes, PublicComputerType, selectLoginState } from '../state/login';
import { navigateWithPermission } from './gates';
import { memberGateway } from './memberServices';
import { whileSignedIn } from './sessionScope';

type Answer = ReturnType<typeof LoginTypes.submitPublicComputer>;

/** Signs out a member who has long left a computer that others use. */
export function* checkPublicComputer(): Routine {
  const { accessToken, publicComputer, lastActivity } = yield* select(selectLoginState);
  if (!accessToken || publicComputer !== PublicComputerType.ANSWERED_YES || !lastActivity) return;
  if (lastActivity <= getMaxPublicSessionTimestamp()) yield* put(LoginTypes.logout());
}

/** Notes, at most once a minute, that the member is still there. */
export function* watchActivity(): Routine {
  const inputs = eventChannel<true>((emit) => onMemberInput(() => emit(true)));
  while (true) {
    yield saga.take(inputs);
    const { accessToken, publicComputer } = yield* select(selectLoginState);
    if (!accessToken || publicComputer !== PublicComputerType.ANSWERED_YES) continue;
    yield* put(LoginTypes.updateLastActivity());
    yield* delay(MINUTE_IN_MILLISECOND);
  }
}

function* acceptAnswer({ publicComputer, dontAskPublicComputer }: Answer['data']): Routine {
  const is_public = publicComputer === PublicComputerType.ANSWERED_YES;
  if (is_public) yield* put(LoginTypes.updateLastActivity());
  if (dontAskPublicComputer) {
    const { deviceId } = yield* select(selectLoginState);
    const gateway = yield* memberGateway();
    yield* call(gateway.addDevice, { device_id: deviceId ?? '', is_public });
  }
  yield* navigateWithPermission();
}

/** Takes the answer to the question whether others use this computer, and goes on with the gates. */
export function* addRememberedDevice({ data }: Answer): Routine {
  if (!(yield* select(selectLoginState)).accessToken) return;
  try {
    yield* whileSignedIn(acceptAnswer, data);
  } catch (error) {
    yield* put(LoggerTypes.error(`Add remember device: ${describeFailure(error)}`));
    yield* handleNonRetryableRequestFailure(I18n.t('Common.error.generic'));
  }
}
