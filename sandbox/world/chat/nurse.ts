import type { Practitioner } from '../careTeam';
import type { Text } from '../content/text';
import type { Episode } from '../episodes';
import type { World } from '../world';
import { cardAnswerOf } from './answers';
import { bookedTime, confirmTime } from './bookedTime';
import { BOT, broadcast, type ChatPost, setHeader, view, write, writeUnseen } from './channels';
import { requests } from './requests';
import { say } from './voice';

type HandOver = {
  /** The practitioner's id. */
  to: number;
  /** The topic. Empty if the bot has not asked for it. */
  concern: string;
  healthIssueType: string;
  /** What the member has already written. */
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

/** Replies to certain words, used in turn. The first matching row applies, and the last one matches everything. */
const replies: { words: RegExp; says: Text[] }[] = [
  {
    words:
      /chest pain|can.?t breathe|hard to breathe|faint|unconscious|suicid|kill myself|bleeding a lot|poitrine|respirer|évanoui|inconscient|me tuer|saigne beaucoup/i,
    says: [
      {
        en: 'Please call 911 now, or let somebody near you do it. Do not wait for my answer here.',
        fr: 'Appelez le 911 dès maintenant, ou demandez à quelqu’un près de vous de le faire. N’attendez pas ma réponse ici.',
      },
    ],
  },
  {
    words:
      /\b(pills?|tablets?|dos(e|es|age)|medic\w*|drugs?|ibuprofen|advil|tylenol|acetaminophen|aspirin|antibiotics?|prescri\w*)\b|comprim|pilule|médic|ibuprofène|acétaminophène|aspirine|antibio|ordonnance/i,
    says: [
      {
        en: 'That depends on what you have taken already. What was it, how much, and when? Until we know, please take no more than the label says. Your pharmacist can tell you right away.',
        fr: 'Cela dépend de ce que vous avez déjà pris. Qu’est-ce que c’était, combien et quand? D’ici là, ne prenez pas plus que ce qui est écrit sur l’étiquette. Votre pharmacien peut vous répondre tout de suite.',
      },
      {
        en: 'I will ask the doctor about this and write to you here. Please wait for the answer before you change anything.',
        fr: 'Je pose la question au médecin et je vous écris ici. Attendez sa réponse avant de changer quoi que ce soit.',
      },
    ],
  },
  {
    words: /\?\s*$/,
    says: [
      {
        en: 'To answer that well, I need to know a little more. Since when has it been like this, and is it getting better or worse?',
        fr: 'Pour bien vous répondre, j’ai besoin d’en savoir un peu plus. Depuis quand est-ce ainsi, et est-ce que cela s’améliore ou s’aggrave?',
      },
      {
        en: 'I would like to check that with the doctor before I answer. I will write to you here as soon as I know.',
        fr: 'J’aimerais vérifier auprès du médecin avant de vous répondre. Je vous écris ici dès que je le sais.',
      },
    ],
  },
  {
    words: /thank|merci/i,
    says: [
      {
        en: 'You’re welcome. Take good care of yourself, and write whenever you need us.',
        fr: 'Avec plaisir. Prenez bien soin de vous, et écrivez-nous au besoin.',
      },
    ],
  },
  {
    words: /^/,
    says: [
      {
        en: 'Thank you for telling me. I have added it to your file. What would help you most right now?',
        fr: 'Merci de me le dire. Je l’ai ajouté à votre dossier. Qu’est-ce qui vous aiderait le plus en ce moment?',
      },
      {
        en: 'I understand. Is there anything else that I should know?',
        fr: 'Je comprends. Y a-t-il autre chose que je devrais savoir?',
      },
      {
        en: 'That helps me. Shall I write you a care plan?',
        fr: 'Cela m’aide. Voulez-vous que je vous écrive un plan de soins?',
      },
    ],
  },
];
const received: Text = {
  en: 'Thank you, I have it. That helps me a lot.',
  fr: 'Merci, je l’ai bien reçu. Cela m’aide beaucoup.',
};

const anotherWay: Text = {
  en: 'No problem. Tell me which days suit you best, or write to me here: we may not need an appointment.',
  fr: 'Pas de problème. Dites-moi quels jours vous conviennent le mieux, ou écrivez-moi ici : nous n’aurons peut-être pas besoin d’un rendez-vous.',
};

/** Ends the bot's part, and puts the member in the queue for a practitioner. */
export function handOver(world: World, episode: Episode, { to, concern, healthIssueType, told }: HandOver): void {
  const { chat, careTeam } = world;
  const nurse = careTeam.find(({ id }) => id === to);
  if (!nurse) throw new Error(`no practitioner has the id ${to}`);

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

/** Whether the post is free text, and not a picture or the answer to a card. */
const isInOwnWords = ({ file_ids, props }: ChatPost) => !file_ids && !props.answer && !props.payload;

function replyTo(post: ChatPost, count: number): Text {
  const { says = [] } = (isInOwnWords(post) && replies.find(({ words }) => words.test(post.message))) || {};
  return says[count % says.length] ?? received;
}

/** The nurse reads the post, types for a while, and then does what the member asks for or replies. */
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
    const booking = cardAnswerOf(post);
    const booked = booking && bookedTime(booking);
    if (booked) return confirmTime(world, episode, chatUserId, booked.start);
    const { posts = [] } = chat.channels.get(episode.id) ?? {};
    const said = posts.filter(({ user_id }) => user_id === chatUserId).length;
    say(world, episode, chatUserId, { message: booking ? anotherWay : replyTo(post, said) });
  });
}
