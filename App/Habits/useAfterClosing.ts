import { useStore } from 'react-redux';
import { selectAccessToken } from '../Session/state/login';
import type { RootState } from '../Store/rootReducer';

/**
 * Opens another screen after a short wait, when the one above it has closed. This works even if the calling component
 * is gone, but not after the member has signed out.
 */
export function useAfterClosing(): (milliseconds: number, goOn: () => void) => void {
  const store = useStore<RootState>();
  return (milliseconds, goOn) => {
    setTimeout(() => {
      if (selectAccessToken(store.getState())) goOn();
    }, milliseconds);
  };
}
