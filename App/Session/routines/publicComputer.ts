import { type EventChannel, eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { sliceKey } from '../../Config/storageKeys';
import { LoggerTypes } from '../../Core/state/logger';
import { I18n } from '../../I18n/I18n';
import { storage } from '../../Platform/storage';
import { describeFailure } from '../../Services/describeFailure';
import { call, delay, put, type Routine, race, select } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { getMaxPublicSessionTimestamp, MINUTE_IN_MILLISECOND } from '../authHelpers';
import { onMemberInput } from '../memberInput';
import { handleNonRetryableRequestFailure } from '../requestAlert';
import { LoginTypes, PublicComputerType, selectLoginState } from '../state/login';
import { navigateWithPermission } from './gates';
import { memberGateway } from './memberServices';
import { whileSignedIn } from './sessionScope';

type Answer = ReturnType<typeof LoginTypes.submitPublicComputer>;

const selectIsPublic = (state: RootState) => {
  const { accessToken, publicComputer } = selectLoginState(state);
  return Boolean(accessToken) && publicComputer === PublicComputerType.ANSWERED_YES;
};

/** Whoever reads in one tab has not left the others. All write down the last activity in the same place. */
async function lastActivityInAnyTab(): Promise<number> {
  try {
    return Number(JSON.parse((await storage.get(sliceKey('login'))) ?? '{}').lastActivity ?? 0);
  } catch {
    return 0;
  }
}

/** Signs out a member who has long left a computer that others use. */
export function* checkPublicComputer(): Routine {
  const { lastActivity } = yield* select(selectLoginState);
  if (!lastActivity || lastActivity > getMaxPublicSessionTimestamp() || !(yield* select(selectIsPublic))) return;
  if ((yield* call(lastActivityInAnyTab)) <= getMaxPublicSessionTimestamp()) yield* put(LoginTypes.logout());
}

/**
 * Notes, at most once a minute, that the member is still there. The limit is asked first: after it, whoever presses a key
 * is somebody else. It is also asked while nobody does, since what is on the screen can be read.
 */
export function* watchActivity(): Routine {
  const inputs = eventChannel<true>((emit) => onMemberInput(() => emit(true)));
  while (true) {
    const { hasInput } = yield* race({ hasInput: takeFrom(inputs), isQuiet: delay(MINUTE_IN_MILLISECOND) });
    yield* checkPublicComputer();
    if (!hasInput || !(yield* select(selectIsPublic))) continue;
    yield* put(LoginTypes.updateLastActivity());
    yield* delay(MINUTE_IN_MILLISECOND);
  }
}

function* takeFrom(inputs: EventChannel<true>): Routine<true> {
  return (yield saga.take(inputs)) as true;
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
