import { simulatedPhone } from './simulatedPhone';
import type { Terra } from './terra.types';

/** The sandbox plays the service that the phone sends its steps to. */
export const terra: Terra = {
  initTerra: async () => ({ success: true }),
  async initConnection(token) {
    const { ok } = await fetch(`${location.origin}/terra/connections`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ token }),
    });
    if (ok) simulatedPhone.setHealthConnected(true);
    return { success: ok, error: ok ? null : 'The connection was refused' };
  },
  getUserId: async () => ({ userId: simulatedPhone.settings.isHealthConnected ? 'simulated' : null }),
  getDaily: async () => ({}),
  getActivity: async () => ({}),
};
