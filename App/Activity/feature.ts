import { lazyScreen } from '../Navigation/lazyScreen';
import type { ScreenProps } from '../Navigation/screenOptions';
import { device } from '../Platform/device';
import { forMember } from '../Session/memberWork';
import { first, latest, lazily } from '../Store/bindings';
import { put, type Routine } from '../Store/effects';
import type { Feature } from '../Store/feature';
import { ofGeneration } from './generations';
import { forCurrentGeneration } from './handover';
import { olderGeneration } from './older/part';
import { ActiveMinutesTypes } from './state/actions';
import { type ActiveMinutesState, activeMinutesReducer } from './state/activeMinutes';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    activity: typeof en;
  }
}

declare module '../Store/rootReducer' {
  interface LateSlices {
    activeMinutes: ActiveMinutesState;
  }
}

declare module '../Navigation/routes' {
  interface RouteParams {
    recentActiveHistory: undefined;
    seeMoreActiveHistory: undefined;
    /**
     * `requestedActivity` is what a challenge counts, so trackers must measure it. The others are the result of
     * connecting a tracker. In links they are texts.
     */
    healthTrackerSettings: {
      requestedActivity?: string;
      success?: boolean | string;
      provider?: string;
      error?: string;
    };
  }
}

const HealthTrackerSettings = lazyScreen<ScreenProps<'healthTrackerSettings'>>(
  () => import('./trackerSettings/HealthTrackerSettingsScreen'),
);

const OlderTrackerSettings = lazyScreen<ScreenProps<'healthTrackerSettings'>>(
  () => import('./older/HealthTrackerSettingsScreen'),
);

const code = () => import('./routines');
const member = forMember(code);
const current = forCurrentGeneration(code);

/** Uses the action, so that the answer is dropped if the week is requested again in the meantime. */
function* refreshWeek(): Routine {
  yield* put(ActiveMinutesTypes.getActiveMinutes());
}

/** Only iPhones connect to Apple Health. */
const isIphone = device.platform === 'ios';

/** Weekly active minutes, and the trackers that count them. */
export const activity: Feature = {
  slices: { activeMinutes: activeMinutesReducer, ...olderGeneration.slices },
  routines: [
    ...olderGeneration.routines,
    latest(ActiveMinutesTypes.getActiveMinutes, ...member('getActiveMinutes')),
    latest(ActiveMinutesTypes.getHistory, ...member('getHistory')),
    // The routine queues later changes itself.
    first(ActiveMinutesTypes.updateWeeklyTarget, ...member('updateWeeklyTarget')),
    first(ActiveMinutesTypes.setConfettiShown, ...member('setConfettiShown')),
    latest(ActiveMinutesTypes.getConnectedTrackers, ...current('getConnectedTrackers')),
    first(ActiveMinutesTypes.requestNewConnection, ...current('requestNewConnection')),
    first(ActiveMinutesTypes.removeConnection, ...current('removeConnection')),
    latest(ActiveMinutesTypes.handleAppleHealthReconnection, ...current('handleAppleHealthReconnection')),
    latest(ActiveMinutesTypes.getChallenges, ...current('getChallenges')),
    latest(ActiveMinutesTypes.getMyCompletedChallenges, ...current('getMyCompletedChallenges')),
    latest(ActiveMinutesTypes.getSingleChallenge, ...current('getSingleChallenge')),
    latest(ActiveMinutesTypes.getChallengeLeaderboard, ...current('getChallengeLeaderboard')),
    first(ActiveMinutesTypes.joinChallenge, ...current('joinChallenge')),
    first(ActiveMinutesTypes.leaveChallenge, ...current('leaveChallenge')),
    ...(isIphone ? [latest(ActiveMinutesTypes.serviceLoginSuccess, ...member('initTerra'))] : []),
  ],
  session: [
    { at: 'loaded', run: lazily(code, 'activeMinutesLogin'), leisurely: true },
    { at: 'enrolled', run: lazily(code, 'activeMinutesLogin') },
    { at: 'returned', run: refreshWeek },
    ...olderGeneration.session,
    ...(isIphone ? [{ at: 'returned', run: lazily(code, 'checkAppleHealthDisconnectedStatus') } as const] : []),
  ],
  screens: [
    {
      name: 'healthTrackerSettings',
      group: 'plain',
      screen: ofGeneration('HealthTrackerSettings', HealthTrackerSettings, OlderTrackerSettings, ({ navigation }) =>
        navigation.setParams({
          requestedActivity: undefined,
          success: undefined,
          provider: undefined,
          error: undefined,
        }),
      ),
      title: 'HealthTrackerSettings.title',
      options: { headerShown: true },
      opensFromLinks: true,
    },
    {
      name: 'recentActiveHistory',
      group: 'plain',
      screen: lazyScreen(() => import('./history/RecentActiveHistoryScreen')),
      title: 'RecentActiveHistoryScreen.title',
      options: { headerShown: true },
      opensFromLinks: true,
    },
    {
      name: 'seeMoreActiveHistory',
      group: 'plain',
      screen: lazyScreen(() => import('./history/SeeMoreActiveHistoryScreen')),
      title: 'SeeMoreActiveHistoryScreen.title',
      options: { headerShown: true },
      reportedAs: 'seeMoreCompleteActiveHistory',
      opensFromLinks: true,
    },
  ],
  texts: { en, fr },
};
