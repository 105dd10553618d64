import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

export const videoCall: Feature = {
  texts: { en, fr },
};
