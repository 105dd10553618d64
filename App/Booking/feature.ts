import { lazyScreen } from '../Navigation/lazyScreen';
import { forMember } from '../Session/memberWork';
import { SESSION_ENDS } from '../Session/routines/sessionScope';
import { every, latest, lazily } from '../Store/bindings';
import type { Feature } from '../Store/feature';
import type { MemberAppointment } from './memberAppointments';
import {
  type AppointmentBookingState,
  AppointmentBookingTypes,
  appointmentBookingReducer,
} from './state/appointmentBooking';
import { type ProviderBookingState, providerBookingActions, providerBookingReducer } from './state/providerBooking';
import { type QuestionsState, questionActions, questionsReducer } from './state/questions';
import { en } from './texts/en';
import { fr } from './texts/fr';
import { UpcomingAppointments } from './UpcomingAppointments';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    booking: typeof en;
  }
}

declare module '../Store/rootReducer' {
  interface LateSlices {
    appointmentBooking: AppointmentBookingState;
    providerBooking: ProviderBookingState;
    bookingQuestions: QuestionsState;
  }
}
declare module '../Navigation/routes' {
  interface RouteParams {
    upcomingAppointment: { appointment?: MemberAppointment };
    practitionerProfile: { userAppId: string; profileId?: string };
  }
}

const code = () => import('./routines');
const work = forMember(code);

/** Booking appointments with the care team, and the list of upcoming ones. */
export const booking: Feature = {
  slices: {
    appointmentBooking: appointmentBookingReducer,
    providerBooking: providerBookingReducer,
    bookingQuestions: questionsReducer,
  },
  routines: [
    // `every` is safe here, because the routines themselves handle one request at a time for each question.
    every(questionActions.opened, ...work('openQuestion')),
    every(questionActions.declined, ...work('declineQuestion')),
    every(AppointmentBookingTypes.bookAppointment, ...work('bookAppointment')),
    every(providerBookingActions.createAppointment, ...work('createAppointment')),
    every(AppointmentBookingTypes.getAvailableAppointments, ...work('getAvailableAppointments')),
    latest(providerBookingActions.getAvailabilities, ...work('getAvailabilities')),
    latest(providerBookingActions.getProviders, ...work('getProviders')),
    latest(providerBookingActions.getProviderBio, ...work('getProviderBio')),
    latest(providerBookingActions.getProvidersAttributes, ...work('getProvidersAttributes')),
    latest(providerBookingActions.getAppointmentTypes, ...work('getAppointmentTypes')),
    latest(SESSION_ENDS, lazily(code, 'forgetAttempts')),
  ],
  screens: [
    {
      name: 'upcomingAppointment',
      group: 'plain',
      screen: lazyScreen(() => import('./UpcomingAppointmentScreen')),
      title: 'UpcomingAppointmentScreen.title',
      options: { headerShown: true },
    },
    {
      name: 'practitionerProfile',
      group: 'header',
      screen: lazyScreen(() => import('./PractitionerScreen')),
      title: 'PractitionerScreen.title',
      opensFromLinks: true,
    },
  ],
  home: { UpcomingAppointments },
  posts: { ProviderList: lazyScreen(() => import('./ProviderList')) },
  answerForms: {
    prompt_booking: lazyScreen(() => import('./IntakeBooking')),
    prompt_provider_list: lazyScreen(() => import('./IntakeProviderList')),
  },
  texts: { en, fr },
};
