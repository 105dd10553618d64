import type { Surveys } from './surveys.types';

/** The survey service has no package for phones that works with this app, so members there see no surveys. */
export const surveys: Surveys = {
  configure: () => {},
  setVisitorAttribute: () => {},
  setUserIdentifier: () => {},
  logout: () => {},
  track: async () => 'disabled',
  trackWithProperties: async () => 'disabled',
  present: () => {},
};
