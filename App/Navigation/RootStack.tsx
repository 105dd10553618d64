import type { ReactNode } from 'react';
import { I18n } from '../I18n/I18n';
import { LoadingScreen } from '../Onboarding/LoadingScreen';
import { WelcomeScreen } from '../Onboarding/WelcomeScreen';
import { lockOnTop } from '../Session/locks';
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
  /** Written as a method, since only those may take less than the table gives: each screen knows its own route. */
  screen(props: ScreenProps): ReactNode | Promise<ReactNode>;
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

/** Dead ends on the way into the app. One screen tells them apart by the name. */
const infoWarnings = [
  'infoWarning_enrolmentCode',
  'infoWarning_invitedEmailError',
  'infoWarning_invitedEmailErrorWithOrgEnrolmentCode',
  'infoWarning_multipleMatches',
  'infoWarning_needHelp',
  'infoWarning_noInvitationsFound',
  'infoWarning_notInvitedByEmail',
  'infoWarning_uniqueIdError',
  'infoWarning_unknownError',
];
const InfoWarning = lazyScreen(() => import('../Onboarding/GenericInfoWarningScreen'));

const Conversation = lazyScreen(() => import('../Messaging/conversation/ConversationScreen'));

/** Every full screen of the app, in the order in which links and reports list them. */
const routes: readonly Route[] = [
  {
    name: 'pushNotificationPermissionModal',
    group: 'bottomSheet',
    screen: withBottomSheetModal(lazyScreen(() => import('../Onboarding/PushNotificationPermissionModalScreen'))),
  },
  {
    name: 'tenantSwitcherScreen',
    group: 'bottomSheet',
    screen: withBottomSheetModal(lazyScreen(() => import('../Core/debug/TenantSwitcherScreen'), forTesters)),
  },
  {
    name: 'challengedEnrolmentsSearchScreen',
    group: 'header',
    screen: lazyScreen(() => import('../Onboarding/ChallengedEnrolmentsSearchScreen')),
    options: { headerShown: false },
  },
  {
    name: 'challengedEnrolmentUniqueId',
    group: 'header',
    screen: lazyScreen(() => import('../Onboarding/ChallengedEnrolmentUniqueIdScreen')),
  },
  {
    name: 'eligibilityClaimScreen',
    group: 'header',
    screen: lazyScreen(() => import('../Onboarding/EligibilityClaimScreen')),
  },
  { name: 'claimAccessScreen', group: 'header', screen: lazyScreen(() => import('../Onboarding/ClaimAccessScreen')) },
  {
    name: 'claimAccessSuccessScreen',
    group: 'header',
    screen: lazyScreen(() => import('../Onboarding/ClaimAccessSuccessScreen')),
  },
  { name: 'enrolmentCode', group: 'header', screen: lazyScreen(() => import('../Onboarding/EnrolmentCodeScreen')) },
  ...infoWarnings.map((name): Route => ({ name, group: 'header', screen: InfoWarning })),
  { name: 'invitationEmail', group: 'header', screen: lazyScreen(() => import('../Onboarding/InvitationEmailScreen')) },
  { name: 'tabbar', group: 'plain', screen: lazyScreen(() => import('./signedInHome')) },
  { name: 'loading', group: 'plain', screen: LoadingScreen },
  { name: 'welcome', group: 'plain', screen: WelcomeScreen },
  {
    name: 'signupEnrolmentCode',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/AccountCreationScreen')),
  },
  {
    name: 'verifyEmail',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/VerifyEmailScreen')),
    options: withHeader,
  },
  {
    name: 'verifyEmailHelp',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/VerifyEmailHelpScreen')),
    options: withHeader,
  },
  {
    name: 'verifyEmailSuccess',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/VerifyEmailSuccessScreen')),
  },
  {
    name: 'consent',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/ConsentScreen')),
    options: { gestureEnabled: false },
  },
  { name: 'newProfile', group: 'plain', screen: lazyScreen(() => import('../Onboarding/OnboardingProfileScreen')) },
  { name: 'mandatoryMFAScreen', group: 'plain', screen: lazyScreen(() => import('../Onboarding/MandatoryMFAScreen')) },
  {
    name: 'newGeolocation',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/GeolocationScreen')),
    title: 'GeolocationScreen.title',
    options: withHeader,
  },
  {
    name: 'geolocationService',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/GeolocationServiceScreen')),
    title: 'GeolocationServiceScreen.title',
    options: withHeader,
  },
  {
    name: 'updateGeolocation',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/GeolocationScreen')),
    title: 'GeolocationScreen.title',
    options: withHeader,
  },
  {
    name: 'pushNotificationPermission',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/PushNotificationPermissionScreen')),
  },
  {
    name: 'unsupportedVersion',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/UnsupportedVersionScreen')),
    title: 'UnsupportedVersion.title',
    options: { __statusBarStyle: 'light' },
  },
  {
    name: 'accountLinking',
    group: 'plain',
    screen: lazyScreen(() => import('../Session/AccountLinkingScreen')),
  },
  { name: 'loginErrorScreen', group: 'plain', screen: lazyScreen(() => import('../Onboarding/LoginErrorScreen')) },
  {
    name: 'checkEmail',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/CheckEmailScreen')),
    options: withHeader,
  },
  {
    name: 'applock',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/LockScreen')),
    // Neither a swipe nor the menu beside it may lead around the lock.
    options: { gestureEnabled: false, stackMenuStyle: { display: 'none' } },
  },
  { name: 'conversation', group: 'plain', screen: Conversation },
  { name: 'newConversation', group: 'plain', screen: Conversation, options: { animation: 'slide_from_bottom' } },
  {
    name: 'carePlan',
    group: 'plain',
    screen: lazyScreen(() => import('../Messaging/inbox/CarePlanScreen')),
    title: 'CarePlanScreen.carePlan.title',
    options: withHeader,
  },
  {
    name: 'deviceLogsScreen',
    group: 'plain',
    screen: lazyScreen(() => import('../Core/debug/DeviceLogsScreen'), forTesters),
    options: withHeader,
  },
  { name: 'publicComputer', group: 'plain', screen: lazyScreen(() => import('../Onboarding/PublicDeviceScreen')) },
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
  {
    name: 'coverage',
    group: 'plain',
    screen: lazyScreen(() => import('../Onboarding/CoverageScreen')),
    title: 'CoverageScreen.title',
    options: withHeader,
  },
  { name: 'commitment', group: 'plain', screen: lazyScreen(() => import('../Onboarding/CommitmentScreen')) },
];

const Stack = createCustomStackNavigator();

export function StackScreens() {
  return (
    <Stack.Navigator
      id="screenStack"
      initialRouteName="loading"
      screenOptions={screenOptions}
      UNSTABLE_router={lockOnTop}
    >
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
