import { call, type Routine } from '../../Store/effects';

/**
 * Sends a change to a service. One that has failed, or was never answered, may have been made all the same: before anybody
 * is told, what the service holds decides.
 */
export function* make<Made>(change: () => Promise<Made>, findMade: () => Promise<Made | false>): Routine<Made> {
  try {
    return (yield* call(change)) as Made;
  } catch (error) {
    const made = yield* call(findMade);
    if (!made) throw error;
    return made as Made;
  }
}
