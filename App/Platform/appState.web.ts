import type { AppState, AppStatus } from './appState.types';

const current = (): AppStatus => (document.visibilityState === 'hidden' ? 'background' : 'active');

export const appState: AppState = {
  current,
  onChange(listener) {
    const tell = () => listener(current());
    document.addEventListener('visibilitychange', tell);
    return () => document.removeEventListener('visibilitychange', tell);
  },
};
