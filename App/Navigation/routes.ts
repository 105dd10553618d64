import type { CarePlan } from '../Messaging/inbox/carePlan';
import type { ChallengedInvitation } from '../Services/memberRecords';

/** `exitAlert`: what a questionnaire asks whoever leaves it. */
type Conversation = { channelId?: string | null; exitAlert?: unknown };

/** What screens read from their route. A screen adds its own row; a route without one takes any record. */
export interface RouteParams {
  loading: { hideLogo?: boolean };
  /** Whoever comes with it wants to log in, not to look around. */
  welcome: { openUniversalLogin?: boolean };
  signupEnrolmentCode: { code?: string };
  challengedEnrolmentsSearchScreen: { searchResult: ChallengedInvitation[]; analyticsName?: string };
  challengedEnrolmentUniqueId: { challengedInvitation: ChallengedInvitation };
  eligibilityClaimScreen: { code?: string; analyticsName?: string };
  claimAccessScreen: { code?: string; analyticsName?: string };
  invitationEmail: { analyticsName?: string };
  checkEmail: { email: string; analyticsName?: string };
  /** Without a plan, only the way to the conversation is shown. */
  carePlan: { carePlan?: CarePlan; channelId?: string };
  conversation: Conversation;
  /** Gets its channel once the conversation has been created. */
  newConversation: Conversation;
  moveTab: { tabName?: string };
  mindTab: { tabName?: string };
  chatTab: { tabName?: string };
  browseTab: { tabName?: string };
}

export type ParamsOf<Name extends string> = Name extends keyof RouteParams ? RouteParams[Name] : object;

/** The tabs of the signed-in home. They live inside the route "tabbar", not in the root stack. */
export const RootScreens = {
  today: 'todayTab',
  move: 'moveTab',
  mind: 'mindTab',
  chat: 'chatTab',
  browse: 'browseTab',
} as const;

export type TabName = (typeof RootScreens)[keyof typeof RootScreens];

const tab = (screen: TabName) => ({ name: 'tabbar', params: { screen } });

/** Where each tab is found in the root stack. */
export const NESTED_SCREEN_INDEX: Readonly<Record<TabName, { name: string; params: { screen: TabName } }>> = {
  browseTab: tab('browseTab'),
  chatTab: tab('chatTab'),
  mindTab: tab('mindTab'),
  todayTab: tab('todayTab'),
  moveTab: tab('moveTab'),
};

/** Routes that are no screen of their own, so that seeing them is not reported. */
export const ANALYTICS_SCREEN_BLACKLIST: readonly string[] = ['tabbar'];

/** Routes that show one chat channel: a new post there needs no banner. */
export const CONVERSATION_ROUTES: readonly string[] = ['conversation', 'newConversation', 'healthProfileConversation'];

/** Routes on which new posts of the current channel are fetched. */
export const CURRENT_CHANNEL_POLL_ROUTES: readonly string[] = [
  'conversation',
  'newConversation',
  'healthProfileConversation',
];

export const NOTIFICATION_BLACKLIST_ROUTES: readonly string[] = ['videoCall', 'incomingCall'];

export const PREVENT_DARK_MODE_RESTART_ROUTES: readonly string[] = ['videoCall', 'incomingCall'];

/** Screen names in the reports, where they differ from the route's or must outlive a change of it. */
export const ANALYTICS_NAME_MAP: Readonly<Record<string, string>> = {
  loading: 'splash',
  microAppDrawer: 'microApp',
  infoWarning_uniqueIdError: 'signupErrorUniqueId',
  infoWarning_invitedEmailError: 'signupErrorInvitedEmail',
  infoWarning_invitedEmailErrorWithOrgEnrolmentCode: 'signupErrorInvitedEmail',
  infoWarning_needHelp: 'signupErrorNeedHelp',
  infoWarning_multipleMatches: 'signupErrorMultipleMatches',
  infoWarning_enrolmentCode: 'signupErrorEnrolmentCode',
  infoWarning_unknownError: 'signupErrorUnknownError',
  infoWarning_noInvitationsFound: 'noInvitationsFound',
  infoWarning_notInvitedByEmail: 'deferredEnrolmentEmailError',
  newProfile: 'onboardingProfileScreen',
  geolocationService: 'requestGeolocationSystemAccess',
  updateGeolocation: 'requestGeolocationPermission',
  pushNotificationPermission: 'requestNotificationPermission',
  family: 'familyList',
  inviteFamilyMember: 'inviteAdultDependent',
  newDependent: 'inviteAdultDependent',
  dependentProfile: 'viewChildDependent',
  updateDependentPhotoId: 'viewChildDependentPhotoId',
  dependentConsent: 'inviteChildDependentConsent',
  account: 'account',
  todayTab: 'todayScreen',
  legal: 'infoLegal',
  updatePhotoId: 'viewPhotoId',
  addPayment: 'payment',
  emptyPayment: 'payment',
  conversation: 'chat',
  serviceCategory: 'secondaryScreen',
  cmsScreen: 'articlesTipsContent',
  bodyPart: 'bodyPartPicker',
  promotedContent: 'promotedContentScreen',
  scheduledLocalNotificationList: 'scheduledLocalNotificationListScreen',
  wcChallengeTeam: 'wellnessCentreTeamDetail',
  claimAccessScreen: 'claimAccess',
  eligibilityClaimScreen: 'eligibilityClaimScreen',
  claimAccessSuccessScreen: 'claimAccessSuccess',
  challengedEnrolmentsSearchScreen: 'enrolmentMultipleMatches',
  checkEmail: 'checkEmailScreen',
  challengedEnrolmentUniqueId: 'enrolmentUniqueId',
  profile: 'profile',
  seeMoreActiveHistory: 'seeMoreCompleteActiveHistory',
  browseTab: 'browseScreen',
  chatTab: 'chatScreen',
  mindTab: 'mindScreen',
  moveTab: 'moveScreen',
};
