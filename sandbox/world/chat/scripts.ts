import type { Appointment } from '../appointments';
import type { Text } from '../content/text';
import type { Episode } from '../episodes';
import { familyOf } from '../families';
import { languageOf, type Member } from '../members';
import { bookAppointment, freeSlots, maySpeakFor } from '../schedule';
import { type Answers, AREAS, addAssessment } from '../wellBeing';
import type { World } from '../world';
import type { Answer } from './answers';
import {
  articleCard,
  bookingCard,
  bookingQuestion,
  calendarCard,
  profileLink,
  resourceCard,
  resultsCard,
} from './cards';
import { BOT, setHeader } from './channels';
import { handOver } from './nurse';
import * as questions from './questions';
import { pickOne, type Question } from './questions';
import { say } from './voice';

/** The bot's conversation with a member: what it was told, and what the member has answered. */
export type Talk = {
  member: Member;
  episode: Episode;
  slots: Record<string, unknown>;
  answers: Record<string, Answer>;
};

export type Step = Question | ((talk: Talk, world: World) => Question | null);

export type Script = {
  steps: Step[];
  finish(talk: Talk, world: World): void;
  /** Another script to go on with. */
  next?(talk: Talk): string;
};

const answered = ({ answers }: Talk, name: string, id: string) => answers[name]?.ids.includes(id) ?? false;
const textsOf = ({ answers }: Talk, ...names: string[]) =>
  names.flatMap((name) => (answers[name]?.text ? [answers[name].text] : [])).join(', ');

const A_WEEK = 604_800_000;

// The sandbox's own clock is that of its members.
const localClock = () => -new Date().getTimezoneOffset() * 60_000;
const shownTime = (time: number, member: Member) =>
  new Intl.DateTimeFormat(`${languageOf(member)}-CA`, { weekday: 'long', hour: 'numeric', minute: '2-digit' }).format(
    time,
  );

const forWhom: Step = ({ member }, { families }) => {
  const children = familyOf(families, member)?.people.filter(({ type }) => type === 'child') ?? [];
  return {
    ...pickOne(
      'for_whom',
      { en: 'Hello{name}! Who needs care today?', fr: 'Bonjour{name}! Qui a besoin de soins aujourd’hui?' },
      [
        { id: 'me', display: { en: 'Me', fr: 'Moi' } },
        ...children.map(({ id, first_name }) => ({ id, display: { en: first_name ?? '', fr: first_name ?? '' } })),
        { id: 'other', display: { en: 'Somebody else', fr: 'Quelqu’un d’autre' } },
      ],
    ),
  };
};

/** Whose appointment it becomes. */
const patientOf = (talk: Talk, world: World) => {
  const id = talk.answers.for_whom?.ids[0] ?? '';
  return maySpeakFor(world, talk.member, id) ? id : talk.member.id;
};

const picture: Step = (talk) => (answered(talk, 'wants_picture', 'yes') ? questions.picture : null);

const intake: Script = {
  steps: [forWhom, questions.symptoms, questions.since, questions.wantsPicture, picture],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 501,
      concern: textsOf(talk, 'symptoms').split(', ')[0] ?? '',
      healthIssueType: 'app-physical-health',
      told: textsOf(talk, 'symptoms', 'since'),
    }),
};

const prescription: Script = {
  steps: [
    questions.prescriptionPlace,
    questions.medication,
    questions.pharmacy,
    {
      ...questions.wantsPicture,
      message: { en: 'Can you show us the label?', fr: 'Pouvez-vous nous montrer l’étiquette?' },
    },
    (talk) =>
      answered(talk, 'wants_picture', 'yes')
        ? { ...questions.picture, props: { type: 'prompt_file', utterance: 'utter_ask_prescription_picture' } }
        : null,
  ],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 501,
      concern: textsOf(talk, 'medication'),
      healthIssueType: 'hit-prescription',
      told: textsOf(talk, 'medication', 'pharmacy'),
    }),
};

const COUNSELLING = 'eap_mhs_initial';
const counselling: Text = { en: 'Talk with a specialist', fr: 'Rencontre avec un spécialiste' };

/** One early time of each counsellor. */
const counsellors: Step = (_talk, world) => {
  const now = Date.now();
  const slots = freeSlots(world, COUNSELLING, now + 3_600_000, now + A_WEEK, localClock());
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
          display: { en: shownTime(start, _talk.member), fr: shownTime(start, _talk.member) },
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

function confirm({ member, episode }: Talk, world: World, title: Text, start: number, end: number): void {
  const message = { en: 'You are booked for {time}. See you then!', fr: 'C’est réservé pour {time}. À bientôt!' };
  say(world, episode, BOT, { message }, { time: shownTime(start, member) });
  say(world, episode, BOT, calendarCard(title, start, end));
}

/** The time that the member has booked through the app, if there was one. */
function bookedTime({ answers }: Talk): { start: number; end: number } | null {
  const { is_booked, start_at, until_at, end_at } = answers.booking?.props ?? {};
  const start = Date.parse(String(start_at));
  if (!is_booked || Number.isNaN(start)) return null;
  return { start, end: Date.parse(String(until_at ?? end_at)) || start + 1_800_000 };
}

function meetCounsellor(talk: Talk, world: World): void {
  const { member, episode, answers } = talk;
  setHeader(world.chat, episode.id, textsOf(talk, 'weight') || counselling[languageOf(member)]);
  episode.health_issue_type_id ??= 'app-mental-health';
  const [id, start] = (answers.counsellor?.ids[0] ?? '').split('-').map(Number);
  const practitioner = world.careTeam.find((one) => one.id === id);
  const booked = bookedTime(talk);
  if (practitioner && start) {
    const place = {
      memberId: member.id,
      practitioner,
      type: COUNSELLING,
      start,
      episodeId: episode.id,
      byProvider: true,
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

const mentalHealth: Script = {
  steps: [
    pickOne(
      'weight',
      { en: 'Hello{name}. What weighs on you most?', fr: 'Bonjour{name}. Qu’est-ce qui vous pèse le plus?' },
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

const nutrition: Script = {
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
    const booked = bookedTime(talk);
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

/** A subject, a few words, and somebody who knows about it. */
const consult = (to: number, healthIssueType: string, subjects: [en: string, fr: string][]): Script => ({
  steps: [
    pickOne(
      'subject',
      { en: 'Hello{name}! What would you like to talk about?', fr: 'Bonjour{name}! De quoi aimeriez-vous parler?' },
      subjects.map(([en, fr], index) => ({ id: String(index), display: { en, fr } })),
    ),
    questions.tellUs,
  ],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to,
      concern: textsOf(talk, 'subject'),
      healthIssueType,
      told: textsOf(talk, 'subject', 'details'),
    }),
});

const support: Script = {
  steps: [questions.device, questions.trouble, questions.tellUs],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 506,
      concern: textsOf(talk, 'trouble') || textsOf(talk, 'device'),
      healthIssueType: 'app-technical-support',
      told: textsOf(talk, 'trouble', 'details'),
    }),
};

const covid: Script = {
  steps: [questions.covidSymptoms, questions.since],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 502,
      concern: 'COVID-19',
      healthIssueType: 'app-physical-health',
      told: textsOf(talk, 'covid', 'since'),
    }),
};

const coach: Script = {
  steps: [],
  finish: ({ episode }, world) =>
    handOver(world, episode, { to: 503, concern: 'Coaching', healthIssueType: 'app-mental-health', told: '' }),
};

const wellBeing: Script = {
  steps: questions.wellBeing,
  finish({ answers, member, episode }, world) {
    const given = Object.fromEntries(AREAS.map((area) => [area, Number(answers[area]?.ids[0])])) as Answers;
    const { score } = addAssessment(world.wellBeing, member.id, given);
    const message = {
      en: 'Thank you{name}. Your well-being score today is {score} out of 100. You will find it, with ideas for you, on your well-being page.',
      fr: 'Merci{name}. Votre score de bien-être est aujourd’hui de {score} sur 100. Vous le trouverez, avec des idées pour vous, sur votre page de bien-être.',
    };
    say(world, episode, BOT, { message }, { score: String(score) });
  },
};

const healthProfile: Script = {
  steps: questions.healthProfile,
  finish({ slots, episode }, world) {
    // It leads on from the full screen, so it has to fill the screen as well.
    say(world, episode, BOT, {
      message: {
        en: 'Thank you! Your care team now knows you a little better.',
        fr: 'Merci! Votre équipe de soins vous connaît un peu mieux.',
      },
      props: {
        type: 'prompt_choice_single',
        choices: [
          {
            id: 'done',
            display: { en: 'Done', fr: 'Terminé' },
            link: slots.exit_to_link ?? 'profile',
            context: { link_type: 'REPLACE' },
          },
        ],
        ...(slots.fullscreen_enabled === true && { member_app_fullscreen: { progress: { current: 4, total: 4 } } }),
      },
    });
  },
};

/** The appointment that the app names, if it is of this member's family. */
function named({ member, slots }: Talk, world: World): Appointment | undefined {
  const id = String(slots.appointment_id_for_status_update);
  return world.appointments.find((one) => String(one.id) === id && maySpeakFor(world, member, one.memberId));
}

const cancelled: Text = {
  en: 'Your appointment is cancelled. Write to us here whenever you need us.',
  fr: 'Votre rendez-vous est annulé. Écrivez-nous ici dès que vous avez besoin de nous.',
};

const cancelling: Script = {
  steps: [questions.cancelReason],
  finish(talk, world) {
    const appointment = named(talk, world);
    if (appointment) appointment.status = 'cancelled';
    const unknown = { en: 'We cannot find that appointment any more.', fr: 'Nous ne trouvons plus ce rendez-vous.' };
    say(world, talk.episode, BOT, { message: appointment ? cancelled : unknown });
  },
};

const failedCancelling: Script = {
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

const rescheduling: Script = {
  steps: [
    (talk, world) => {
      const appointment = named(talk, world);
      if (!appointment) return null;
      return bookingQuestion(
        {
          appointmentType: appointment.appointment_type,
          memberId: appointment.memberId,
          guardianId: talk.member.id,
          providerId: appointment.practitionerId,
          title: { en: 'Consultation', fr: 'Consultation' },
        },
        Date.now(),
        { is_rescheduling: true, appointment_id: appointment.scheduleId ?? String(appointment.id) },
      );
    },
  ],
  finish(talk, world) {
    const appointment = named(talk, world);
    const booked = bookedTime(talk);
    if (appointment && booked) {
      appointment.status = 'rescheduled';
      return confirm(talk, world, { en: 'Consultation', fr: 'Consultation' }, booked.start, booked.end);
    }
    const kept = { en: 'Your appointment stays as it is.', fr: 'Votre rendez-vous reste tel quel.' };
    say(world, talk.episode, BOT, { message: appointment?.status === 'confirmed' ? kept : cancelled });
  },
};

const greeting: Script = {
  steps: [
    pickOne(
      'need',
      { en: 'Hello{name}! What can we do for you?', fr: 'Bonjour{name}! Que pouvons-nous faire pour vous?' },
      [
        { id: 'intake', display: { en: 'A health question', fr: 'Une question de santé' } },
        { id: 'sexual_health', display: { en: 'Sexual health', fr: 'La santé sexuelle' }, group_id: 'sexual_health' },
        { id: 'mh_intake', display: { en: 'Something that weighs on me', fr: 'Quelque chose qui me pèse' } },
        { id: 'tech_support', display: { en: 'Help with the app', fr: 'De l’aide avec l’application' } },
      ],
    ),
  ],
  finish: () => {},
  next: ({ answers }) => answers.need?.ids[0]?.replace('sexual_health', 'intake') ?? 'intake',
};

/** Every form of question once, then every kind of card. */
const everyQuestion: Script = {
  steps: [
    forWhom,
    questions.symptoms,
    questions.since,
    questions.medication,
    questions.tension,
    questions.pharmacy,
    questions.lowMood,
    questions.worry,
    counsellors,
    ({ member }) =>
      bookingQuestion(
        {
          appointmentType: 'pc_initial_short',
          memberId: member.id,
          guardianId: member.id,
          title: { en: 'Consultation', fr: 'Consultation' },
        },
        Date.now(),
      ),
    questions.picture,
    questions.device,
    questions.trouble,
    questions.findPharmacy,
    ({ member }) => questions.whereItHurts(member.record.sex === 'male' ? 'male' : 'female'),
    ({ member }) =>
      bookingCard(
        {
          appointmentType: 'pc_initial_short',
          memberId: member.id,
          guardianId: member.id,
          title: { en: 'Consultation', fr: 'Consultation' },
        },
        Date.now(),
      ),
    () => calendarCard({ en: 'A walk', fr: 'Une promenade' }, Date.now() + 86_400_000, Date.now() + 90_000_000),
    articleCard,
    resourceCard,
    resultsCard,
    profileLink,
  ],
  finish: ({ episode }, world) => {
    say(world, episode, BOT, { message: { en: 'That was all of them!', fr: 'C’était la dernière!' } });
  },
};

const scripts: Record<string, Script> = {
  intake,
  prescription,
  mh_intake: mentalHealth,
  speak_mhs: mentalHealth,
  mental_health_stress_assessment: mentalHealth,
  mental_health_sad_questionnaire: mentalHealth,
  mental_health_covid19: covid,
  icbt_coach: coach,
  nutrition,
  family_relationships: consult(504, 'app-family-relationships', [
    ['My children', 'Mes enfants'],
    ['My partner', 'Ma relation de couple'],
    ['My parents', 'Mes parents'],
  ]),
  work_career: consult(504, 'app-work-career', [
    ['Too much work', 'La surcharge de travail'],
    ['A conflict', 'Un conflit'],
    ['A change of career', 'Un changement de carrière'],
  ]),
  financial: consult(506, 'app-financial', [
    ['My budget', 'Mon budget'],
    ['Debts', 'Des dettes'],
    ['Retirement', 'La retraite'],
  ]),
  legal: consult(506, 'app-legal', [
    ['My home', 'Mon logement'],
    ['Separation', 'Une séparation'],
    ['A will', 'Un testament'],
  ]),
  tech_support: support,
  wbi_assessment: wellBeing,
  health_profile: healthProfile,
  cancel_appointment: cancelling,
  // The schedule has already cancelled it.
  set_cancellation_reason_only: cancelling,
  failed_cancel_appointment: failedCancelling,
  reschedule_appt: rescheduling,
  every_question: everyQuestion,
};

const REASONS: Record<string, Script> = { prescription, mental_health: mentalHealth };

export const scriptFor = (intent: string, slots: Record<string, unknown>): Script =>
  (intent === 'intake' && REASONS[String(slots.reason_for_consult)]) || scripts[intent] || greeting;
