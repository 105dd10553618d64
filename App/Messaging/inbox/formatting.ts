import { dayjs, timeAgo } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';
import type { PractitionersById } from '../../Services/practitionersInfo';
import type { ChatPerson } from '../conversation/contexts';
import { isUnread, newestReceivedOf } from '../posts/classify';
import { formatPostMessage } from '../posts/normalise';
import type { HistoryState } from '../state/history';
import type { ChatChannel, ChatPost, EpisodeSummary } from '../state/records';

type Login = { messagingUserId: string | null };
type HealthIssueTypeIcons = Readonly<Record<string, string | undefined>>;

type LastPost = {
  /** The author. */
  user?: ChatPerson;
  message: string;
  /** How long ago the post was written or changed, such as "5 minutes". */
  date: string;
};

/** A conversation as the inbox lists it. */
export type EpisodeItem = {
  episodeId: string;
  channelId: string;
  title: string;
  healthIssueTypeIcon?: string;
  participantNames: string;
  concern?: string;
  lastPost: LastPost;
  lastMessageTimestamp?: number;
  unread: boolean;
  /** The conversation's posts are still loading. */
  busy: boolean;
};

/** A conversation as the Today tab lists it. */
export type RecentMessage = {
  id: string;
  /** Missing until the author's name is known. */
  title?: string;
  subtitle: string;
  lastPostDate?: number;
  formattedLastPostDate?: string;
  isBotActive: boolean;
  healthIssueTypeIcon?: string;
  avatarUrl?: string;
};

const SHOWN_ON_TODAY = 3;

const practitionerOf = (practitioners: PractitionersById, userId: string) =>
  Object.hasOwn(practitioners, userId) ? practitioners[userId] : undefined;

export const pictureOf = (practitioners: PractitionersById, userId = ''): string | undefined => {
  const practitioner = practitionerOf(practitioners, userId);
  return practitioner?.avatar_url || practitioner?.props?.picture || undefined;
};

/** Authors are only shown by name if the care platform knows them. */
function authorOf({ user_id }: ChatPost, practitioners: PractitionersById): ChatPerson {
  const practitioner = practitionerOf(practitioners, user_id);
  return practitioner?.app_id ? practitioner : { id: user_id };
}

const iconOf = ({ healthIssueTypeId }: EpisodeSummary, icons: HealthIssueTypeIcons) => icons[String(healthIssueTypeId)];

export const getEpisodeTitle = ({ healthIssueTypeId }: EpisodeSummary): string =>
  I18n.t([`health-issue-types:${healthIssueTypeId}`, 'EpisodeComponent.newChat']);

/** Describes the newest post that has arrived. */
export function getFormattedLastPost(channel: ChatChannel, practitioners: PractitionersById): LastPost {
  const post = newestReceivedOf(channel);
  return {
    user: post && authorOf(post, practitioners),
    message: formatPostMessage(post).trim(),
    date: post?.update_at ? timeAgo(post.update_at, true) : '',
  };
}

export function getLastPostUserName({ user }: LastPost, { messagingUserId }: Login): string {
  if (user?.nickname) return user.nickname;
  return I18n.t(user && user.id === messagingUserId ? 'EpisodeComponent.you' : 'Common.careTeam');
}

export function getFormattedEpisodeItem(
  episode: EpisodeSummary,
  channel: ChatChannel,
  practitioners: PractitionersById,
  login: Login,
  healthIssueTypeIcons: HealthIssueTypeIcons = {},
): EpisodeItem {
  const lastPost = getFormattedLastPost(channel, practitioners);
  const lastMessageTimestamp = newestReceivedOf(channel)?.create_at;
  return {
    episodeId: episode.id,
    channelId: channel.channelId,
    title: getEpisodeTitle(episode),
    healthIssueTypeIcon: iconOf(episode, healthIssueTypeIcons),
    participantNames: getLastPostUserName(lastPost, login),
    concern: channel.header,
    lastPost,
    lastMessageTimestamp,
    unread: isUnread(channel, login.messagingUserId),
    busy: channel.order.length === 0,
  };
}

/** The conversations with messages from the last days, counted from midnight. */
export function getRecentMessages(
  login: Login,
  { orderedEpisodes, episodes, channels, practitioners, arePractitionersAwaited }: HistoryState,
  days = 30,
  healthIssueTypeIcons: HealthIssueTypeIcons = {},
): RecentMessage[] {
  const limit = dayjs(clock.now()).subtract(days, 'day').startOf('day').valueOf();
  const recent: RecentMessage[] = [];
  for (const id of orderedEpisodes) {
    const episode = episodes[id];
    const channel = channels[id];
    const post = channel && newestReceivedOf(channel);
    if (!episode || !post || post.create_at <= limit) continue;
    const lastPost = getFormattedLastPost(channel, practitioners);
    const isAuthorKnown = !arePractitionersAwaited || post.user_id === login.messagingUserId;
    const authorName = isAuthorKnown ? getLastPostUserName(lastPost, login) : undefined;
    recent.push({
      id,
      title: episode.healthIssueTypeId ? getEpisodeTitle(episode) : authorName,
      subtitle: lastPost.message,
      lastPostDate: post.create_at,
      formattedLastPostDate: timeAgo(post.create_at),
      isBotActive: episode.botStatus === 'active',
      healthIssueTypeIcon: iconOf(episode, healthIssueTypeIcons),
      avatarUrl: pictureOf(practitioners, post.user_id),
    });
    if (recent.length === SHOWN_ON_TODAY) break;
  }
  return recent;
}
