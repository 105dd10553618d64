import { handOver } from './nurse';
import * as questions from './questions';
import { pickOne, type Question } from './questions';
import { answered, drawnAs, forWhom, type Script, type Step, type Talk, textsOf } from './talk';

const picture: Step = (talk) => (answered(talk, 'wants_picture', 'yes') ? questions.picture : null);

const DAY = 86_400_000;

/** Asks this question only if the member has chosen one of these topics. */
const about =
  (matters: string[], question: Question | Exclude<Step, Question>): Step =>
  (talk, world) => {
    if (!matters.some((one) => answered(talk, 'matter', one))) return null;
    return typeof question === 'function' ? question(talk, world) : question;
  };

/** Other scripts take over for topics that don't need a nurse. */
const OTHER_SCRIPTS: Record<string, string> = { mood: 'mh_intake', prescription: 'prescription' };
const next = ({ answers }: Talk) => OTHER_SCRIPTS[answers.matter?.ids[0] ?? ''];

const unlessLedOn =
  (step: Step): Step =>
  (talk, world) =>
    next(talk) ? null : typeof step === 'function' ? step(talk, world) : step;

/** Asks for the problem, and for everything that a nurse needs to know about it. */
export const intake: Script = {
  steps: [
    forWhom,
    questions.matter,
    about(['headache', 'tooth'], questions.howMuch),
    about(['headache', 'other'], questions.symptoms),
    about(['headache'], questions.headache),
    about(['rash'], ({ member }) => questions.whereTheSkinIs(drawnAs(member))),
    about(['other'], ({ member }) => questions.whereItHurts(drawnAs(member))),
    unlessLedOn(questions.since),
    about(['rash', 'other'], questions.wantsPicture),
    picture,
    about(['tooth'], () => questions.dentistCall(new Date(Date.now() + DAY).toISOString().slice(0, 10))),
    unlessLedOn(questions.readThrough),
  ],
  finish(talk, world) {
    if (next(talk)) return;
    const told = textsOf(talk, 'symptoms', 'since');
    const concern = textsOf(talk, answered(talk, 'matter', 'other') ? 'symptoms' : 'matter').split(', ')[0] ?? '';
    handOver(world, talk.episode, { to: 501, concern, healthIssueType: 'app-physical-health', told });
  },
  next,
};

export const prescription: Script = {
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

/** Asks for a topic and a few words, and assigns a practitioner for it. */
export const consult = (to: number, healthIssueType: string, subjects: [en: string, fr: string][]): Script => ({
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

export const support: Script = {
  steps: [questions.device, questions.trouble, questions.tellUs],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 506,
      concern: textsOf(talk, 'trouble') || textsOf(talk, 'device'),
      healthIssueType: 'app-technical-support',
      told: textsOf(talk, 'trouble', 'details'),
    }),
};

export const covid: Script = {
  steps: [questions.covidSymptoms, questions.since],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 502,
      concern: 'COVID-19',
      healthIssueType: 'app-physical-health',
      told: textsOf(talk, 'covid', 'since'),
    }),
};

export const coach: Script = {
  steps: [],
  finish: ({ episode }, world) =>
    handOver(world, episode, { to: 503, concern: 'Coaching', healthIssueType: 'app-mental-health', told: '' }),
};
