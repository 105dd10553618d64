import { simulatedPhone } from './simulatedPhone';
import type { Terra } from './terra.types';

/** The sandbox plays the service that receives the phone's steps. */
const post = (path: string, body: object) =>
  fetch(`${location.origin}/terra/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });

function sendSteps() {
  const { terraUserId, steps } = simulatedPhone.settings;
  if (terraUserId && steps > 0) post('steps', { userId: terraUserId, steps }).catch(() => {});
}
simulatedPhone.onSteps(sendSteps);

export const terra: Terra = {
  initTerra: async () => ({ success: true }),
  async initConnection(token) {
    const answer = await post('connections', { token });
    if (!answer.ok) return { success: false, error: 'The connection was refused' };
    simulatedPhone.setTerraUserId((await answer.json()).userId);
    sendSteps();
    return { success: true };
  },
  getUserId: async () => ({ userId: simulatedPhone.settings.terraUserId }),
  getDaily: async () => sendSteps(),
  getActivity: async () => ({}),
};
