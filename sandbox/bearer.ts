import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Sandbox } from './sandbox';
import type { Member } from './world/members';

const members = new WeakMap<FastifyRequest, Member>();

/**
 * All routes of this scope need a member's valid token, and return 401 without one. In a path with ":self", members may
 * use only their own id.
 */
export function needToken(app: FastifyInstance, sandbox: Sandbox): void {
  app.addHook('preHandler', async (request, reply) => {
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
    const member = token && sandbox.world.accounts.memberByToken(token);
    if (!member) return reply.code(401).send({ error: 'no valid token' });
    const { self = member.id } = request.params as { self?: string };
    if (self !== member.id) return reply.code(403).send({ error: 'not the id of this member' });
    members.set(request, member);
  });
}

/** The member who sent this request. Works only in scopes with `needToken`. */
export function memberOf(request: FastifyRequest): Member {
  const member = members.get(request);
  if (!member) throw new Error(`${request.url} is outside of needToken`);
  return member;
}
