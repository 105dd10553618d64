import type { ChallengedInvitation } from '../Services/memberRecords';

/** Every route with its parameters, or `undefined` if it has none. Features add rows for their own. */
export interface RouteParams {
  loading: { hideLogo?: boolean };
  /** True if the member wants to sign in right away. */
  welcome: { openUniversalLogin?: boolean };
  unsupportedVersion: undefined;
  loginErrorScreen: undefined;
  applock: undefined;

  signupEnrolmentCode: { code?: string };
  enrolmentCode: undefined;
  challengedEnrolmentsSearchScreen: { searchResult: ChallengedInvitation[]; analyticsName?: string };
  challengedEnrolmentUniqueId: { challengedInvitation: ChallengedInvitation };
  eligibilityClaimScreen: { code?: string; analyticsName?: string };
  claimAccessScreen: { code?: string; analyticsName?: string };
  claimAccessSuccessScreen: undefined;
  invitationEmail: { challengedInvitation?: ChallengedInvitation; analyticsName?: string };
  checkEmail: { email: string; challengedInvitation?: ChallengedInvitation; analyticsName?: string };
  infoWarning_enrolmentCode: undefined;
  infoWarning_invitedEmailError: undefined;
  infoWarning_invitedEmailErrorWithOrgEnrolmentCode: undefined;
  infoWarning_multipleMatches: undefined;
  infoWarning_needHelp: undefined;
  infoWarning_noInvitationsFound: undefined;
  infoWarning_notInvitedByEmail: undefined;
  infoWarning_uniqueIdError: undefined;
  infoWarning_unknownError: undefined;

  accountLinking: undefined;
  verifyEmail: undefined;
  verifyEmailHelp: undefined;
  verifyEmailSuccess: undefined;
  consent: { flow?: 'signupFlow' | 'startupFlow' };
  newProfile: undefined;
  coverage: undefined;
  commitment: undefined;
  newGeolocation: undefined;
  updateGeolocation: undefined;
  geolocationService: undefined;
  pushNotificationPermission: undefined;
  pushNotificationPermissionModal: undefined;
  publicComputer: undefined;
  mandatoryMFAScreen: undefined;

  tabbar: undefined;
  todayTab: undefined;
  moveTab: { tabName?: string };
  mindTab: { tabName?: string };
  chatTab: { tabName?: string };
  browseTab: { tabName?: string };

  tenantSwitcherScreen: undefined;
  deviceLogsScreen: undefined;
  networkLogger: undefined;
  scheduledLocalNotificationList: undefined;
}

export type RouteName = keyof RouteParams;

/** Refuses the name of a route that doesn't exist. Names that are only known while the app runs can't be checked. */
export type Route<Name extends string> = string extends Name ? Name : RouteName;

export type ParamsOf<Name extends string> = Name extends RouteName ? RouteParams[Name] : object;

/** Parameters can be left out if the route has none, or if all are optional. */
export type PassedParams<Name extends string> =
  Partial<ParamsOf<Name>> extends ParamsOf<Name> ? [params?: ParamsOf<Name>] : [params: ParamsOf<Name>];

/** The routes that can be opened without parameters. */
export type PlainRoute = { [Name in RouteName]: [] extends PassedParams<Name> ? Name : never }[RouteName];

/** The tabs of the home screen. They are inside the route "tabbar", not in the root stack. */
export const RootScreens = {
  today: 'todayTab',
  move: 'moveTab',
  mind: 'mindTab',
  chat: 'chatTab',
  browse: 'browseTab',
} as const satisfies Record<string, RouteName>;

export type TabName = (typeof RootScreens)[keyof typeof RootScreens];

const tab = (screen: TabName) => ({ name: 'tabbar', params: { screen } });

/** The names of the tabs in analytics. */
export const TAB_REPORTS: Readonly<Record<TabName, string>> = {
  todayTab: 'todayScreen',
  moveTab: 'moveScreen',
  mindTab: 'mindScreen',
  chatTab: 'chatScreen',
  browseTab: 'browseScreen',
};

/** The path to each tab in the root stack. */
export const NESTED_SCREEN_INDEX: Readonly<Record<TabName, { name: string; params: { screen: TabName } }>> = {
  browseTab: tab('browseTab'),
  chatTab: tab('chatTab'),
  mindTab: tab('mindTab'),
  todayTab: tab('todayTab'),
  moveTab: tab('moveTab'),
};

/** Routes that show one chat channel, where new posts need no banner. */
export const CONVERSATION_ROUTES: readonly string[] = ['conversation', 'newConversation', 'healthProfileConversation'];

/** Routes on which the app fetches new posts of the current channel. */
export const CURRENT_CHANNEL_POLL_ROUTES: readonly string[] = [
  'conversation',
  'newConversation',
  'healthProfileConversation',
];

export const CALL_ROUTES: readonly string[] = ['videoCall', 'incomingCall'];

export const NOTIFICATION_BLACKLIST_ROUTES = CALL_ROUTES;

/** Calls, and the card's number, which only the payment service's own field knows. */
export const PREVENT_DARK_MODE_RESTART_ROUTES: readonly string[] = [...CALL_ROUTES, 'addPayment'];
