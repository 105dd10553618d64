import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

export const intake: Feature = {
  texts: { en, fr },
};
