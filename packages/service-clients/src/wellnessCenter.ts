import { path, type Query } from '@tessarin/http';
import type { Id } from './common.types';
import {
  clientOf,
  connectionId,
  ensureRequiredParams,
  get,
  items,
  needs,
  nothing,
  post,
  put,
  remove,
} from './endpoints';
import * as ChallengeTypes from './wellnessChallenges.types';
import * as TrackerTypes from './wellnessTrackers.types';

type Filters = ChallengeTypes.ChallengeFilters;
type Challenge = ChallengeTypes.WellnessCenterChallenge;
type Participant = ChallengeTypes.ChallengeParticipant;
type Localised = { lang?: ChallengeTypes.Languages };
type OfChallenge = { challengeId: Id };
type OfTeam = OfChallenge & { teamId: Id };
type OfTracker = { trackerName: TrackerTypes.TrackerName };
type Page = { pageSize?: number; page?: number };

const API_BASE = '/api/user/v4';
const api = (texts: TemplateStringsArray, ...ids: Id[]) => API_BASE + path(texts, ...ids);

const firstPage = { page: 0, page_size: 100 };
const pageOf = ({ pageSize, page }: Page) => ({ page_size: pageSize || 100, page: page || 0 });

/** For pages that redirect the browser; the app doesn't need to know where to. */
const redirect = {
  page: true,
  redirect: 'manual',
  isSuccess: (status: number) => status === 302 || (status >= 200 && status < 300),
} as const;

class Challenges extends clientOf(
  {
    getChallenges: (filters: Filters & { participant?: boolean; activity?: ChallengeTypes.ActivityName } = {}) =>
      items<Challenge[]>(get(api`/challenges`, { ...filters, ...firstPage })),
    getChallenge: needs(['challengeId'], ({ challengeId, lang }: OfChallenge & Localised) =>
      get<Challenge>(api`/challenges/${challengeId}`, { lang }),
    ),
    getParticipants: needs(['challengeId'], ({ challengeId, ...page }: OfChallenge & Page) =>
      items<Participant[]>(get(api`/challenges/${challengeId}/participants`, pageOf(page))),
    ),
    getTeams: needs(['challengeId'], ({ challengeId, lang }: OfChallenge & Localised) =>
      items<ChallengeTypes.ChallengeTeam[]>(get(api`/challenges/${challengeId}/teams`, { lang, ...firstPage })),
    ),
    getTeamParticipants: needs(['challengeId', 'teamId'], ({ challengeId, teamId, ...page }: OfTeam & Page) =>
      items<Participant[]>(get(api`/challenges/${challengeId}/teams/${teamId}/participants`, pageOf(page))),
    ),
    addParticipant: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
      post(api`/challenges/${challengeId}/participants/me`),
    ),
    addParticipantToTeam: needs(['challengeId', 'teamId'], ({ challengeId, teamId }: OfTeam) =>
      post(api`/challenges/${challengeId}/teams/${teamId}/participants/me`),
    ),
    removeUser: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
      remove(api`/challenges/${challengeId}/participants/me`),
    ),

    getTeamParticipant: needs(['challengeId', 'teamId'], ({ challengeId, teamId }: OfTeam) =>
      get(api`/challenges/${challengeId}/teams/${teamId}/participants/me`),
    ),
    getParticipantRank: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
      get(api`/challenges/${challengeId}/participants/me`),
    ),
    getTeamRank: needs(['challengeId', 'teamId'], ({ challengeId, teamId, lang }: OfTeam & Localised) =>
      get(api`/challenges/${challengeId}/teams/${teamId}`, { lang }),
    ),
    addTeam: needs(['challengeId', 'teamInfo'], ({ challengeId, teamInfo }: OfChallenge & { teamInfo: object }) =>
      post(api`/challenges/${challengeId}/teams/`, teamInfo),
    ),
    updateTeam: needs(
      ['challengeId', 'teamId', 'teamInfo'],
      ({ challengeId, teamId, teamInfo }: OfTeam & { teamInfo: object }) =>
        put(api`/challenges/${challengeId}/teams/${teamId}`, teamInfo),
    ),
    removeTeam: needs(['challengeId', 'teamId'], ({ challengeId, teamId }: OfTeam) =>
      remove(api`/challenges/${challengeId}/teams/${teamId}`),
    ),
  },
  { API_BASE },
) {}

class Trackers extends clientOf(
  {
    getTrackers: ({ lang }: Localised = {}) =>
      items<TrackerTypes.TrackerCatalogueEntry[]>(get(api`/trackers`, { lang, ...firstPage })),
    getTrackersRedirectToTrackerAuth: needs(
      ['connectionId', 'successUrl'],
      (links: { connectionId: string; successUrl: string; errorUrl?: string }) =>
        nothing(
          get(
            api`/trackers/redirect-to-tracker-auth`,
            { connection_id: links.connectionId, success_url: links.successUrl, error_url: links.errorUrl },
            redirect,
          ),
        ),
    ),
    getTrackersAuthCallback: needs(['trackerName'], ({ trackerName, authQuery }: OfTracker & { authQuery?: Query }) =>
      nothing(get(path`/trackers/${trackerName}/auth-callback`, authQuery, redirect)),
    ),
  },
  { API_BASE },
) {}

/** Apple's tracker has no account to connect, so the device's id identifies it. */
function deviceOf(tracker: OfTracker & { id?: string }) {
  if (tracker.trackerName !== TrackerTypes.TrackerName.AppleHealthkit) return undefined;
  ensureRequiredParams('createUsersTrackerConnection()', tracker, 'id');
  return { id: tracker.id };
}

class Users extends clientOf(
  {
    getUsersTrackers: (filters: Localised & { status?: TrackerTypes.TrackerStatus[] } = {}) =>
      items<TrackerTypes.UserTracker[]>(get(api`/my/trackers`, { ...filters, ...firstPage })),
    createUsersTrackerConnection: needs(['trackerName'], (tracker: OfTracker & { id?: string }) =>
      connectionId<string>(post(api`/my/trackers/${tracker.trackerName}`, {}, { query: deviceOf(tracker) })),
    ),
    deleteUsersTrackerConnection: needs(['trackerName'], ({ trackerName }: OfTracker) =>
      nothing(remove(api`/my/trackers/${trackerName}`)),
    ),
    getChallenges: (filters: Filters = {}) =>
      items<Challenge[]>(get(api`/my/challenges`, { ...filters, ...firstPage })),
    addUsersTrackerMetric: needs(
      ['trackerName', 'fromDate'],
      (
        upload: OfTracker & {
          fromDate: string;
          toDate?: string;
          syncTime?: string;
          trackerActivities: TrackerTypes.TrackerActivity[];
        },
      ) =>
        nothing(
          post(api`/my/trackers/${upload.trackerName}/metrics`, upload.trackerActivities, {
            query: { from_date: upload.fromDate, to_date: upload.toDate, sync_time: upload.syncTime },
          }),
        ),
    ),
    updateUserProfile: (profile: {
      timezone: string;
      display_name?: string;
      first_name?: string;
      last_name?: string;
    }) => put(api`/my/profile`, profile),

    getChallenge: needs(['challengeId'], ({ challengeId, lang }: OfChallenge & Localised) =>
      get<Challenge>(api`/my/challenges/${challengeId}`, { lang }),
    ),
    updateUsersTrackerStatus: needs(
      ['trackerName', 'trackerStatusUpdate'],
      ({ trackerName, trackerStatusUpdate }: OfTracker & { trackerStatusUpdate: object }) =>
        put(api`/my/trackers/${trackerName}`, trackerStatusUpdate),
    ),
  },
  { API_BASE },
) {}

/** The older version of activity tracking: challenges, trackers and the member's data in both. */
export const WellnessCenter = {
  Challenges: { Types: ChallengeTypes, Service: Challenges },
  Trackers: { Types: TrackerTypes, Service: Trackers },
  Users: { Types: {}, Service: Users },
};
