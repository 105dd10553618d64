import type { Terra } from './terra.types';

const missing = async () => ({ success: false, error: 'Browsers measure no steps' });

export const terra: Terra = {
  initTerra: missing,
  initConnection: missing,
  getUserId: async () => ({}),
  getDaily: missing,
  getActivity: missing,
};
