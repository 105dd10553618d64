import { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { listOf, read } from '@tessarin/shape';
import { device } from '../../../Platform/device';
import { errors } from '../../../Platform/errors';
import { makeConfirmed } from '../../../Session/routines/changes';
import { call, put, type Routine } from '../../../Store/effects';
import { type TrackerLists, trackerCatalogueEntry, userTracker } from '../../state/older/records';
import { WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';
import { type Clients, createWellnessCenter } from './service';

type Action<Name extends keyof typeof Types> = ReturnType<(typeof Types)[Name]>;

const { AppleHealthkit, Fitbit, Garmin, GoogleFit, Strava } = TrackerName;

/** Apple Health only works on iPhones, and Google Fit only on Android. */
const ofPlatform = { ios: AppleHealthkit, android: GoogleFit, web: undefined };
const canConnect = (name: TrackerName) =>
  name === ofPlatform[device.platform] || name === Fitbit || name === Strava || name === Garmin;
const isHidden = (name: TrackerName) => name === AppleHealthkit && device.platform !== 'ios';

const fetchOwn = async ({ Users }: Clients) => read(listOf(userTracker), await Users.getUsersTrackers());

async function fetchTrackers(clients: Clients): Promise<TrackerLists> {
  const [all, own] = await Promise.all([clients.Trackers.getTrackers(), fetchOwn(clients)]);
  const user = own.filter(({ status, tracker_name }) => status !== 'disconnected' && !isHidden(tracker_name));
  const others = read(listOf(trackerCatalogueEntry), all).filter(
    ({ tracker_name }) => !isHidden(tracker_name) && !user.some((one) => one.tracker_name === tracker_name),
  );
  return {
    user,
    supported: others.filter(({ tracker_name }) => canConnect(tracker_name)),
    comingSoon: others.filter(({ tracker_name }) => !canConnect(tracker_name)),
  };
}

function* refresh(clients: Clients): Routine {
  try {
    yield* put(Types.getTrackersSuccess(yield* call(fetchTrackers, clients)));
  } catch (error) {
    yield* put(Types.getTrackersFailure());
    throw error;
  }
}

export function* getTrackers(): Routine {
  try {
    yield* refresh(yield* createWellnessCenter());
  } catch (error) {
    errors.captureException(error);
  }
}

/**
 * After a lost answer, only Apple Health can be checked: for other trackers, that answer has the id which opens the
 * maker's page.
 */
function* createConnection(clients: Clients, trackerName: TrackerName, id?: string) {
  return yield* makeConfirmed<string | null>(
    () => clients.Users.createUsersTrackerConnection({ trackerName, id }),
    async () =>
      trackerName === AppleHealthkit &&
      (await fetchOwn(clients)).some((one) => one.tracker_name === trackerName && one.status === 'connected') &&
      (id ?? false),
  );
}

export function* connectTracker({ trackerName, id, callback }: Action<'connectTracker'>): Routine {
  try {
    const clients = yield* createWellnessCenter();
    const connectionId = yield* createConnection(clients, trackerName, id);
    yield* refresh(clients);
    callback?.(connectionId);
  } catch (error) {
    errors.captureException(error);
    callback?.(null, error);
  }
}

export function* disconnectTracker({ trackerName, callback }: Action<'disconnectTracker'>): Routine {
  try {
    const clients = yield* createWellnessCenter();
    yield* makeConfirmed(
      async () => {
        await clients.Users.deleteUsersTrackerConnection({ trackerName });
        return true;
      },
      async () =>
        !(await fetchOwn(clients)).some((one) => one.tracker_name === trackerName && one.status !== 'disconnected'),
    );
    yield* refresh(clients);
    callback?.();
  } catch (error) {
    errors.captureException(error);
    callback?.(error);
  }
}
