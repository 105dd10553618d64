import { entryId, type Text } from '../content/text';
import { DAY_MS } from '../days';
import { calendarLink } from './documents';
import type { Question } from './questions';
import type { Said } from './voice';

/** Posts with more than text. */

export const calendarCard = (title: Text, start: number, end: number): Question => ({
  message: { en: 'Add it to your calendar, if you like.', fr: 'Ajoutez-le à votre agenda, si vous le souhaitez.' },
  props: {
    type: 'prompt_choice_single',
    utterance: 'utter_calendar_url',
    choices: [
      {
        id: 'event',
        display: title,
        link: { en: calendarLink(title.en, start, end), fr: calendarLink(title.fr, start, end) },
      },
    ],
  },
});

export const articleCard: Question = {
  message: { en: 'This may help you tonight.', fr: 'Ceci pourrait vous aider ce soir.' },
  props: {
    type: 'prompt_choice_single',
    choices: [
      {
        id: 'article',
        display: { en: 'Read', fr: 'Lire' },
        link: `/audio/${entryId('sleepMeditation')}`,
        context: { link_type: 'cms' },
      },
    ],
  },
};

export const resourceCard: Question = {
  message: { en: 'Here is more to read about it.', fr: 'Voici de quoi en lire davantage.' },
  props: { resource: { en: '/web/en-ca/faq', fr: '/web/fr-faq' } },
};

/** The app loads the results from another service, which may fail. */
export const resultsCard: Question = {
  message: {
    en: 'Your blood test is back, and all is well.',
    fr: 'Les résultats de votre prise de sang sont arrivés, et tout va bien.',
  },
  props: { extra_props_source: '/chat/extra/blood-test' },
};

export const profileLink: Question = {
  message: { en: 'You can check your details any time.', fr: 'Vous pouvez vérifier vos données en tout temps.' },
  props: {
    type: 'prompt_choice_single',
    choices: [
      { id: 'profile', display: { en: 'Open my profile', fr: 'Ouvrir mon profil' }, link: 'profile', context: {} },
    ],
  },
};

type Booking = {
  appointmentType: string;
  memberId: string;
  guardianId: string;
  title: Text;
  providerId?: number;
};

const bookingFields = ({ appointmentType, providerId }: Booking, now: number) => ({
  date_from: new Date(now).toISOString(),
  date_until: new Date(now + 14 * DAY_MS).toISOString(),
  appointment_type: appointmentType,
  requested_slot: 'consult_slot',
  ...(providerId && { provider_id: providerId }),
});

export const bookingQuestion = (booking: Booking, now: number, more = {}): Question => ({
  name: 'booking',
  message: { en: 'When would suit you?', fr: 'Quel moment vous conviendrait?' },
  props: {
    type: 'prompt_booking',
    title: { en: 'Choose a time', fr: 'Choisissez un moment' },
    ...bookingFields(booking, now),
    appointment_title: booking.title,
    member_id: Number(booking.memberId),
    ...(booking.guardianId !== booking.memberId && { guardian_id: Number(booking.guardianId) }),
    payload: { slot: 'consult_slot' },
    ...more,
  },
});

/** A card that opens the booking, as in older conversations. */
export const bookingCard = (booking: Booking, now: number, more = {}): Question => ({
  name: 'booking_card',
  message: { en: 'Choose a time that suits you', fr: 'Choisissez un moment qui vous convient' },
  props: {
    type: 'microAppCta.v1',
    microapp: {
      id: 'selfScheduling',
      ...bookingFields(booking, now),
      patient_id: Number(booking.memberId),
      ...(booking.guardianId !== booking.memberId && { guardian_id: Number(booking.guardianId) }),
      episode_title: booking.title,
      ...more,
    },
  },
});

export const paymentCard = (chargeId: string, amount: string, description: Text): Said => ({
  type: 'custom_tessarin_system',
  message: { en: 'Payment request', fr: 'Demande de paiement' },
  props: { type: 'charge', amount, description, href: `https://care.tessarin.example/v1/charges/${chargeId}` },
});

export const carePlanCard = (encounterId: number): Said => ({
  message: { en: 'Your care plan is ready.', fr: 'Votre plan de soins est prêt.' },
  props: {
    actions: [
      {
        uri: `https://care.tessarin.example/encounter/${encounterId}`,
        text: { en: 'Care plan', fr: 'Plan de soins' },
      },
    ],
  },
});
