import { useIsFocused } from '@react-navigation/native';
import { ApiRequestError } from '@tessarin/service-clients/BaseService';
import { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { record, text } from '@tessarin/shape';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { AppConfig } from '../../Config/AppConfig';
import { SafeDeviceInfo } from '../../Core/SafeDeviceInfo';
import { errors } from '../../Platform/errors';
import { healthStore } from '../../Platform/healthStore';
import { openPermissionPage } from '../../Platform/permissionPage';
import type { RootState } from '../../Store/rootReducer';
import { selectTrackers } from '../state/older/wellnessCenter';
import { WellnessCenterTypes } from '../state/older/wellnessCenterActions';
import { clearHealthKitCache } from './healthCache';

/** The messages of the errors below. Each error has its reason in `cause`. */
export const Errors = {
  ConnectError: 'Connect Error',
  ConnectApiError: 'Connect Api Error',
  AuthorizeError: 'Authorize Error',
  DisconnectError: 'Disconnect Error',
  DisconnectApiError: 'Disconnect Api Error',
} as const;

export const ErrorCodes = { FORBIDDEN: 'FORBIDDEN' } as const;

/** The service's error code, which may be several causes deep. */
export function codeOf(error: unknown): string | undefined {
  if (error instanceof ApiRequestError) return record({ error_code: text })(error.additionalInfo)?.error_code;
  return error instanceof Error ? codeOf(error.cause) : undefined;
}

export type TrackerHandle = {
  /** The last error. */
  error: Error | null;
  /**
   * Returns false if it failed. For most trackers, the maker's page then still has to ask the member for permission.
   */
  connect: () => Promise<boolean>;
  disconnect: () => Promise<boolean>;
};

/** Shared by all trackers. */
function useTrackerApi(trackerName: TrackerName) {
  const { dispatch, getState } = useStore<RootState>();
  const [error, setError] = useState<Error | null>(null);

  function markModifying(isModifying: boolean) {
    const others = selectTrackers(getState()).modifying.filter((name) => name !== trackerName);
    dispatch(WellnessCenterTypes.modifyingTrackers(isModifying ? [...others, trackerName] : others));
  }

  /** While the change runs, the tracker can't be pressed. */
  async function run(message: string, change: () => Promise<void>): Promise<boolean> {
    markModifying(true);
    try {
      await change();
      return true;
    } catch (cause) {
      const failure = new Error(message, { cause });
      setError(failure);
      errors.captureException(failure, { extra: { trackerName } });
      return false;
    } finally {
      markModifying(false);
    }
  }

  return {
    error,
    run,
    requestConnection: (id?: string) =>
      new Promise<string | null>((resolve, reject) => {
        dispatch(
          WellnessCenterTypes.connectTracker(trackerName, id, (connectionId, cause) =>
            cause ? reject(new Error(Errors.ConnectApiError, { cause })) : resolve(connectionId),
          ),
        );
      }),
    removeConnection: () =>
      new Promise<void>((resolve, reject) => {
        dispatch(
          WellnessCenterTypes.disconnectTracker(trackerName, (cause) =>
            cause ? reject(new Error(Errors.DisconnectApiError, { cause })) : resolve(),
          ),
        );
      }),
  };
}

/**
 * The address of the maker's page. The service adds no result to the links back to the app, so each link contains its
 * own.
 */
function permissionAddress(connectionId: string, trackerName: TrackerName): string {
  const back = encodeURIComponent(AppConfig.HEALTH_TRACKER_SETTINGS_SCREEN_DEEP_LINK_URL);
  return [
    `${AppConfig.WELLNESSCENTER_SERVICE_URL}/api/trackers/redirect-to-tracker-auth`,
    `?connection_id=${encodeURIComponent(connectionId)}`,
    `&success_url=${back}?success=${trackerName}`,
    `&error_url=${back}?error=${encodeURIComponent(Errors.AuthorizeError)}`,
  ].join('');
}

function useWebTracker(trackerName: TrackerName): TrackerHandle {
  const { error, run, requestConnection, removeConnection } = useTrackerApi(trackerName);
  const isFocused = useIsFocused();
  const isHere = useRef(isFocused);
  useEffect(() => {
    isHere.current = isFocused;
    return () => {
      isHere.current = false;
    };
  }, [isFocused]);

  return {
    error,
    connect: () =>
      run(Errors.ConnectError, async () => {
        const connectionId = await requestConnection();
        if (!connectionId) throw new Error(Errors.ConnectApiError, { cause: 'Missing required parameters' });
        // If the member has left the settings in the meantime, the page isn't opened.
        if (!isHere.current) return;
        await openPermissionPage(permissionAddress(connectionId, trackerName));
      }),
    disconnect: () => run(Errors.DisconnectError, removeConnection),
  };
}

export const useFitbit = () => useWebTracker(TrackerName.Fitbit);
export const useGoogleFit = () => useWebTracker(TrackerName.GoogleFit);
export const useStrava = () => useWebTracker(TrackerName.Strava);
export const useGarmin = () => useWebTracker(TrackerName.Garmin);

/** Apple Health on this phone. The system asks for permission, and the service identifies the phone by its id. */
export function useAppleHealthKit(): TrackerHandle {
  const { error, run, requestConnection, removeConnection } = useTrackerApi(TrackerName.AppleHealthkit);
  return {
    error,
    connect: () =>
      run(Errors.ConnectError, async () => {
        await healthStore.authorize().catch((cause) => {
          throw new Error(Errors.AuthorizeError, { cause });
        });
        await requestConnection(SafeDeviceInfo.getUniqueId());
      }),
    disconnect: () =>
      run(Errors.DisconnectError, async () => {
        await removeConnection();
        clearHealthKitCache().catch(errors.captureException);
      }),
  };
}
