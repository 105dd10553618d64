import type { Episode } from '@tessarin/service-clients/tradwen.types';
import { deepMerge } from '../../Core/deepMerge';
import { clock } from '../../Platform/clock';
import { newestReceivedOf } from '../posts/classify';
import { sameList } from './channels';
import type { ChatChannel, Encounter, EpisodeSummary } from './records';

/** Questionnaires. The app opens them from other places, so they aren't in the inbox. */
const UNLISTED = ['wellbeing_index_assessment', 'health_profile'];

export const summaryOf = (episode: Episode): EpisodeSummary => ({
  id: episode.id,
  channelId: episode.id,
  // Without a date, the conversation has just been created.
  createdAt: new Date(episode.created_at ?? '').getTime() || clock.now(),
  serviceId: episode.service_id,
  healthIssueTypeId: episode.health_issue_type_id,
  botStatus: episode.bot_status,
});

type Listed = {
  episodes: Readonly<Record<string, EpisodeSummary>>;
  channels: Readonly<Record<string, ChatChannel>>;
  orderedEpisodes: readonly string[];
};

/** Sorts the conversations by their last message, newest first. `channelId`: the only one that has changed. */
export function withOrderedEpisodes<State extends Listed>(state: State, channelId?: string): State {
  if (channelId !== undefined && state.orderedEpisodes[0] === channelId) return state;
  const lastActivity = ({ id, createdAt }: EpisodeSummary): number =>
    newestReceivedOf(state.channels[id])?.create_at ?? createdAt;
  const orderedEpisodes = Object.values(state.episodes)
    .filter(({ serviceId }) => !UNLISTED.includes(String(serviceId)))
    .map((episode) => ({ id: episode.id, at: lastActivity(episode) }))
    .sort((one, other) => other.at - one.at)
    .map(({ id }) => id);
  return sameList(orderedEpisodes, state.orderedEpisodes) ? state : { ...state, orderedEpisodes };
}

/** Encounters by id. JavaScript sorts whole-number keys in ascending order, not by arrival. */
export function mergeEncounters(
  held: Readonly<Record<string, Encounter>>,
  encounters: readonly Encounter[],
): Readonly<Record<string, Encounter>> {
  return deepMerge(held, Object.fromEntries(encounters.map((encounter) => [String(encounter.id), encounter])));
}

/** Finished encounters of the member's own conversations, newest first. */
export const filterCompletedCarePlans = (
  encounters: Readonly<Record<string, Encounter>>,
  episodes: Readonly<Record<string, EpisodeSummary>>,
): readonly Encounter[] =>
  Object.values(encounters)
    .filter(
      ({ status, episode_id }) =>
        String(status).trim().toLowerCase() === 'completed' && Object.hasOwn(episodes, String(episode_id)),
    )
    .reverse();
