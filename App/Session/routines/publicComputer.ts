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
import { repeatWhileUnclear } from './repeatWhileUnclear';
import { whileSignedIn } from './sessionScope';

type Answer = ReturnType<typeof LoginTypes.submitPublicComputer>;

const selectIsPublic = (state: RootState) => {
  const { accessToken, publicComputer } = selectLoginState(state);
  return Boolean(accessToken) && publicComputer === PublicComputerType.ANSWERED_YES;
};

/** A member can be active in another tab. All tabs store the time of the last activity in the same place. */
async function lastActivityInAnyTab(): Promise<number> {
  try {
    return Number(JSON.parse((await storage.get(sliceKey('login'))) ?? '{}').lastActivity ?? 0);
  } catch {
    return 0;
  }
}

/** Signs members out after a long absence if other people use the computer. */
export function* checkPublicComputer(): Routine {
  const { lastActivity } = yield* select(selectLoginState);
  if (!lastActivity || lastActivity > getMaxPublicSessionTimestamp() || !(yield* select(selectIsPublic))) return;
  if ((yield* call(lastActivityInAnyTab)) <= getMaxPublicSessionTimestamp()) yield* put(LoginTypes.logout());
}

/**
 * Stores, at most once a minute, that the member is active. It first checks for a long absence, because after one, the
 * input may come from another person. It also checks when there is no input, so that the screen doesn't keep showing
 * the member's data.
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
    yield* repeatWhileUnclear(() => gateway.addDevice({ device_id: deviceId ?? '', is_public }));
  }
  yield* navigateWithPermission();
}

/** Handles the answer to whether other people use this computer, and continues with the next gate. */
export function* addRememberedDevice({ data }: Answer): Routine {
  try {
    yield* whileSignedIn(acceptAnswer, data);
  } catch (error) {
    yield* put(LoggerTypes.error(`Add remember device: ${describeFailure(error)}`));
    yield* handleNonRetryableRequestFailure(I18n.t('Common.error.generic'));
  } finally {
    yield* put(LoginTypes.loginFetchComplete());
  }
}
