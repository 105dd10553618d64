import type { Language, Text } from '../content/text';
import { finishConsult } from '../encounters';
import { type Episode, newEpisode } from '../episodes';
import { languageOf, type Member } from '../members';
import type { World } from '../world';
import { carePlanCard } from './cards';
import { addFile, BOT, chatUserOf } from './channels';
import { pictureOf } from './documents';
import { fill, readerLanguage, type Said, say } from './voice';

type Speaker = 'bot' | 'member' | 'nurse';
type Scene = (world: World, episode: Episode) => Said;
type Line = [minutesAgo: number, speaker: Speaker, said: string | Scene, french?: string];

type Past = {
  id: string;
  memberId: string;
  practitionerId: number;
  healthIssueType: string;
  header: Text;
  /** The number of posts that the member has not seen. */
  unread?: number;
  lines: Line[];
};

const MINUTE = 60_000;
const HOUR = 60;
const DAY = 24 * HOUR;

const FOREARM =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><rect width="640" height="480" fill="#C4E6F1"/>' +
  '<path d="M-20 170Q220 120 420 170T660 190V350Q480 380 300 350T-20 370z" fill="#E8B48F"/>' +
  '<path d="M-20 330Q220 320 420 330T660 330V350Q480 380 300 350T-20 370z" fill="#D9A47C"/><g fill="#D9534F" opacity=".55">' +
  [250, 220, 16, 288, 250, 22, 330, 214, 12, 352, 262, 18, 300, 292, 13, 392, 232, 15, 232, 262, 10, 420, 276, 9]
    .map((x, index, all) => (index % 3 ? '' : `<circle cx="${x}" cy="${all[index + 1]}" r="${all[index + 2]}"/>`))
    .join('') +
  '</g></svg>';

const asleep: Past = {
  id: 'ep-sleep',
  memberId: '7001',
  practitionerId: 503,
  healthIssueType: 'app-mental-health',
  header: { en: 'Poor sleep', fr: 'Mauvais sommeil' },
  lines: [
    [20 * DAY, 'bot', 'Hello Maya. What’s weighing on you most?', 'Bonjour Maya. Qu’est-ce qui vous pèse le plus?'],
    [20 * DAY - 1, 'member', 'Poor sleep', 'Mauvais sommeil'],
    [
      20 * DAY - 2,
      'bot',
      'Thank you Maya. Somebody from your care team will be with you in a moment.',
      'Merci Maya. Quelqu’un de votre équipe de soins vous rejoint dans un instant.',
    ],
    [
      20 * DAY - 9,
      'nurse',
      'Hello Maya, this is Priya from your care team. When did you last sleep through a night?',
      'Bonjour Maya, ici Priya, de votre équipe de soins. Quand avez-vous dormi une nuit complète pour la dernière fois?',
    ],
    [
      20 * DAY - 11,
      'member',
      'Before the new project started, so about two months ago. I lie there and make lists.',
      'Avant le début du nouveau projet, donc il y a environ deux mois. Je reste couchée et je fais des listes.',
    ],
    [
      20 * DAY - 14,
      'nurse',
      'That is a lot of nights. Let us try one thing first: write tomorrow’s list on paper at eight, then close the notebook. Shall we talk again next week?',
      'Cela fait beaucoup de nuits. Essayons d’abord une chose : à vingt heures, écrivez la liste du lendemain sur papier, puis fermez le cahier. On se reparle la semaine prochaine?',
    ],
    [20 * DAY - 15, 'member', 'Yes, I would like that.', 'Oui, j’aimerais bien.'],
    [13 * DAY, 'nurse', 'Hello Maya! How did the notebook work out?', 'Bonjour Maya! Et alors, ce cahier?'],
    [
      13 * DAY - 50,
      'member',
      'Better than I thought. I slept until six on Sunday!',
      'Mieux que je ne pensais. Dimanche, j’ai dormi jusqu’à six heures!',
    ],
    [
      13 * DAY - 52,
      'nurse',
      'Until six! Keep it up, and write to me whenever the lists come back.',
      'Jusqu’à six heures! Continuez ainsi, et écrivez-moi si les listes reviennent.',
    ],
  ],
};

function sendPhoto({ chat }: World, { id, memberId }: Episode): Said {
  const userId = chatUserOf({ id: memberId });
  const photo = { channelId: id, userId, name: 'forearm.png', type: 'image/png', read: pictureOf(FOREARM) };
  const message = 'Image Upload';
  return { message: { en: message, fr: message }, fileIds: [addFile(chat, photo).id] };
}

const advice = {
  en: {
    reason: 'Itchy rash on the left forearm, after gardening',
    note: 'Wash the arm with mild soap, then put a cold, damp cloth on it for ten minutes, three times a day.\n\nWear long sleeves and gloves in the garden.\n\nWrite to us if it spreads, or if it is still there in a week. If your face swells or you find it hard to breathe, call 911.',
  },
  fr: {
    reason: 'Éruption qui démange à l’avant-bras gauche, après du jardinage',
    note: 'Lavez le bras avec un savon doux, puis posez-y un linge froid et humide pendant dix minutes, trois fois par jour.\n\nPortez des manches longues et des gants au jardin.\n\nÉcrivez-nous si cela s’étend, ou si c’est encore là dans une semaine. Si votre visage enfle ou si vous avez du mal à respirer, composez le 911.',
  },
};

function writeCarePlan(world: World, episode: Episode): Said {
  const encounter = finishConsult(world, episode, { practitionerId: 501, ...advice[readerLanguage(world, episode)] });
  encounter.endedAt -= 6 * DAY * MINUTE;
  return carePlanCard(encounter.id);
}

const rash: Past = {
  id: 'ep-rash',
  memberId: '7001',
  practitionerId: 501,
  healthIssueType: 'hit-skin',
  header: { en: 'Skin problem', fr: 'Problème de peau' },
  lines: [
    [
      6 * DAY,
      'bot',
      'What bothers you? Choose all that apply.',
      'Qu’est-ce qui vous gêne? Choisissez tout ce qui s’applique.',
    ],
    [6 * DAY - 1, 'member', 'Skin problem', 'Problème de peau'],
    [6 * DAY - 2, 'bot', 'Since when, and what have you tried already?', 'Depuis quand, et qu’avez-vous déjà essayé?'],
    [
      6 * DAY - 4,
      'member',
      'Since Sunday, after I worked in the garden. I put a cold cloth on it.',
      'Depuis dimanche, après avoir travaillé au jardin. J’ai mis un linge froid dessus.',
    ],
    [6 * DAY - 5, 'bot', 'Please choose your picture or document.', 'Choisissez votre photo ou votre document.'],
    [6 * DAY - 6, 'member', sendPhoto],
    [
      6 * DAY - 20,
      'nurse',
      'Hello Maya, this is Hélène from your care team. Thank you for the picture, it is very clear. Does it itch?',
      'Bonjour Maya, ici Hélène, de votre équipe de soins. Merci pour la photo, elle est très nette. Est-ce que ça démange?',
    ],
    [6 * DAY - 22, 'member', 'Yes, mostly at night.', 'Oui, surtout la nuit.'],
    [
      6 * DAY - 26,
      'nurse',
      'It looks like a reaction to a plant, and it should fade within a week. I have written down what helps.',
      'On dirait une réaction à une plante, qui devrait disparaître en une semaine. J’ai noté ce qui aide.',
    ],
    [6 * DAY - 27, 'nurse', writeCarePlan],
    [6 * DAY - 30, 'member', 'That is a relief. Thank you, Hélène!', 'Quel soulagement. Merci, Hélène!'],
  ],
};

const headache: Past = {
  id: 'ep-headache',
  memberId: '7001',
  practitionerId: 501,
  healthIssueType: 'hit-headache',
  header: { en: 'Headache', fr: 'Mal de tête' },
  unread: 2,
  lines: [
    [
      3 * HOUR,
      'bot',
      'What bothers you? Choose all that apply.',
      'Qu’est-ce qui vous gêne? Choisissez tout ce qui s’applique.',
    ],
    [3 * HOUR - 1, 'member', 'Headache', 'Mal de tête'],
    [3 * HOUR - 2, 'bot', 'Since when, and what have you tried already?', 'Depuis quand, et qu’avez-vous déjà essayé?'],
    [
      3 * HOUR - 4,
      'member',
      'Since this morning. I have had a coffee and one ibuprofen.',
      'Depuis ce matin. J’ai pris un café et un ibuprofène.',
    ],
    [
      3 * HOUR - 12,
      'nurse',
      'Hello Maya, this is Hélène from your care team. Does the light bother you?',
      'Bonjour Maya, ici Hélène, de votre équipe de soins. Est-ce que la lumière vous gêne?',
    ],
    [
      3 * HOUR - 14,
      'member',
      'A little. It is worse when I look at the screen.',
      'Un peu. C’est pire quand je regarde l’écran.',
    ],
    [
      3 * HOUR - 17,
      'nurse',
      'Then close the curtains, drink a big glass of water and leave the screen for an hour.',
      'Alors fermez les rideaux, buvez un grand verre d’eau et laissez l’écran pendant une heure.',
    ],
    [3 * HOUR - 18, 'member', 'I will, thank you!', 'Je le fais, merci!'],
    [25, 'nurse', 'Hello again Maya. How is your head now?', 'Rebonjour Maya. Comment va votre tête maintenant?'],
    [
      24,
      'nurse',
      'If it is still there tonight, we can look at it together at our appointment.',
      'Si c’est encore là ce soir, nous pourrons en parler ensemble à notre rendez-vous.',
    ],
  ],
};

const backache: Past = {
  id: 'ep-back',
  memberId: '7013',
  practitionerId: 501,
  healthIssueType: 'app-physical-health',
  header: { en: 'Back pain', fr: 'Mal de dos' },
  lines: [
    [
      2 * DAY,
      'bot',
      'What bothers you? Choose all that apply.',
      'Qu’est-ce qui vous gêne? Choisissez tout ce qui s’applique.',
    ],
    [2 * DAY - 1, 'member', 'Something else', 'Autre chose'],
    [2 * DAY - 2, 'bot', 'Since when, and what have you tried already?', 'Depuis quand, et qu’avez-vous déjà essayé?'],
    [
      2 * DAY - 3,
      'member',
      'My back has been hurting since we moved house on Saturday.',
      'J’ai mal au dos depuis le déménagement de samedi.',
    ],
    [
      2 * DAY - 10,
      'nurse',
      'Hello William, this is Hélène from your care team. Can you bend forward?',
      'Bonjour William, ici Hélène, de votre équipe de soins. Pouvez-vous vous pencher en avant?',
    ],
    [2 * DAY - 12, 'member', 'Yes, but slowly.', 'Oui, mais lentement.'],
    [
      2 * DAY - 15,
      'nurse',
      'That is a good sign. Keep it warm, take short walks, and lift no boxes this week.',
      'C’est bon signe. De la chaleur, de courtes marches, et aucune boîte à soulever cette semaine.',
    ],
  ],
};

const pasts = [asleep, rash, headache, backache];

function addPast(world: World, past: Past): Episode {
  const { chat, careTeam, members } = world;
  const member = members.find(({ id }) => id === past.memberId);
  const nurse = careTeam.find(({ id }) => id === past.practitionerId);
  if (!member || !nurse) throw new Error(`no member or nurse for ${past.id}`);
  const now = chat.clock.now();
  const episode = newEpisode(world, member, {
    id: past.id,
    health_issue_type_id: past.healthIssueType,
    created_at: new Date(now - (past.lines[0]?.[0] ?? 0) * MINUTE).toISOString(),
  });
  Object.assign(episode, { bot_status: 'inactive', assigneeId: nurse.id });
  const authors = { bot: BOT, member: chatUserOf(member), nurse: nurse.chatUserId };
  const posts = past.lines.map(([minutes, speaker, said, french = said]) => {
    const words = typeof french === 'string' && typeof said === 'string' ? { message: { en: said, fr: french } } : null;
    const { message, ...more } = words ?? (said as Scene)(world, episode);
    return say(world, episode, authors[speaker], { ...more, message, at: now - minutes * MINUTE });
  });
  const channel = chat.channels.get(episode.id);
  if (channel) channel.header = past.header[readerLanguage(world, episode)];
  channel?.seen.set(authors.nurse, posts.at(-1)?.create_at ?? 0);
  channel?.seen.set(authors.member, posts.at(-1 - (past.unread ?? 0))?.create_at ?? 0);
  return episode;
}

const PRONOUNS = { en: 'she/her', fr: 'elle' };

/**
 * The care team writes in the language in which the member signs in, unless they have chosen another in their profile.
 * Earlier conversations change to it, too, except posts written since the sandbox started.
 */
export function meetIn(language: Language, { chat, encounters, members }: World, { id }: Member): void {
  const member = members.find((one) => one.id === id);
  if (!member || member.hasChosenLanguage || languageOf(member) === language) return;
  member.record.preferred_language = language;
  if (member.record.pronouns === PRONOUNS[language === 'en' ? 'fr' : 'en']) member.record.pronouns = PRONOUNS[language];
  for (const { id: episodeId, header, lines } of pasts.filter(({ memberId }) => memberId === id)) {
    const channel = chat.channels.get(episodeId);
    if (!channel) continue;
    channel.header = header[language];
    for (const [index, [, , english, french]] of lines.entries()) {
      const post = channel.posts[index];
      if (post && french && typeof english === 'string') post.message = fill({ en: english, fr: french }[language], {});
    }
  }
  const plan = encounters.find(({ episodeId }) => episodeId === rash.id && rash.memberId === id);
  if (plan) Object.assign(plan, advice[language]);
}

/** Conversations from before the sandbox started, so that inboxes are not empty. */
export function addPastConversations(world: World): void {
  const [sleep, skin, head] = pasts.map((past) => addPast(world, past));
  if (skin) skin.state = 'resolved';
  for (const appointment of world.appointments) {
    const episode = appointment.practitionerId === 501 ? head : appointment.practitionerId === 503 ? sleep : undefined;
    if (episode) appointment.episodeId = episode.id;
  }
}
