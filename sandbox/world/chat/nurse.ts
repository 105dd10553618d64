import type { Practitioner } from '../careTeam';
import type { Text } from '../content/text';
import type { Episode } from '../episodes';
import type { World } from '../world';
import { BOT, broadcast, type ChatPost, setHeader, view, write, writeUnseen } from './channels';
import { requests } from './requests';
import { say } from './voice';

type HandOver = {
  /** The practitioner's number. */
  to: number;
  /** What it is about. Empty where nobody has asked. */
  concern: string;
  healthIssueType: string;
  /** What the member has told already. */
  told: string;
};

const PEOPLE_AHEAD = 3;

const greeting: Text = {
  en: 'Hello{name}, this is {nurse} from your care team. How can I help you?',
  fr: 'Bonjour{name}, ici {nurse}, de votre équipe de soins. Comment puis-je vous aider?',
};
const informedGreeting: Text = {
  en: 'Hello{name}, this is {nurse} from your care team. I have read what you wrote: “{told}”. How can I help you best?',
  fr: 'Bonjour{name}, ici {nurse}, de votre équipe de soins. J’ai lu ce que vous avez écrit : « {told} ». Comment puis-je vous aider?',
};

const answers: Text[] = [
  {
    en: '“{text}”: I would ask the same in your place. Let us look at it step by step. What worries you most about it?',
    fr: '« {text} » : à votre place, je poserais la même question. Regardons cela pas à pas. Qu’est-ce qui vous inquiète le plus?',
  },
  {
    en: 'You ask “{text}”. As a rule: if it feels good, go on, and if it hurts, stop and write to me. Does that answer it?',
    fr: 'Vous demandez « {text} ». En règle générale : si cela fait du bien, continuez; si cela fait mal, arrêtez et écrivez-moi. Est-ce que cela répond à votre question?',
  },
];
const thanks: Text[] = [
  {
    en: '“{text}” – it is a pleasure. Take good care of yourself, and write whenever you need us.',
    fr: '« {text} » – avec plaisir. Prenez bien soin de vous, et écrivez-nous au besoin.',
  },
];
const remarks: Text[] = [
  {
    en: 'Thank you for telling me. “{text}” – I have added it to your file. What would help you most right now?',
    fr: 'Merci de me le dire. « {text} » – je l’ai ajouté à votre dossier. Qu’est-ce qui vous aiderait le plus en ce moment?',
  },
  {
    en: '“{text}” – I understand. Did you manage to rest a little?',
    fr: '« {text} » – je comprends. Avez-vous pu vous reposer un peu?',
  },
  {
    en: 'You write “{text}”. Then go gently today, drink enough, and tell me tonight how you are.',
    fr: 'Vous écrivez « {text} ». Allez-y doucement aujourd’hui, buvez suffisamment et dites-moi ce soir comment vous allez.',
  },
  {
    en: 'That helps me: “{text}”. I suggest that we watch it for two days. Shall I write you a care plan?',
    fr: 'Cela m’aide : « {text} ». Je propose d’observer pendant deux jours. Voulez-vous que je vous écrive un plan de soins?',
  },
];
const received: Text = {
  en: 'Thank you, I have it. That helps me a lot.',
  fr: 'Merci, je l’ai bien reçu. Cela m’aide beaucoup.',
};

/** The bot has done its part: the member waits in line for a practitioner. */
export function handOver(world: World, episode: Episode, { to, concern, healthIssueType, told }: HandOver): void {
  const { chat, careTeam } = world;
  const nurse = careTeam.find(({ id }) => id === to);
  if (!nurse) throw new Error(`nobody has the number ${to}`);

  writeUnseen(chat, episode.id, 'outcome_id set to nurse');
  if (concern) setHeader(chat, episode.id, concern);
  episode.health_issue_type_id ??= healthIssueType;
  Object.assign(episode, { bot_status: 'inactive', assigneeId: null, positionInQueue: PEOPLE_AHEAD });
  const message = {
    en: 'Thank you{name}. Somebody from your care team will be with you in a moment.',
    fr: 'Merci{name}. Quelqu’un de votre équipe de soins vous rejoint dans un instant.',
  };
  say(world, episode, BOT, { message });

  const moveUp = () =>
    chat.clock.later(chat.delays.nurse * 2.5, episode.id, () => {
      episode.positionInQueue = (episode.positionInQueue ?? 1) - 1;
      if (episode.positionInQueue > 0) moveUp();
      else join(world, episode, nurse, told);
    });
  moveUp();
}

function join(world: World, episode: Episode, nurse: Practitioner, told: string): void {
  const { chat } = world;
  Object.assign(episode, { positionInQueue: null, assigneeId: nurse.id });
  chat.channels.get(episode.id)?.seen.set(nurse.chatUserId, 0);
  write(chat, episode.id, {
    userId: nurse.chatUserId,
    type: 'system_add_remove',
    message: `${nurse.givenName} joined the channel`,
  });
  const facts = { nurse: nurse.givenName, told };
  say(world, episode, nurse.chatUserId, { message: told ? informedGreeting : greeting }, facts);
}

/** Not so with a picture, or with the answer to a card. */
const isInOwnWords = ({ file_ids, props }: ChatPost) => !file_ids && !props.answer && !props.payload;

function replyTo(post: ChatPost, count: number): Text {
  const { message } = post;
  if (!isInOwnWords(post)) return received;
  const fitting = /\?\s*$/.test(message) ? answers : /thank|merci/i.test(message) ? thanks : remarks;
  return fitting[count % fitting.length] ?? received;
}

/** Reads, types for a while, and answers: with what the member asks for, or with a few words about the member's own. */
export function nurseHears(world: World, episode: Episode, post: ChatPost): void {
  const { chat, careTeam } = world;
  const nurse = careTeam.find(({ id }) => id === episode.assigneeId);
  if (!nurse) return;
  const { chatUserId } = nurse;
  const pause = chat.delays.nurse;
  const type = () => broadcast(chat, { event: 'typing', channelId: episode.id, data: { user_id: chatUserId } });

  chat.clock.later(pause, episode.id, () => {
    view(chat, episode.id, chatUserId);
    type();
  });
  chat.clock.later(2 * pause, episode.id, type);
  chat.clock.later(3 * pause, episode.id, () => {
    const request = isInOwnWords(post) && requests.find(({ words }) => words.test(post.message));
    if (request) return request.fulfil(world, episode, nurse);
    const quotes = chat.channels.get(episode.id)?.posts.filter(({ message }) => /[“«]/.test(message)) ?? [];
    say(world, episode, chatUserId, { message: replyTo(post, quotes.length) }, { text: post.message.trim() });
  });
}
