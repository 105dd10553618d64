import type { ChallengedInvitation } from '../Services/memberRecords';

/** The parameters of each route. Features add rows for their own; a route without a row accepts any object. */
export interface RouteParams {
  loading: { hideLogo?: boolean };
  /** True if the member wants to sign in right away. */
  welcome: { openUniversalLogin?: boolean };
  signupEnrolmentCode: { code?: string };
  challengedEnrolmentsSearchScreen: { searchResult: ChallengedInvitation[]; analyticsName?: string };
  challengedEnrolmentUniqueId: { challengedInvitation: ChallengedInvitation };
  eligibilityClaimScreen: { code?: string; analyticsName?: string };
  claimAccessScreen: { code?: string; analyticsName?: string };
  invitationEmail: { challengedInvitation?: ChallengedInvitation; analyticsName?: string };
  checkEmail: { email: string; challengedInvitation?: ChallengedInvitation; analyticsName?: string };
  moveTab: { tabName?: string };
  mindTab: { tabName?: string };
  chatTab: { tabName?: string };
  browseTab: { tabName?: string };
}

export type ParamsOf<Name extends string> = Name extends keyof RouteParams ? RouteParams[Name] : object;

/** The tabs of the home screen. They are inside the route "tabbar", not in the root stack. */
export const RootScreens = {
  today: 'todayTab',
  move: 'moveTab',
  mind: 'mindTab',
  chat: 'chatTab',
  browse: 'browseTab',
} as const;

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
