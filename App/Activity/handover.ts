import { featuresActions } from '../Core/state/features';
import { whileSignedIn } from '../Session/routines/sessionScope';
import { lazily } from '../Store/bindings';
import { call, put, type Routine, race, select, take } from '../Store/effects';
import type { RootState } from '../Store/rootReducer';
import { ActiveMinutesTypes } from './state/actions';

const { setFeatures, setOverrides, resetFeatures } = featuresActions;
const isCurrent = ({ features }: RootState) => features.terraDrivenWellness;

/** Ends when the flag gives the member the older generation. */
function* handover(): Routine<true> {
  let wasCurrent = yield* select(isCurrent);
  while (true) {
    yield* take([setFeatures.type, setOverrides.type, resetFeatures.type]);
    const isStillCurrent = yield* select(isCurrent);
    if (wasCurrent && !isStillCurrent) return true;
    wasCurrent = isStillCurrent;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: any routine can belong to a generation
function* whileCurrent(step: (...args: any[]) => unknown, ...args: unknown[]): Routine {
  const { isOver } = yield* race({ done: call(step, ...args), isOver: handover() });
  // What was under way would otherwise seem to be so for ever.
  if (isOver) yield* put(ActiveMinutesTypes.generationEnded());
}

/** As `forMember`, for what only the current generation asks its service. */
export const forCurrentGeneration =
  <Module extends object>(code: () => Promise<Module>) =>
  (name: keyof Module) =>
    [whileSignedIn, whileCurrent, lazily(code, name)] as const;
