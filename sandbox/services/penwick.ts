import type { FastifyInstance, FastifyReply } from 'fastify';
import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import type { Sandbox, Service } from '../sandbox';
import { type EnrolmentRefusal, enrol } from '../world/enrolment';
import { type Family, type FamilyPerson, familyOf, familyPerson } from '../world/families';
import { whyAsked } from '../world/invitations';
import { familyMail, invitationMail } from '../world/mailbox';
import { accountWithEmail, employersOf, fullName, languageOf, type Member, sameText } from '../world/members';
import { cardOf } from '../world/payments';
import { answerEmpty } from './emptyAnswers';

const NEVER_CALLED = `
  GET /users/:userId
  POST /users/:userId/stripe_registrations
  POST /charges/:chargeId/capture
  GET /users/:userId/family_members
  POST /users/:userId/family_members
  DELETE /families/:familyId/members/:memberId
  POST /users/:userId/children
  PATCH /families/:familyId/members/:memberId
  GET /v1/users
  POST /v1/users/:userId/charges
  GET /v1/users/:userId/charges
  DELETE /v1/charges/:chargeId
  GET /v1/member-signup
  GET /v2/eligibility_records
  GET /v2/users
  GET /v2/services
  POST /v2/organizations/validate_enrolment_code`;

/** The error format of this service, which also has the status as a string. */
const refuse = (reply: FastifyReply, status: number, code: string, detail = code) =>
  reply.code(status).send({ detail, errors: [{ status: String(status), code, title: code, detail }] });

function userOf({ world }: Sandbox, member: Member) {
  const employers = employersOf(member, world.employers);
  const eligible_services: Record<string, Record<string, { family_access: string }>> = {};
  for (const { organization, services, coversFamilies } of employers) {
    const ofBrand = eligible_services[organization.brand_id] ?? {};
    eligible_services[organization.brand_id] = ofBrand;
    for (const service of services) {
      // If several employers cover the member, the widest coverage applies.
      if (ofBrand[service]?.family_access !== 'spouse_and_children')
        ofBrand[service] = { family_access: coversFamilies ? 'spouse_and_children' : 'none' };
    }
  }
  const { declined, ...card } = member.card ?? {};
  return {
    eligible_services,
    content_tags: employers.flatMap(({ contentTags }) => contentTags.map((name) => ({ name }))),
    health_resources: employers.flatMap(({ benefits }) =>
      benefits.map((attributes) => ({ type: 'benefit', attributes })),
    ),
    credit_card: member.card && card,
    cobrands: [],
  };
}

function coverageRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  app.get('/v2/users/:self', async (request) => ({ data: userOf(sandbox, memberOf(request)) }));

  app.get('/v2/users/:self/eligible_intervals', async (request) => ({
    data: memberOf(request).coverage.map(({ id, employerId, participantId, startDate, endDate, status }) => {
      const employer = sandbox.world.employers.find(({ organization }) => organization.id === employerId);
      return {
        id,
        plan_id: employer?.planId,
        start_date: startDate,
        end_date: endDate,
        status,
        eligibility_record: { id: `record-${id}`, participant_id: participantId, organization: employer?.organization },
      };
    }),
  }));

  app.post('/v2/users/:self/enrol_by_enrolment_code_v2', async (request, reply) => {
    const { enrolment_code = '' } = bodyOf<{ enrolment_code: string }>(request);
    const member = memberOf(request);
    const result = enrol(sandbox.world, member, enrolment_code);
    if (typeof result === 'string') return refuse(reply, 400, result satisfies EnrolmentRefusal);
    const { id, participantId } = member.coverage.at(-1) ?? {};
    return {
      data: {
        user: userOf(sandbox, member),
        eligibility_record: { id: `record-${id}`, participant_id: participantId, organization: result.organization },
      },
    };
  });
}

type InvitationQuery = { first_name?: string; last_name?: string; date_of_birth?: string; brand_id?: string };

function invitationRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const employerOf = (employerId: string) =>
    sandbox.world.employers.find(({ organization }) => organization.id === employerId)?.organization;

  const search = ({ last_name, date_of_birth, brand_id }: InvitationQuery) =>
    sandbox.world.invitations.filter(
      (invitation) =>
        !invitation.isClaimed &&
        sameText(invitation.last_name, last_name) &&
        invitation.date_of_birth === date_of_birth &&
        employerOf(invitation.employerId)?.brand_id === brand_id,
    );

  app.get('/v2/invitations/unchallenged', async (request) => {
    const query = request.query as InvitationQuery;
    const found = search(query).filter(
      ({ challenge, first_name }) => !challenge && sameText(first_name, query.first_name),
    );
    return { data: found.map(({ enrolmentCode }) => ({ enrolment_code: enrolmentCode })) };
  });

  app.get('/v2/invitations/challenged', async (request) => ({
    data: search(request.query as InvitationQuery).flatMap(({ id, employerId, challenge }) => {
      const organization = employerOf(employerId);
      if (!challenge || !organization) return [];
      return [{ id, organization, challenge_form: { ...challenge.form, body: whyAsked(organization.display_name) } }];
    }),
  }));

  app.post('/v2/invitations/:invitationId/challenge', async (request, reply) => {
    const { invitationId } = request.params as { invitationId: string };
    const answers = Object.entries(bodyOf<Record<string, unknown>>(request));
    const invitation = sandbox.world.invitations.find(({ id }) => id === invitationId);
    const challenge = invitation?.challenge;
    if (!challenge) return refuse(reply, 404, 'invitation_not_found');
    const [name, answer] = answers[0] ?? [];
    if (answers.length !== 1 || name !== challenge.form.challenge_attribute || answer !== challenge.answer) {
      return refuse(reply, 400, 'challenge_failed', 'The answer does not match');
    }
    return { data: { enrolment_code: invitation.enrolmentCode } };
  });

  app.post('/v2/invitations/resend', async (request, reply) => {
    const { email } = bodyOf<{ email: string }>(request);
    if (!email) return refuse(reply, 400, 'missing_email');
    // The answer is always the same, because it must not show whether an address was invited.
    for (const invitation of sandbox.world.invitations) {
      const employer = employerOf(invitation.employerId);
      if (employer && !invitation.isClaimed && sameText(invitation.email, email)) {
        sandbox.world.mailbox.push(invitationMail(invitation, employer.display_name));
      }
    }
    return {};
  });
}

function paymentRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  app.post('/v1/users/:self/stripe_registrations', async (request, reply) => {
    const { data } = bodyOf<{ data: { attributes?: { token?: string } } }>(request);
    const token = data?.attributes?.token;
    if (!token) return refuse(reply, 400, 'missing_token');
    const member = memberOf(request);
    const { cardTokens, usedCardTokens } = sandbox.world;
    if (usedCardTokens.has(token)) return refuse(reply, 400, 'token_already_used');
    usedCardTokens.add(token);
    const { card, outcome } = cardOf(cardTokens, token, fullName(member));
    if (outcome === 'card_declined' || outcome === 'expired_card') return refuse(reply, 402, outcome);
    member.card = { ...card, declined: outcome === 'declined_later' };
    return { data: { type: 'stripe_registration', attributes: card } };
  });

  app.post('/v1/charges/:chargeId/capture', async (request, reply) => {
    const { chargeId } = request.params as { chargeId: string };
    const member = memberOf(request);
    const charge = sandbox.world.charges.find(({ id, memberId }) => id === chargeId && memberId === member.id);
    if (!charge) return refuse(reply, 404, 'charge_not_found');
    if (!member.card) return refuse(reply, 400, 'user_not_registered_on_stripe');
    if (charge.status !== 'pending') return refuse(reply, 400, 'charge_not_pending');
    if (member.card.declined) return refuse(reply, 400, 'capturing_stripe_charge_card_error');
    charge.status = 'paid';
    return { data: { id: charge.id, amount: charge.amount, description: charge.description } };
  });
}

type ChildBody = { data?: { attributes?: Partial<FamilyPerson> } };
const CHILD_FIELDS = [
  'first_name',
  'last_name',
  'preferred_name',
  'pronouns',
  'birthdate',
  'gender_identity',
  'gender_identity_description',
] as const;

const childFields = (body: unknown): Partial<FamilyPerson> => {
  const attributes = (body as ChildBody | undefined)?.data?.attributes ?? {};
  return Object.fromEntries(CHILD_FIELDS.flatMap((name) => (name in attributes ? [[name, attributes[name]]] : [])));
};

function familyRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  const memberWithId = (id: string) => sandbox.world.members.find((member) => member.id === id);

  const relationships = (family: Family | undefined) => ({
    relationships: { family: { data: family ? { id: family.id } : null } },
  });

  function adultAttributes(person: FamilyPerson) {
    const account = memberWithId(person.id);
    // Adults with an account have the data from it, and no `auth_id`. Those who were only invited have it as null.
    if (!account) return { email: person.email, first_name: null, last_name: null, auth_id: null };
    const { given_name, family_name, preferred_name, pronouns, date_of_birth } = account.record;
    const names = { first_name: given_name, last_name: family_name, preferred_name, pronouns };
    return { email: account.email, ...names, birthdate: date_of_birth };
  }

  function methodsFor(person: FamilyPerson): string[] {
    if (person.type === 'child') return ['get', 'put'];
    return memberWithId(person.id) ? ['get'] : ['get', 'delete'];
  }

  /**
   * `upload` adds an address for sending a picture of the health card. With 'expected', the answer also contains the
   * address at which the picture will appear.
   */
  function resource(family: Family, person: FamilyPerson, upload?: 'possible' | 'expected') {
    const { id, type, email, ...attributes } = person;
    const key = `health-card/${id}`;
    const { pictures } = sandbox.world;
    const place = upload && { url: `${sandbox.foreignUrl}/uploads`, fields: pictures.placeFor(key) };
    const isThere = upload === 'expected' || pictures.stored.has(key);
    const card = {
      href: isThere ? `${sandbox.foreignUrl}${pictures.pathOf(key)}` : undefined,
      meta: place && { post_info: place },
    };
    return {
      type: 'family_member',
      id,
      attributes: { type, picture: null, ...(type === 'child' ? { email, ...attributes } : adultAttributes(person)) },
      links: { self: { meta: { methods: methodsFor(person) } }, ...(type === 'child' && { healthcard: card }) },
      ...relationships(family),
    };
  }

  /** The reason why a member may not add people to the family, if any. */
  function whyNot(member: Member): string | undefined {
    const employers = employersOf(member, sandbox.world.employers);
    if (employers.length === 0) return 'no_active_contract';
    if (!employers.some(({ coversFamilies }) => coversFamilies)) return 'feature_not_in_contract';
    const self = familyOf(sandbox.world.families, member)?.people.find(({ id }) => id === member.id);
    return self && self.type !== 'guardian' ? 'not_family_guardian' : undefined;
  }

  function ownFamily(member: Member): Family {
    const known = familyOf(sandbox.world.families, member);
    if (known) return known;
    const family = { id: `family-${sandbox.world.newId()}`, people: [familyPerson(member.id, 'guardian', {})] };
    sandbox.world.families.push(family);
    return family;
  }

  app.get('/v1/users/:self/family_members', async (request) => {
    const member = memberOf(request);
    const family = familyOf(sandbox.world.families, member);
    const methods = whyNot(member) ? ['get'] : ['get', 'post'];
    return {
      data: family?.people.map((person) => resource(family, person)) ?? [],
      ...relationships(family),
      links: { children: { meta: { methods } }, dependents: { meta: { methods } } },
    };
  });

  app.post('/v1/users/:self/family_members', async (request, reply) => {
    const member = memberOf(request);
    const { data } = bodyOf<{ data: { attributes?: { email?: string } } }>(request);
    const email = data?.attributes?.email;
    if (!email) return refuse(reply, 400, 'missing_email');
    const { members, families, mailbox } = sandbox.world;
    const account = accountWithEmail(members, email);
    const isInvited = families.some(({ people }) => people.some((person) => sameText(person.email ?? '', email)));
    const refusal =
      whyNot(member) ??
      ((account && familyOf(families, account)) || isInvited ? 'already_in_family' : undefined) ??
      (account?.coverage.length ? 'already_on_contract' : undefined);
    if (refusal) return refuse(reply, 400, refusal);
    const family = ownFamily(member);
    const invited = familyPerson(account?.id ?? sandbox.world.newId(), 'guardian', { email });
    family.people.push(invited);
    mailbox.push(familyMail(fullName(member), email, languageOf(member)));
    return { data: resource(family, invited) };
  });

  app.post('/v1/users/:self/children', async (request, reply) => {
    const member = memberOf(request);
    const refusal = whyNot(member);
    if (refusal) return refuse(reply, 400, refusal);
    const family = ownFamily(member);
    const child = familyPerson(sandbox.world.newId(), 'child', childFields(request.body));
    family.people.push(child);
    return { data: resource(family, child, 'possible') };
  });

  /** A person in the member's own family. Members have no access to other families. */
  function inOwnFamily(member: Member, params: unknown) {
    const { familyId, personId } = params as { familyId: string; personId: string };
    const family = familyOf(sandbox.world.families, member);
    const person = family?.id === familyId ? family.people.find(({ id }) => id === personId) : undefined;
    const isGuardian = family?.people.find(({ id }) => id === member.id)?.type === 'guardian';
    return family && person ? { family, person, isGuardian } : undefined;
  }

  app.patch('/v1/families/:familyId/members/:personId', async (request, reply) => {
    const found = inOwnFamily(memberOf(request), request.params);
    if (!found) return refuse(reply, 404, 'not_found');
    if (!found.isGuardian) return refuse(reply, 403, 'not_family_guardian');
    Object.assign(found.person, childFields(request.body));
    return { data: resource(found.family, found.person, 'expected') };
  });

  app.delete('/v1/families/:familyId/members/:personId', async (request, reply) => {
    const found = inOwnFamily(memberOf(request), request.params);
    if (!found) return refuse(reply, 404, 'not_found');
    if (!found.isGuardian) return refuse(reply, 403, 'forbidden');
    const { family, person } = found;
    if (memberWithId(person.id)) return refuse(reply, 400, 'registered_user');
    family.people.splice(family.people.indexOf(person), 1);
    return { data: { type: 'family_member', id: person.id } };
  });
}

/** The member service: coverage, eligible services, invitations, the saved card, and the family. */
export const penwick: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);
    answerEmpty(scope, NEVER_CALLED);
    coverageRoutes(scope, sandbox);
    invitationRoutes(scope, sandbox);
    paymentRoutes(scope, sandbox);
    familyRoutes(scope, sandbox);
  });
};
