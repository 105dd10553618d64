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

jest.mock('../Config/AppConfig', () => ({ AppConfig: { BRAND_ID: 'qel', EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: [] } }));
jest.mock('../I18n/I18n', () => ({ I18n: { baseLocale: 'fr' } }));
jest.mock('../Platform/clock', () => ({ clock: { now: () => 1714564800000 } }));
jest.mock('../Platform/device', () => ({
  device: { platform: 'android', getUniqueId: () => 'd/1', getBundleId: () => 'app.member' },
}));

const config: Record<string, unknown> = AppConfig;

type Reply = { status?: number; body?: unknown; text?: string };

let server: Server;
let seen: string[];
let reply: Reply;

beforeAll(async () => {
  server = createServer((request, response) => {
    seen.push(`${request.method} ${request.url}`);
    response.writeHead(reply.status ?? 200, { 'Content-Type': reply.text ? 'text/html' : 'application/json' });
    response.end(reply.text ?? (reply.body === undefined ? '' : JSON.stringify(reply.body)));
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const at = (service: string) => `http://127.0.0.1:${(server.address() as AddressInfo).port}/${service}`;
  Object.assign(config, {
    CMS: { baseUrl: at('cms'), slugs: { mentalHealth: 'stress' } },
    PORTAVO_DOMAIN: at('directory'),
    PENWICK_DOMAIN: at('member'),
    QUILLFEN_DOMAIN: at('core/v1'),
    KEYFOLD_DOMAIN: at('account'),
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

const post = (id: string) => ({ id, channel_id: 'ep1', user_id: 'u1', create_at: 1, update_at: 1, message: 'Hello' });
const child = { givenName: 'Bo', familyName: 'Example', dateOfBirth: '2015-06-01' };

test.each<[string, () => Promise<unknown>, object, object]>([
  [
    "a sender's id can be the name of a built-in property",
    () => directory().getPractitionersInfo(false),
    { data: [{ id: 'constructor', first_name: 'Bo' }] },
    { constructor: { id: 'constructor', first_name: 'Bo', nickname: 'Bo ' } },
  ],
  [
    'an article needs no id to be shown in a message',
    () => CmsApi.getCmsContent('/document/sleep/'),
    { title: 'Sleep well', length: 5 },
    { title: 'Sleep well', length: 5 },
  ],
  [
    'a removed value stays null instead of missing',
    () => chat().getPosts('ep1'),
    { order: ['p1'], posts: { p1: { ...post('p1'), props: { retracted: null } } } },
    { order: ['p1'], posts: { p1: { ...post('p1'), props: { retracted: null } } }, missingData: false },
  ],
  [
    'a deleted post is left out',
    () => chat().getPostsSince('ep1', 1714564800000),
    { order: ['p2', 'p1'], posts: { p1: post('p1'), p2: { ...post('p2'), delete_at: 7 } }, next_post_id: '' },
    { order: ['p1'], posts: { p1: post('p1') }, missingData: false },
  ],
])('%s', async (_, call, answer, result) => {
  reply = { body: answer };
  expect(await call()).toEqual(result);
});

test.each<[PickedFile, string]>([
  [{ fileUri: 'file:///a.jpg', fileType: 'image/jpeg' }, '1714564800000.jpg'],
  [{ fileUri: 'file:///a' }, '1714564800000.pdf'],
  [{ fileUri: 'file:///a', fileType: 'image/png', fileName: 'scan.png' }, 'scan.png'],
])('a file from a phone, %j, is named %s', (picked, name) => {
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
  ['new posts', () => chat().getPostsSince('ep1', 7), {}, expect.objectContaining({ name: 'UNKNOWN_ERROR' })],
  [
    'a layout',
    () => CmsApi.getLayout({}),
    { status: 503, body: { busy: true } },
    { status: 503, problem: 'SERVER_ERROR', data: { busy: true } },
  ],
  ['an empty page', () => CmsApi.getCmsContent('/document/1'), {}, { status: 200 }],
  ['articles by slug', () => CmsApi.getArticles(), { status: 404 }, new Error('Error retrieving articles')],
])('a failed request rejects with its reason: %s', async (_, call, answer, reason) => {
  reply = answer;
  await expect(call()).rejects.toEqual(reason);
});

test('requests with a fallback resolve even when they fail', async () => {
  reply = { status: 503 };
  expect(await CmsApi.getHabit('h1')).toEqual({});
  expect(await CmsApi.getVideos()).toEqual({});
  expect(await core().getPatient()).toMatchObject({ ok: false, status: 503, data: { data: null } });
  expect(await chat().createUserPost('ep1', 'Hello', [], 'd1', 1)).toMatchObject({
    ok: false,
    problem: 'SERVER_ERROR',
  });
});

test('a missing connection fails in the same form as a refusal', async () => {
  const nowhere = 'http://127.0.0.1:9';
  await expect(PenwickApi.create(login, nowhere).getPenwickV2User('m1')).rejects.toEqual(made);
  await expect(MattermostApi.create('token-1', nowhere).getMe()).rejects.toMatchObject({ name: 'NETWORK_ERROR' });
});

test.each<[string, () => Promise<unknown>]>([
  ['a member without an id', () => penwick().getPenwickV2User(undefined)],
  ['a charge with a path to another record', () => penwick().chargeCreditCard('../users/m1')],
  ['a channel with a path to another one', () => chat().getPosts('..')],
  ['another host', () => CmsApi.getCmsContent('https://evil.test/document/1')],
])('no request is sent for %s', async (_, call) => {
  await expect(call()).rejects.toBeDefined();
  expect(seen).toEqual([]);
});

test('content pages must be on the content service', () => {
  const { CMS } = config;
  config.CMS = { baseUrl: 'https://content.test/ca/cms' };
  const refusedLinks = ['//evil.test/x', '/\\evil.test', '@evil.test/x', '.evil.test/x', 'javascript:alert(1)'];
  const climbing = ['/../admin', '/a/%2e%2e/%2E%2E/admin', '/a\\..\\..\\admin', '/../cms2/x'];
  for (const link of [...refusedLinks, ...climbing]) expect([link, contentLocation(link)]).toEqual([link, undefined]);
  const page = 'https://content.test/ca/cms/document/sleep/?a=1';
  for (const link of ['/document/sleep/?a=1', page]) expect(contentLocation(link)).toBe(page);
  config.CMS = CMS;
});

test('a renewed token creates a new directory client, the same token does not', () => {
  const client = directory();
  expect(directory()).toBe(client);
  expect(PractitionersInfoClient.create({ accessToken: 'token-2' })).not.toBe(client);
});
