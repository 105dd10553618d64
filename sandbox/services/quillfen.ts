import type { FastifyInstance } from 'fastify';
import { memberOf, needToken } from '../bearer';
import { bodyOf, textOf } from '../query';
import type { Sandbox, Service } from '../sandbox';
import { encountersOf } from '../world/encounters';
import {
  archiveEpisode,
  type Episode,
  episodesOf,
  type LastingService,
  openEpisode,
  wireEpisode,
} from '../world/episodes';
import type { Member, MemberRecord } from '../world/members';
import { assessmentsOf } from '../world/wellBeing';
import { answerEmpty } from './emptyAnswers';

const NEVER_CALLED = `
  GET /teams
  GET /teams/:teamId/episodes
  GET /episodes/:episodeId
  GET /episodes
  GET /practitioners/me/episodes
  GET /patients/:patientId/episodes
  GET /patients/:patientId/episodes_by_ids
  POST /episodes/resolve_all_active
  POST /episodes/:episodeId/team
  POST /episodes/:episodeId/archive
  POST /episodes/:episodeId/join
  POST /episodes/:episodeId/assignee
  DELETE /episodes/:episodeId/assignee
  POST /episodes/:episodeId/title
  GET /episode-properties
  POST /episodes/:episodeId/properties
  POST /episodes/request_access
  POST /patients/:patientId/episodes
  GET /patients/me/episodes
  POST /patients/me/episodes
  GET /patients/:patientId/medical_id/upload
  GET /patients/:patientId/medical_id/download
  GET /patients/me/medical_id/upload
  GET /reminder_tags
  GET /reminders
  GET /episodes/:episodeId/reminders
  POST /reminders
  POST /reminders/:reminderId/status
  GET /patients/:patientId/access
  POST /patients/:patientId/access
  GET /patients/me/
  GET /patients/:patientId
  PATCH /patients/:patientId
  GET /practitioners/
  PUT /practitioners/:practitionerId
  GET /app-data/practitioner-specializations
  GET /app-data/practitioner-status
  GET /practitioners/:practitionerId/licenses
  POST /practitioners/:practitionerId/licenses
  PUT /practitioners/:practitionerId/licenses/:licenseId
  DELETE /practitioners/:practitionerId/licenses/:licenseId
  POST /liveblocks/token/:resourceId
  POST /tasks/
  GET /tasks/
  PATCH /tasks/:taskId
  POST /tasks/:taskId/status
  GET /tasks/teams
  GET /members/:memberId/properties
  POST /members/:memberId/properties/allergies
  POST /members/:memberId/properties/medications
  POST /members/:memberId/properties/medical_history
  GET /members/:memberId/member_notes
  POST /members/:memberId/member_notes
  PATCH /members/:memberId/member_notes/:noteId
  DELETE /members/:memberId/member_notes/:noteId
  GET /members/:memberId/structured_medications
  POST /members/:memberId/structured_medications`;

/** The fields that members may change, under both names that the clients use. */
const WRITABLE: Record<string, keyof MemberRecord> = {
  givenName: 'given_name',
  familyName: 'family_name',
  preferredName: 'preferred_name',
  pronouns: 'pronouns',
  dateOfBirth: 'date_of_birth',
  residesIn: 'resides_in',
  phoneNumber: 'phone_number',
  genderIdentity: 'gender_identity',
  genderIdentityDescription: 'gender_identity_description',
  preferredLanguage: 'preferred_language',
  hasConsented: 'has_consented',
  profileSetupStatus: 'profile_setup_status',
};
const fieldOf = (name: string) => WRITABLE[name] ?? Object.values(WRITABLE).find((field) => field === name);

const idCardKey = (member: Member) => `id-card/${member.id}`;

function recordOf({ world }: Sandbox, member: Member) {
  const key = idCardKey(member);
  return {
    id: member.id,
    email: member.email,
    user_type: 'patient',
    ...member.record,
    id_card: world.pictures.stored.has(key) ? key : null,
  };
}

function detailOf({ world }: Sandbox, episode: Episode) {
  const assignee = world.careTeam.find(({ id }) => id === episode.assigneeId);
  const waits = episode.positionInQueue;
  return {
    id: episode.id,
    state: episode.state === 'in_progress' ? 'active' : episode.state,
    assignee_id: assignee?.id ?? null,
    assignee_first_name: assignee?.givenName ?? null,
    assignee_picture: assignee?.picture ?? null,
    queue_id: 'q1',
    waiting_stats: waits === null ? null : { position_in_queue: waits, estimated_waiting_time: waits * 200 },
  };
}

function memberRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  app.get('/patients/me', async (request) => ({ data: recordOf(sandbox, memberOf(request)) }));

  app.patch('/patients/me', async (request, reply) => {
    const member = memberOf(request);
    const changes = Object.entries(bodyOf<Record<string, unknown>>(request)).flatMap(([name, value]) => {
      const field = fieldOf(name);
      return field ? [[field, value] as const] : [];
    });
    const born = changes.find(([field]) => field === 'date_of_birth')?.[1];
    if (born && !/^\d{4}-\d{2}-\d{2}$/.test(String(born))) return reply.code(400).send({ detail: 'date_of_birth' });
    Object.assign(member.record, Object.fromEntries(changes));
    if (changes.some(([field]) => field === 'preferred_language')) member.hasChosenLanguage = true;
    return { data: recordOf(sandbox, member) };
  });

  app.get('/patients/me/encounters', async (request) => {
    const member = memberOf(request);
    const found = encountersOf(sandbox.world, member).slice(0, Number(textOf(request, 'limit') ?? 100));
    return { data: found.map((encounter) => ({ ...encounter, patient: recordOf(sandbox, member) })) };
  });

  app.post('/patients/me/medical_id/upload', async (request) => ({
    data: {
      url: `${sandbox.foreignUrl}/uploads`,
      fields: sandbox.world.pictures.placeFor(idCardKey(memberOf(request))),
    },
  }));

  app.get('/patients/me/medical_id/download', async (request, reply) => {
    const key = idCardKey(memberOf(request));
    if (!sandbox.world.pictures.stored.has(key)) return reply.code(404).send({ detail: 'No picture' });
    return { data: { url: `${sandbox.foreignUrl}${sandbox.world.pictures.pathOf(key)}` } };
  });

  app.get('/members/:self/properties/questionnaires', async (request) => {
    const { type = 'WBI', limit = 100 } = request.query as { type?: string; limit?: number };
    // The well-being assessment is the only questionnaire in the sandbox.
    const answered = type === 'WBI' ? assessmentsOf(sandbox.world.wellBeing, memberOf(request).id) : [];
    return { data: answered.slice(0, limit).map((one) => ({ ...one, type })) };
  });
}

function episodeRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const lasting: Record<string, LastingService> = {
    icbt_episode: 'icbt',
    wbi_episode: 'wellbeing_index_assessment',
    health_profile_episode: 'health_profile',
  };
  for (const [path, service_id] of Object.entries(lasting)) {
    app.post(`/patients/me/${path}`, async (request, reply) => {
      const { world } = sandbox;
      const known = episodesOf(world.episodes, memberOf(request)).find((episode) => episode.service_id === service_id);
      const episode = known ?? openEpisode(world, memberOf(request), { service_id });
      return reply.code(known ? 200 : 201).send({ data: wireEpisode(episode) });
    });
  }

  const find = (id: string, member: Member) => episodesOf(sandbox.world.episodes, member).find((one) => one.id === id);

  app.get('/patients/me/episodes/:episodeId', async (request, reply) => {
    const episode = find((request.params as { episodeId: string }).episodeId, memberOf(request));
    return episode ? { data: detailOf(sandbox, episode) } : reply.code(404).send({ detail: 'No such episode' });
  });

  app.post('/episodes/:episodeId/state', async (request, reply) => {
    const episode = find((request.params as { episodeId: string }).episodeId, memberOf(request));
    const { state_id } = bodyOf<{ state_id: string }>(request);
    if (!episode) return reply.code(404).send({ detail: 'No such episode' });
    if (state_id !== 'archived') return reply.code(400).send({ detail: 'Members can only archive a conversation' });
    archiveEpisode(sandbox.world, episode);
    return { data: detailOf(sandbox, episode) };
  });
}

/** Core data: the member's record, photo ID and conversations. */
export const quillfen: Service = (app, sandbox) => {
  app.register(
    async (scope) => {
      needToken(scope, sandbox);
      answerEmpty(scope, NEVER_CALLED);
      memberRoutes(scope, sandbox);
      episodeRoutes(scope, sandbox);

      scope.get('/practitioners/:practitionerId', async (request, reply) => {
        const { practitionerId } = request.params as { practitionerId: string };
        const found = sandbox.world.careTeam.find(({ id }) => String(id) === practitionerId);
        if (!found) return reply.code(404).send({ detail: 'No such practitioner' });
        const { id, givenName, familyName, picture } = found;
        return { data: { id, givenName, familyName, picture } };
      });
    },
    { prefix: '/v1' },
  );
};
