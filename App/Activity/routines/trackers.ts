import type { ActiveMinutes } from '@tessarin/service-clients/activeMinutes';
import { read } from '@tessarin/shape';
import { toast } from '../../Components/windows/toasts';
import { AppConfig } from '../../Config/AppConfig';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigate } from '../../Navigation/navigation';
import { errors } from '../../Platform/errors';
import { openPermissionPage } from '../../Platform/permissionPage';
import { makeConfirmed } from '../../Session/routines/changes';
import { call, put, type Routine, race, take } from '../../Store/effects';
import { CONNECTION_ERRORS } from '../metrics';
import { ActiveMinutesTypes } from '../state/actions';
import { SDK_TRACKERS, supportedTrackers } from '../trackers';
import { connections, findAppleHealth, knownAppleHealth } from './connections';
import { createActiveMinutes, reasonOf } from './service';
import { initTerraConnection } from './terra';

type TrackerName = Parameters<InstanceType<typeof ActiveMinutes.Service>['authenticateTracker']>[0]['provider'];

/** The links that lead back to the app after the member has allowed or refused access on the maker's page. */
function getRedirectUrls(provider: string) {
  const settings = AppConfig.HEALTH_TRACKER_SETTINGS_SCREEN_DEEP_LINK_URL;
  return {
    authSuccessRedirectUrl: `${settings}?provider=${encodeURIComponent(provider)}&success=true`,
    authFailureRedirectUrl: `${settings}?&error=true`,
  };
}

const SCREEN = 'healthTrackerSettings';

/** Opens the maker's page, where the member allows access to their data. A link then leads back to the app. */
function* processAPIConnectionRequest(provider: string): Routine {
  const { authenticateTracker } = yield* createActiveMinutes();
  const request = { provider: provider as TrackerName, ...getRedirectUrls(provider) };
  const { data } = yield* call(authenticateTracker, request);
  // If the member has left the settings in the meantime, the page isn't opened.
  if (getCurrentRouteName() === SCREEN) yield* call(openPermissionPage, data.auth_url);
}

export function* requestNewConnection({
  provider,
}: ReturnType<typeof ActiveMinutesTypes.requestNewConnection>): Routine {
  const isOnThePhone = SDK_TRACKERS.includes(provider);
  try {
    if (!supportedTrackers.includes(provider)) throw new Error(CONNECTION_ERRORS.PROVIDER_NOT_SUPPORTED);
    if (isOnThePhone) yield* initTerraConnection({ trackerName: provider, passThroughErrors: true });
    else yield* processAPIConnectionRequest(provider);
    yield* put(ActiveMinutesTypes.requestNewConnectionSuccess(isOnThePhone));
  } catch (error) {
    yield* put(ActiveMinutesTypes.requestNewConnectionFailure(reasonOf(error)));
    errors.captureException(error);
  }
}

export function* removeConnection({ id }: ReturnType<typeof ActiveMinutesTypes.removeConnection>): Routine {
  try {
    const { deauthenticateTracker, getTrackers } = yield* createActiveMinutes();
    yield* makeConfirmed(
      async () => {
        await deauthenticateTracker({ trackerId: id });
        return true;
      },
      async () => !read(connections, await getTrackers()).data.some((connection) => connection.id === id),
    );
    yield* put(ActiveMinutesTypes.removeConnectionSuccess());
    yield* put(ActiveMinutesTypes.getConnectedTrackers());
  } catch (error) {
    yield* put(ActiveMinutesTypes.removeConnectionFailure(reasonOf(error)));
    errors.captureException(error);
    toast.show({ text1: I18n.t('HealthTrackerSettings.error.disconnect') });
  }
}

function* findOldConnection() {
  // Loading the connections can take seconds. Meanwhile, the settings would offer to disconnect the old one.
  const known = yield* knownAppleHealth();
  if (known) return known;
  const { connection } = yield* race({
    connection: findAppleHealth(),
    // From now on, the service may already list the new connection.
    isConnecting: take(ActiveMinutesTypes.requestNewConnection.type),
  });
  return connection;
}

/** The phone can only make a new connection, and the service has to remove the old one first. */
export function* handleAppleHealthReconnection(): Routine {
  navigate(SCREEN);
  const old = yield* findOldConnection();
  if (old) yield* put(ActiveMinutesTypes.removeConnection(old.provider, old.id));
}
