import type { Appointment } from '../appointments';
import type { Text } from '../content/text';
import { languageOf } from '../members';
import { bookAppointment, clockOfMember, freeSlots, isFree, maySpeakFor } from '../schedule';
import type { World } from '../world';
import { cardAnswerOf } from './answers';
import { bookedTime, confirmTime, shownTime } from './bookedTime';
import { bookingCard, bookingQuestion, calendarCard } from './cards';
import { BOT, setHeader } from './channels';
import { handOver } from './nurse';
import * as questions from './questions';
import { pickOne } from './questions';
import { answered, forWhom, patientOf, type Script, type Step, type Talk, textsOf } from './talk';
import { say } from './voice';

const A_WEEK = 604_800_000;

const COUNSELLING = 'eap_mhs_initial';
const counselling: Text = { en: 'Talk with a specialist', fr: 'Rencontre avec un spécialiste' };

/** Offers one early time with each counsellor. */
export const counsellors: Step = ({ member }, world) => {
  const now = world.chat.clock.now();
  const slots = freeSlots(world, COUNSELLING, now + 3_600_000, now + A_WEEK, clockOfMember(world, member));
  const first = slots.filter(
    ({ practitioner }, index) => slots.findIndex((one) => one.practitioner === practitioner) === index,
  );
  return {
    name: 'counsellor',
    message: {
      en: 'These people can help you. Whom would you like to meet?',
      fr: 'Ces personnes peuvent vous aider. Qui souhaitez-vous rencontrer?',
    },
    props: {
      type: 'prompt_provider_list',
      choices: [
        ...first.map(({ practitioner, start }) => ({
          id: `${practitioner.id}-${start}`,
          type: 'appointment',
          provider_id: practitioner.id,
          display: shownTime(world, start, member),
        })),
        { id: 'more', type: 'skip', display: { en: 'More options', fr: 'Plus de choix' } },
      ],
    },
    fullscreen: {
      loading: {
        steps: [
          { en: 'Reading your answers', fr: 'Lecture de vos réponses' },
          { en: 'Finding people who can help', fr: 'Recherche des bonnes personnes' },
        ],
      },
    },
  };
};

const ownTime: Step = (talk) =>
  answered(talk, 'counsellor', 'more')
    ? bookingQuestion(
        { appointmentType: COUNSELLING, memberId: talk.member.id, guardianId: talk.member.id, title: counselling },
        Date.now(),
      )
    : null;

function confirm({ episode }: Talk, world: World, title: Text, start: number, end: number): void {
  confirmTime(world, episode, BOT, start);
  say(world, episode, BOT, calendarCard(title, start, end));
}

const bookedIn = ({ answers }: Talk) => bookedTime(answers.booking?.props ?? cardAnswerOf(answers.booking_card) ?? {});

function meetCounsellor(talk: Talk, world: World): void {
  const { member, episode, answers } = talk;
  setHeader(world.chat, episode.id, textsOf(talk, 'weight') || counselling[languageOf(member)]);
  episode.health_issue_type_id ??= 'app-mental-health';
  const [id, start] = (answers.counsellor?.ids[0] ?? '').split('-').map(Number);
  const practitioner = world.careTeam.find((one) => one.id === id);
  const booked = bookedIn(talk);
  if (practitioner && start && isFree(world, practitioner, COUNSELLING, start)) {
    const place = {
      memberId: member.id,
      practitioner,
      type: COUNSELLING,
      start,
      episodeId: episode.id,
    };
    bookAppointment(world, place);
    confirm(talk, world, counselling, start, start + 1_800_000);
  } else if (booked) {
    confirm(talk, world, counselling, booked.start, booked.end);
  } else {
    const told = textsOf(talk, 'weight');
    handOver(world, episode, { to: 503, concern: told, healthIssueType: 'app-mental-health', told });
  }
}

export const mentalHealth: Script = {
  steps: [
    pickOne(
      'weight',
      { en: 'Hello{name}. What’s weighing on you most?', fr: 'Bonjour{name}. Qu’est-ce qui vous pèse le plus?' },
      [
        { id: 'stress', display: { en: 'Stress', fr: 'Le stress' } },
        { id: 'sleep', display: { en: 'Poor sleep', fr: 'Le manque de sommeil' } },
        { id: 'sadness', display: { en: 'Sadness', fr: 'La tristesse' } },
        { id: 'other', display: { en: 'Something else', fr: 'Autre chose' } },
      ],
    ),
    questions.lowMood,
    questions.worry,
    counsellors,
    ownTime,
  ],
  finish: meetCounsellor,
};

const nutritionTitle: Text = { en: 'Talk with the dietitian', fr: 'Rencontre avec la diététiste' };

export const nutrition: Script = {
  steps: [
    forWhom,
    questions.tellUs,
    (talk, world) =>
      bookingQuestion(
        {
          appointmentType: 'eap_dietitian_initial',
          memberId: patientOf(talk, world),
          guardianId: talk.member.id,
          title: nutritionTitle,
        },
        Date.now(),
      ),
  ],
  finish(talk, world) {
    const booked = bookedIn(talk);
    setHeader(world.chat, talk.episode.id, nutritionTitle[languageOf(talk.member)]);
    if (booked) return confirm(talk, world, nutritionTitle, booked.start, booked.end);
    handOver(world, talk.episode, {
      to: 505,
      concern: nutritionTitle[languageOf(talk.member)],
      healthIssueType: 'app-physical-health',
      told: textsOf(talk, 'details'),
    });
  },
};

/** The appointment that the app refers to, if it belongs to the member's family. */
function named({ member, slots }: Talk, world: World): Appointment | undefined {
  const id = String(slots.appointment_id_for_status_update);
  return world.appointments.find((one) => String(one.id) === id && maySpeakFor(world, member, one.memberId));
}

const cancelled: Text = {
  en: 'Your appointment is cancelled. Write to us here whenever you need us.',
  fr: 'Votre rendez-vous est annulé. Écrivez-nous ici dès que vous avez besoin de nous.',
};

/** Members may leave without answering, and would think that the appointment is cancelled. */
const stillStands: Text = {
  en: 'Why would you like to cancel? Your appointment stands until you answer.',
  fr: 'Pourquoi souhaitez-vous annuler? Votre rendez-vous est maintenu jusqu’à votre réponse.',
};

export const cancelling: Script = {
  steps: [
    (talk, world) =>
      named(talk, world)?.status === 'confirmed'
        ? { ...questions.cancelReason, message: stillStands }
        : questions.cancelReason,
  ],
  finish(talk, world) {
    const appointment = named(talk, world);
    if (appointment) appointment.status = 'cancelled';
    const unknown = { en: 'We cannot find that appointment any more.', fr: 'Nous ne trouvons plus ce rendez-vous.' };
    say(world, talk.episode, BOT, { message: appointment ? cancelled : unknown });
  },
};

export const failedCancelling: Script = {
  steps: [
    {
      message: {
        en: 'We could not cancel your appointment just now. It still stands. Somebody will look into it with you.',
        fr: 'Nous n’avons pas pu annuler votre rendez-vous. Il tient toujours. Quelqu’un va s’en occuper avec vous.',
      },
    },
  ],
  finish: ({ episode }, world) =>
    handOver(world, episode, { to: 501, concern: '', healthIssueType: 'app-physical-health', told: '' }),
};

export const rescheduling: Script = {
  steps: [
    (talk, world) => {
      const appointment = named(talk, world);
      if (!appointment) return null;
      return bookingCard(
        {
          appointmentType: appointment.appointment_type,
          memberId: appointment.memberId,
          guardianId: talk.member.id,
          providerId: appointment.practitionerId,
          title: { en: 'Consultation', fr: 'Consultation' },
        },
        world.chat.clock.now(),
        { is_rescheduling: true, appointment_id: appointment.scheduleId },
      );
    },
  ],
  finish(talk, world) {
    const appointment = named(talk, world);
    const booked = bookedIn(talk);
    if (appointment && booked) {
      appointment.status = 'rescheduled';
      return confirm(talk, world, { en: 'Consultation', fr: 'Consultation' }, booked.start, booked.end);
    }
    const kept = { en: 'Your appointment stays as it is.', fr: 'Votre rendez-vous reste tel quel.' };
    say(world, talk.episode, BOT, { message: appointment?.status === 'confirmed' ? kept : cancelled });
  },
};
