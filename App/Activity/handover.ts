import { featuresActions } from '../Core/state/features';
import { whileSignedIn } from '../Session/routines/sessionScope';
import { lazily } from '../Store/bindings';
import { call, put, type Routine, race, select, take } from '../Store/effects';
import type { RootState } from '../Store/rootReducer';
import { ActiveMinutesTypes } from './state/actions';
import { WellnessCenterTypes } from './state/older/wellnessCenterActions';

const { setFeatures, setOverrides, resetFeatures } = featuresActions;

const generations = {
  current: {
    isShown: ({ features }: RootState) => features.terraDrivenWellness,
    ended: ActiveMinutesTypes.generationEnded,
  },
  older: {
    isShown: ({ features }: RootState) => !features.terraDrivenWellness,
    ended: WellnessCenterTypes.olderGenerationEnded,
  },
};
type Generation = keyof typeof generations;

/** Returns when the feature flag switches the member to the other generation. */
function* handover(from: Generation): Routine<true> {
  const { isShown } = generations[from];
  let wasShown = yield* select(isShown);
  while (true) {
    yield* take([setFeatures.type, setOverrides.type, resetFeatures.type]);
    const isStillShown = yield* select(isShown);
    if (wasShown && !isStillShown) return true;
    wasShown = isStillShown;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: any routine can belong to a generation
function* whileShown(generation: Generation, step: (...args: any[]) => unknown, ...args: unknown[]): Routine {
  const { isOver } = yield* race({ done: call(step, ...args), isOver: handover(generation) });
  // The routine was stopped, so its loading flags have to be reset.
  if (isOver) yield* put(generations[generation].ended());
}

/** Like `forMember`, but stops the routine when the flag switches to the other generation. */
const forGeneration =
  (generation: Generation) =>
  <Module extends object>(code: () => Promise<Module>) =>
  (name: keyof Module) =>
    [whileSignedIn, whileShown, generation, lazily(code, name)] as const;

export const forCurrentGeneration = forGeneration('current');
export const forOlderGeneration = forGeneration('older');
