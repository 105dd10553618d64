import type { Service } from '../sandbox';
import { type MemberChanges, newMember } from '../world/members';

type Named = { email: string };

/** Lets a test, or a curious newcomer, change members and the tokens they get. */
export const memberControls: Service = (app, sandbox) => {
  const find = (email: string) => sandbox.world.members.find((member) => member.email === email);

  /** Creates whoever is not there yet. Of the record, only what is given changes. */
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

  /** `tokenLifetimeSeconds` of tokens from now on, and `renewalGivesRefreshToken`. */
  app.put('/control/tokens', async (request) => Object.assign(sandbox.world.accounts.settings, request.body));
};
