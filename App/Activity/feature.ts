import type { Feature } from '../Store/feature';
import { olderGeneration } from './older/part';
import { en } from './texts/en';
import { fr } from './texts/fr';

export const activity: Feature = {
  slices: { ...olderGeneration.slices },
  routines: [...olderGeneration.routines],
  texts: { en, fr },
};
