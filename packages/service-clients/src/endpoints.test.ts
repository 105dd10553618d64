/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { inspect } from 'node:util';
import {
  Auth0,
  Corundel,
  Habits,
  Penwick,
  PenwickDeprecated,
  Quillfen,
  Stripe,
  Templates,
  WellnessCenter,
} from '@tessarin/service-clients';
import { Tradwen } from '@tessarin/service-clients/tradwen';

const ANSWER = { data: ['first', 'second'] };

/** Records the requests and sends the answer that a test has set. */
let server: Server;
let baseURL: string;
let reply: { status?: number; body?: unknown; text?: string };
let seen: { line: string; headers: Record<string, unknown>; body: string }[];

beforeAll(async () => {
  server = createServer((request, response) => {
    let body = '';
    request.on('data', (part) => {
      body += part;
    });
    request.on('end', () => {
      seen.push({ line: `${request.method} ${request.url}`, headers: request.headers, body });
      if (request.url?.includes('/hang/')) return;
      response.writeHead(reply.status ?? 200, { 'Content-Type': 'application/json', Location: '/elsewhere' });
      response.end(reply.text ?? JSON.stringify(reply.body ?? ANSWER));
    });
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}/base`;
});

beforeEach(() => {
  reply = {};
  seen = [];
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const TOKEN = 'token-1';
const clients: Record<string, () => object> = {
  Tradwen: () => new Tradwen(TOKEN, baseURL),
  Quillfen: () => new Quillfen(TOKEN, baseURL),
  Challenges: () => new WellnessCenter.Challenges.Service(TOKEN, baseURL),
  Trackers: () => new WellnessCenter.Trackers.Service(TOKEN, baseURL),
  Users: () => new WellnessCenter.Users.Service(TOKEN, baseURL),
  Habits: () => new Habits.Habits.Service(TOKEN, baseURL),
};

type Method = (...args: unknown[]) => Promise<unknown>;
const methodOf = (client: string, name: string) => {
  const instance = clients[client]?.() as Record<string, Method> | undefined;
  return instance?.[name] as Method;
};

test.each<[client: string, method: string, args: unknown[], reason: string]>([
  ['Tradwen', 'sendCommand', ['..', '/r intake'], '".." is not an id'],
  ['Quillfen', 'getEpisode', [undefined], '"" is not an id'],
  ['Habits', 'getDailyProgress', [{ habitId: 'h1', fromDate: '2024-03-04' }], 'getDailyProgress() needs toDate'],
  ['Challenges', 'getChallenge', [], 'getChallenge() needs challengeId'],
  ['Trackers', 'getTrackersRedirectToTrackerAuth', [{ connectionId: 'c1' }], 'needs successUrl'],
  ['Users', 'createUsersTrackerConnection', [{ trackerName: 'apple_healthkit' }], 'needs id'],
])('%s %s fails before anything is sent', async (client, method, args, reason) => {
  await expect(methodOf(client, method)(...args)).rejects.toThrow(reason);
  expect(seen).toEqual([]);
});

describe('a failed request', () => {
  const path = '/members/change-email-intent';
  const change = { new_email: 'secret@b.test', use_deeplink: true };
  const failureOf = async (client: Tradwen) => {
    const failure: unknown = await client.changeEmailIntent(change).catch((error: unknown) => error);
    expect(failure).toBeInstanceOf(Error);
    expect(inspect(failure, { depth: 9, showHidden: true })).not.toMatch(/token-1|secret|Bearer/);
    return failure;
  };

  test.each([
    [{ status: 400, body: { error_code: 'spam_block' } }, 400, 'CLIENT_ERROR', { error_code: 'spam_block' }],
    [{ status: 503, text: '' }, 503, 'SERVER_ERROR', undefined],
    [{ status: 200, text: '{"items": [' }, 200, 'UNKNOWN_ERROR', undefined],
  ])('with the answer %j', async (answer, code, problem, additionalInfo) => {
    reply = answer;
    const failure = await failureOf(new Tradwen(TOKEN, baseURL));
    expect(failure).toMatchObject({ name: 'ApiRequestError', code, problem, path });
    expect(failure).toHaveProperty('additionalInfo', additionalInfo);
    expect(String(failure)).toContain(`${path} was answered with status ${code}`);
  });

  test('without an answer', async () => {
    const slow = await failureOf(new Tradwen(TOKEN, `${baseURL}/hang`, 50));
    expect(slow).toMatchObject({ code: 0, problem: 'TIMEOUT_ERROR', path, additionalInfo: undefined });
    const unreachable = await failureOf(new Tradwen(TOKEN, 'http://127.0.0.1:1'));
    expect(unreachable).toMatchObject({ code: 0, problem: 'NETWORK_ERROR', path, additionalInfo: undefined });
  });
});

test('a redirect from a tracker page is not followed', async () => {
  const { getTrackersAuthCallback } = new WellnessCenter.Trackers.Service(TOKEN, baseURL);
  reply = { status: 302 };
  expect(await getTrackersAuthCallback({ trackerName: 'fitbit' })).toBeUndefined();
  expect(seen).toHaveLength(1);
  reply = { status: 404 };
  await expect(getTrackersAuthCallback({ trackerName: 'fitbit' })).rejects.toMatchObject({ code: 404 });
});

test('without a token no authorization is sent', async () => {
  await new Tradwen('', baseURL).getMemberOrganization('m1');
  expect(seen[0]?.headers).not.toHaveProperty('authorization');
});

const member = {
  id: 'fm-2',
  attributes: { first_name: 'Bo', type: 'child' },
  links: {
    self: { meta: { methods: ['get', 'put', 'delete'] } },
    healthcard: {
      href: 'https://cards.test/2',
      meta: { post_info: { url: 'https://cards.test', fields: { key: 'k' } } },
    },
  },
  relationships: { family: { data: { id: 'fam-1' } } },
};
const normalized = {
  id: 'fm-2',
  givenName: 'Bo',
  type: 'child',
  healthcardUrl: 'https://cards.test/2',
  permissions: 'delete',
};
const family = {
  data: [member],
  relationships: member.relationships,
  links: { children: { meta: { methods: ['post'] } } },
};
const visit = { id: 501, start_at: '2030-01-10T15:00:00Z', end_at: '2030-01-10T15:30:00Z' };
const child = { givenName: 'Bo', familyName: 'Example', dateOfBirth: '2015-06-01', sex: 'M' };
const noReason = { title: 'Empty error body', detail: 'none' };
const incomplete = { title: 'Incomplete response body', detail: 'Missing "included" key in response body' };
const legacy = () => PenwickDeprecated.create(TOKEN, baseURL);
const auth0 = () => Auth0.create(baseURL, 'app-1', 'staff');
const templates = () => Templates.create('a', baseURL);
const card = () => Stripe.create(baseURL, 'key-1').createCardToken('Ann', '4242', '04', '2031', '123');

// biome-ignore format: a row for each answer
test.each<[what: string, call: () => Promise<unknown>, reply: typeof reply, result: unknown]>([
  ['a refused record', () => legacy().getUser('m1'), { status: 404, body: { any: 'thing' } }, { failed: { any: 'thing' } }],
  ['a card', () => legacy().getCreditCard('m1'), { body: { included: [{ attributes: { any: 'thing' } }] } }, { any: 'thing' }],
  ['no card', () => legacy().getCreditCard('m1'), { body: { included: [] } }, null],
  ['an answer without a list of cards', () => legacy().getCreditCard('m1'), {}, { failed: { status: 200, ...incomplete } }],
  ['a new card', () => legacy().registerCreditCard('m1', 'tok_1'), { body: { data: member } }, member.attributes],
  ['a refusal with its reason', () => legacy().chargeCreditCard('c1'), { status: 400, body: { errors: [{ code: 'charge_not_pending' }] } }, { failed: { code: 'charge_not_pending' } }],
  ['a refusal without a reason', () => legacy().chargeCreditCard('c1'), { status: 500, text: '' }, { failed: { status: 500, ...noReason } }],
  ['a family', () => legacy().getFamilyMembers('m1'), { body: family }, { familyId: 'fam-1', family: [normalized], permissions: { children: 'create', dependents: 'read' } }],
  ['a new adult', () => legacy().addAdult('m1', 'a@b.test'), { body: { data: member } }, { member: normalized, familyId: 'fam-1' }],
  ['a new child', () => legacy().addChild('m1', child), { body: { data: member } }, { child: normalized, url: 'https://cards.test', fields: { key: 'k' } }],
  ['an incomplete child', () => legacy().updateChild('fam-1', 'fm-2', child), { body: { data: { id: 'fm-2' } } }, { failed: { status: 200, ...noReason } }],
  ['a family without appointments', () => new Tradwen(TOKEN, baseURL).getFamilyAppointments('m1'), { body: {} }, { data: [] }],
  ['an appointment without a practitioner', () => new Tradwen(TOKEN, baseURL).getFamilyAppointments('m1'), { body: { data: [{ appointments: [visit] }] } }, { data: [{ appointments: [visit] }] }],
  ['a text instead of appointments', () => new Tradwen(TOKEN, baseURL).getFamilyAppointments('m1'), { body: { data: 'none' } }, { failed: expect.any(TypeError) }],
  ['a conversation with only an id', () => new Quillfen(TOKEN, baseURL).getOrCreateWbiEpisode(), { status: 201, body: { data: { id: 'ep1' } } }, { data: { id: 'ep1' }, status: 201 }],
  ['a refused login', () => auth0().clientLogin({}).catch(String), { status: 401 }, 'Error: Could not log into auth0'],
  ['no templates', () => templates().getTemplates(), { status: 500 }, { failed: 'SERVER_ERROR' }],
  ['a token for a card', card, { body: { id: 'tok_1' } }, 'tok_1'],
  ['a good enrolment code', () => new Penwick.V2(TOKEN, baseURL).validateOrganizationEnrolmentCode('A1'), {}, true],
  ['the first of a list', () => new Corundel.V2(TOKEN, baseURL).updatePractitionerMapping('q1', 'a@b.test'), {}, 'first'],
])('%s is read from the answer', async (_, call, answered, result) => {
  jest.spyOn(console, 'log').mockImplementation();
  reply = answered;
  expect(await call().catch((failed: unknown) => ({ failed }))).toEqual(result);
});

test('a picture is sent without the token', async () => {
  const picture = 'data:image/jpeg;base64,SGVsbG8=';
  const sent = legacy().uploadChildIdCard(`${baseURL}/slot`, { key: 'k', policy: 'p' }, picture);
  expect(await sent).toMatchObject({ ok: true });
  expect(seen[0]?.headers).not.toHaveProperty('authorization');
  expect(seen[0]?.body).toMatch(/name="key".*name="policy".*name="file".*image\/jpeg.*Hello/s);
});

test('only the newest client is kept', () => {
  jest.spyOn(console, 'log').mockImplementation();
  const first = PenwickDeprecated.create('a', baseURL);
  expect(PenwickDeprecated.create('a', baseURL)).toBe(first);
  expect(PenwickDeprecated.create('b', baseURL)).not.toBe(first);
  expect(PenwickDeprecated.create('a', baseURL)).not.toBe(first);
  expect(Auth0.create(baseURL, 'x', 'x')).toBe(Auth0.create(baseURL, 'y', 'y'));
  expect(() => PenwickDeprecated.create(undefined as unknown as string, baseURL)).toThrow('requires an authToken');
});
