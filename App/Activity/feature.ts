import type { Feature } from '../Store/feature';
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
  slices: { activeMinutes: activeMinutesReducer },
  texts: { en, fr },
};
