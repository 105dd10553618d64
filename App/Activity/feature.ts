import type { Feature } from '../Store/feature';
import { olderGeneration } from './older/part';
import { type ActiveMinutesState, activeMinutesReducer } from './state/activeMinutes';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../Store/rootReducer' {
  interface LateSlices {
    activeMinutes: ActiveMinutesState;
  }
}

/** The week's active minutes, and the trackers that count them. */
export const activity: Feature = {
  slices: { activeMinutes: activeMinutesReducer, ...olderGeneration.slices },
  routines: [...olderGeneration.routines],
  texts: { en, fr },
};
