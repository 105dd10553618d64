import { startDeviceLoggerSync, triggerEvent, triggerTrackScreen } from '../Core/routines/logging';
import { LoggerTypes } from '../Core/state/logger';
import { type Binding, every, once } from './bindings';
import { fork, type Routine } from './effects';

/** Which routine answers which action. The one place where side effects are wired. */
const bindings: Binding[] = [
  once(startDeviceLoggerSync),
  every(LoggerTypes.triggerEvent, triggerEvent),
  every(LoggerTypes.triggerTrackScreen, triggerTrackScreen),
];

export function* root(): Routine {
  for (const binding of bindings) yield* fork(binding);
}
