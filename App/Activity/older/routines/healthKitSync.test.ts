import { AppSessionTypes } from '../../../Core/state/appSession';
import { contentActions } from '../../../Home/state/content';
import { navigationRef } from '../../../Navigation/navigation';
import { simulatedPhone } from '../../../Platform/simulatedPhone';
import { LoginTypes } from '../../../Session/state/login';
import { PatientTypes } from '../../../Session/state/patient';
import { playServices, startSession } from '../../../Store/testing';
import type { TrackerLists } from '../../state/older/records';
import { WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';
import { getHealthKitCache, setHealthKitCache } from '../healthCache';
import { selectShouldTrackerSyncBeIgnored, syncHealthKit } from './healthKitRequests';
import { syncAllSamplesForAppleHealthKit } from './healthKitSync';
import { healthKitSyncProcess } from './healthKitWatch';

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2030-04-30T12:00') });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const lists = (changes: Partial<TrackerLists>): TrackerLists => ({
  user: [],
  supported: [],
  comingSoon: [],
  ...changes,
});
const connected = lists({ user: [{ tracker_name: 'apple_healthkit', status: 'connected' }] });
const connectable = lists({ supported: [{ tracker_name: 'apple_healthkit' }] });

test('steps are sent until the service accepts them, and then only if they change', async () => {
  simulatedPhone.setSteps(4000);
  let status = 503;
  const requests = playServices(() => ({ status, body: {} }));
  const { run, log } = startSession({ login: { accessToken: 'token' } });
  const sync = async () => {
    const result = run(syncAllSamplesForAppleHealthKit, { startDate: Date.now(), endDate: Date.now() }).catch(
      (error) => error,
    );
    await jest.advanceTimersByTimeAsync(5000);
    return result;
  };

  expect(await sync()).toMatchObject({ code: 503 });
  expect(requests).toHaveLength(3);
  expect(log.at(-1)).toContain('503');
  status = 200;
  await sync();
  expect(requests.at(-1)?.body).toMatchObject([{ activity: 'steps', metrics: [{ metric: 'steps', value: 4000 }] }]);
  await sync();
  expect(requests).toHaveLength(4);
  simulatedPhone.setSteps(6000);
  await sync();
  expect(requests.at(-1)?.body).toMatchObject([{ metrics: [{ value: 6000 }] }]);
});

test("a sync sends the phone's data, and loads the trackers before and after that", async () => {
  simulatedPhone.setSteps(7000);
  const requests = playServices((line) => ({
    body: { items: line.endsWith('/my/trackers') ? connected.user : [] },
  }));
  const { run, log } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: '7' } } });
  run(syncHealthKit, Types.healthKitSyncRequest('trigger: foregrounding'));
  await jest.advanceTimersByTimeAsync(5000);
  const trackers = ['GET', 'GET'];
  expect(requests.map(({ line }) => line.split(' ')[0])).toEqual([...trackers, 'POST', ...trackers]);
  expect(log.at(-1)).toMatch(/done in \d+ ms/);
});

test.each([
  ['a member with the app open', { id: '7' }, true, 'tabbar', undefined],
  ["a visitor who isn't signed in", {}, true, 'tabbar', 'User is not logged in'],
  ['a member in a call', { id: '7' }, true, 'videoCall', 'Sync is forbidden for this route: videoCall'],
  ['a member whose app is in the background', { id: '7' }, false, 'tabbar', undefined],
  [
    'a member whose inactive sessions must end',
    { id: '7', forcedSessionInactivityRequired: true },
    false,
    'tabbar',
    'forcedSessionInactivity enabled',
  ],
])('whether the activity of %s may be sent', (_, profile, isActive, name, reason) => {
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'k', name });
  const { getState } = startSession({ patient: { profile }, appSession: { isActive } });
  expect(selectShouldTrackerSyncBeIgnored(getState())).toBe(reason);
});

const trackersFeature = {
  id: 1,
  name: 'Fitness Trackers',
  feature_id: 'fitness_trackers',
  service_filter: { boolean_operator: 'OR', services: [{ service_id: 'wellness_challenges' }] },
} as never;

test('syncs are requested while Apple Health is connected, and stop when the member signs out', async () => {
  const { run, actions, log, dispatch } = startSession();
  run(healthKitSyncProcess);
  const triggers = () =>
    actions.flatMap((action) => (action.type === Types.healthKitSyncRequest.type ? [action.trigger] : []));
  const signIn = (service: string) => {
    dispatch(contentActions.getServiceFeaturesSuccess({ serviceFeatures: { items: [trackersFeature] } }));
    dispatch(PatientTypes.penwickV2UserFetchSuccess({ eligibleServices: { [service]: {} } } as never));
  };

  signIn('wellness_challenges');
  expect(actions.at(-1)).toEqual(Types.getTrackers());
  dispatch(Types.getTrackersSuccess(connectable));
  simulatedPhone.setSteps(1);
  dispatch(Types.connectTracker('fitbit'));
  dispatch(Types.getTrackersSuccess(connected));
  expect(triggers()).toEqual([]);
  dispatch(Types.connectTracker('apple_healthkit'));
  dispatch(Types.getTrackersSuccess(connected));
  simulatedPhone.setSteps(2);
  dispatch(AppSessionTypes.setAppForegrounded());
  const all = ['trigger: first sync', 'trigger: new metrics for StepCount', 'trigger: foregrounding'];
  expect(triggers()).toEqual(all);

  dispatch(Types.getTrackersSuccess(connectable));
  simulatedPhone.setSteps(3);
  expect(triggers()).toEqual(all);
  dispatch(Types.connectTracker('apple_healthkit'));
  dispatch(Types.getTrackersSuccess(connected));
  expect(triggers()).toEqual([...all, 'trigger: first sync']);

  setHealthKitCache({ '2030-04-30': ['sent for the first member'] });
  dispatch(LoginTypes.logout('test'));
  signIn('primary_care');
  expect(log.at(-1)).toContain('no fitness trackers');
  dispatch(Types.getTrackersSuccess(connected));
  simulatedPhone.setSteps(4);
  expect(triggers()).toHaveLength(4);
  expect(await getHealthKitCache()).toEqual({});
});
