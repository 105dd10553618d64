/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { AppConfig } from '../Config/AppConfig';
import { MattermostApi } from './chatApi';
import type { PickedFile } from './chatRecords';
import { CmsApi, contentLocation } from './cmsApi';
import { CoreDataApi } from './coreDataApi';
import { KeyfoldApi } from './keyfoldApi';
import { NotificationPreferencesClient } from './notificationPreferencesApi';
import { PenwickApi } from './penwickApi';
import { PractitionersInfoClient } from './practitionersInfo';
import { PushDevicesClient } from './pushDevicesApi';

jest.mock('../Config/AppConfig', () => ({ AppConfig: { BRAND_ID: 'qel', EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: [] } }));
jest.mock('../I18n/I18n', () => ({ I18n: { baseLocale: 'fr' } }));
jest.mock('../Platform/clock', () => ({ clock: { now: () => 1714564800000 } }));
jest.mock('../Platform/device', () => ({
  device: { platform: 'android', getUniqueId: () => 'd/1', getBundleId: () => 'app.member' },
}));

const config: Record<string, unknown> = AppConfig;

type Seen = { line: string; headers: Record<string, unknown>; body: string };
type Reply = { status?: number; body?: unknown; text?: string };

let server: Server;
let seen: Seen[];
let reply: Reply;

beforeAll(async () => {
  server = createServer((request, response) => {
    let body = '';
    request.on('data', (part) => {
      body += part;
    });
    request.on('end', () => {
      seen.push({ line: `${request.method} ${request.url}`, headers: request.headers, body });
      response.writeHead(reply.status ?? 200, { 'Content-Type': reply.text ? 'text/html' : 'application/json' });
      response.end(reply.text ?? (reply.body === undefined ? '' : JSON.stringify(reply.body)));
    });
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const at = (service: string) => `http://127.0.0.1:${(server.address() as AddressInfo).port}/${service}`;
  Object.assign(config, {
    CMS: { baseUrl: at('cms'), slugs: { mentalHealth: 'stress' } },
    PORTAVO_DOMAIN: at('directory'),
    PENWICK_DOMAIN: at('member'),
    QUILLFEN_DOMAIN: at('core/v1'),
    KEYFOLD_DOMAIN: at('account'),
    NUDGOR_DOMAIN: at('devices'),
    RALLIO_DOMAIN: at('preferences'),
    MATTERMOST_API_URL: at('chat'),
  });
});

beforeEach(() => {
  seen = [];
  reply = { body: { data: {} } };
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const login = { accessToken: 'token-1' };
const penwick = () => PenwickApi.create(login);
const core = () => CoreDataApi.create('token-1');
const chat = () => MattermostApi.create('token-1');
const directory = () => PractitionersInfoClient.create(login);
const preferences = () => NotificationPreferencesClient.create(login);

const child = { givenName: 'Bo', familyName: 'Example', dateOfBirth: '2015-06-01', genderIdentity: 'male' };
const childOnTheWire = { first_name: 'Bo', last_name: 'Example', birthdate: '2015-06-01' };
const childAnswer = {
  data: {
    id: 'fm-2',
    attributes: { type: 'child' },
    links: { healthcard: { meta: { post_info: { url: 'https://store.test', fields: { key: 'hc' } } } } },
    relationships: { family: { data: { id: 'fam-1' } } },
  },
};
const family = expect.objectContaining({ familyId: 'fam-1', url: 'https://store.test', fields: { key: 'hc' } });
const interval = { id: 'int-1', status: 'active' };
const posts = { order: ['p1'], posts: { p1: { id: 'p1' } } };

// Every id holds a slash: one that is not kept together would ask another endpoint.
test.each<[string, () => Promise<unknown>, { sent?: unknown; answer?: unknown; result?: unknown }]>([
  ['GET /cms/app_layout?tags=a+b&tags=c&locale=fr', () => CmsApi.getLayout({ contentTags: ['a b', 'c'] }), {}],
  ['GET /cms/app_layout?locale=en', () => CmsApi.getLayout({ contentTags: [], locale: 'en' }), {}],
  ['GET /cms/app_service_features', () => CmsApi.getServiceFeatures(), {}],
  ['GET /cms/app_content/c%2F1?locale=fr', () => CmsApi.getCmsFeed('c/1'), {}],
  [
    'GET /cms/document/sleep/?style=light&to_json=true&locale=fr',
    () => CmsApi.getCmsContent('/document/sleep/'),
    { answer: {}, result: {} },
  ],
  ['GET /cms/document/1?to_json=true&locale=en', () => CmsApi.getCmsContent('/document/1', null, true, 'en'), {}],
  ['GET /cms/profile/5%2F1?locale=fr', () => CmsApi.getBio('5/1'), {}],
  ['GET /cms/profile/5%2F1?locale=en&member_id=m1', () => CmsApi.getBio('5/1', 'en', 'm1'), {}],
  ['GET /cms/habit/h%2F1?locale=fr', () => CmsApi.getHabit('h/1'), { answer: { id: 'h/1' }, result: { id: 'h/1' } }],
  [
    'GET /cms/document/search/?category=sleep+well&locale=fr',
    () => CmsApi.getArticles(undefined, true, { category: 'sleep well', subcategory: undefined }),
    { answer: { items: [] }, result: { items: [] } },
  ],
  ['GET /cms/document-list/by-slug/stress?locale=fr', () => CmsApi.getArticles(), {}],
  ['GET /cms/video/search/?topic=wellness', () => CmsApi.getVideos({ topic: 'wellness' }, null), {}],
  ['GET /cms/audio/search/?topic=wellness&locale=fr', () => CmsApi.getAudio({ topic: 'wellness' }), {}],

  [
    'GET /directory/physicians/info',
    () => directory().getPractitionersInfo(true),
    {
      answer: {
        data: [
          { id: 'u1', first_name: 'Ada', last_name: 'Byron' },
          { id: 'constructor', first_name: 'Bo' },
        ],
      },
      result: {
        u1: { id: 'u1', first_name: 'Ada', last_name: 'Byron', nickname: 'Ada B.' },
        constructor: { id: 'constructor', first_name: 'Bo', nickname: 'Bo ' },
      },
    },
  ],

  ['GET /member/v2/users/m%2F1', () => penwick().getPenwickV2User('m/1'), {}],
  [
    'GET /member/v2/users/m%2F1/eligible_intervals',
    () => penwick().getPenwickV2UserEligibilities('m/1'),
    { answer: { data: [interval] } },
  ],
  [
    'POST /member/v1/users/m%2F1/stripe_registrations',
    () => penwick().registerCreditCard('m/1', 'tok_1'),
    {
      sent: { data: { type: 'stripe_registration', attributes: { token: 'tok_1' } } },
      answer: { data: { attributes: { last_4_digits: '4242' } } },
      result: { last_4_digits: '4242' },
    },
  ],
  ['POST /member/v1/charges/ch1/capture', () => penwick().chargeCreditCard('ch1'), {}],
  ['POST /member/v1/charges/ch1/capture', () => penwick().chargeCreditCard('ch1/../../users?x#y'), {}],
  [
    'GET /member/v1/users/m%2F1/family_members',
    () => penwick().getFamilyMembers('m/1'),
    {
      answer: {
        data: [],
        relationships: { family: { data: { id: 'fam-1' } } },
        links: { children: { meta: { methods: ['get', 'post'] } } },
      },
      result: { familyId: 'fam-1', family: [], permissions: { children: 'create', dependents: 'read' } },
    },
  ],
  [
    'POST /member/v1/users/m%2F1/family_members',
    () => penwick().addAdult('m/1', 'bo@example.test'),
    {
      sent: { data: { type: 'family_member', attributes: { email: 'bo@example.test', type: 'guardian' } } },
      answer: childAnswer,
      result: expect.objectContaining({ familyId: 'fam-1' }),
    },
  ],
  [
    'DELETE /member/v1/families/f%2F1/members/m%2F1',
    () => penwick().removeAdult('f/1', 'm/1'),
    { answer: { data: { id: 'm/1' } }, result: { id: 'm/1' } },
  ],
  [
    'POST /member/v1/users/m%2F1/children',
    () => penwick().addChild('m/1', child),
    {
      sent: { data: { type: 'child', attributes: { create_health_card_url: false, ...childOnTheWire } } },
      answer: childAnswer,
      result: family,
    },
  ],
  [
    'PATCH /member/v1/families/f%2F1/members/c%2F1',
    () => penwick().updateChild('f/1', 'c/1', child),
    {
      sent: { data: { type: 'child', attributes: { ...childOnTheWire, gender_identity: 'male' } } },
      answer: childAnswer,
      result: family,
    },
  ],
  [
    'GET /member/v1/member-signup?first_name=Ada&last_name=A%26b&birthdate=1990-04-02&brand_id=qel',
    () => penwick().searchMembers('Ada', 'A&b', '1990-04-02', 'qel'),
    {},
  ],
  [
    'POST /member/v2/users/m%2F1/enrol_by_enrolment_code_v2',
    () => penwick().enrolWithEnrolmentCode('m/1', 'A1', 'qel'),
    {
      sent: { enrolment_code: 'A1', brand_id: 'qel' },
      answer: { data: { user: {}, eligibility_record: { id: 'r1', organization: { id: 'o1', name: 'Acme' } } } },
      result: expect.objectContaining({ organization: expect.objectContaining({ id: 'o1' }) }),
    },
  ],
  [
    'GET /member/v2/invitations/unchallenged?first_name=Ada&last_name=Example&date_of_birth=1990-04-02&brand_id=qel',
    () => penwick().unchallengedInvitationSearch('Ada', 'Example', '1990-04-02', 'qel'),
    { answer: { data: [{ enrolment_code: 'A1' }] }, result: [{ enrolment_code: 'A1' }] },
  ],
  [
    'GET /member/v2/invitations/challenged?last_name=Example&date_of_birth=1990-04-02&brand_id=qel',
    () => penwick().challengedInvitationSearch('Example', '1990-04-02', 'qel'),
    { answer: { data: [{ id: 'i1' }] }, result: [{ id: 'i1' }] },
  ],
  [
    'POST /member/v2/invitations/resend',
    () => penwick().resendInvitation('ada@example.test', 'qel'),
    { sent: { email: 'ada@example.test', brand_id: 'qel' } },
  ],
  [
    'POST /member/v2/invitations/i%2F1/challenge',
    () => penwick().challengeInvitation('i/1', { employee_id: 'A-17' }),
    { sent: { employee_id: 'A-17' }, answer: { data: { enrolment_code: 'A1' } }, result: { enrolment_code: 'A1' } },
  ],

  ['GET /core/v1/patients/me', () => core().getPatient(), {}],
  ['GET /core/v1/patients/me/encounters?limit=100', () => core().getPatientEncounters(), { answer: { data: [] } }],
  ['GET /core/v1/patients/me/medical_id/download', () => core().getPatientMedicalIdURL(), {}],
  ['POST /core/v1/patients/me/medical_id/upload', () => core().getPatientMedicalIdUploadURL(), {}],
  [
    'PATCH /core/v1/patients/me',
    () => core().updatePatient(Object.freeze({ preferredName: null, dateOfBirth: new Date(1990, 3, 2).toISOString() })),
    { sent: { preferred_name: null, dateOfBirth: '1990-04-02', profile_setup_status: 'complete' } },
  ],
  [
    'PATCH /core/v1/patients/me',
    () => core().updatePatient({ hasConsented: true }),
    { sent: { hasConsented: true, profile_setup_status: 'complete' } },
  ],
  [
    'GET /core/v1/members/m%2F1/properties/questionnaires?type=WBI&limit=1',
    () => core().getMemberQuestionnaires({ memberId: 'm/1', params: { type: 'WBI', limit: 1 } }),
    {},
  ],
  [
    'GET /core/v1/patients/me/episodes/ep%2F1',
    () => core().getEpisode('ep/1'),
    {
      answer: { data: { assignee_id: 501, waiting_stats: { position_in_queue: 3 } } },
      result: { assigneeId: 501, waitingStats: { positionInQueue: 3 } },
    },
  ],
  [
    'POST /core/v1/episodes/ep%2F1/state',
    () => core().updateEpisodeState('ep/1', 'archived'),
    { sent: { state_id: 'archived' } },
  ],
  ['GET /core/v1/practitioners/5%2F1', () => core().getPractitioner('5/1'), {}],

  [
    'POST /account/users/me/link',
    () => KeyfoldApi.create(login).linkUserAccount('sso-token'),
    { sent: { access_token: 'sso-token' }, result: 200 },
  ],
  ['POST /account/users/me/link', () => KeyfoldApi.create(login).linkUserAccount(), { result: 200 }],
  [
    'POST /devices/v1/devices',
    () => PushDevicesClient.create(login).registerPushToken('push-1', 'fr'),
    {
      sent: {
        data: {
          device_id: 'd/1',
          tokens: [{ token: 'push-1', platform: 'FCM' }],
          brand_id: 'qel',
          application_id: 'app.member',
          language_tag: 'fr',
        },
      },
    },
  ],
  [
    'DELETE /devices/v1/devices/d%2F1',
    () => PushDevicesClient.create(login).unregisterPushToken(),
    { sent: { brand_id: 'qel' } },
  ],
  [
    'GET /preferences/preferences/get',
    () => preferences().getPreferences(),
    { answer: { habit_reminders: false }, result: { habitReminders: false } },
  ],
  [
    'PUT /preferences/preferences/put',
    () => preferences().updatePreferences({ habit_reminders: false }),
    { sent: { habit_reminders: false }, result: true },
  ],

  ['GET /chat/api/v4/users/me', () => chat().getMe(), { answer: { id: 'u1' }, result: { id: 'u1' } }],
  ['GET /chat/api/v4/users/me/teams/t%2F1/channels', () => chat().getMyChannels('t/1'), {}],
  ['GET /chat/api/v4/users/me/teams/t%2F1/channels/members', () => chat().getMyChannelsMembers('t/1'), {}],
  [
    'GET /chat/api/v4/channels/ep%2F1/members',
    () => chat().getMyChannelMembers('ep/1'),
    { answer: [{ user_id: 'u1', last_viewed_at: 5 }], result: [{ userId: 'u1', lastViewedAt: 5 }] },
  ],
  ['POST /chat/api/v4/channels/members/me/view', () => chat().viewMyChannel('ep/1'), { sent: { channel_id: 'ep/1' } }],
  [
    'GET /chat/api/v4/channels/ep%2F1/posts?page=0&per_page=60',
    () => chat().getPosts('ep/1', { limit: 0 }),
    { answer: posts, result: { ...posts, missingData: false } },
  ],
  ['GET /chat/api/v4/channels/ep1/posts?page=0&per_page=25', () => chat().getPosts('ep1', { limit: 25 }), {}],
  [
    'GET /chat/api/v4/channels/ep1/posts?before=p%261&page=0&per_page=50',
    () => chat().getPostsBeforePostId('ep1', 'p&1', 50),
    { answer: posts, result: { ...posts, missingData: false } },
  ],
  [
    'GET /chat/api/v4/channels/ep1/posts?since=1714564800000',
    () => chat().getPostsSince('ep1', 1714564800000),
    {
      answer: { order: ['p2', 'p1'], posts: { p1: { id: 'p1' }, p2: { id: 'p2', delete_at: 7 } }, next_post_id: '' },
      result: { ...posts, missingData: false },
    },
  ],
  [
    'POST /chat/api/v4/posts',
    () => chat().createUserPost('ep1', 'Hello', null, 'd1', 12, { a: 1 }, { sender: 'me', localId: 'x' }, '/r {}'),
    {
      sent: {
        channel_id: 'ep1',
        message: 'Hello',
        props: { sender: 'me', deviceId: 'd1', localId: 12, answer: '{"a":1}', payload: '/r {}' },
        file_ids: [],
      },
    },
  ],
  [
    'POST /chat/api/v4/posts',
    () => chat().createUserPost('ep1', '', ['f1'], 'd1', 12, ''),
    {
      sent: {
        channel_id: 'ep1',
        message: '',
        props: { sender: 'mobile_app', deviceId: 'd1', localId: 12 },
        file_ids: ['f1'],
      },
    },
  ],
  [
    'GET /chat/api/v4/files/f%2F1/link',
    () => chat().getPublicUrl({ fileId: 'f/1' }),
    { answer: { link: 'https://files.test/f1' }, result: 'https://files.test/f1' },
  ],
  ['GET /chat/api/v4/posts/p%2F1/files/info', () => chat().getPostFileInfo({ postId: 'p/1' }), {}],
])('%s', async (line, call, { sent, answer, result }) => {
  if (answer) reply = { body: answer };
  const given = await call();
  if (result !== undefined) expect(given).toEqual(result);
  expect(seen).toHaveLength(1);
  expect(seen[0]?.line).toBe(line);
  expect(seen[0]?.body && JSON.parse(seen[0].body)).toEqual(sent ?? '');
  // The content service is not told who asks.
  expect(seen[0]?.headers.authorization).toBe(line.includes('/cms/') ? undefined : 'Bearer token-1');
});

test('pictures and files travel as forms, to a foreign store without the token', async () => {
  const file = new File(['picture'], 'card.png', { type: 'image/png' });
  const store = { url: `${config.PENWICK_DOMAIN}/store`, fields: { key: 'hc/1', policy: 'p' } };
  await core().uploadPatientMedicalID(store, { file });
  await penwick().uploadChildIdCard(store.url, store.fields, { file });
  await chat().uploadFile('ep1', { file });

  const partsOf = ({ body }: Seen) => [...body.matchAll(/ name="(\w+)"/g)].map(([, name]) => name);
  expect(seen.map(partsOf)).toEqual([
    ['key', 'policy', 'file'],
    ['key', 'policy', 'file'],
    ['files', 'channel_id'],
  ]);
  expect(seen.map(({ headers }) => headers.authorization)).toEqual([undefined, undefined, 'Bearer token-1']);
  for (const { headers } of seen) expect(headers['content-type']).toMatch(/^multipart\/form-data; boundary=/);
});

test.each<[PickedFile, string]>([
  [{ fileUri: 'file:///a.jpg', fileType: 'image/jpeg' }, '1714564800000.jpg'],
  [{ fileUri: 'file:///a' }, '1714564800000.pdf'],
  [{ fileUri: 'file:///a', fileType: 'image/png', fileName: 'scan.png' }, 'scan.png'],
])('a file of a phone, %j, is named %s', (picked, name) => {
  expect(chat().getFileData(picked)).toEqual({ uri: picked.fileUri, type: picked.fileType, name });
});

const refused = { errors: [{ status: '400', code: 'already_in_family', title: 'No', detail: 'Twice' }] };
const made = { title: 'Empty error body', detail: 'none' };

test.each<[string, () => Promise<unknown>, Reply, unknown]>([
  ['a reason', () => penwick().addAdult('m1', 'a@b.test'), { status: 400, body: refused }, refused.errors[0]],
  [
    'no reason',
    () => penwick().addAdult('m1', 'a@b.test'),
    { status: 400, body: { errors: [] } },
    { status: 400, ...made },
  ],
  ['a page', () => penwick().getPenwickV2User('m1'), { status: 502, text: '<html>' }, { status: 502, ...made }],
  [
    'a member without a record',
    () => penwick().getPenwickV2User('m1'),
    {},
    { status: 200, title: 'Empty response body', detail: 'Missing response body' },
  ],
  [
    'a card without its data',
    () => penwick().registerCreditCard('m1', 'tok_1'),
    { body: { data: {} } },
    { status: 200, title: 'Incomplete response body', detail: 'Missing "attributes" key in response body' },
  ],
  [
    'a child without a place for its picture',
    () => penwick().addChild('m1', child),
    { body: { data: { id: 'fm-2', attributes: {}, links: {} } } },
    { status: 200, ...made },
  ],
  [
    'half an enrolment',
    () => penwick().enrolWithEnrolmentCode('m1', 'A1', 'qel'),
    { body: { data: { user: {} } } },
    { status: 200, title: 'Unable to enrol' },
  ],
  [
    'an enrolment without a body',
    () => penwick().enrolWithEnrolmentCode('m1', 'A1', 'qel'),
    { status: 500 },
    { status: 'SERVER_ERROR' },
  ],
  ['a wrong answer', () => penwick().challengeInvitation('i1', {}), { status: 400, body: { detail: 'No' } }, 'No'],
  [
    'a failed challenge',
    () => penwick().challengeInvitation('i1', {}),
    { status: 500 },
    { status: 500, title: 'Failed challenge' },
  ],
  [
    'an invitation not sent',
    () => penwick().resendInvitation('a@b.test', 'qel'),
    { status: 500 },
    { status: 500, title: 'Unable to resend invitation' },
  ],
  [
    'an archiving',
    () => core().updateEpisodeState('ep1', 'archived'),
    { status: 409, body: { detail: 'Busy' } },
    { status: 409, title: 'Unable to update episode state: archived', detail: 'Busy' },
  ],
  [
    'an unknown episode',
    () => core().getEpisode('ep1'),
    { status: 404, body: {} },
    expect.objectContaining({ status: 404 }),
  ],
  ['a successful record without data', () => core().getPatient(), { body: {} }, expect.any(TypeError)],
  [
    'a link of accounts',
    () => KeyfoldApi.create(login).linkUserAccount(),
    { status: 409 },
    { status: 409, detail: 'no details' },
  ],
  [
    'preferences',
    () => preferences().getPreferences(),
    { status: 500 },
    { status: 500, detail: 'Something went wrong with Rallio' },
  ],
  [
    'an empty directory',
    () => directory().getPractitionersInfo(false),
    { body: { data: [] } },
    { error: 'EMPTY_RESPONSE', message: 'No practitioners were included in the response' },
  ],
  ['a chat read', () => chat().getMe(), { status: 500 }, expect.objectContaining({ name: 'SERVER_ERROR' })],
  [
    'a layout',
    () => CmsApi.getLayout({}),
    { status: 503, body: { busy: true } },
    { status: 503, problem: 'SERVER_ERROR', data: { busy: true } },
  ],
  ['an empty page', () => CmsApi.getCmsContent('/document/1'), {}, { status: 200 }],
  ['articles by slug', () => CmsApi.getArticles(), { status: 404 }, new Error('Error retrieving articles')],
])('a failure is told with its reason: %s', async (_, call, answer, reason) => {
  reply = answer;
  await expect(call()).rejects.toEqual(reason);
});

test('what has a fallback resolves all the same', async () => {
  reply = { status: 503 };
  expect(await CmsApi.getHabit('h1')).toEqual({});
  expect(await CmsApi.getVideos()).toEqual({});
  expect(await core().getPatient()).toMatchObject({ ok: false, status: 503, data: { data: null } });
  expect(await chat().createUserPost('ep1', 'Hello', [], 'd1', 1)).toMatchObject({
    ok: false,
    problem: 'SERVER_ERROR',
  });
});

test('without a connection the failure has the same form', async () => {
  const nowhere = 'http://127.0.0.1:9';
  await expect(PenwickApi.create(login, nowhere).getPenwickV2User('m1')).rejects.toEqual(made);
  await expect(MattermostApi.create('token-1', nowhere).getMe()).rejects.toMatchObject({ name: 'NETWORK_ERROR' });
});

test.each<[string, () => Promise<unknown>]>([
  ['a member without an id', () => penwick().getPenwickV2User(undefined)],
  ['a charge that climbs', () => penwick().chargeCreditCard('../users/m1')],
  ['a channel that climbs', () => chat().getPosts('..')],
  ['another host', () => CmsApi.getCmsContent('https://evil.test/document/1')],
])('nothing is sent for %s', async (_, call) => {
  await expect(call()).rejects.toBeDefined();
  expect(seen).toEqual([]);
});

test('pages lie inside the content service', () => {
  const { CMS } = config;
  config.CMS = { baseUrl: 'https://content.test/ca/cms' };
  const refusedLinks = ['//evil.test/x', '/\\evil.test', '@evil.test/x', '.evil.test/x', 'javascript:alert(1)'];
  const climbing = ['/../admin', '/a/%2e%2e/%2E%2E/admin', '/a\\..\\..\\admin', '/../cms2/x'];
  for (const link of [...refusedLinks, ...climbing]) expect([link, contentLocation(link)]).toEqual([link, undefined]);
  expect(contentLocation('/document/sleep/?a=1')).toBe('https://content.test/ca/cms/document/sleep/?a=1');
  config.CMS = CMS;
});

test('a renewed token makes a new directory client, the same one does not', () => {
  const client = directory();
  expect(directory()).toBe(client);
  expect(PractitionersInfoClient.create({ accessToken: 'token-2' })).not.toBe(client);
});
