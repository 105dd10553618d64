import { handOver } from './nurse';
import * as questions from './questions';
import { pickOne } from './questions';
import { answered, drawnAs, forWhom, type Script, type Step, textsOf } from './talk';

const picture: Step = (talk) => (answered(talk, 'wants_picture', 'yes') ? questions.picture : null);

const headache: Step = (talk) => (answered(talk, 'symptoms', 'headache') ? questions.headache : null);
/** Comes last: it is asked in the chat, and whatever else follows would fill the screen again. */
const skin: Step = (talk) =>
  answered(talk, 'symptoms', 'skin') ? questions.whereTheSkinIs(drawnAs(talk.member)) : null;

export const intake: Script = {
  steps: [forWhom, questions.symptoms, headache, questions.since, questions.wantsPicture, picture, skin],
  finish: (talk, world) =>
    handOver(world, talk.episode, {
      to: 501,
      concern: textsOf(talk, 'symptoms').split(', ')[0] ?? '',
      healthIssueType: 'app-physical-health',
      told: textsOf(talk, 'symptoms', 'since'),
    }),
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

/** A subject, a few words, and somebody who knows about it. */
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
