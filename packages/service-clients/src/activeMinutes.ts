import { path } from '@tessarin/http';
import * as Types from './activeMinutes.types';
import type { Id } from './common.types';
import { clientOf, get, needs, nothing, post, put, remove } from './endpoints';

type OfChallenge = { challengeId: Id };
type Wrapped<Value> = { data: Value };

/** A challenge begins and ends at midnight in the member's time zone. */
const onMembersClock = () => ({ headers: { 'X-Timezone-Offset': String(new Date().getTimezoneOffset()) } });

class Service extends clientOf({
  login: () => post<Wrapped<{ terra_reference_id: string }>>('/v1/logins'),
  getActiveMinutes: needs(['from', 'to'], ({ from, to }: { from: string; to: string }) =>
    get<Types.WeeklyActiveMinutes>('/generic', { from, to }),
  ),
  /** Oldest week first. */
  getHistory: needs(['from', 'weeksBackCount'], ({ from, weeksBackCount }: { from: string; weeksBackCount: number }) =>
    get<Types.ActiveMinutesWeek[]>('/history', { from, weeks_back_count: weeksBackCount }),
  ),
  setWeeklyTarget: needs(
    ['target', 'changeType'],
    ({ target, changeType }: { target: number; changeType: Types.TargetChangeType }) =>
      nothing(post('/target', { target, change_type: changeType })),
  ),
  setConfettiShown: needs(['currentDate'], ({ currentDate }: { currentDate: string }) =>
    nothing(post('/confetti', { current_date: currentDate })),
  ),

  /** If there is no token, the status says why. */
  authenticateTerra: () => post<Wrapped<{ token?: string; status?: string }>>('/v1/terra/authentication-tokens'),
  getTrackers: () => get<Wrapped<Types.TrackerConnection[]>>('/v1/trackers'),
  authenticateTracker: needs(
    ['provider', 'authSuccessRedirectUrl', 'authFailureRedirectUrl'],
    (connection: { provider: Types.TrackerName; authSuccessRedirectUrl: string; authFailureRedirectUrl: string }) =>
      post<Wrapped<{ auth_url: string }>>('/v1/terra/trackers/auth', {
        provider: connection.provider,
        auth_success_redirect_url: connection.authSuccessRedirectUrl,
        auth_failure_redirect_url: connection.authFailureRedirectUrl,
      }),
  ),
  deauthenticateTracker: needs(['trackerId'], ({ trackerId }: { trackerId: Id }) =>
    nothing(post('/v1/terra/trackers/deauth', { tracker_id: trackerId })),
  ),

  getChallenges: () => get<Wrapped<Types.ActiveMinutesChallenge[]>>('/v1/challenges', undefined, onMembersClock()),
  getCompletedChallenges: () =>
    get<Wrapped<Types.ActiveMinutesChallenge[]>>('/v1/challenges/completed', undefined, onMembersClock()),
  getChallenge: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
    get<Wrapped<Types.ActiveMinutesChallenge>>(path`/v1/challenges/${challengeId}`, undefined, onMembersClock()),
  ),
  joinChallenge: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
    nothing(put(path`/v1/challenges/${challengeId}/participation`)),
  ),
  leaveChallenge: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
    nothing(remove(path`/v1/challenges/${challengeId}/participation`)),
  ),
  getLeaderboard: needs(['challengeId'], ({ challengeId }: OfChallenge) =>
    get<Wrapped<Types.LeaderboardEntry[]>>(path`/v1/challenges/${challengeId}/leaderboard`),
  ),
}) {}

/** How active the member is: minutes, goals, trackers and challenges. */
export const ActiveMinutes = { Types, Service };
