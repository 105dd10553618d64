import type { ComponentType } from 'react';
import { I18n } from '../I18n/I18n';
import { LoadingScreen } from '../Onboarding/LoadingScreen';
import { lazyScreen } from './lazyScreen';
import {
  screenOptions,
  screenOptionsForBottomSheetModals,
  screenOptionsForModals,
  screenOptionsForTransparentModals,
} from './presets';
import { withBottomSheetModal } from './RouteSheet';
import type { ScreenOptions, ScreenProps } from './screenOptions';
import { createCustomStackNavigator } from './shellNavigator';

type Group = 'modal' | 'transparentModal' | 'bottomSheet' | 'header' | 'plain';
type Route = {
  name: string;
  group: Group;
  screen: ComponentType<ScreenProps>;
  /** Key of the text in the header. */
  title?: string;
  options?: ScreenOptions;
};

const groups: Readonly<Record<Group, ScreenOptions>> = {
  modal: screenOptionsForModals,
  transparentModal: screenOptionsForTransparentModals,
  bottomSheet: screenOptionsForBottomSheetModals,
  header: { ...screenOptions, headerShown: true },
  plain: screenOptions,
};

const withHeader: ScreenOptions = { headerShown: true };

/** Testers open these by hand; nobody else waits for them. */
const forTesters = { preload: false };

/** Every full screen of the app, in the order in which links and reports list them. */
const routes: readonly Route[] = [
  {
    name: 'tenantSwitcherScreen',
    group: 'bottomSheet',
    screen: withBottomSheetModal(lazyScreen(() => import('../Core/debug/TenantSwitcherScreen'), forTesters)),
  },
  { name: 'tabbar', group: 'plain', screen: lazyScreen(() => import('./signedInHome')) },
  { name: 'loading', group: 'plain', screen: LoadingScreen },
  {
    name: 'deviceLogsScreen',
    group: 'plain',
    screen: lazyScreen(() => import('../Core/debug/DeviceLogsScreen'), forTesters),
    options: withHeader,
  },
  {
    name: 'networkLogger',
    group: 'plain',
    screen: lazyScreen(() => import('../Core/debug/NetworkLoggerScreen'), forTesters),
    options: withHeader,
  },
  {
    name: 'scheduledLocalNotificationList',
    group: 'plain',
    screen: lazyScreen(() => import('../Core/debug/ScheduledLocalNotificationListScreen'), forTesters),
    title: 'ScheduledLocalNotificationListScreen.title',
    options: withHeader,
  },
];

const Stack = createCustomStackNavigator();

export function StackScreens() {
  return (
    <Stack.Navigator id="screenStack" initialRouteName="loading" screenOptions={screenOptions}>
      {routes.map(({ name, group, screen, title, options }) => (
        <Stack.Screen
          key={name}
          name={name}
          component={screen}
          options={{ ...groups[group], ...(title && { title: I18n.t(title) }), ...options }}
        />
      ))}
    </Stack.Navigator>
  );
}

export { StackScreens as NavigationRoot };
