import type { Member } from './members';

/** One matter that a member brings to the care team. Its id is that of its chat channel too. */
export type Episode = {
  id: string;
  memberId: string;
  created_at: string;
  service_id: string;
  health_issue_type_id: string | null;
  bot_status: 'active' | 'inactive';
  /** "in_progress" while it is open. */
  state: 'in_progress' | 'archived';
  assigneeId: number | null;
  positionInQueue: number | null;
  /** What the app has told the bot, in order. */
  commands: string[];
};

/** Kinds of which a member has one at most. */
export type LastingService = 'icbt' | 'wellbeing_index_assessment' | 'health_profile';

export function openEpisode(
  episodes: Episode[],
  member: Member,
  { service_id = 'primary_care', health_issue_type_id = null as string | null } = {},
): Episode {
  const episode: Episode = {
    // Never a bare number: the app keeps episodes in maps, which would put such keys first.
    id: `ep${episodes.length + 1}`,
    memberId: member.id,
    created_at: new Date().toISOString(),
    service_id,
    health_issue_type_id,
    bot_status: 'active',
    state: 'in_progress',
    assigneeId: null,
    positionInQueue: null,
    commands: [],
  };
  episodes.push(episode);
  return episode;
}

export const episodesOf = (episodes: Episode[], { id }: Member) => episodes.filter(({ memberId }) => memberId === id);

/** An episode as the services tell it. */
export const wireEpisode = ({ memberId, assigneeId, positionInQueue, commands, ...told }: Episode) => told;
