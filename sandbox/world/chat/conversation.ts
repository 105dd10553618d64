import type { Episode } from '../episodes';
import type { Member } from '../members';
import type { World } from '../world';
import { botHears, startTalk } from './bot';
import { BOT, type ChatPost, chatUserOf, openChannel } from './channels';
import { handOver, nurseHears } from './nurse';
import { say, setState } from './voice';

/** What happens in an episode's conversation, and who of the care team answers. */

const WAITS_FOR_COMMAND = 1000;

export const openConversation = ({ chat }: World, { id, memberId }: Episode) =>
  openChannel(chat, id, [chatUserOf({ id: memberId }), BOT]);

/** Some tiles tell the bot nothing, and the app waits for a first post. A command takes the place of the greeting. */
export function greetUnlessTold(world: World, member: Member, episode: Episode): void {
  world.chat.clock.later(WAITS_FOR_COMMAND, episode.id, () => startTalk(world, member, episode, '/r greeting'));
}

/** The member has nobody yet: whoever has an appointment in this conversation joins it, or a nurse. */
function findSomebody(world: World, episode: Episode, post: ChatPost): void {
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
  // By hand, any script can be begun in any conversation.
  if (post.message.startsWith('/r ')) startTalk(world, member, episode, post.message);
  else if (talk) botHears(world, talk, post);
  else if (episode.assigneeId !== null) nurseHears(world, episode, post);
  else if (episode.positionInQueue !== null) say(world, episode, BOT, { message: pleaseWait });
  else findSomebody(world, episode, post);
}
