import * as Updates from 'expo-updates';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import type { CurrentUpdateLabel, WithUpdates } from './updates.types';

async function fetchNewVersion() {
  try {
    const { isAvailable } = await Updates.checkForUpdateAsync();
    if (isAvailable) await Updates.fetchUpdateAsync();
  } catch {
    // There is no network, or the download isn't signed by us. The installed version stays, and the next return to the
    // app tries again.
  }
}

/**
 * Looks for a new version whenever the member returns to the app; the next start uses it. The update service can't mark
 * versions as mandatory, so that part of the policy has no effect.
 */
export const withUpdates: WithUpdates = () => (Root) =>
  function AppWithUpdates(props) {
    useEffect(() => {
      if (!Updates.isEnabled) return;
      const subscription = AppState.addEventListener('change', (state) => {
        if (state === 'active') fetchNewVersion();
      });
      return () => subscription.remove();
    }, []);
    return <Root {...props} />;
  };

/** The first part of the update's long id is enough to identify it. */
export const currentUpdateLabel: CurrentUpdateLabel = async () =>
  Updates.isEmbeddedLaunch ? null : (Updates.updateId?.split('-')[0] ?? null);
