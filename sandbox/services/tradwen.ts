import { randomBytes } from 'node:crypto';
import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import { appointmentsOf } from '../world/appointments';
import { DAY_MS } from '../world/days';
import { episodesOf, openEpisode, tellBot, wireEpisode } from '../world/episodes';
import { emailChangeMail, passwordMail } from '../world/mailbox';
import { accountWithEmail, isEmailTaken } from '../world/members';
import { mailVerification } from '../world/signUp';
import { answerEmpty } from './emptyAnswers';

const MOST_EMAIL_CHANGES = 4;

const NEVER_CALLED = `
  POST /members/change-unverified-email
  GET /episodes/:episodeId
  GET /members/:self/organization`;

/** The member gateway: requests about the account, conversations and the family's appointments. */
export const tradwen: Service = (app, sandbox) => {
  app.post('/members/password-reset-intent', async (request) => {
    const { email } = bodyOf<{ email: string }>(request);
    if (!email) return refuse(400, 'email');
    const { members, accounts, mailbox } = sandbox.world;
    const member = accountWithEmail(members, email);
    // The answer is the same for unknown addresses, because it must not show who is a member.
    if (member) mailbox.push(passwordMail(member, accounts.passwordResets.give(member)));
    return {};
  });

  app.register(async (scope) => {
    needToken(scope, sandbox);
    answerEmpty(scope, NEVER_CALLED);

    scope.post('/members/verify-email-intent', async (request) => {
      const { communication_language } = bodyOf<{ communication_language: string }>(request);
      const languages: Record<string, 'en' | 'fr'> = { english: 'en', french: 'fr' };
      mailVerification(sandbox.world, memberOf(request), languages[communication_language ?? '']);
      return {};
    });

    scope.post('/members/change-email-intent', async (request, reply) => {
      const member = memberOf(request);
      const { new_email = '' } = bodyOf<{ new_email: string }>(request);
      const refuseChange = (error_code: string) => reply.code(400).send({ error_code });
      if (!/^\S+@\S+$/.test(new_email)) return refuseChange('invalid_email');
      if (isEmailTaken(sandbox.world.members, new_email)) return refuseChange('email_reuse');
      if (member.emailChangesAsked >= MOST_EMAIL_CHANGES) return refuseChange('spam_block');
      member.emailChangesAsked += 1;
      const token = randomBytes(16).toString('hex');
      const expires = Date.now() + DAY_MS;
      member.emailChange = { address: new_email, token, expires };
      const link = { expiration_date: new Date(expires).toISOString(), new_email, old_email: member.email, token };
      const encoded = Buffer.from(JSON.stringify(link)).toString('base64');
      sandbox.world.mailbox.push(emailChangeMail(member, new_email, encoded));
      return {};
    });

    scope.post('/members/change-email', async (request, reply) => {
      const member = memberOf(request);
      const { token } = bodyOf<{ token: string }>(request);
      const { emailChange } = member;
      const isGood = emailChange && emailChange.token === token && emailChange.expires > Date.now();
      // Another person may have signed up with this address since the link was sent.
      if (!isGood || isEmailTaken(sandbox.world.members, emailChange.address)) {
        return reply.code(403).send({ error_code: 'invalid_token' });
      }
      Object.assign(member, { email: emailChange.address, emailVerified: true, emailChange: null });
      return {};
    });

    scope.post('/members/set-mfa', async (request, reply) => {
      const member = memberOf(request);
      const { enable } = bodyOf<{ enable: unknown }>(request);
      if (typeof enable !== 'boolean') return reply.code(400).send({ error: 'enable' });
      if (!enable) member.secondFactor = 'off';
      else if (member.secondFactor === 'off') member.secondFactor = 'asked';
      return {};
    });

    scope.post('/members/devices', async (request, reply) => {
      const member = memberOf(request);
      const { device_id, is_public } = bodyOf<{ device_id: unknown; is_public: unknown }>(request);
      if (typeof device_id !== 'string' || typeof is_public !== 'boolean')
        return reply.code(400).send({ error: 'device' });
      member.devices = [...member.devices.filter((device) => device.device_id !== device_id), { device_id, is_public }];
      return {};
    });

    scope.post('/members/:self/episodes', async (request) => {
      const { health_issue_type_id } = bodyOf<{ health_issue_type_id: string }>(request);
      return wireEpisode(openEpisode(sandbox.world, memberOf(request), { health_issue_type_id }));
    });

    scope.get('/members/:self/episodes', async (request) => {
      const { limit = 100 } = request.query as { limit?: number };
      return { items: episodesOf(sandbox.world.episodes, memberOf(request)).slice(-limit).map(wireEpisode) };
    });

    scope.post('/episodes/:episodeId/command', async (request, reply) => {
      const { episodeId } = request.params as { episodeId: string };
      const { payload } = bodyOf<{ payload: unknown }>(request);
      const episode = episodesOf(sandbox.world.episodes, memberOf(request)).find(({ id }) => id === episodeId);
      if (!episode) return reply.code(404).send({ detail: 'No such episode' });
      if (typeof payload !== 'string') return reply.code(400).send({ detail: 'payload' });
      tellBot(sandbox.world, memberOf(request), episode, payload);
      return {};
    });

    scope.get('/v1/members/:self/family-appointments', async (request) => ({
      data: appointmentsOf(sandbox.world, memberOf(request)),
    }));
  });
};
