import type { Surveys } from './surveys.types';

/** The survey service publishes no package for phones that we could build with, so members there are never asked. */
export const surveys: Surveys = {
  configure: () => {},
  setVisitorAttribute: () => {},
  setUserIdentifier: () => {},
  logout: () => {},
  track: async () => 'disabled',
  trackWithProperties: async () => 'disabled',
  present: () => {},
};
