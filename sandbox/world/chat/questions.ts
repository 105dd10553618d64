import type { Text } from '../content/text';
import type { Area } from '../wellBeing';
import type { Said } from './voice';

/** A question or message from the bot. */
export type Question = Said & {
  /** The name under which the answer is stored. Without a name, this is only a message. */
  name?: string;
  /** Options for questions that fill the screen. */
  fullscreen?: Record<string, unknown>;
};

type Choice = { id: string; display: Text; [field: string]: unknown };

const choice = (id: string, en: string, fr: string, more: Record<string, unknown> = {}): Choice => ({
  id,
  display: { en, fr },
  ...more,
});

const yesNo = (yes: Text, no: Text) => [
  { id: 'yes', display: yes },
  { id: 'no', display: no },
];

export const pickOne = (name: string, message: Text, choices: Choice[], more: Record<string, unknown> = {}) => ({
  name,
  message,
  props: { type: 'prompt_choice_single', utterance: `utter_ask_${name}`, choices, ...more },
});

export const tellUs: Question = {
  name: 'details',
  message: { en: 'Tell us a little more, in your own words.', fr: 'Dites-nous-en un peu plus, dans vos mots.' },
  props: { type: 'prompt_text', placeholder_text: { en: 'What is going on?', fr: 'Que se passe-t-il?' } },
};

export const matter = pickOne('matter', { en: 'What is the matter?', fr: 'Qu’est-ce qui ne va pas?' }, [
  choice('headache', 'Headache', 'Mal de tête'),
  choice('rash', 'Rash', 'Éruption cutanée'),
  choice('tooth', 'Toothache', 'Mal de dents'),
  choice('mood', 'Low mood', 'Baisse de moral'),
  choice('prescription', 'Medication', 'Médicaments'),
  choice('other', 'Something else', 'Autre chose'),
]);

export const symptoms: Question = {
  name: 'symptoms',
  message: {
    en: 'What bothers you? Choose all that apply.',
    fr: 'Qu’est-ce qui vous gêne? Choisissez tout ce qui s’applique.',
  },
  props: {
    type: 'prompt_choice_multi',
    utterance: 'utter_ask_symptoms',
    minimum_selection: 1,
    maximum_selection: 4,
    choices: [
      choice('fever', 'Fever', 'Fièvre'),
      choice('nausea', 'Nausea', 'Nausée'),
      choice('throat', 'Sore throat', 'Mal de gorge'),
      choice('cough', 'Cough', 'Toux'),
      choice('stomach', 'Stomach ache', 'Mal de ventre'),
      choice('light', 'Light hurts my eyes', 'La lumière me fait mal aux yeux'),
      choice('other', 'Something else', 'Autre chose'),
    ],
  },
};

const strength = ['0', '1', '2', '3', '4'].map((id) => {
  const ends: Record<string, Text> = {
    0: { en: 'Hardly at all', fr: 'Presque pas' },
    4: { en: 'Unbearably', fr: 'Terriblement' },
  };
  return { id, display: { en: id, fr: id }, ...(ends[id] && { description: ends[id] }) };
});

export const howMuch: Question = {
  ...pickOne('how_much', { en: 'How much does it hurt?', fr: 'À quel point avez-vous mal?' }, strength, {
    choices_display_variant: 'horizontal',
  }),
  fullscreen: { transition_direction: 'horizontal' },
};

/** A short wait with a message for each step. */
export const readThrough: Question = {
  ...pickOne(
    'agreed',
    { en: 'Thank you. A nurse can help you with this.', fr: 'Merci. Une infirmière peut vous aider.' },
    [choice('yes', 'Talk to a nurse', 'Parler à une infirmière')],
  ),
  fullscreen: {
    pulsating: true,
    loading: {
      steps: [
        { en: 'Reading your answers', fr: 'Lecture de vos réponses' },
        { en: 'Looking for a nurse who is free', fr: 'Recherche d’une infirmière disponible' },
      ],
    },
  },
};

/** `day` is in the format of the app's calendar card. */
export const dentistCall = (day: string): Question => ({
  ...pickOne(
    'dentist_call',
    { en: 'A dentist could call you tomorrow.', fr: 'Un dentiste pourrait vous appeler demain.' },
    yesNo({ en: 'That suits me', fr: 'Cela me convient' }, { en: 'I would rather write', fr: 'Je préfère écrire' }),
    { description: { en: 'A nurse is there for you until then.', fr: 'Une infirmière est là pour vous d’ici là.' } },
  ),
  fullscreen: {
    layout_style: 'skip_button',
    description_style: 'card_with_aside',
    description_heading: 'Simon Gagné',
    description_subheading: { en: 'Dentist', fr: 'Dentiste' },
    description_title: { en: '10:00 – 10:30 AM', fr: '10 h – 10 h 30' },
    description_aside: day,
    description_content: { en: 'Toothache', fr: 'Mal de dents' },
  },
});

export const since: Question = {
  name: 'since',
  message: {
    en: 'Since when, and what have you tried already?',
    fr: 'Depuis quand, et qu’avez-vous déjà essayé?',
  },
  props: {
    type: 'prompt_text',
    placeholder_text: { en: 'Since yesterday evening…', fr: 'Depuis hier soir…' },
  },
  fullscreen: { animate_answer: true },
};

export const wantsPicture: Question = {
  ...pickOne(
    'wants_picture',
    { en: 'Would a picture help us?', fr: 'Une photo nous aiderait-elle?' },
    yesNo({ en: 'Add a picture', fr: 'Ajouter une photo' }, { en: 'Continue without one', fr: 'Continuer sans photo' }),
  ),
  fullscreen: { layout_style: 'skip_button' },
};

export const picture: Question = {
  name: 'picture',
  message: { en: 'Please choose your picture or document.', fr: 'Choisissez votre photo ou votre document.' },
  props: {
    type: 'prompt_file',
    utterance: 'utter_ask_picture',
    description: {
      en: 'Daylight and a close-up show it best.',
      fr: 'C’est à la lumière du jour et de près qu’on voit le mieux.',
    },
  },
  fullscreen: {
    animate_answer: true,
    description_style: 'card',
    description_heading: { en: 'Your nurses say', fr: 'Vos infirmières disent' },
  },
};

export const prescriptionPlace = pickOne(
  'prescription_place',
  { en: 'Where is your current prescription?', fr: 'Où se trouve votre ordonnance actuelle?' },
  [
    choice('pharmacy', 'At my pharmacy', 'À ma pharmacie'),
    // The app recognises this answer by its text.
    choice('elsewhere', 'Somewhere else', 'Autre part'),
  ],
);

const MEDICATIONS: [group: string, en: string, fr: string][] = [
  ['allergy', 'Cetirizine', 'Cétirizine'],
  ['allergy', 'Loratadine', 'Loratadine'],
  ['asthma', 'Salbutamol', 'Salbutamol'],
  ['asthma', 'Fluticasone', 'Fluticasone'],
  ['heart', 'Amlodipine', 'Amlodipine'],
  ['heart', 'Ramipril', 'Ramipril'],
  ['heart', 'Atorvastatin', 'Atorvastatine'],
  ['mood', 'Escitalopram', 'Escitalopram'],
  ['mood', 'Sertraline', 'Sertraline'],
  ['thyroid', 'Levothyroxine', 'Lévothyroxine'],
];

export const medications = MEDICATIONS.map(([group, en, fr]) => choice(en.toLowerCase(), en, fr, { group_id: group }));

export const medication: Question = {
  name: 'medication',
  message: { en: 'Which medication would you like to renew?', fr: 'Quel médicament souhaitez-vous renouveler?' },
  props: {
    type: 'prompt_choice_search',
    utterance: 'utter_ask_drug_name',
    title: { en: 'Medication', fr: 'Médicament' },
    placeholder_text: { en: 'Search by name', fr: 'Chercher par nom' },
    search_source: '/chat/search/medications',
    choices: medications,
    group_data: {
      allergy: { display: { en: 'Allergies', fr: 'Allergies' } },
      asthma: { display: { en: 'Asthma', fr: 'Asthme' } },
      heart: { display: { en: 'Heart and blood pressure', fr: 'Cœur et tension' } },
      mood: { display: { en: 'Mood and anxiety', fr: 'Humeur et anxiété' } },
      thyroid: { display: { en: 'Thyroid', fr: 'Thyroïde' } },
    },
    payload: { slot: 'drug_name' },
  },
};

export const pharmacy: Question = {
  name: 'pharmacy',
  message: { en: 'Which pharmacy should we send it to?', fr: 'À quelle pharmacie devons-nous l’envoyer?' },
  props: {
    type: 'prompt_address',
    title: { en: 'Your pharmacy', fr: 'Votre pharmacie' },
    placeholder_text: { en: 'Name or address', fr: 'Nom ou adresse' },
    place_type: 'establishment',
    payload: { slot: 'pharmacy' },
  },
};

/** Each region is a rectangle: left, top, right and bottom, as fractions of the picture's size. */
export const tension: Question = {
  name: 'tension',
  message: { en: 'Where do you feel the tension?', fr: 'Où sentez-vous la tension?' },
  props: {
    type: 'prompt_choice_image_map',
    title: { en: 'Your back', fr: 'Votre dos' },
    image_source: '/chat/pictures/back.png',
    image_metadata: {
      neck: { coords: [0.4, 0.02, 0.6, 0.19] },
      left_shoulder: { coords: [0.1, 0.21, 0.38, 0.42] },
      right_shoulder: { coords: [0.62, 0.21, 0.9, 0.42] },
      upper_back: { coords: [0.26, 0.44, 0.74, 0.66] },
      lower_back: { coords: [0.28, 0.69, 0.72, 0.95] },
    },
    choices: [
      choice('neck', 'Neck', 'Cou'),
      choice('left_shoulder', 'Left shoulder', 'Épaule gauche'),
      choice('right_shoulder', 'Right shoulder', 'Épaule droite'),
      choice('upper_back', 'Upper back', 'Haut du dos'),
      choice('lower_back', 'Lower back', 'Bas du dos'),
    ],
    minimum_selection: 1,
    maximum_selection: 3,
    map_title: { en: 'Picture', fr: 'Image' },
    map_icon: 'human',
    list_title: { en: 'List', fr: 'Liste' },
    list_icon: 'format-list-bulleted',
    list_metadata: [
      {
        display: { en: 'Neck and shoulders', fr: 'Cou et épaules' },
        choices: ['neck', 'left_shoulder', 'right_shoulder'],
      },
      { display: { en: 'Back', fr: 'Dos' }, choices: ['upper_back', 'lower_back'] },
    ],
    payload: { slot: 'tension' },
  },
};

export const headache: Question = {
  name: 'headache',
  message: { en: 'Where does your head hurt?', fr: 'Où avez-vous mal à la tête?' },
  props: {
    type: 'prompt_choice_image_map',
    title: { en: 'Your head', fr: 'Votre tête' },
    image_source: '/chat/pictures/head.png',
    image_metadata: {
      forehead: { coords: [0.11, 0.09, 0.39, 0.33] },
      right_temple: { coords: [0.05, 0.35, 0.13, 0.62] },
      left_temple: { coords: [0.37, 0.35, 0.45, 0.62] },
      eyes: { coords: [0.145, 0.35, 0.355, 0.49] },
      back_of_head: { coords: [0.61, 0.12, 0.89, 0.64] },
      neck: { coords: [0.67, 0.73, 0.83, 0.96] },
    },
    choices: [
      choice('forehead', 'Forehead', 'Front'),
      choice('left_temple', 'Left temple', 'Tempe gauche'),
      choice('right_temple', 'Right temple', 'Tempe droite'),
      choice('eyes', 'Around the eyes', 'Autour des yeux'),
      choice('back_of_head', 'Back of the head', 'Arrière de la tête'),
      choice('neck', 'Neck', 'Cou'),
    ],
    minimum_selection: 1,
    map_title: { en: 'Picture', fr: 'Image' },
    map_icon: 'human',
    list_title: { en: 'List', fr: 'Liste' },
    list_icon: 'format-list-bulleted',
    list_metadata: [
      {
        display: { en: 'From the front', fr: 'De face' },
        choices: ['forehead', 'left_temple', 'right_temple', 'eyes'],
      },
      { display: { en: 'From behind', fr: 'De dos' }, choices: ['back_of_head', 'neck'] },
    ],
    payload: { slot: 'headache' },
  },
};

const howOften = [
  choice('0', 'Not at all', 'Jamais'),
  choice('1', 'Several days', 'Plusieurs jours'),
  choice('2', 'Most days', 'La plupart des jours'),
  choice('3', 'Nearly every day', 'Presque tous les jours'),
];

const severalAtOnce = (name: string, asked: [id: string, title: Text][]): Question => ({
  name,
  message: {
    en: 'Over the last two weeks, how often was this the case?',
    fr: 'Au cours des deux dernières semaines, à quelle fréquence était-ce le cas?',
  },
  props: {
    type: 'prompt_multi_subprompt',
    payload: { slot: name },
    prompts: asked.map(([id, title]) => ({
      type: 'prompt_choice_single',
      title,
      payload: { slot: id },
      choices: howOften,
    })),
  },
});

export const lowMood = severalAtOnce('low_mood', [
  ['joy', { en: 'Little joy in what you do', fr: 'Peu de joie dans ce que vous faites' }],
  ['sadness', { en: 'Feeling low or without hope', fr: 'Sentiment de tristesse ou de découragement' }],
]);

export const worry = severalAtOnce('worry', [
  ['nerves', { en: 'Feeling nervous or on edge', fr: 'Nervosité ou tension' }],
  ['thoughts', { en: 'Worries that would not stop', fr: 'Inquiétudes impossibles à arrêter' }],
]);

const AREA_QUESTIONS: Record<Area, Text> = {
  mood: { en: 'How often were you in a good mood?', fr: 'À quelle fréquence étiez-vous de bonne humeur?' },
  stress: { en: 'How often did you feel calm?', fr: 'À quelle fréquence vous sentiez-vous calme?' },
  move: { en: 'How often did you feel like moving?', fr: 'À quelle fréquence aviez-vous envie de bouger?' },
  sleep: { en: 'How often did you wake up rested?', fr: 'À quelle fréquence vous réveilliez-vous en forme?' },
  interest: {
    en: 'How often did your days interest you?',
    fr: 'À quelle fréquence vos journées vous intéressaient-elles?',
  },
};

export const wellBeing = Object.entries(AREA_QUESTIONS).map(
  ([area, message]): Question => ({
    ...pickOne(
      area,
      message,
      ['0', '1', '2', '3', '4'].map((id) => {
        const ends: Record<string, Text> = { 0: { en: 'Never', fr: 'Jamais' }, 4: { en: 'Always', fr: 'Toujours' } };
        return { id, display: { en: id, fr: id }, ...(ends[id] && { description: ends[id] }) };
      }),
      {
        choices_display_variant: 'horizontal',
        description: { en: 'Think of the last two weeks.', fr: 'Pensez aux deux dernières semaines.' },
      },
    ),
    fullscreen: { transition_direction: 'horizontal' },
  }),
);

export const healthProfile: Question[] = [
  pickOne('smoking', { en: 'Do you smoke?', fr: 'Fumez-vous?' }, [
    choice('no', 'No', 'Non'),
    choice('former', 'Not any more', 'Plus maintenant'),
    choice('yes', 'Yes', 'Oui'),
  ]),
  {
    name: 'conditions',
    message: { en: 'Do you live with any of these?', fr: 'Vivez-vous avec l’un de ces problèmes de santé?' },
    props: {
      type: 'prompt_choice_multi',
      choices: [
        choice('asthma', 'Asthma', 'Asthme'),
        choice('diabetes', 'Diabetes', 'Diabète'),
        choice('pressure', 'High blood pressure', 'Haute pression'),
        choice('migraine', 'Migraine', 'Migraine'),
      ],
    },
  },
  {
    name: 'allergies',
    message: { en: 'Are you allergic to anything?', fr: 'Avez-vous des allergies?' },
    props: {
      type: 'prompt_text',
      placeholder_text: { en: 'Penicillin, peanuts, no…', fr: 'Pénicilline, arachides, non…' },
    },
  },
];

export const cancelReason = pickOne(
  'cancel_reason',
  {
    en: 'No problem. May we ask why you are cancelling?',
    fr: 'Pas de problème. Pouvons-nous savoir pourquoi vous annulez?',
  },
  [
    choice('better', 'I feel better', 'Je vais mieux'),
    choice('time', 'The time no longer suits me', 'L’heure ne me convient plus'),
    choice('elsewhere', 'I found help elsewhere', 'J’ai trouvé de l’aide ailleurs'),
    choice('other', 'Another reason', 'Une autre raison'),
  ],
);

/** Older types of questions, which still appear in conversations. */
const devices = [
  { text: { en: 'A phone', fr: 'Un téléphone' }, value: 'phone' },
  { text: { en: 'A computer', fr: 'Un ordinateur' }, value: 'computer' },
];

export const device: Question = {
  name: 'device',
  message: { en: 'On which device do you use the app?', fr: 'Sur quel appareil utilisez-vous l’application?' },
  props: {
    question: {
      type: 'multiChoiceQuestion',
      guid: 'device-1',
      question_id: 'device',
      reply_props: {},
      data: { choices: devices },
      note: '',
    },
    choices: devices,
  },
};

const slot = (name: string, en: string, fr: string) => ({
  ...choice(name, en, fr),
  slot: name,
  true_value: 'yes',
  false_value: 'no',
});

const tickMany = (name: string, message: Text, choices: Choice[]): Question => ({
  name,
  message,
  props: { type: 'multiSelect.v1', question_type: 'multiSelect', requested_slot: name, choices },
});

export const trouble = tickMany('trouble', { en: 'What happens?', fr: 'Que se passe-t-il?' }, [
  slot('sign_in', 'I cannot sign in', 'Je ne peux pas me connecter'),
  slot('slow', 'The app is slow', 'L’application est lente'),
  slot('missing', 'Something is missing', 'Il manque quelque chose'),
]);

export const covidSymptoms = tickMany(
  'covid',
  { en: 'Do you have any of these?', fr: 'Avez-vous l’un de ces symptômes?' },
  [slot('fever', 'Fever', 'Fièvre'), slot('cough', 'Cough', 'Toux'), slot('smell', 'Loss of smell', 'Perte d’odorat')],
);

export const findPharmacy: Question = {
  name: 'find_pharmacy',
  message: { en: 'Which pharmacy is near you?', fr: 'Quelle pharmacie est près de chez vous?' },
  props: {
    type: 'findAddress.v1',
    button: { en: 'Find a pharmacy', fr: 'Trouver une pharmacie' },
    place_type: 'establishment',
    payload_template: '/answer_question{"find_pharmacy":%VALUE%}',
  },
};

const onTheBody = (name: string, message: Text, body: 'male' | 'female', allow_none: boolean): Question => ({
  name,
  message,
  props: {
    type: 'bodyPartSelector.v1',
    question_id: name,
    resource_id: body,
    config: { allow_none, min_selection_count: 1, max_selection_count: 5 },
    question: { type: 'bodyPart', reply_props: {} },
  },
});

export const whereItHurts = (body: 'male' | 'female') =>
  onTheBody(
    'pain_location',
    { en: 'Does it hurt somewhere? Show me where.', fr: 'Avez-vous mal quelque part? Montrez-moi où.' },
    body,
    true,
  );

export const whereTheSkinIs = (body: 'male' | 'female') =>
  onTheBody(
    'skin_location',
    { en: 'Where is your skin affected?', fr: 'Où votre peau est-elle touchée?' },
    body,
    false,
  );
