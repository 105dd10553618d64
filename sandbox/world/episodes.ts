import { startTalk } from './chat/bot';
import { greetUnlessTold, openConversation } from './chat/conversation';
import { setState } from './chat/voice';
import type { Member } from './members';
import type { World } from './world';

/** A topic that a member discusses with the care team. Its chat channel has the same id. */
export type Episode = {
  id: string;
  memberId: string;
  created_at: string;
  service_id: string;
  health_issue_type_id: string | null;
  bot_status: 'active' | 'inactive';
  /** "in_progress" while the conversation is open. */
  state: 'in_progress' | 'resolved' | 'archived';
  assigneeId: number | null;
  positionInQueue: number | null;
  /** All commands from the app to the bot, in order. */
  commands: string[];
};

/** Topics for which each member has only one episode. */
export type LastingService = 'icbt' | 'wellbeing_index_assessment' | 'health_profile';

type Opened = { id?: string; service_id?: string; health_issue_type_id?: string | null; created_at?: string };

/** Creates an episode with an empty conversation. */
export function newEpisode(world: World, member: Member, opened: Opened = {}): Episode {
  const number = 1 + world.episodes.filter(({ id }) => /^ep\d+$/.test(id)).length;
  const episode: Episode = {
    // The id must not be only digits. The app stores episodes in objects, which put such keys first.
    id: opened.id ?? `ep${number}`,
    memberId: member.id,
    created_at: opened.created_at ?? new Date().toISOString(),
    service_id: opened.service_id ?? 'primary_care',
    health_issue_type_id: opened.health_issue_type_id ?? null,
    bot_status: 'active',
    state: 'in_progress',
    assigneeId: null,
    positionInQueue: null,
    commands: [],
  };
  world.episodes.push(episode);
  openConversation(world, episode);
  return episode;
}

/** Opens an episode for the app. The bot waits for a command, or greets the member. */
export function openEpisode(world: World, member: Member, opened: Opened = {}): Episode {
  const episode = newEpisode(world, member, opened);
  greetUnlessTold(world, member, episode);
  return episode;
}

export function tellBot(world: World, member: Member, episode: Episode, command: string): void {
  episode.commands.push(command);
  startTalk(world, member, episode, command);
}

/** Archives an episode that the member no longer needs. */
export function archiveEpisode(world: World, episode: Episode): void {
  world.chat.clock.forget(episode.id);
  world.chat.talks.delete(episode.id);
  episode.positionInQueue = null;
  setState(world, episode, 'archived');
}

export const episodesOf = (episodes: Episode[], { id }: Member) => episodes.filter(({ memberId }) => memberId === id);

/** An episode in the format of the services. */
export const wireEpisode = ({ memberId, assigneeId, positionInQueue, commands, ...told }: Episode) => told;
