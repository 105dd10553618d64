import { randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { pictureAddress } from '../addresses';
import { memberOf, needToken } from '../bearer';
import { permissionPage } from '../permissionPage';
import { listOf, textOf } from '../query';
import { refuse } from '../refuse';
import type { Sandbox, Service } from '../sandbox';
import {
  clockTimeNow,
  datesOf,
  type OlderTracker,
  type Participant,
  participantsOf,
  type TeamChallenge,
  teamChallenges,
  trackerCatalogue,
  wellnessOf,
} from '../world/wellness';
import { answerEmpty } from './emptyAnswers';

const NEVER_CALLED = `
  GET /challenges/:id/teams/:teamId/participants/me
  GET /challenges/:id/participants/me
  GET /challenges/:id/teams/:teamId
  POST /challenges/:id/teams/
  PUT /challenges/:id/teams/:teamId
  DELETE /challenges/:id/teams/:teamId
  PUT /my/trackers/:name
  PUT /my/profile
  POST /my/trackers/:name/metrics
  GET /my/challenges/:id
  GET /trackers/redirect-to-tracker-auth`;

function pageOf<Item>(request: FastifyRequest, items: Item[]): { items: Item[] } {
  const [page, size] = [Number(textOf(request, 'page') ?? 0), Number(textOf(request, 'page_size') ?? 100)];
  if (!(page >= 0) || !(size > 0)) refuse(400, 'page, page_size');
  return { items: items.slice(page * size, (page + 1) * size) };
}

function challengeRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const mine = (request: FastifyRequest) => wellnessOf(sandbox.world.wellness, memberOf(request).id);
  const language = (request: FastifyRequest) => (textOf(request, 'lang') === 'fr' ? 'fr' : 'en');

  function asked(request: FastifyRequest): TeamChallenge {
    const { id } = request.params as { id: string };
    return teamChallenges.find((challenge) => String(challenge.id) === id) ?? refuse(404, 'no such challenge');
  }

  function teamsOf(request: FastifyRequest, challenge: TeamChallenge) {
    const teams = challenge.teams.map(({ id, title, picture }) => {
      const people = participantsOf(sandbox.world, challenge, id);
      const avg = Math.round(people.reduce((sum, { total }) => sum + total, 0) / people.length);
      return {
        id,
        metric: challenge.metric,
        participants_count: people.length,
        team_value: { avg },
        content: { title: title[language(request)], image: pictureAddress(request, picture) },
      };
    });
    return teams
      .sort((one, other) => other.team_value.avg - one.team_value.avg)
      .map((team, index) => ({ ...team, rank: index + 1 }));
  }

  const wireChallenge = (request: FastifyRequest, challenge: TeamChallenge) => ({
    id: challenge.id,
    type: challenge.type,
    activity: challenge.activity,
    metric: challenge.metric,
    tags: [],
    content: {
      title: challenge.title[language(request)],
      description: challenge.description[language(request)],
      image: pictureAddress(request, challenge.picture),
    },
    ...datesOf(sandbox.world.wellness, challenge),
    participant_goal: challenge.goal,
    participants_count: participantsOf(sandbox.world, challenge).length,
  });

  const wireParticipant = (
    { metric }: TeamChallenge,
    { id, memberId, name, total, at, syncedAt, rank }: Participant,
  ) => ({
    rank,
    total_value: total,
    metric,
    tracker_name: 'fitbit',
    date_joined: at,
    last_sync_time: syncedAt,
    user: { id, external_id: memberId, display_name: name },
  });

  /** Applies the parameters that all lists of challenges accept: states, earliest end and order. */
  function chosen<Item extends { status: string; end_date: string }>(request: FastifyRequest, items: Item[]): Item[] {
    const states = listOf(request, 'status');
    const from = textOf(request, 'from_date') ?? '';
    const [, sign] = /^([+-]?)end_date$/.exec(textOf(request, 'sort') ?? '+end_date') ?? refuse(400, 'sort');
    const direction = sign === '-' ? -1 : 1;
    return items
      .filter(({ status, end_date }) => (!states.length || states.includes(status)) && end_date >= from)
      .sort((one, other) => direction * one.end_date.localeCompare(other.end_date));
  }

  app.get('/my/challenges', async (request) => {
    const { joined } = mine(request);
    const own = teamChallenges.flatMap((challenge) => {
      const part = joined.get(challenge.id);
      if (!part) return [];
      const people = participantsOf(sandbox.world, challenge);
      const me = people.find(({ memberId }) => memberId === memberOf(request).id);
      const team = teamsOf(request, challenge).find(({ id }) => id === part.teamId);
      return [
        {
          ...wireChallenge(request, challenge),
          participant: { rank: me?.rank, total_value: part.total, tracker_name: 'fitbit', user: { id: me?.id } },
          team: team && { id: team.id, rank: team.rank },
        },
      ];
    });
    return pageOf(request, chosen(request, own));
  });

  app.get('/challenges', async (request) => {
    const { joined } = mine(request);
    const others = textOf(request, 'participant') === 'false';
    const all = teamChallenges.filter(({ id }) => !(others && joined.has(id)));
    return pageOf(
      request,
      chosen(
        request,
        all.map((challenge) => wireChallenge(request, challenge)),
      ),
    );
  });

  app.get('/challenges/:id', async (request) => wireChallenge(request, asked(request)));

  app.get('/challenges/:id/participants', async (request) => {
    const challenge = asked(request);
    const people = participantsOf(sandbox.world, challenge);
    return pageOf(
      request,
      people.map((one) => wireParticipant(challenge, one)),
    );
  });

  app.get('/challenges/:id/teams', async (request) => pageOf(request, teamsOf(request, asked(request))));

  function askedTeam(request: FastifyRequest, { teams }: TeamChallenge): number {
    const { teamId } = request.params as { teamId: string };
    return teams.find(({ id }) => String(id) === teamId)?.id ?? refuse(404, 'no such team');
  }

  app.get('/challenges/:id/teams/:teamId/participants', async (request) => {
    const challenge = asked(request);
    const people = participantsOf(sandbox.world, challenge, askedTeam(request, challenge));
    return pageOf(
      request,
      people.map((one) => wireParticipant(challenge, one)),
    );
  });

  function join(request: FastifyRequest, challenge: TeamChallenge, teamId?: number) {
    const { joined } = mine(request);
    if (datesOf(sandbox.world.wellness, challenge).status === 'complete') refuse(409, 'it is over');
    if (joined.has(challenge.id)) refuse(409, 'already taking part');
    joined.set(challenge.id, { teamId, at: clockTimeNow(), total: 0 });
    return {};
  }

  app.post('/challenges/:id/participants/me', async (request) => {
    const challenge = asked(request);
    if (challenge.type === 'team') refuse(409, 'choose a team');
    return join(request, challenge);
  });

  app.post('/challenges/:id/teams/:teamId/participants/me', async (request) => {
    const challenge = asked(request);
    return join(request, challenge, askedTeam(request, challenge));
  });

  app.delete('/challenges/:id/participants/me', async (request) => {
    if (!mine(request).joined.delete(asked(request).id)) refuse(409, 'not taking part');
    return {};
  });
}

function trackerRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const mine = (request: FastifyRequest) => wellnessOf(sandbox.world.wellness, memberOf(request).id).trackers;

  function asked(request: FastifyRequest): string {
    const { name } = request.params as { name: string };
    return Object.hasOwn(trackerCatalogue, name) ? name : refuse(404, 'no such tracker');
  }

  app.get('/trackers', async (request) =>
    pageOf(
      request,
      Object.entries(trackerCatalogue).map(([tracker_name, activities]) => ({ tracker_name, activities })),
    ),
  );

  app.get('/my/trackers', async (request) => {
    const states = listOf(request, 'status');
    const own = [...mine(request)].filter(([, { status }]) => !states.length || states.includes(status));
    return pageOf(
      request,
      own.map(([tracker_name, { status, connectedAt, syncedAt }]) => ({
        tracker_name,
        status,
        last_connected: connectedAt,
        last_sync_time: syncedAt,
        activities: trackerCatalogue[tracker_name],
      })),
    );
  });

  app.post('/my/trackers/:name', async (request, reply) => {
    const name = asked(request);
    const deviceId = textOf(request, 'id');
    const isOnDevice = name === 'apple_healthkit';
    if (isOnDevice && !deviceId) return refuse(400, 'id');
    const others = [...sandbox.world.wellness.members.values()].filter(({ trackers }) => trackers !== mine(request));
    if (isOnDevice && others.some(({ trackers }) => trackers.get(name)?.deviceId === deviceId)) {
      return reply.code(403).send({ error_code: 'FORBIDDEN' });
    }
    const connectionId = randomUUID();
    const connection = isOnDevice
      ? ({ status: 'connected', connectedAt: clockTimeNow(), deviceId } as const)
      : undefined;
    mine(request).set(name, { status: 'new', ...connection, connectionId });
    return { connection_id: connectionId };
  });

  app.delete('/my/trackers/:name', async (request) => {
    if (!mine(request).delete(asked(request))) refuse(404, 'not connected');
    return {};
  });
}

/**
 * The page on which a tracker's maker asks for access. It knows the connection by its id, since the browser sends no
 * token.
 */
function permissionRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const PAGE = '/api/trackers/redirect-to-tracker-auth';

  function asked(request: FastifyRequest): [string, OlderTracker] {
    const all = [...sandbox.world.wellness.members.values()].flatMap(({ trackers }) => [...trackers]);
    const id = textOf(request, 'connection_id');
    return all.find(([, { connectionId }]) => connectionId === id) ?? refuse(404, 'no such connection');
  }

  app.get(PAGE, async (request, reply) => {
    const [name] = asked(request);
    // The two return addresses contain question marks, too.
    const [path] = request.url.split('?');
    const query = request.url.slice(path?.length);
    const french = /^fr/.test(request.headers['accept-language'] ?? '');
    return reply
      .type('text/html')
      .send(permissionPage(name, `${path}/allow${query}`, `${path}/refuse${query}`, french));
  });

  app.post(`${PAGE}/:answer`, async (request, reply) => {
    const [, tracker] = asked(request);
    const isAllowed = (request.params as { answer: string }).answer === 'allow';
    if (isAllowed)
      Object.assign(tracker, { status: 'connected', connectedAt: clockTimeNow(), syncedAt: clockTimeNow() });
    const next = textOf(request, isAllowed ? 'success_url' : 'error_url') ?? refuse(400, 'no way back');
    return reply.redirect(next, 303);
  });
}

/** The older version of challenges and trackers. */
export const wellness: Service = (app, sandbox) => {
  permissionRoutes(app, sandbox);
  app.register(async (scope) => {
    needToken(scope, sandbox);
    answerEmpty(scope, 'GET /trackers/:name/auth-callback');
  });
  app.register(
    async (scope) => {
      needToken(scope, sandbox);
      answerEmpty(scope, NEVER_CALLED);
      challengeRoutes(scope, sandbox);
      trackerRoutes(scope, sandbox);
    },
    { prefix: '/api/user/v4' },
  );
};
