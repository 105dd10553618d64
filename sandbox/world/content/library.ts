import type { PictureName } from './drawings';
import type { Text } from './text';

export type Level = 'beginner' | 'intermediate' | 'advanced';

export type LibraryEntry = {
  kind: 'article' | 'video' | 'audio';
  title: Text;
  category: string;
  subcategory: string;
  /** Missing if the duration is unknown. */
  minutes?: number;
  level?: Level;
  picture: PictureName;
  /**
   * The text of an article, with "## " before headings and blank lines between paragraphs. For recordings, a short
   * description.
   */
  text: Text;
  /** The service that a member needs to see this. Without it, all members with the library see it. */
  service?: string;
  /** Members with this content tag see this entry first. */
  tag?: string;
  /** Links to another host, as an editor might do by mistake. */
  linksElsewhere?: boolean;
};

const movement: Record<string, LibraryEntry> = {
  morningStretch: {
    kind: 'video',
    title: { en: 'Ten gentle stretches for the morning', fr: 'Dix étirements doux pour le matin' },
    category: 'Training',
    subcategory: 'Mobility',
    minutes: 8,
    level: 'beginner',
    picture: 'stretch',
    text: {
      en: 'Wake up your neck, back and hips. You can do all of it in pyjamas.',
      fr: 'Réveillez le cou, le dos et les hanches. Tout se fait en pyjama.',
    },
  },
  deskBreak: {
    kind: 'video',
    title: { en: 'Undo a day at the desk', fr: 'Défaire une journée au bureau' },
    category: 'Training',
    subcategory: 'Mobility',
    minutes: 5,
    level: 'beginner',
    picture: 'desk',
    text: {
      en: 'Five minutes for wrists, shoulders and the lower back, beside your chair.',
      fr: 'Cinq minutes pour les poignets, les épaules et le bas du dos, à côté de votre chaise.',
    },
  },
  briskWalk: {
    kind: 'audio',
    title: { en: 'A brisk walk with company', fr: 'Une marche rapide en bonne compagnie' },
    category: 'Training',
    subcategory: 'Cardio',
    minutes: 20,
    level: 'beginner',
    picture: 'morning',
    text: {
      en: 'Put on your shoes and headphones: a coach tells you when to speed up and when to look around.',
      fr: 'Mettez vos chaussures et vos écouteurs : un entraîneur vous dit quand accélérer et quand regarder le paysage.',
    },
  },
  quietCardio: {
    kind: 'video',
    title: { en: 'Cardio your downstairs neighbour will like', fr: 'Du cardio qui plaira aux voisins du dessous' },
    category: 'Training',
    subcategory: 'Cardio',
    minutes: 20,
    level: 'intermediate',
    picture: 'run',
    text: { en: 'A full workout without a single jump.', fr: 'Un entraînement complet sans un seul saut.' },
  },
  homeStrength: {
    kind: 'video',
    title: { en: 'Strong at home, no equipment', fr: 'La force à la maison, sans équipement' },
    category: 'Training',
    subcategory: 'Strength',
    minutes: 25,
    level: 'intermediate',
    picture: 'strength',
    text: {
      en: 'Squats, planks and a chair that does not roll.',
      fr: 'Des flexions, des planches et une chaise qui ne roule pas.',
    },
  },
  deepCore: {
    kind: 'video',
    title: { en: 'Twelve minutes of core work', fr: 'Douze minutes pour le tronc' },
    category: 'Training',
    subcategory: 'Strength',
    minutes: 12,
    level: 'advanced',
    picture: 'strength',
    text: { en: 'Short, and harder than it looks.', fr: 'Court, et plus difficile qu’il n’y paraît.' },
  },
  firstFive: {
    kind: 'article',
    title: { en: 'Your first five kilometres', fr: 'Vos cinq premiers kilomètres' },
    category: 'Training',
    subcategory: 'Cardio',
    minutes: 4,
    picture: 'run',
    text: {
      en: 'Running is for everyone who owns a pair of shoes and some patience. The patience matters more.\n\n## Start slower than you think\n\nRun for one minute, walk for two, and repeat that eight times. If you can still talk in whole sentences, the pace is right. Do it three times a week, with a day of rest in between.\n\n## Add a little each week\n\nMake the running parts one minute longer each week. After two months most people run for half an hour without stopping.\n\n## When to stop\n\nTired legs are fine. Sharp pain, chest pain or dizziness are not: stop, and talk to a professional before you go on.',
      fr: 'La course est à la portée de quiconque possède des chaussures et un peu de patience. La patience compte davantage.\n\n## Partez plus lentement que prévu\n\nCourez une minute, marchez-en deux, et recommencez huit fois. Si vous pouvez encore parler en phrases complètes, le rythme est bon. Faites-le trois fois par semaine, avec un jour de repos entre chaque sortie.\n\n## Ajoutez-en un peu chaque semaine\n\nAllongez d’une minute les parties de course chaque semaine. Après deux mois, la plupart des gens courent une demi-heure sans s’arrêter.\n\n## Quand s’arrêter\n\nDes jambes fatiguées, c’est normal. Une douleur vive, une douleur à la poitrine ou des étourdissements ne le sont pas : arrêtez-vous et parlez-en à un professionnel avant de continuer.',
    },
  },
};

const mind: Record<string, LibraryEntry> = {
  slowBreaths: {
    kind: 'audio',
    title: { en: 'Four slow breaths', fr: 'Quatre respirations lentes' },
    category: 'Mindfulness',
    subcategory: 'Stress',
    minutes: 3,
    level: 'beginner',
    picture: 'breath',
    text: {
      en: 'For the moment before a meeting, a call or a difficult door.',
      fr: 'Pour l’instant qui précède une réunion, un appel ou une porte difficile à pousser.',
    },
  },
  bodyScan: {
    kind: 'audio',
    title: { en: 'From head to toe', fr: 'De la tête aux pieds' },
    category: 'Mindfulness',
    subcategory: 'Stress',
    minutes: 15,
    level: 'beginner',
    picture: 'sea',
    text: {
      en: 'A slow tour of the body that lets each part rest.',
      fr: 'Un tour du corps, tout en lenteur, qui laisse chaque partie se reposer.',
    },
  },
  sleepMeditation: {
    kind: 'audio',
    title: { en: 'A guided walk into sleep', fr: 'Une marche guidée vers le sommeil' },
    category: 'Mindfulness',
    subcategory: 'Sleep',
    minutes: 30,
    level: 'beginner',
    picture: 'night',
    text: {
      en: 'A quiet voice, a forest path, and no need to hear the end.',
      fr: 'Une voix calme, un sentier en forêt, et nul besoin d’entendre la fin.',
    },
  },
  grounding: {
    kind: 'video',
    title: {
      en: 'When worry rises: five things you can see',
      fr: 'Quand l’inquiétude monte\u00a0: cinq choses que vous voyez',
    },
    category: 'Mindfulness',
    subcategory: 'Stress',
    minutes: 6,
    level: 'intermediate',
    picture: 'sea',
    text: {
      en: 'A simple exercise that brings you back to the room you are in.',
      fr: 'Un exercice simple qui vous ramène dans la pièce où vous êtes.',
    },
  },
  bedtime: {
    kind: 'article',
    title: { en: 'A bedtime that works', fr: 'Une heure du coucher qui fonctionne' },
    category: 'Mindfulness',
    subcategory: 'Sleep',
    minutes: 3,
    picture: 'night',
    text: {
      en: 'Good sleep begins in the morning: get up at the same time each day, weekends included. The body sets its clock by it.\n\n## The last hour\n\nDim the lights, put the phone in another room, and do something a little boring. Write tomorrow’s list now, so that it does not write itself at two in the morning.\n\n## If you lie awake\n\nAfter about twenty minutes, get up and read under a soft light until you are sleepy. A bed is for sleeping, not for trying to.\n\nIf you sleep badly three nights a week for more than a month, talk to a professional. There are good treatments, and most need no pills.',
      fr: 'Le bon sommeil commence le matin : levez-vous à la même heure chaque jour, même la fin de semaine. C’est ainsi que le corps règle son horloge.\n\n## La dernière heure\n\nTamisez la lumière, laissez le téléphone dans une autre pièce et faites quelque chose d’un peu ennuyeux. Écrivez tout de suite la liste du lendemain, pour qu’elle ne s’écrive pas toute seule à deux heures du matin.\n\n## Si le sommeil ne vient pas\n\nAprès une vingtaine de minutes, levez-vous et lisez sous une lumière douce jusqu’à ce que le sommeil vienne. Un lit sert à dormir, pas à essayer de dormir.\n\nSi vous dormez mal trois nuits par semaine depuis plus d’un mois, parlez-en à un professionnel. Il existe de bons traitements, et la plupart se passent de comprimés.',
    },
  },
  burnoutStages: {
    kind: 'article',
    title: { en: 'Burnout comes in five stages', fr: 'L’épuisement vient en cinq étapes' },
    category: 'Work',
    subcategory: 'Balance',
    minutes: 4,
    picture: 'cup',
    text: {
      en: 'Burnout rarely arrives overnight. Knowing its stages helps you turn back early.\n\n## The five stages\n\nFirst comes enthusiasm: you say yes to everything. Then the first tired weeks. Then stress that no longer leaves on weekends. Then exhaustion, when small tasks feel like hills. At last it becomes the way things are.\n\n## The way back\n\nAt any stage, start with one thing that you can drop this week. Tell one person how you are. Plan rest as you plan meetings.\n\nFrom the third stage on, do not do it alone. Your care team can help, and so can your doctor.',
      fr: 'L’épuisement arrive rarement du jour au lendemain. En connaître les étapes aide à rebrousser chemin assez tôt.\n\n## Les cinq étapes\n\nD’abord l’enthousiasme : vous dites oui à tout. Puis les premières semaines de fatigue. Puis un stress qui ne part plus la fin de semaine. Puis l’épuisement, quand les petites tâches ressemblent à des côtes. Enfin, cela devient la normale.\n\n## Le chemin du retour\n\nQuelle que soit l’étape, commencez par une chose que vous pouvez laisser tomber cette semaine. Dites à une personne comment vous allez. Planifiez le repos comme vous planifiez les réunions.\n\nÀ partir de la troisième étape, ne restez pas sans aide. Votre équipe de soins peut vous aider, votre médecin aussi.',
    },
  },
  nightShifts: {
    kind: 'article',
    title: { en: 'Sleeping between night shifts', fr: 'Dormir entre les quarts de nuit' },
    category: 'Mindfulness',
    subcategory: 'Sleep',
    minutes: 1,
    picture: 'night',
    tag: 'boreal',
    text: {
      en: 'Wear sunglasses on the way home, and go to bed within the hour. A dark, cool room makes the day feel like night.\n\nEat something light before the shift and little during it. On your last night, sleep only until noon: the next evening you will be tired at the right time.',
      fr: 'Portez des lunettes de soleil sur le chemin du retour et couchez-vous dans l’heure. Une chambre sombre et fraîche donne au jour des airs de nuit.\n\nMangez léger avant le quart et peu pendant. Après la dernière nuit, ne dormez que jusqu’à midi : le soir venu, la fatigue arrivera au bon moment.',
    },
  },
  creativity: {
    kind: 'article',
    title: { en: 'Make something badly', fr: 'Créez quelque chose, même mal' },
    category: 'Mindfulness',
    subcategory: 'Mood',
    minutes: 2,
    picture: 'paint',
    text: {
      en: 'Ten minutes with clay, a pencil or a ukulele can lift a grey day. The result does not matter. That is the whole secret.\n\n## Why it helps\n\nHands that are busy give the head a rest. And a thing that did not exist this morning is a small proof that today was not empty.\n\n## Try tonight\n\nDraw your cup without looking at the paper. Laugh. Draw it again.',
      fr: 'Dix minutes avec de l’argile, un crayon ou un ukulélé peuvent éclaircir une journée grise. Le résultat n’a pas d’importance. C’est là tout le secret.\n\n## Pourquoi cela aide\n\nDes mains occupées reposent la tête. Et une chose qui n’existait pas ce matin est une petite preuve que la journée n’a pas été vide.\n\n## À essayer ce soir\n\nDessinez votre tasse sans regarder la feuille. Riez. Recommencez.',
    },
  },
};

const everydayLife: Record<string, LibraryEntry> = {
  tenMinuteLunch: {
    kind: 'article',
    title: { en: 'Lunch in ten minutes', fr: 'Un dîner en dix minutes' },
    category: 'Nutrition',
    subcategory: 'Cooking',
    minutes: 2,
    picture: 'bowl',
    tag: 'fernhill',
    text: {
      en: 'A good lunch has three parts: something green, something that fills, something you look forward to.\n\n## Three that always work\n\nChickpeas, cucumber and feta with lemon. Yesterday’s rice with an egg and frozen peas. Whole-grain bread, tuna, and an apple cut into it.\n\nKeep a tin of beans at work. It has saved many afternoons.',
      fr: 'Un bon dîner compte trois éléments : du vert, du nourrissant et quelque chose dont on se réjouit.\n\n## Trois valeurs sûres\n\nPois chiches, concombre et féta au citron. Le riz d’hier avec un œuf et des pois surgelés. Du pain complet, du thon et une pomme en morceaux.\n\nGardez une boîte de haricots au travail. Elle a sauvé bien des après-midi.',
    },
  },
  lentilSoup: {
    kind: 'video',
    title: { en: 'One soup for the whole week', fr: 'Une soupe pour toute la semaine' },
    category: 'Nutrition',
    subcategory: 'Cooking',
    minutes: 12,
    level: 'beginner',
    picture: 'bowl',
    text: {
      en: 'Fiona cooks lentils, and shows how to make them new each day.',
      fr: 'Fiona cuisine des lentilles et montre comment les renouveler chaque jour.',
    },
  },
  waterMyth: {
    kind: 'article',
    title: { en: 'Do you really need eight glasses?', fr: 'Faut-il vraiment huit verres d’eau?' },
    category: 'Nutrition',
    subcategory: 'Habits',
    picture: 'water',
    text: {
      en: 'Probably not exactly eight. Soup, fruit and coffee count too.\n\nDrink when you are thirsty, more when it is hot or when you move, and look at the colour: pale yellow is fine. Some heart and kidney conditions have their own rules. If you have one, ask your care team.',
      fr: 'Sans doute pas exactement huit. La soupe, les fruits et le café comptent aussi.\n\nBuvez quand vous avez soif, davantage quand il fait chaud ou que vous bougez, et regardez la couleur : jaune pâle, c’est bien. Certaines maladies du cœur et des reins ont leurs propres règles. Si vous en avez une, demandez à votre équipe de soins.',
    },
  },
  hardTalk: {
    kind: 'article',
    title: { en: 'A hard talk with your manager', fr: 'Une conversation difficile avec votre gestionnaire' },
    category: 'Work',
    subcategory: 'Balance',
    minutes: 3,
    picture: 'together',
    text: {
      en: 'The talk you put off is usually shorter than the nights you spend on it.\n\n## Before\n\nWrite one sentence that says what you need. “I need two mornings a week without meetings” is better than “I have too much to do.”\n\n## During\n\nSay it first, then be quiet. Ask what would make it possible. Agree on a date to look at it again.',
      fr: 'La conversation que l’on reporte est souvent plus courte que les nuits qu’on y passe.\n\n## Avant\n\nÉcrivez une phrase qui dit ce dont vous avez besoin. « J’ai besoin de deux matinées sans réunion par semaine » vaut mieux que « J’ai trop de travail ».\n\n## Pendant\n\nDites-la d’abord, puis taisez-vous. Demandez ce qui rendrait la chose possible. Convenez d’une date pour en reparler.',
    },
  },
  farParents: {
    kind: 'article',
    title: { en: 'Caring for a parent who lives far away', fr: 'Prendre soin d’un parent qui vit au loin' },
    category: 'Family',
    subcategory: 'Elders',
    minutes: 3,
    picture: 'together',
    text: {
      en: 'You cannot be there every day. You can be regular.\n\n## Share the list\n\nWrite down who does what: groceries, pills, the Sunday call. Ask a neighbour for one small thing. People like to be asked.\n\n## Look after the one who cares\n\nThat is you. Our counsellors know the programs in your province, and have time for a talk.',
      fr: 'Vous ne pouvez pas être là tous les jours. Vous pouvez être là régulièrement.\n\n## Partagez la liste\n\nÉcrivez qui fait quoi : l’épicerie, les médicaments, l’appel du dimanche. Demandez une petite chose à un voisin. Les gens aiment qu’on leur demande.\n\n## Prenez soin de la personne aidante\n\nC’est vous. Nos conseillers connaissent les programmes de votre province et ont du temps pour en parler.',
    },
  },
  firstBudget: {
    kind: 'article',
    title: { en: 'A budget in one evening', fr: 'Un budget en une soirée' },
    category: 'Money',
    subcategory: 'Basics',
    minutes: 2,
    picture: 'coins',
    linksElsewhere: true,
    text: {
      en: 'Take three months of bank statements, a pot of tea and three colours.\n\nMark what you must pay, what you like to pay, and what surprised you. Start with the surprises: cancel two of them tonight, and move that amount to a savings account on payday.',
      fr: 'Prenez trois mois de relevés bancaires, une théière et trois couleurs.\n\nMarquez ce que vous devez payer, ce que vous aimez payer et ce qui vous étonne. Commencez par les surprises : annulez-en deux ce soir et virez ce montant dans un compte d’épargne le jour de la paie.',
    },
  },
  doctorOntario: {
    kind: 'article',
    title: { en: 'Finding a family doctor in Ontario', fr: 'Trouver un médecin de famille en Ontario' },
    category: 'Family',
    subcategory: 'Care near you',
    minutes: 1,
    picture: 'book',
    text: {
      en: 'Put your name on the province’s list, and ask your pharmacist which clinics take new patients: they often know first. Until you have found someone, our nurses can renew most prescriptions.',
      fr: 'Inscrivez-vous sur la liste de la province et demandez à votre pharmacien quelles cliniques acceptent de nouveaux patients : il le sait souvent avant tout le monde. D’ici là, notre personnel infirmier peut renouveler la plupart des ordonnances.',
    },
  },
  doctorQuebec: {
    kind: 'article',
    title: { en: 'Finding a family doctor in Quebec', fr: 'Trouver un médecin de famille au Québec' },
    category: 'Family',
    subcategory: 'Care near you',
    minutes: 1,
    picture: 'book',
    text: {
      en: 'Put your name on the province’s waiting list, and keep your details there up to date. Until a clinic calls, our nurses can renew most prescriptions.',
      fr: 'Inscrivez-vous au guichet d’accès de la province et gardez-y vos renseignements à jour. D’ici à ce qu’une clinique vous appelle, notre personnel infirmier peut renouveler la plupart des ordonnances.',
    },
  },
  kidneyKitchen: {
    kind: 'article',
    title: { en: 'Cooking for kidneys', fr: 'Cuisiner pour ses reins' },
    category: 'Nutrition',
    subcategory: 'Cooking',
    minutes: 2,
    picture: 'bowl',
    service: 'somatus_kidney_care',
    text: {
      en: 'Less salt, smaller portions of protein, and herbs by the handful. Your care team sets your own limits.',
      fr: 'Moins de sel, de plus petites portions de protéines et des herbes à pleines mains. Votre équipe de soins fixe vos propres limites.',
    },
  },
};

/** All articles, videos and sounds, by name. */
export const library: Record<string, LibraryEntry> = { ...movement, ...mind, ...everydayLife };

/** The three parts of the library, as the tabs show them, with their categories in order. */
export const feeds: Record<string, string[]> = {
  moveWorkoutsFeed: ['Training'],
  mindWorkoutsFeed: ['Mindfulness'],
  browseLibraryFeed: ['Nutrition', 'Work', 'Family', 'Money', 'Mindfulness', 'Training'],
};

/** The names of categories and subcategories for members. */
export const shelfNames: Record<string, Text> = {
  Training: { en: 'Workouts', fr: 'Entraînements' },
  Mobility: { en: 'Loosen up', fr: 'S’assouplir' },
  Cardio: { en: 'Get your heart going', fr: 'Faire battre le cœur' },
  Strength: { en: 'Get stronger', fr: 'Se renforcer' },
  Mindfulness: { en: 'Calm', fr: 'Calme' },
  Stress: { en: 'When it is all too much', fr: 'Quand c’est trop' },
  Sleep: { en: 'Sleep better', fr: 'Mieux dormir' },
  Mood: { en: 'Brighter days', fr: 'Des jours plus clairs' },
  Nutrition: { en: 'Eat well', fr: 'Bien manger' },
  Cooking: { en: 'In the kitchen', fr: 'Dans la cuisine' },
  Habits: { en: 'Small habits', fr: 'Petites habitudes' },
  Work: { en: 'Work', fr: 'Travail' },
  Balance: { en: 'Keep your balance', fr: 'Garder l’équilibre' },
  Family: { en: 'Family', fr: 'Famille' },
  Elders: { en: 'Aging parents', fr: 'Des parents qui vieillissent' },
  'Care near you': { en: 'Care near you', fr: 'Des soins près de chez vous' },
  Money: { en: 'Money', fr: 'Argent' },
  Basics: { en: 'First steps', fr: 'Premiers pas' },
};
