import type { AppState } from './appState.types';
import { simulatedPhone } from './simulatedPhone';

export const appState: AppState = {
  current: () => simulatedPhone.status,
  onChange: simulatedPhone.onStatus,
};
