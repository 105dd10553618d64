import { replaceRefusedTokens } from '@tessarin/http';
import { buffers, eventChannel } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { call, type Routine, spawn } from '../../Store/effects';
import { sessionCode } from '../sessionCode';

type Refusal = { refused: string; answer: (token?: string) => void };

function* answerRefusal({ refused, answer }: Refusal): Routine {
  try {
    const { replaceToken } = yield* call(sessionCode);
    answer(yield* replaceToken(refused));
  } catch {
    // Without a new token, the request stays refused.
  } finally {
    answer();
  }
}

/** Gives refused requests a new token, because the HTTP client doesn't know about sessions. */
export function* watchRefusedTokens(): Routine {
  const refusals = eventChannel<Refusal>((emit) => {
    replaceRefusedTokens((refused) => new Promise((answer) => emit({ refused, answer })));
    return () => replaceRefusedTokens(async () => undefined);
  }, buffers.expanding());
  while (true) yield* spawn(answerRefusal, (yield saga.take(refusals)) as Refusal);
}
