import { lazyScreen } from '../Navigation/lazyScreen';
import type { FamilyMember } from '../Services/memberRecords';
import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    account: typeof en;
  }
}

declare module '../Navigation/routes' {
  interface RouteParams {
    account: undefined;
    profile: undefined;
    editProfile: undefined;
    security: undefined;
    notifications: undefined;
    benefits: undefined;
    legal: undefined;
    closeAccount: undefined;
    contactUs: undefined;
    family: undefined;
    inviteFamilyMember: undefined;
    newDependent: undefined;
    dependentConsent: undefined;
    updatePhotoId: undefined;
    viewPayment: undefined;
    emptyPayment: undefined;
    changeEmail: undefined;
    verifyNewEmail: undefined;
    dependentProfile: { childId: string };
    updateDependentPhotoId: { childProfile: FamilyMember };
    /** The id of the payment that will be made with the card. */
    addPayment: { chargeId?: string };
    changeEmailConfirmation: { email: string };
    verifyNewEmailResult: {
      success?: boolean;
      email?: string;
      errorType?: 'tokenExpired' | 'tokenInvalid' | 'emailChangeError';
    };
  }
}

const Payment = lazyScreen(() => import('./PaymentScreen'));
const PhotoId = lazyScreen(() => import('./PhotoIdScreen'));

/** The member's profile and family, payment, security and support. */
export const account: Feature = {
  screens: [
    {
      name: 'account',
      group: 'header',
      screen: lazyScreen(() => import('./AccountScreen')),
      title: 'AccountScreen.title',
      reportedAs: 'account',
      opensFromLinks: true,
    },
    {
      name: 'profile',
      group: 'header',
      screen: lazyScreen(() => import('./ProfileScreen')),
      title: 'ProfileScreen.title',
      reportedAs: 'profile',
      opensFromLinks: true,
    },
    {
      name: 'editProfile',
      group: 'header',
      screen: lazyScreen(() => import('./UpdateProfileScreen')),
      title: 'UpdateProfileScreen.title',
      opensFromLinks: true,
    },
    {
      name: 'security',
      group: 'header',
      screen: lazyScreen(() => import('./SecurityScreen')),
      opensFromLinks: true,
    },
    {
      name: 'notifications',
      group: 'header',
      screen: lazyScreen(() => import('./NotificationsScreen')),
      opensFromLinks: true,
    },
    {
      name: 'benefits',
      group: 'header',
      screen: lazyScreen(() => import('./BenefitsScreen')),
      opensFromLinks: true,
    },

    // Documents and support
    {
      name: 'legal',
      group: 'header',
      screen: lazyScreen(() => import('./LegalScreen')),
      title: 'LegalScreen.title',
      reportedAs: 'infoLegal',
      opensFromLinks: true,
    },
    {
      name: 'closeAccount',
      group: 'header',
      screen: lazyScreen(() => import('./CloseAccount')),
      title: 'LegalScreen.closeAccount',
      opensFromLinks: true,
    },
    {
      name: 'contactUs',
      group: 'header',
      screen: lazyScreen(() => import('./ContactUsScreen')),
      opensFromLinks: true,
    },

    // The family. Links can't open a child's profile.
    {
      name: 'family',
      group: 'header',
      screen: lazyScreen(() => import('./FamilyScreen')),
      title: 'FamilyScreen.title',
      reportedAs: 'familyList',
      opensFromLinks: true,
    },
    {
      name: 'inviteFamilyMember',
      group: 'header',
      screen: lazyScreen(() => import('./InviteFamilyMemberScreen')),
      title: 'FamilyScreen.addAdult.title',
      reportedAs: 'inviteAdultDependent',
      opensFromLinks: true,
    },
    {
      name: 'newDependent',
      group: 'header',
      screen: lazyScreen(() => import('./AddDependentScreen')),
      title: 'FamilyScreen.AddDependentScreen.add.title',
      reportedAs: 'inviteAdultDependent',
      opensFromLinks: true,
    },
    {
      name: 'dependentProfile',
      group: 'header',
      screen: lazyScreen(() => import('./DependentProfileScreen')),
      title: 'FamilyScreen.DependentProfileScreen.title',
      reportedAs: 'viewChildDependent',
    },
    {
      name: 'dependentConsent',
      group: 'header',
      screen: lazyScreen(() => import('./DependentConsentScreen')),
      title: 'DependentConsentScreen.title',
      reportedAs: 'inviteChildDependentConsent',
    },
    {
      name: 'updatePhotoId',
      group: 'header',
      screen: PhotoId,
      title: 'PhotoIdScreen.title',
      reportedAs: 'viewPhotoId',
      opensFromLinks: true,
    },
    {
      name: 'updateDependentPhotoId',
      group: 'header',
      screen: PhotoId,
      title: 'PhotoIdScreen.title',
      reportedAs: 'viewChildDependentPhotoId',
    },

    // The card on file
    {
      name: 'addPayment',
      group: 'header',
      screen: lazyScreen(() => import('./AddPaymentScreen')),
      title: 'PaymentScreen.add.title',
      options: { hideBackButton: true },
      reportedAs: 'payment',
      opensFromLinks: true,
    },
    { name: 'viewPayment', group: 'header', screen: Payment, title: 'PaymentScreen.title', opensFromLinks: true },
    {
      name: 'emptyPayment',
      group: 'header',
      screen: Payment,
      title: 'PaymentScreen.title',
      reportedAs: 'payment',
      opensFromLinks: true,
    },

    // The address for signing in. Only the e-mailed link can open the pages that confirm a new one.
    {
      name: 'changeEmail',
      group: 'header',
      screen: lazyScreen(() => import('./ChangeEmailScreen')),
      title: 'ChangeEmailScreen.title',
      opensFromLinks: true,
    },
    {
      name: 'changeEmailConfirmation',
      group: 'header',
      screen: lazyScreen(() => import('./ChangeEmailConfirmationScreen')),
    },
    {
      name: 'verifyNewEmail',
      group: 'transparentModal',
      screen: lazyScreen(() => import('./VerifyNewEmailScreen')),
      opensFromLinks: true,
    },
    {
      name: 'verifyNewEmailResult',
      group: 'transparentModal',
      screen: lazyScreen(() => import('./VerifyNewEmailResultScreen')),
    },
  ],
  texts: { en, fr },
};
