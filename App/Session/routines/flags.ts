import { buffers, eventChannel, type Task } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { AppConfig } from '../../Config/AppConfig';
import { StartupTypes } from '../../Core/state/app';
import { type FeatureFlags, type FeatureName, featuresActions, LD_FEATURES } from '../../Core/state/features';
import { flags } from '../../Platform/flags';
import { currentUpdateLabel } from '../../Platform/updates';
import { call, cancel, fork, put, type Routine, select, spawn } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';

const FEATURES = Object.keys(LD_FEATURES) as FeatureName[];

/** While the service does not answer, a flag stays what it was: "off" may undo things, such as a member's reminders. */
async function readFlag(name: FeatureName, held: FeatureFlags) {
  const { key, default: initial } = LD_FEATURES[name];
  const fallback = flags.hasAnswered() ? initial : held[name];
  if (typeof fallback === 'boolean') return [name, await flags.booleanVariation(key, fallback)];
  return [name, await flags.jsonVariation(key, fallback)];
}

const readFlags = async (names: FeatureName[], held: FeatureFlags): Promise<Partial<FeatureFlags>> =>
  Object.fromEntries(await Promise.all(names.map((name) => readFlag(name, held))));

/** Reads all flags, and then those that change, each batch in its turn. */
function* monitorLDFeatures(): Routine {
  // Changes that come while a batch is being read wait for it.
  const changes = eventChannel<string[]>((emit) => flags.onChange(emit), buffers.expanding());
  try {
    // Each environment has its own account with the service.
    yield* call(flags.start);
    const { overrides, ...held } = yield* select((state: RootState) => state.features);
    let names = FEATURES;
    while (true) {
      if (names.length > 0) {
        const values = yield* call(readFlags, names, held);
        yield* put(featuresActions.setLdFlags(values));
        yield* put(featuresActions.setFeatures({ ...values, ...overrides }));
      }
      const keys = (yield saga.take(changes)) as string[];
      names = FEATURES.filter((name) => keys.includes(LD_FEATURES[name].key));
    }
  } finally {
    changes.close();
  }
}

/** Begins anew in each environment. Whoever switches it waits for that. */
function* monitorConfigChanges(): Routine {
  const switches = eventChannel<() => void>(
    (emit) => AppConfig.onConfigKeyChange('ENVIRONMENT', (done) => emit(done)),
    buffers.expanding(),
  );
  try {
    let done: (() => void) | undefined;
    while (true) {
      const reading = yield* fork(monitorLDFeatures);
      done?.();
      done = (yield saga.take(switches)) as () => void;
      yield* cancel(reading);
    }
  } finally {
    switches.close();
  }
}

let monitor: Task | undefined;

/** Waits for the flag service. From then on the flags are followed for as long as the app runs. */
export function* featuresMonitor(): Routine {
  yield* call(flags.start);
  // The start can run again, the monitor goes on.
  if (!monitor?.isRunning()) monitor = yield* spawn(monitorConfigChanges);
}

/** The name of the over-the-air update that runs, for the legal screen. */
export function* getUpdateMetadata(): Routine {
  try {
    const label = yield* call(currentUpdateLabel);
    if (label) yield* put(StartupTypes.setOtaLabel(label));
  } catch {
    // The version number alone is shown.
  }
}
