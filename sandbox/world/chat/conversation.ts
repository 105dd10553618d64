import type { Episode } from '../episodes';
import type { Member } from '../members';
import type { World } from '../world';
import { botHears, startTalk } from './bot';
import { BOT, type ChatPost, chatUserOf, openChannel } from './channels';
import { handOver, nurseHears } from './nurse';
import { say, setState } from './voice';

/** Decides who answers in a conversation: the bot, a nurse or another practitioner. */

const WAITS_FOR_COMMAND = 1000;

export const openConversation = ({ chat }: World, { id, memberId }: Episode) =>
  openChannel(chat, id, [chatUserOf({ id: memberId }), BOT]);

/**
 * Some tiles open a conversation without a command, and the app waits for a first post. The bot then greets the member,
 * unless a command arrives in time.
 */
export function greetUnlessTold(world: World, member: Member, episode: Episode): void {
  world.chat.clock.later(WAITS_FOR_COMMAND, episode.id, () => startTalk(world, member, episode, '/r greeting'));
}

/** Assigns a practitioner: the one with an appointment in this conversation, or else a nurse. */
function findPractitioner(world: World, episode: Episode, post: ChatPost): void {
  const { practitionerId = 501 } = world.appointments.find(({ episodeId }) => episodeId === episode.id) ?? {};
  const told = post.file_ids ? '' : post.message;
  handOver(world, episode, { to: practitionerId, concern: '', healthIssueType: 'app-physical-health', told });
}

const pleaseWait = {
  en: 'Your care team will read this as soon as somebody joins you.',
  fr: 'Votre équipe de soins lira ceci dès que quelqu’un vous rejoindra.',
};

export function memberWrote(world: World, member: Member, episode: Episode, post: ChatPost): void {
  const talk = world.chat.talks.get(episode.id);
  if (episode.state !== 'in_progress') setState(world, episode, 'in_progress');
  // Developers can start any script by typing its command.
  if (post.message.startsWith('/r ')) startTalk(world, member, episode, post.message);
  else if (talk) botHears(world, talk, post);
  else if (episode.assigneeId !== null) nurseHears(world, episode, post);
  else if (episode.positionInQueue !== null) say(world, episode, BOT, { message: pleaseWait });
  else findPractitioner(world, episode, post);
}
