import type { Practitioner } from '../careTeam';
import { drawPicture } from '../content/drawings';
import { DAY_MS } from '../days';
import { finishConsult } from '../encounters';
import type { Episode } from '../episodes';
import type { World } from '../world';
import { articleCard, bookingCard, calendarCard, carePlanCard, paymentCard, resourceCard, resultsCard } from './cards';
import { addFile, takeBack } from './channels';
import { pdfOf, pictureOf } from './documents';
import { findPharmacy, whereItHurts } from './questions';
import { readerLanguage, readerOf, type Said, say, setState } from './voice';

/** What a practitioner does when the member's text contains certain words. */
type Request = { words: RegExp; fulfil(world: World, episode: Episode, nurse: Practitioner): void };

const sends =
  (said: Said) =>
  (world: World, episode: Episode, { chatUserId }: Practitioner): void => {
    say(world, episode, chatUserId, said);
  };

function writeCarePlan(world: World, episode: Episode, { id, chatUserId }: Practitioner): void {
  const isFrench = readerLanguage(world, episode) === 'fr';
  const { id: encounterId } = finishConsult(world, episode, {
    practitionerId: id,
    reason: world.chat.channels.get(episode.id)?.header || (isFrench ? 'Question de santé' : 'Health question'),
    note: isFrench
      ? 'Reposez-vous et buvez souvent, par petites gorgées.\n\nÉcrivez-nous si cela ne va pas mieux dans trois jours. En cas d’urgence, composez le 911.\n\nDes questions la nuit? Une infirmière répond au 1-800-555-0142.'
      : 'Rest, and drink often, in small sips.\n\nWrite to us if it is no better in three days. In an emergency, call 911.\n\nQuestions at night? A nurse answers at 1-800-555-0142.',
  });
  say(world, episode, chatUserId, carePlanCard(encounterId));
  setState(world, episode, 'resolved');
}

function sendFile(world: World, episode: Episode, nurse: Practitioner, message: Said['message'], name: string): void {
  const isFrench = readerLanguage(world, episode) === 'fr';
  const prescription = isFrench
    ? [
        'ORDONNANCE (EXEMPLE)',
        '',
        'Cétirizine 10 mg',
        'Un comprimé par jour, le soir',
        '',
        `${nurse.givenName} ${nurse.familyName}`,
      ]
    : [
        'PRESCRIPTION (SAMPLE)',
        '',
        'Cetirizine 10 mg',
        'One tablet a day, in the evening',
        '',
        `${nurse.givenName} ${nurse.familyName}`,
      ];
  const isPdf = name.endsWith('.pdf');
  const file = addFile(world.chat, {
    channelId: episode.id,
    userId: nurse.chatUserId,
    name,
    type: isPdf ? 'application/pdf' : 'image/png',
    read: isPdf ? async () => pdfOf(prescription) : pictureOf(drawPicture('stretch') ?? ''),
  });
  say(world, episode, nurse.chatUserId, { message, fileIds: [file.id] });
}

function askForPayment(world: World, episode: Episode, { chatUserId }: Practitioner): void {
  const description = { en: 'Medical note for work', fr: 'Billet médical pour le travail' };
  const id = `ch${world.charges.length + 1}`;
  world.charges.push({
    id,
    memberId: episode.memberId,
    amount: '25.00',
    description: description[readerLanguage(world, episode)],
    status: 'pending',
  });
  say(world, episode, chatUserId, paymentCard(id, '25.00', description));
}

/** Sends a message meant for another person, retracts it and apologises. */
function makeMistake(world: World, episode: Episode, { chatUserId }: Practitioner): void {
  const { clock, delays } = world.chat;
  const message = {
    en: 'Two tablets before every meal, please.',
    fr: 'Deux comprimés avant chaque repas, s’il vous plaît.',
  };
  const post = say(world, episode, chatUserId, { message });
  clock.later(delays.nurse * 3, episode.id, () => {
    takeBack(world.chat, post);
    const sorry = {
      en: 'I am sorry, that message was not for you. I have taken it back.',
      fr: 'Pardon, ce message n’était pas pour vous. Je l’ai retiré.',
    };
    say(world, episode, chatUserId, { message: sorry });
  });
}

const link = (path: string, en: string, fr: string): Said => ({
  message: {
    en: `%[${en}](https://care.tessarin.example/${path})`,
    fr: `%[${fr}](https://care.tessarin.example/${path})`,
  },
});

/** The first request whose words match the text applies. */
export const requests: Request[] = [
  {
    words: /suicid|kill myself|end my life|want to die|me tuer|fin à mes jours|envie de mourir/i,
    fulfil: sends({
      message: {
        en: 'Thank you for telling me. Please don’t stay alone with this: call or text 988, day or night. If you are in danger right now, call 911.',
        fr: 'Merci de me le dire. S’il vous plaît, ne gardez pas cela pour vous : appelez ou textez le 988, jour et nuit. Si vous êtes en danger en ce moment, appelez le 911.',
      },
    }),
  },
  {
    words: /chest pain|(can[’']?t|cannot) breathe|(mal|douleur) à la poitrine|(mal|peine|difficulté) à respirer/i,
    fulfil: sends({
      message: {
        en: 'This can be urgent. Please don’t wait for me: call 911 now.',
        fr: 'Cela peut être urgent. S’il vous plaît, ne m’attendez pas : appelez le 911 maintenant.',
      },
    }),
  },
  { words: /care ?plan|plan de soins/i, fulfil: writeCarePlan },
  { words: /mistake|erreur/i, fulfil: makeMistake },
  {
    words: /prescription|ordonnance/i,
    fulfil: (world, episode, nurse) =>
      sendFile(
        world,
        episode,
        nurse,
        { en: 'Here is your prescription.', fr: 'Voici votre ordonnance.' },
        'prescription.pdf',
      ),
  },
  {
    words: /exercis|exercic/i,
    fulfil: (world, episode, nurse) =>
      sendFile(world, episode, nurse, { en: 'Try this stretch.', fr: 'Essayez cet étirement.' }, 'stretch.png'),
  },
  { words: /medical note|billet médical/i, fulfil: askForPayment },
  {
    words: /appointment|rendez-vous/i,
    fulfil(world, episode, { id, chatUserId }) {
      const booking = {
        appointmentType: 'pc_fu_short',
        memberId: episode.memberId,
        guardianId: episode.memberId,
        providerId: id,
        title: { en: 'Follow-up', fr: 'Suivi' },
      };
      say(world, episode, chatUserId, bookingCard(booking, world.chat.clock.now()));
    },
  },
  { words: /pharmac/i, fulfil: sends(findPharmacy) },
  {
    words: /hurt|\bpain|douleur|\bmal\b/i,
    fulfil(world, episode, { chatUserId }) {
      const body = readerOf(world, episode)?.record.sex === 'male' ? 'male' : 'female';
      say(world, episode, chatUserId, whereItHurts(body));
    },
  },
  { words: /blood test|prise de sang/i, fulfil: sends(resultsCard) },
  { words: /sleep|sommeil|dormir/i, fulfil: sends(articleCard) },
  {
    words: /remind|rappel/i,
    fulfil(world, episode, { chatUserId }) {
      const tomorrow = world.chat.clock.now() + DAY_MS;
      const title = { en: 'Take the tablet', fr: 'Prendre le comprimé' };
      say(world, episode, chatUserId, calendarCard(title, tomorrow, tomorrow + 900_000));
    },
  },
  { words: /more to read|en lire/i, fulfil: sends(resourceCard) },
  { words: /my child|mon enfant/i, fulfil: sends(link('create-child', 'Add your child', 'Ajouter votre enfant')) },
  { words: /identity|identité/i, fulfil: sends(link('photo-id', 'Send a photo ID', 'Envoyer une pièce d’identité')) },
];
