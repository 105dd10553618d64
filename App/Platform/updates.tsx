import * as Updates from 'expo-updates';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import type { CurrentUpdateLabel, WithUpdates } from './updates.types';

async function fetchNewVersion() {
  try {
    const { isAvailable } = await Updates.checkForUpdateAsync();
    if (isAvailable) await Updates.fetchUpdateAsync();
  } catch {
    // No network, or a download that is not signed by us. The installed version goes on; the next return looks again.
  }
}

/**
 * Looks for a new version at each return to the app, and the next start runs it, as the policy says. The update service
 * marks no version as mandatory, so the policy's words on those find no use.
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

/** An update is known by a long id, whose first part is enough to tell it from its neighbours. */
export const currentUpdateLabel: CurrentUpdateLabel = async () =>
  Updates.isEmbeddedLaunch ? null : (Updates.updateId?.split('-')[0] ?? null);
