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

/** Keeps a flag's last value until the service answers, because switching it off may delete data, such as reminders. */
async function readFlag(name: FeatureName, held: FeatureFlags) {
  const { key, default: initial } = LD_FEATURES[name];
  const fallback = flags.hasAnswered() ? initial : held[name];
  if (typeof fallback === 'boolean') return [name, await flags.booleanVariation(key, fallback)];
  return [name, await flags.jsonVariation(key, fallback)];
}

const readFlags = async (names: FeatureName[], held: FeatureFlags): Promise<Partial<FeatureFlags>> =>
  Object.fromEntries(await Promise.all(names.map((name) => readFlag(name, held))));

/** Reads all flags, and then those that change, one batch after the other. */
function* monitorLDFeatures(): Routine {
  // Changes that arrive while a batch is being read wait in the buffer.
  const changes = eventChannel<string[]>((emit) => flags.onChange(emit), buffers.expanding());
  try {
    // Each environment has its own account at the flag service.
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

/** Starts again when the environment changes, and signals when the new flags have been read. */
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

/** Waits for the flag service. Afterwards, the app follows the flags for as long as it runs. */
export function* featuresMonitor(): Routine {
  yield* call(flags.start);
  // The start can run several times, but one monitor is enough.
  if (!monitor?.isRunning()) monitor = yield* spawn(monitorConfigChanges);
}

/** Reads the name of the current over-the-air update, which the legal screen shows. */
export function* getUpdateMetadata(): Routine {
  try {
    const label = yield* call(currentUpdateLabel);
    if (label) yield* put(StartupTypes.setOtaLabel(label));
  } catch {
    // The legal screen then shows only the version number.
  }
}
