import { AppSessionTypes } from '../Core/state/appSession';
import { featuresActions } from '../Core/state/features';
import { lazyScreen } from '../Navigation/lazyScreen';
import { device } from '../Platform/device';
import { forMember } from '../Session/memberWork';
import { PatientTypes } from '../Session/state/patient';
import { every, first, latest, lazily, once } from '../Store/bindings';
import type { Feature } from '../Store/feature';
import { Habits } from './Habits';
import { HabitTypes } from './state/actions';
import { type HabitsState, habitsReducer } from './state/habits';
import { en } from './texts/en';
import { fr } from './texts/fr';
import { watchForHabitNotificationSafetyCheck, watchLocalisation } from './watchReminders';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    habits: typeof en;
  }
}

declare module '../Store/rootReducer' {
  interface LateSlices {
    habits: HabitsState;
  }
}

declare module '../Navigation/routes' {
  interface RouteParams {
    exploreHabitsScreen: undefined;
    /** Shared links have more parameters, which the page doesn't use. */
    habitDetailScreen: { id?: string; hideCTAs?: boolean };
  }
}

const code = () => import('./routines');
const member = forMember(code);

const { setFeatures, setOverrides, resetFeatures } = featuresActions;

/** Browsers can't show reminders. */
const isPhone = device.platform !== 'web';

/** Daily habits on Today, the catalogue of habits, and reminders. */
export const habits: Feature = {
  slices: { habits: habitsReducer },
  routines: [
    latest(HabitTypes.getCategories, ...member('getCategories')),
    latest(HabitTypes.getTopics, ...member('getTopics')),
    latest(HabitTypes.getSingleHabit, ...member('getSingleHabit')),
    // Several habits can show their content at the same time, so requests must not cancel each other.
    every(HabitTypes.getHabitContent, ...member('getHabitContent')),
    latest(HabitTypes.getHabitList, ...member('getHabitList')),
    latest(HabitTypes.getDailyProgressList, ...member('getDailyProgressList')),
    latest(HabitTypes.getSingleHabitStats, ...member('getSingleHabitStats')),
    latest(HabitTypes.getSingleHabitProgress, ...member('getSingleHabitProgress')),
    first(HabitTypes.startHabit, ...member('startHabit')),
    first(HabitTypes.removeHabit, ...member('removeHabit')),
    first(HabitTypes.doneHabit, ...member('doneHabit')),
    first(HabitTypes.undoneHabit, ...member('undoneHabit')),
    first(HabitTypes.updateHabitPrompt, ...member('updateHabitPrompt')),
    first(HabitTypes.removeHabitPrompt, ...member('removeHabitPrompt')),
    latest(HabitTypes.getAllNotificationConfigurations, ...member('getAllNotificationConfigurations')),
    latest(HabitTypes.getNotificationConfigurations, ...member('getNotificationConfigurations')),
    first(HabitTypes.updateNotificationConfiguration, ...member('updateNotificationConfiguration')),
    latest(HabitTypes.ensureNotificationParity, ...member('ensureNotificationParity')),
    latest(HabitTypes.cancelAllHabitLocalNotifications, lazily(code, 'cancelAllHabitLocalNotifications')),
    latest(
      [
        setFeatures,
        setOverrides,
        resetFeatures,
        PatientTypes.penwickV2UserFetchSuccess,
        AppSessionTypes.setAppForegrounded,
      ],
      lazily(code, 'onHabitNotificationFeatureChange'),
    ),
    ...(isPhone
      ? [once(watchForHabitNotificationSafetyCheck, ...member('ensureNotificationParity')), once(watchLocalisation)]
      : []),
  ],
  session: [
    { at: 'returned', run: lazily(code, 'readShownDays'), spread: true },
    // Android doesn't report a change of time zone, so reminders are checked each time the app is opened again.
    ...(isPhone ? [{ at: 'returned', run: lazily(code, 'ensureNotificationParity') } as const] : []),
  ],
  screens: [
    {
      name: 'exploreHabitsScreen',
      group: 'plain',
      screen: lazyScreen(() => import('./catalogue/ExploreHabits')),
      title: 'ExploreHabitsScreen.title',
      options: { headerShown: true, headerShadowVisible: false },
      opensFromLinks: true,
    },
    {
      name: 'habitDetailScreen',
      group: 'modal',
      screen: lazyScreen(() => import('./catalogue/HabitDetail')),
      opensFromLinks: true,
    },
  ],
  home: { Habits },
  texts: { en, fr },
};
