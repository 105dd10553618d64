import type { Service } from '../sandbox';
import { type MemberChanges, newMember } from '../world/members';

type Named = { email: string };

/** Lets tests change members and their tokens. */
export const memberControls: Service = (app, sandbox) => {
  const find = (email: string) => sandbox.world.members.find((member) => member.email === email);

  /** Changes the given fields of a member's record, and creates the member if needed. */
  app.put('/control/members/:email', async (request) => {
    const { email } = request.params as Named;
    const changes = request.body as MemberChanges;
    const member = find(email);
    if (member) return Object.assign(member, changes, { record: { ...member.record, ...changes.record } });
    const created = newMember(sandbox.world.newId(), { email, ...changes });
    sandbox.world.members.push(created);
    return created;
  });

  app.post('/control/members/:email/verify', async (request, reply) => {
    const member = find((request.params as Named).email);
    if (!member) return reply.code(404).send({ error: 'no such member' });
    member.emailVerified = true;
    return {};
  });

  /** Sets `tokenLifetimeSeconds` for new tokens, and `renewalGivesRefreshToken`. */
  app.put('/control/tokens', async (request) => Object.assign(sandbox.world.accounts.settings, request.body));
};
