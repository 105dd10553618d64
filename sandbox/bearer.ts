import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Sandbox } from './sandbox';
import type { Member } from './world/members';

const members = new WeakMap<FastifyRequest, Member>();

/**
 * Every route of this scope needs the token of a member; nobody's, an old one and a missing one get 401. Where a path has
 * ":self", only the member's own id may stand.
 */
export function needToken(app: FastifyInstance, sandbox: Sandbox): void {
  app.addHook('preHandler', async (request, reply) => {
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
    const member = token && sandbox.world.accounts.memberByToken(token);
    if (!member) return reply.code(401).send({ error: 'no valid token' });
    const { self = member.id } = request.params as { self?: string };
    if (self !== member.id) return reply.code(403).send({ error: 'the record of somebody else' });
    members.set(request, member);
  });
}

/** The member who sent this request. Only below `needToken`. */
export function memberOf(request: FastifyRequest): Member {
  const member = members.get(request);
  if (!member) throw new Error(`${request.url} is not guarded by a token`);
  return member;
}
