import { AppState as SystemAppState } from 'react-native';
import type { AppState, AppStatus } from './appState.types';

/** The system has more states, such as "unknown" during the start. The app treats them all as "inactive". */
const statusOf = (state: string | null): AppStatus =>
  state === 'active' || state === 'background' ? state : 'inactive';

export const appState: AppState = {
  current: () => statusOf(SystemAppState.currentState),
  onChange(listener) {
    const subscription = SystemAppState.addEventListener('change', (state) => listener(statusOf(state)));
    return () => subscription.remove();
  },
};
