import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { originOf, pictureAddress } from '../addresses';
import { memberOf, needToken } from '../bearer';
import { permissionPage } from '../permissionPage';
import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import {
  activityOf,
  boardOf,
  challengeTimes,
  connectTracker,
  type MemberActivity,
  setTarget,
  TRACKERS,
  weekOf,
} from '../world/activity';
import type { Challenge } from '../world/content/challenges';
import { addDays, isDay, mondayOf, today } from '../world/days';

const TARGET_CHANGES = ['manual', 'accept_prompt', 'decline_prompt', 'postpone_prompt'];

const iso = (time: number | undefined) => (time === undefined ? undefined : new Date(time).toISOString());

/** Members reach the weekly target with five active days. */
const dailyGoal = (target: number) => Math.round(target / 5);

function weekRecord(activity: MemberActivity, monday: string) {
  const { target, minutes, days } = weekOf(activity, monday);
  const syncs = activity.trackers.flatMap(({ syncedAt }) => syncedAt ?? []);
  return {
    weekly_goal: target,
    suggested_weekly_goal: activity.suggestedTarget,
    daily_goal: dailyGoal(target),
    weekly_progress: { minutes, percentage: Math.round((100 * minutes) / target) },
    days: days.map((one) => ({
      date: one.day,
      minutes: one.minutes,
      percentage: Math.round((100 * one.minutes) / dailyGoal(target)),
    })),
    last_update: syncs.length ? iso(Math.max(...syncs)) : null,
    confetti_already_shown: activity.celebratedWeek === monday,
  };
}

/** Members' active minutes, targets, trackers and challenges. */
export const activeMinutes: Service = (app, sandbox, region) => {
  app.register(async (guarded) => {
    needToken(guarded, sandbox);

    const mine = (request: FastifyRequest) => activityOf(sandbox.world.activity, memberOf(request).id);

    guarded.post('/v1/logins', async (request) => ({ data: { terra_reference_id: `terra-${memberOf(request).id}` } }));

    guarded.get('/generic', async (request) => {
      const { from, to } = request.query as { from?: string; to?: string };
      if (!isDay(from) || from !== mondayOf(from) || to !== addDays(from, 6)) refuse(400, 'not a week');
      return weekRecord(mine(request), from);
    });

    guarded.get('/history', async (request) => {
      const { from, weeks_back_count } = request.query as { from?: string; weeks_back_count?: string };
      const count = Number(weeks_back_count);
      if (!isDay(from) || !(count > 0 && count <= 520)) return refuse(400, 'from, weeks_back_count');
      const activity = mine(request);
      const [firstDay = from] = [...activity.exercise.keys()].sort();
      return Array.from({ length: count }, (_, index) => addDays(mondayOf(from), -7 * (count - 1 - index)))
        .filter((monday) => monday >= mondayOf(firstDay))
        .map((monday) => {
          const { target, minutes, activities } = weekOf(activity, monday);
          const end = addDays(monday, 6);
          return {
            start: monday,
            end,
            dateRange: `${monday}/${end}`,
            weekly_goal: target,
            weekly_progress: { minutes },
            activities,
          };
        });
    });

    guarded.post('/target', async (request) => {
      const { target, change_type } = bodyOf<Record<string, unknown>>(request);
      if (!Number.isInteger(target) || Number(target) <= 0) refuse(400, 'target');
      if (!TARGET_CHANGES.includes(String(change_type))) refuse(400, 'change_type');
      const activity = mine(request);
      setTarget(activity, Number(target));
      // When the member postpones the suggestion, it remains for another day.
      if (change_type !== 'postpone_prompt') activity.suggestedTarget = null;
      return {};
    });

    guarded.post('/confetti', async (request) => {
      const { current_date } = bodyOf<Record<string, unknown>>(request);
      mine(request).celebratedWeek = isDay(current_date) ? mondayOf(current_date) : refuse(400, 'current_date');
      return {};
    });

    guarded.post('/v1/terra/authentication-tokens', async (request) => {
      const token = randomUUID();
      sandbox.world.activity.terraTokens.set(token, memberOf(request).id);
      return { data: { token, status: 'success' } };
    });

    guarded.get('/v1/trackers', async (request) => ({
      data: mine(request).trackers.map(({ id, provider, status, createdAt, syncedAt }) => ({
        id,
        provider,
        status,
        created_at: iso(createdAt),
        last_synced_at: iso(syncedAt),
      })),
    }));

    guarded.post('/v1/terra/trackers/auth', async (request) => {
      const {
        provider,
        auth_success_redirect_url: allowed,
        auth_failure_redirect_url: refused,
      } = bodyOf<Record<string, unknown>>(request);
      if (!TRACKERS.includes(String(provider))) refuse(400, 'provider');
      if (typeof allowed !== 'string' || typeof refused !== 'string') return refuse(400, 'redirect urls');
      const ticket = randomUUID();
      const memberId = memberOf(request).id;
      sandbox.world.activity.requests.set(ticket, { memberId, provider: String(provider), allowed, refused });
      return { data: { auth_url: `${originOf(request)}/${region}/active-minutes/permission/${ticket}` } };
    });

    guarded.post('/v1/terra/trackers/deauth', async (request) => {
      const activity = mine(request);
      const { tracker_id } = bodyOf<Record<string, unknown>>(request);
      const others = activity.trackers.filter(({ id }) => id !== tracker_id);
      if (others.length === activity.trackers.length) refuse(404, 'no such tracker');
      activity.trackers = others;
      return {};
    });

    /** Challenges begin and end in the member's time zone, so requests about them include its offset from UTC. */
    function offsetOf(request: FastifyRequest): number {
      const offset = request.headers['x-timezone-offset'];
      return /^-?\d{1,3}$/.test(String(offset)) ? Number(offset) : refuse(400, 'X-Timezone-Offset');
    }

    const board = (challenge: Challenge) => boardOf(sandbox.world, challenge);

    function wireChallenge(request: FastifyRequest, challenge: Challenge) {
      const { starts, ends, status } = challengeTimes(sandbox.world.activity, challenge, offsetOf(request));
      const participation = mine(request).joined.get(challenge.id);
      const image = pictureAddress(request, challenge.picture);
      return {
        id: challenge.id,
        status,
        activity: challenge.activity,
        metric: challenge.metric,
        title: challenge.title,
        description: challenge.description,
        image: { en: image, fr: image },
        brought_by: challenge.broughtBy,
        starts_at: starts,
        ends_at: ends,
        ...(participation && {
          joined_at: participation.at,
          rank: board(challenge).find(({ userId }) => userId === memberOf(request).id)?.rank,
          score: participation.score,
        }),
      };
    }

    function asked(request: FastifyRequest): Challenge {
      const { id } = request.params as { id: string };
      return (
        sandbox.world.activity.challenges.find((challenge) => challenge.id === id) ?? refuse(404, 'no such challenge')
      );
    }

    guarded.get('/v1/challenges', async (request) => {
      const all = sandbox.world.activity.challenges.map((challenge) => wireChallenge(request, challenge));
      return { data: all.filter(({ status }) => status !== 'completed') };
    });

    guarded.get('/v1/challenges/completed', async (request) => {
      const all = sandbox.world.activity.challenges.map((challenge) => wireChallenge(request, challenge));
      return { data: all.filter((challenge) => challenge.status === 'completed' && challenge.joined_at) };
    });

    guarded.get('/v1/challenges/:id', async (request) => ({ data: wireChallenge(request, asked(request)) }));

    /** The member's participation in a challenge that has not ended. */
    function openParticipation(request: FastifyRequest): [MemberActivity['joined'], Challenge] {
      const challenge = asked(request);
      if (challengeTimes(sandbox.world.activity, challenge, 0).status === 'completed') refuse(409, 'it is over');
      return [mine(request).joined, challenge];
    }

    guarded.put('/v1/challenges/:id/participation', async (request) => {
      const [joined, { id }] = openParticipation(request);
      if (!joined.has(id)) joined.set(id, { at: new Date().toISOString(), score: 0 });
      return {};
    });

    guarded.delete('/v1/challenges/:id/participation', async (request) => {
      const [joined, { id }] = openParticipation(request);
      if (!joined.delete(id)) refuse(409, 'not taking part');
      return {};
    });

    guarded.get('/v1/challenges/:id/leaderboard', async (request) => ({
      data: board(asked(request)).map(({ userId, name, score, rank }) => ({
        user_id: userId,
        rank,
        user_display_name: name,
        metric_value: score,
        last_synced_at: new Date().toISOString(),
      })),
    }));
  });

  const awaited = (request: FastifyRequest) => {
    const { ticket } = request.params as { ticket: string };
    return sandbox.world.activity.requests.get(ticket) ?? refuse(404, 'no such request');
  };

  app.get('/permission/:ticket', async (request, reply) => {
    const { provider } = awaited(request);
    const french = /^fr/.test(request.headers['accept-language'] ?? '');
    const here = request.url.split('?')[0];
    return reply.type('text/html').send(permissionPage(provider, `${here}/allow`, `${here}/refuse`, french));
  });

  app.post('/permission/:ticket/:answer', async (request, reply) => {
    const { memberId, provider, allowed, refused } = awaited(request);
    const { ticket, answer } = request.params as { ticket: string; answer: string };
    sandbox.world.activity.requests.delete(ticket);
    if (answer !== 'allow') return reply.redirect(refused, 303);
    connectTracker(activityOf(sandbox.world.activity, memberId), provider);
    return reply.redirect(allowed, 303);
  });
};

/** At a brisk pace. */
const STEPS_IN_A_MINUTE = 100;

/** The tracker service's own interface, to which phones send their measurements. */
export const terra: Service = (app, sandbox) => {
  app.post('/terra/connections', async (request) => {
    const { terraTokens } = sandbox.world.activity;
    const { token } = bodyOf<Record<string, unknown>>(request);
    const memberId = terraTokens.get(String(token)) ?? refuse(401, 'token');
    terraTokens.delete(String(token));
    connectTracker(activityOf(sandbox.world.activity, memberId), 'APPLE');
    return { userId: memberId };
  });

  app.post('/terra/steps', async (request) => {
    const { userId, steps } = bodyOf<Record<string, unknown>>(request);
    const { exercise } = activityOf(sandbox.world.activity, String(userId));
    const others = (exercise.get(today()) ?? []).filter(({ activity }) => activity !== 'steps');
    exercise.set(today(), [...others, { activity: 'steps', minutes: Math.round(Number(steps) / STEPS_IN_A_MINUTE) }]);
    return {};
  });
};
