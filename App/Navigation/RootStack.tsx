import type { ComponentType } from 'react';
import { I18n } from '../I18n/I18n';
import { LoadingScreen } from '../Onboarding/LoadingScreen';
import { WelcomeScreen } from '../Onboarding/WelcomeScreen';
import { device } from '../Platform/device';
import { keepOnTop } from './callOnTop';
import { lazyScreen } from './lazyScreen';
import {
  screenOptions,
  screenOptionsForBottomSheetModals,
  screenOptionsForModals,
  screenOptionsForTransparentModals,
} from './presets';
import { withBottomSheetModal } from './RouteSheet';
import type { RouteName } from './routes';
import { ScreenBoundary } from './ScreenBoundary';
import type { ScreenOptions } from './screenOptions';
import { type ScreenRow, screens } from './screens';
import { createCustomStackNavigator } from './shellNavigator';

const groups: Readonly<Record<ScreenRow['group'], ScreenOptions>> = {
  modal: screenOptionsForModals,
  transparentModal: screenOptionsForTransparentModals,
  bottomSheet: screenOptionsForBottomSheetModals,
  header: { ...screenOptions, headerShown: true },
  plain: screenOptions,
};

const withHeader: ScreenOptions = { headerShown: true };

/** A screen between the welcome screen and the tabs. Its texts load with it, because the first screen uses none of them. */
const onboardingScreen = <Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) =>
  lazyScreen(async () => {
    const [screen] = await Promise.all([load(), import('../Onboarding/texts')]);
    return screen;
  });

/** Only testers open these screens, so their code isn't loaded in advance. */
const forTesters = { preload: false };

const InfoWarning = onboardingScreen(() => import('../Onboarding/GenericInfoWarningScreen'));

/** An error that ends the sign-up. One screen shows them all, depending on the route. */
const infoWarning = (name: RouteName, reportedAs: string): ScreenRow => ({
  name,
  reportedAs,
  group: 'header',
  screen: InfoWarning,
  opensFromLinks: true,
});

/** The screens before the tabs, and those for testers. */
screens.add([
  {
    name: 'pushNotificationPermissionModal',
    group: 'bottomSheet',
    screen: withBottomSheetModal(onboardingScreen(() => import('../Onboarding/PushNotificationPermissionModalScreen'))),
    opensFromLinks: true,
  },
  {
    name: 'tenantSwitcherScreen',
    group: 'bottomSheet',
    screen: withBottomSheetModal(lazyScreen(() => import('../Core/debug/TenantSwitcherScreen'), forTesters)),
  },
  {
    name: 'challengedEnrolmentsSearchScreen',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/ChallengedEnrolmentsSearchScreen')),
    options: { headerShown: false },
    reportedAs: 'enrolmentMultipleMatches',
  },
  {
    name: 'challengedEnrolmentUniqueId',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/ChallengedEnrolmentUniqueIdScreen')),
    reportedAs: 'enrolmentUniqueId',
  },
  {
    name: 'eligibilityClaimScreen',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/EligibilityClaimScreen')),
    opensFromLinks: true,
  },
  {
    name: 'claimAccessScreen',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/ClaimAccessScreen')),
    reportedAs: 'claimAccess',
    opensFromLinks: true,
  },
  {
    name: 'claimAccessSuccessScreen',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/ClaimAccessSuccessScreen')),
    reportedAs: 'claimAccessSuccess',
  },
  {
    name: 'enrolmentCode',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/EnrolmentCodeScreen')),
    opensFromLinks: true,
  },
  infoWarning('infoWarning_enrolmentCode', 'signupErrorEnrolmentCode'),
  infoWarning('infoWarning_invitedEmailError', 'signupErrorInvitedEmail'),
  infoWarning('infoWarning_invitedEmailErrorWithOrgEnrolmentCode', 'signupErrorInvitedEmail'),
  infoWarning('infoWarning_multipleMatches', 'signupErrorMultipleMatches'),
  infoWarning('infoWarning_needHelp', 'signupErrorNeedHelp'),
  infoWarning('infoWarning_noInvitationsFound', 'noInvitationsFound'),
  infoWarning('infoWarning_notInvitedByEmail', 'deferredEnrolmentEmailError'),
  infoWarning('infoWarning_uniqueIdError', 'signupErrorUniqueId'),
  infoWarning('infoWarning_unknownError', 'signupErrorUnknownError'),
  {
    name: 'invitationEmail',
    group: 'header',
    screen: onboardingScreen(() => import('../Onboarding/InvitationEmailScreen')),
    opensFromLinks: true,
  },
  {
    name: 'tabbar',
    group: 'plain',
    screen: lazyScreen(() => import('./signedInHome')),
    reportedAs: null,
    opensFromLinks: true,
  },
  { name: 'loading', group: 'plain', screen: LoadingScreen, reportedAs: 'splash' },
  { name: 'welcome', group: 'plain', screen: WelcomeScreen },
  {
    name: 'signupEnrolmentCode',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/AccountCreationScreen')),
    opensFromLinks: true,
  },
  {
    name: 'verifyEmail',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/VerifyEmailScreen')),
    // The screen keeps running below the help page. Until its countdown ends, the app doesn't check whether the member
    // has returned.
    options: { ...withHeader, freezeOnBlur: false },
  },
  {
    name: 'verifyEmailHelp',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/VerifyEmailHelpScreen')),
    options: withHeader,
    opensFromLinks: true,
  },
  {
    name: 'verifyEmailSuccess',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/VerifyEmailSuccessScreen')),
    opensFromLinks: true,
  },
  {
    name: 'consent',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/ConsentScreen')),
    options: { gestureEnabled: false },
  },
  {
    name: 'newProfile',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/OnboardingProfileScreen')),
    reportedAs: 'onboardingProfileScreen',
  },
  {
    name: 'mandatoryMFAScreen',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/MandatoryMFAScreen')),
  },
  {
    name: 'newGeolocation',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/GeolocationScreen')),
    title: 'GeolocationScreen.title',
    options: withHeader,
  },
  {
    name: 'geolocationService',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/GeolocationServiceScreen')),
    title: 'GeolocationServiceScreen.title',
    options: withHeader,
    reportedAs: 'requestGeolocationSystemAccess',
  },
  {
    name: 'updateGeolocation',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/GeolocationScreen')),
    title: 'GeolocationScreen.title',
    options: withHeader,
    reportedAs: 'requestGeolocationPermission',
    opensFromLinks: true,
  },
  {
    name: 'pushNotificationPermission',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/PushNotificationPermissionScreen')),
    reportedAs: 'requestNotificationPermission',
  },
  {
    name: 'unsupportedVersion',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/UnsupportedVersionScreen')),
    title: 'UnsupportedVersion.title',
    options: { __statusBarStyle: 'light' },
  },
  {
    name: 'accountLinking',
    group: 'plain',
    screen: onboardingScreen(() => import('../Session/AccountLinkingScreen')),
  },
  {
    name: 'loginErrorScreen',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/LoginErrorScreen')),
  },
  {
    name: 'checkEmail',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/CheckEmailScreen')),
    options: withHeader,
    reportedAs: 'checkEmailScreen',
  },
  {
    name: 'applock',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/LockScreen')),
    options: {
      // Neither a swipe nor the side menu may bypass the lock.
      gestureEnabled: false,
      stackMenuStyle: { display: 'none' },
      // iPhones show open documents above all screens of the app. This presentation closes them first.
      ...(device.platform === 'ios' && { presentation: 'fullScreenModal' }),
    },
  },
  {
    name: 'deviceLogsScreen',
    group: 'plain',
    screen: lazyScreen(() => import('../Core/debug/DeviceLogsScreen'), forTesters),
    options: withHeader,
  },
  {
    name: 'publicComputer',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/PublicDeviceScreen')),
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
    reportedAs: 'scheduledLocalNotificationListScreen',
  },
  {
    name: 'coverage',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/CoverageScreen')),
    title: 'CoverageScreen.title',
    options: withHeader,
    opensFromLinks: true,
  },
  {
    name: 'commitment',
    group: 'plain',
    screen: onboardingScreen(() => import('../Onboarding/CommitmentScreen')),
    opensFromLinks: true,
  },
]);

const Stack = createCustomStackNavigator();

export function StackScreens() {
  const rows = screens.use();
  return (
    <Stack.Navigator
      id="screenStack"
      initialRouteName="loading"
      screenOptions={screenOptions}
      screenLayout={ScreenBoundary}
      UNSTABLE_router={keepOnTop}
    >
      {rows.map(({ name, group, screen, title, options }) => (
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
