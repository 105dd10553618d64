import { useStore } from 'react-redux';
import { selectAccessToken } from '../Session/state/login';
import type { RootState } from '../Store/rootReducer';

/**
 * Goes on to another screen when what lies above it has closed, with a pause for its way out. It outlives whoever asked for
 * it, but not the member's session.
 */
export function useAfterClosing(): (milliseconds: number, goOn: () => void) => void {
  const store = useStore<RootState>();
  return (milliseconds, goOn) => {
    setTimeout(() => {
      if (selectAccessToken(store.getState())) goOn();
    }, milliseconds);
  };
}
