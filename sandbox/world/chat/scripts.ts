import type { Member } from '../members';
import { type Answers, AREAS, addAssessment } from '../wellBeing';
import { cancelling, counsellors, failedCancelling, mentalHealth, nutrition, rescheduling } from './bookingScripts';
import {
  articleCard,
  bookingCard,
  bookingQuestion,
  calendarCard,
  profileLink,
  resourceCard,
  resultsCard,
} from './cards';
import { BOT } from './channels';
import { coach, consult, covid, intake, prescription, support } from './intakeScripts';
import * as questions from './questions';
import { pickOne } from './questions';
import { drawnAs, forWhom, type Script } from './talk';
import { say } from './voice';

const wellBeing: Script = {
  steps: questions.wellBeing,
  finish({ answers, member, episode, slots }, world) {
    const given = Object.fromEntries(AREAS.map((area) => [area, Number(answers[area]?.ids[0])])) as Answers;
    const { score } = addAssessment(world.wellBeing, member.id, given);
    const message = {
      en: 'Thank you{name}. Your well-being score today is {score} out of 100. We have some ideas for you.',
      fr: 'Merci{name}. Votre score de bien-être est aujourd’hui de {score} sur 100. Nous avons quelques idées pour vous.',
    };
    const props = {
      type: 'prompt_choice_single',
      choices: [
        {
          id: 'result',
          display: { en: 'See my score', fr: 'Voir mon score' },
          link: 'wellBeingIndex',
          context: { link_type: 'REPLACE', result: score },
        },
      ],
      ...(slots.fullscreen_enabled === true && { member_app_fullscreen: { progress: { current: 5, total: 5 } } }),
    };
    say(world, episode, BOT, { message, props }, { score: String(score) });
  },
};

const healthProfile: Script = {
  steps: questions.healthProfile,
  finish({ slots, episode }, world) {
    // This follows a full-screen question, so it must fill the screen, too.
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
  next: ({ answers }) => answers.need?.ids[0] ?? 'intake',
};

const consultationOf = ({ id }: Member) => ({
  appointmentType: 'pc_initial_short',
  memberId: id,
  guardianId: id,
  title: { en: 'Consultation', fr: 'Consultation' },
});

/** Shows every type of question, and then every type of card. */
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
    ({ member }) => bookingQuestion(consultationOf(member), Date.now()),
    questions.picture,
    questions.device,
    questions.trouble,
    questions.findPharmacy,
    ({ member }) => questions.whereItHurts(drawnAs(member)),
    ({ member }) => bookingCard(consultationOf(member), Date.now()),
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
  sexual_health: intake,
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
  // The schedule has already cancelled the appointment.
  set_cancellation_reason_only: cancelling,
  failed_cancel_appointment: failedCancelling,
  reschedule_appt: rescheduling,
  every_question: everyQuestion,
};

const REASONS: Record<string, Script> = { prescription, mental_health: mentalHealth };

export const scriptFor = (intent: string, slots: Record<string, unknown>): Script =>
  (intent === 'intake' && REASONS[String(slots.reason_for_consult)]) || scripts[intent] || greeting;
