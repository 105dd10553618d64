import type { Location } from './location.types';
import { locationError } from './locationError';

const refuse = async () => {
  throw locationError('POSITION_UNAVAILABLE', 'The app does not ask a browser where it is');
};

export const location: Location = {
  servicesEnabled: async () => false,
  enableNetworkProvider: refuse,
  currentPosition: refuse,
};
