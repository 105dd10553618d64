/** @jest-environment node */
import { parse } from 'node:querystring';
import {
  ActiveMinutes,
  Auth0,
  Corundel,
  Findle,
  Habits,
  Keyfold,
  MessageRetraction,
  Nudgor,
  Penwick,
  PenwickDeprecated,
  Quillfen,
  Recommender,
  Stripe,
  Tavvit,
  Templates,
  Vennor,
  WellnessCenter,
} from '@tessarin/service-clients';
import { Tradwen, TradwenUnAuthenticated } from '@tessarin/service-clients/tradwen';
import { AppConfig } from '../App/Config/AppConfig';
import { AuthClient } from '../App/Services/authClient';
import { MattermostApi } from '../App/Services/chatApi';
import { CmsApi } from '../App/Services/cmsApi';
import { CoreDataApi } from '../App/Services/coreDataApi';
import { horlixApi } from '../App/Services/horlixApi';
import { KeyfoldApi } from '../App/Services/keyfoldApi';
import { NotificationPreferencesClient } from '../App/Services/notificationPreferencesApi';
import { PenwickApi } from '../App/Services/penwickApi';
import { PractitionersInfoClient } from '../App/Services/practitionersInfo';
import { PushDevicesClient } from '../App/Services/pushDevicesApi';
import type { LoggedRequest } from './recorder';
import { type RunningSandbox, startSandbox } from './server';
import { memberWith, signIn } from './testing';
import { chatUserOf, write } from './world/chat/channels';
import { addDays, mondayOf, today } from './world/days';
import { newEpisode } from './world/episodes';
import { familyPerson } from './world/families';
import { PASSWORD } from './world/people';
import { freeSlots, moment } from './world/schedule';
import { addAssessment } from './world/wellBeing';
import type { World } from './world/world';

// Jest lifts these mocks above the imports, so the clients already see them while they load. For
// the same reason, the factory can't rely on variables of this file and fetches the app's defaults
// itself. The copy is an ordinary object, which `beforeAll` can overwrite with the address of this
// sandbox. The mocked `onConfigKeyChange` only records who wants to hear of a change, and
// `beforeAll` works through this record.
jest.mock('../App/Config/AppConfig', () => ({
  AppConfig: {
    ...jest.requireActual('../App/Config/defaults').defaults,
    onConfigKeyChange: jest.fn(),
  },
}));
// The language is fixed because it becomes part of the requests. Rows expect `locale=fr` from
// CmsApi where a call leaves the language out, and `communicationLanguage: 'french'` in the
// request that creates an account.
jest.mock('../App/I18n/I18n', () => ({
  I18n: { baseLocale: 'fr', locale: 'fr', communicationLanguage: 'french' },
}));
// An empty object takes the place of the real module, so nothing of that module is loaded in Node.
// The calls in the tables must get by without its exports.
jest.mock('../App/Platform/signInBrowser', () => ({}));
// Browsers replace a header that phones send.
jest.mock('../packages/http/src/uncached', () => jest.requireActual('../packages/http/src/uncached.ts'));
// The slash in the device id puts the encoding to the test: the row for `unregisterPushToken`
// expects `/v1/devices/d%2F1`, which is one segment, where a raw slash would make two. The other
// values come back in the rows as well: the bundle id is sent as `application_id`, and the push
// token goes out with the platform `FCM`.
jest.mock('../App/Platform/device', () => ({
  device: { platform: 'android', getUniqueId: () => 'd/1', getBundleId: () => 'app.member' },
}));

// Set before the table is created, because its dates use this time zone, too.
jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(240);

const MAYA = '7001';
let running: RunningSandbox;
/**
 * Assigned again before each test, after the reset. Whatever the tables need from it must be read
 * inside a function, because the tables are built while the file loads, and there is no world by
 * then.
 */
let world: World;
/**
 * Maya's access token for the current test. It can change within a test: the second row of
 * `linkUserAccount` puts the token of member 7009 here while it prepares its arguments. The client
 * that is made afterwards uses it, and so does the expected authorization header.
 */
let token: string;

/**
 * Signs in with the client id from the app's settings. The refresh token then belongs to the same
 * client id that `renewAuth` sends. Since this is a function, it uses the world and the settings
 * at the time of the call.
 */
const tokensOf = (id: string) => signIn(world, id, AppConfig.AUTH0_CLIENT_ID);

beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation();
  // One server is enough for the whole file, because each test starts with a reset of its world.
  // It has to run before the settings are rewritten, since its address is known only then.
  running = await startSandbox();
  // The app's own settings, with the port of this sandbox.
  const settings = JSON.stringify(AppConfig).replaceAll('http://localhost:4100', running.url);
  // This changes the very object that the clients have already imported. A new object would leave
  // them with the old addresses. JSON has no functions, so the mocked `onConfigKeyChange` is
  // missing from the parsed copy and therefore stays on `AppConfig` as it was.
  Object.assign(AppConfig, JSON.parse(settings));
  // Assigning to `AppConfig` tells nobody about the new values, and a module that read a setting
  // on import would keep the old one. This loop goes through the recorded registrations and calls
  // each listener with the present value of its key. It must come after the assignment, or the
  // listeners would get the old address once more. Their first argument is a function that does
  // nothing.
  for (const [key, tell] of jest.mocked(AppConfig.onConfigKeyChange).mock.calls) tell(() => {}, AppConfig[key]);
});

/** Signs Maya in, and sends a scan in her conversation "ep1". */
beforeEach(() => {
  // The order counts: first the reset, then the look at the world that results from it, then the
  // sign-in to that world. The rest of the setup and the tests work with these two variables.
  running.sandbox.reset();
  world = running.sandbox.world;
  token = tokensOf(MAYA).access_token;

  const { chat } = world;
  // This must be the first new episode after the reset, because the tables call it `ep1`. The row
  // about a well-being conversation relies on the same numbering and expects the next one to be
  // `ep2`. An episode created before this line would shift both.
  const { id: channelId } = newEpisode(world, memberWith(world, MAYA));
  const userId = chatUserOf(memberWith(world, MAYA));
  const read = async () => Buffer.from('a scan');
  // The file goes straight into the chat, without an upload, so that its id can be fixed as `f-1`.
  // It has the same channel as the post that carries it. The row for `getPostFileInfo` expects the
  // extension `pdf`, which fits the end of the name. `read` supplies the contents only when
  // somebody asks for them.
  chat.files.set('f-1', { id: 'f-1', secret: 's', channelId, userId, name: 'scan.pdf', type: 'application/pdf', read });
  const post = write(chat, channelId, { userId, message: 'My scan', fileIds: ['f-1'] });
  // Gives the post a fixed id that rows can name. It is the first post of the conversation, so
  // `getPostsBeforePostId` must find nothing before `p-1`. The post below is a second one, which
  // gives a limit of 1 something to leave out in `getPosts`.
  chat.posts.set('p-1', Object.assign(post, { id: 'p-1' }));
  write(chat, channelId, { userId, message: 'Can you read it?' });
});

afterAll(() => running.close());

/**
 * The headers that a request must have. The value `undefined` is an expectation, too: the request
 * must not have this header. It differs from a missing key, which leaves the usual expectation in
 * place.
 */
type Headers = Record<string, string | undefined>;
/**
 * Overrides the usual expectation that a request has no such header. Clients without this entry
 * fail their rows if they start to send it, and clients with it fail if they stop.
 */
const noCache = { 'cache-control': 'no-cache' };
/**
 * The test expects Maya's token in each request unless told otherwise. This entry says that the
 * client must send no authorization header at all, even though a member is signed in during the
 * test.
 */
const noToken = { authorization: undefined };

/**
 * A function, because the token is new in each test, while the table of clients is built once,
 * before the first sign-in. The two addresses below are functions for a similar reason: the
 * server's address and the rewritten settings exist only after `beforeAll`.
 */
const login = () => ({ accessToken: token });
/**
 * The address for clients that take none from `AppConfig` here. Their rows check mainly how the
 * request is built, because the rows that look at the answer in detail find just the sandbox's
 * general one, `BODY`.
 */
const spare = () => `${running.url}/ca/spare-clients`;
const wellness = () => AppConfig.WELLNESSCENTER_SERVICE_URL;

/** The operations of this client that the app calls. */
function usedOfHorlix() {
  // This client sorts its operations into groups, while `methodOf` and the test of completeness
  // look for functions directly on the object. These five are therefore lifted to one level. When
  // the app starts to use another operation, it must be added here. The test of completeness then
  // demands a row for it.
  const { appointments, availabilities, providers } = horlixApi(token);
  const { create, update, getAppointmentTypes } = appointments;
  const { getAvailabilities } = availabilities;
  const { getProvidersAttributes } = providers;
  return { create, update, getAppointmentTypes, getAvailabilities, getProvidersAttributes };
}

/**
 * For each client, the path to which its requests go, how to create it, and the headers that differ from the others.
 */
const clients: Record<string, [location: string, make: () => object, headers?: Headers]> = {
  Tradwen: ['/ca/tradwen', () => new Tradwen(token, AppConfig.TRADWEN_DOMAIN)],
  TradwenUnAuthenticated: ['/ca/tradwen', () => new TradwenUnAuthenticated(AppConfig.TRADWEN_DOMAIN), noToken],
  Quillfen: ['/ca/quillfen/v1', () => new Quillfen(token, AppConfig.QUILLFEN_DOMAIN)],
  Corundel: ['/ca/corundel', () => new Corundel(token, AppConfig.CORUNDEL_DOMAIN)],
  CorundelV2: ['/ca/corundel', () => new Corundel.V2(token, AppConfig.CORUNDEL_DOMAIN)],
  Tavvit: ['/ca/tavvit', () => new Tavvit(token, AppConfig.TAVVIT_SERVICE_URL ?? '')],
  Findle: ['/ca/findle', () => Findle.create(token, AppConfig.FINDLE_ENDPOINT)],
  Challenges: ['/ca/wellness', () => new WellnessCenter.Challenges.Service(token, wellness())],
  Trackers: ['/ca/wellness', () => new WellnessCenter.Trackers.Service(token, wellness())],
  Users: ['/ca/wellness', () => new WellnessCenter.Users.Service(token, wellness())],
  Categories: ['/ca/habits', () => new Habits.Categories.Service(token, AppConfig.HABITS_SERVICE_URL)],
  Habits: ['/ca/habits', () => new Habits.Habits.Service(token, AppConfig.HABITS_SERVICE_URL)],
  ActiveMinutes: ['/ca/active-minutes', () => new ActiveMinutes.Service(token, AppConfig.ACTIVE_MINUTES_SERVICE_URL)],
  Recommender: ['/ca/recommender', () => new Recommender.Service(token, AppConfig.RECOMMENDER_SERVICE_URL)],
  Penwick: ['/ca/penwick', () => new Penwick(token, AppConfig.PENWICK_DOMAIN)],
  PenwickV2: ['/ca/penwick', () => new Penwick.V2(token, AppConfig.PENWICK_DOMAIN)],
  PenwickDeprecated: ['/ca/penwick', () => PenwickDeprecated.create(token, AppConfig.PENWICK_DOMAIN), noCache],
  Keyfold: ['/ca/keyfold', () => new Keyfold(token, AppConfig.KEYFOLD_DOMAIN)],
  Nudgor: ['/ca/nudgor', () => new Nudgor(token, AppConfig.NUDGOR_DOMAIN)],
  MessageRetraction: ['/ca/spare-clients', () => new MessageRetraction(token, spare())],
  Vennor: ['/ca/spare-clients', () => new Vennor(token, spare())],
  Templates: ['/ca/spare-clients', () => Templates.create('letters', spare()), noToken],
  Stripe: ['/ca/spare-clients', () => Stripe.create(spare(), 'key-1'), { authorization: 'Bearer key-1' }],
  Auth0: ['/ca/auth0', () => Auth0.create(AppConfig.AUTH0_URL, 'app-1', 'staff'), { ...noToken, ...noCache }],

  AuthClient: ['/ca/auth0', () => AuthClient, { ...noToken, ...noCache }],
  CmsApi: ['/ca/cms', () => CmsApi, noToken],
  CoreDataApi: ['/ca/quillfen/v1', () => CoreDataApi.create(token)],
  KeyfoldApi: ['/ca/keyfold', () => KeyfoldApi.create(login()), noCache],
  NotificationPreferencesClient: ['/ca/rallio', () => NotificationPreferencesClient.create(login()), noCache],
  MattermostApi: ['/ca/chat', () => MattermostApi.create(token), noCache],
  PenwickApi: ['/ca/penwick', () => PenwickApi.create(login()), noCache],
  PractitionersInfoClient: ['/ca/portavo', () => PractitionersInfoClient.create(login())],
  Horlix: ['/ca/horlix', usedOfHorlix, noCache],
  PushDevicesClient: ['/ca/nudgor', () => PushDevicesClient.create(login()), noCache],
};

type Method = (...args: unknown[]) => Promise<unknown>;
/** The method without its client, as the app's routines call it. */
const methodOf = (client: string, name: string) => {
  // Makes a new client at each call, so that it takes the token and the settings of this moment.
  // The second item of each entry in `clients` is the function that makes it. Entries such as
  // `AuthClient` return one ready-made object instead, which is the same in every test.
  const instance = clients[client]?.[1]() as Record<string, Method> | undefined;
  // The caller gets the function alone, so `this` is lost when it runs. A client's methods must
  // work all the same, as arrow functions do, for example. An unknown client or name gives
  // `undefined`, and the test then fails with a TypeError at the call.
  return instance?.[name] as Method;
};

/**
 * The method and its arguments, the request that it sends with its body, and what the caller uses of the answer.
 * Arguments that are known only during the test come from a function, which can also prepare data.
 */
type Row = [
  method: string,
  args: unknown[] | (() => unknown[]),
  request: string,
  body: unknown,
  answer: unknown,
  headers?: Headers,
];

/** The sandbox's answer to methods that the app doesn't call. */
const BODY = { data: {}, items: [] };
/**
 * Some methods return the sandbox's whole answer, and others unwrap it and return only its `data`.
 * Rows expect `BODY` from the first kind and `DATA` from the second, so a method that starts or
 * stops unwrapping is noticed.
 */
const { data: DATA } = BODY;
/**
 * In the column of bodies, this means that the request has none, and the test then also requires
 * that it has no content type. In the column of answers, it means that the method resolves without
 * a value.
 */
const NOTHING = undefined;
/**
 * A payload without any meaning, for methods that must pass their input on as it is. If a client
 * renamed, dropped or added a field, the body that it sent would no longer equal the one in the
 * row.
 */
const given = { any: 'thing' };

/**
 * `TEXT` and `NUMBER` check only the type. They suit values that the sandbox makes up or that
 * depend on the day, such as ids, times and addresses. An empty string passes as `TEXT`, too.
 */
const TEXT = expect.any(String);
const NUMBER = expect.any(Number);
/**
 * Accepts everything except `null` and `undefined`. A row with this value shows that the call
 * succeeds and gives some result, but says nothing of its shape.
 */
const ANYTHING = expect.anything();
const BILINGUAL = { en: TEXT, fr: TEXT };
/**
 * Requires one fitting entry at any place in a list and allows any others beside it. An array that
 * is written out in a row is stricter: `toMatchObject` then demands the same number of entries in
 * the same order. The first row of `getChallenges`, for example, must give exactly the challenges
 * 14 and 15.
 */
const some = (record: object) => expect.arrayContaining([expect.objectContaining(record)]);
/**
 * For an object of which only the named fields matter, such as the practitioner of an encounter
 * inside `some`. Objects that a row writes out directly don't need it, because `toMatchObject`
 * already allows further fields there.
 */
const like = (record: object) => expect.objectContaining(record);

/**
 * The records in the sandbox move with the calendar, so the rows count their days from the day of
 * the run. This week's Monday, for instance, has 32 active minutes whenever the tests run. With a
 * daily goal of 30, this is 106.7 percent, which the row expects rounded to 107.
 */
const DAY = today();
const THIS_MONDAY = mondayOf(DAY);
const SUNDAY = addDays(THIS_MONDAY, 6);
/**
 * Midnight at the start of next week, seven days after this week's Monday. The offset matches the
 * mocked time zone, since 240 minutes behind UTC is `-04:00`. A day of next week lies in the
 * future on any day of the run, so its appointments can still be booked.
 */
const MONDAY = `${addDays(THIS_MONDAY, 7)}T00:00:00-04:00`;
/**
 * The same 240 minutes, as the text of a header. Just the three rows that read challenges from
 * ActiveMinutes expect it. The others require that the header is absent, so a client that sent it
 * with other requests would fail there.
 */
const OFFSET = { 'x-timezone-offset': '240' };

function bookingOf() {
  const monday = Date.parse(MONDAY);
  // The appointment can't be written into the table, because it depends on the world and on the
  // day. This looks for the free ones within the 86,400,000 ms, or 24 hours, that start with next
  // Monday, at an offset of minus four hours, and takes the first.
  const [slot] = freeSlots(world, 'pc_initial_short', monday, monday + 86_400_000, -4 * 3_600_000);
  // If no time were free, the practitioner's id would be `undefined`. The row expects a number
  // there, so it would fail, and the fallback for the start couldn't hide the problem.
  const when = {
    ih_practitioner_user_id: slot?.practitioner.emrId,
    start_at: moment(slot?.start ?? 0),
    ih_service_id: 11,
  };
  // A list with one argument, because the test spreads what such a function returns into the call.
  // The episode is the one that `beforeEach` has created. The row repeats all fields in the
  // expected body, so nothing may be lost on the way.
  return [{ patient_id: MAYA, episode_id: 'ep1', ...when, title: 'Sore throat', guardian_id: 7001 }];
}

const child = { givenName: 'Bo', familyName: 'Tremblay', dateOfBirth: '2015-06-01', genderIdentity: 'male' };
/**
 * The same child in the spelling of the request. Gender is left out of these shared fields,
 * because the two calls differ in it: `updateChild` sends `gender_identity`, while `addChild`
 * sends none and adds `create_health_card_url` instead.
 */
const childOnTheWire = { first_name: 'Bo', last_name: 'Tremblay', birthdate: '2015-06-01' };
/**
 * Adding and changing a child have the same result: the child, the family, and a place for a
 * picture of the card. `url` and `fields` belong together, and the test of pictures hands both to
 * `uploadChildIdCard`.
 */
const childAnswer = {
  child: like({ givenName: 'Bo', type: 'child' }),
  familyId: 'family-tremblay',
  url: TEXT,
  fields: { key: TEXT },
};
/**
 * The app passes the address as `username`, but the request calls it `email`. This object uses the
 * names of the request, so the row can spread it into the expected body.
 */
const account = { email: 'new.person@courriel.example', password: 'Quiet-River-88' };
/**
 * Shared by `renewAuth` and `loginWithUsernameAndPassword`. The app must get the same fields, in
 * the same spelling, whether the tokens come from a password or from a refresh token.
 */
const tokens = { ok: true, accessToken: TEXT, idToken: TEXT, refreshToken: TEXT, expiresIn: 3600 };
/**
 * PenwickDeprecated takes `sex`, where PenwickApi takes `genderIdentity`, so it needs a child of
 * its own. Its two calls send the same body, in which the names are in the spelling of the
 * request, while `sex` is kept as it is.
 */
const legacyChild = { givenName: 'Bo', familyName: 'Example', dateOfBirth: '2015-06-01', sex: 'M' };
const legacyChildBody = {
  data: { type: 'child', attributes: { first_name: 'Bo', last_name: 'Example', birthdate: '2015-06-01', sex: 'M' } },
};

// biome-ignore format: a row for each call
const contract: Record<string, Row[]> = {
  Tradwen: [
    ['createEpisode', [MAYA], 'POST /members/7001/episodes', NOTHING, { id: TEXT, created_at: TEXT, service_id: 'primary_care', bot_status: 'active' }],
    ['createEpisode', [MAYA, { health_issue_type_id: 'hit-7' }], 'POST /members/7001/episodes', { health_issue_type_id: 'hit-7' }, { id: TEXT, health_issue_type_id: 'hit-7' }],
    ['getMemberEpisodes', [MAYA], 'GET /members/7001/episodes?limit=100', NOTHING, { items: some({ id: 'ep1', state: 'in_progress' }) }],
    ['getEpisode', ['ep1'], 'GET /episodes/ep1', NOTHING, BODY],
    ['sendCommand', ['ep1', '/r intake {"a":1}'], 'POST /episodes/ep1/command', { payload: '/r intake {"a":1}' }, {}],
    ['getFamilyAppointments', [MAYA], 'GET /v1/members/7001/family-appointments', NOTHING, { data: [{ appointments: some({ status: 'confirmed', start_at: TEXT, end_at: TEXT, member: { id: 7202 }, practitioner_emr_id: 75, hx_appointment: { id: TEXT } }), practitioners: some({ id: 505, emr_id: 75 }) }] }],
    ['getFamilyAppointments', [MAYA, 0, 5], 'GET /v1/members/7001/family-appointments?offset=0&limit=5', NOTHING, { data: [{}] }],
    ['getMemberOrganization', [MAYA], 'GET /members/7001/organization', NOTHING, BODY],
    ['resendVerificationEmail', [], 'POST /members/verify-email-intent', {}, {}],
    ['changeEmailIntent', [{ new_email: 'maya@home.example', use_deeplink: true }], 'POST /members/change-email-intent', { new_email: 'maya@home.example', use_deeplink: true }, {}],
    ['changeEmail', () => { memberWith(world, MAYA).emailChange = { address: 'maya@home.example', token: 'once', expires: Date.now() + 1000 }; return ['once']; }, 'POST /members/change-email', { token: 'once' }, {}],
    ['changeUnverifiedEmail', [given], 'POST /members/change-unverified-email', given, BODY],
    ['setMFA', [{ enable: false }], 'POST /members/set-mfa', { enable: false }, {}],
    ['addDevice', [{ device_id: 'd1', is_public: true }], 'POST /members/devices', { device_id: 'd1', is_public: true }, {}],
  ],
  TradwenUnAuthenticated: [
    ['resetPassword', [{ email: 'a@b.test', brand_id: 'qel' }], 'POST /members/password-reset-intent', { email: 'a@b.test', brand_id: 'qel' }, {}],
  ],
  Quillfen: [
    ['getOrCreateIcbtEpisode', [], 'POST /patients/me/icbt_episode', NOTHING, { data: { id: TEXT, service_id: 'icbt' }, status: 201 }],
    ['getOrCreateWbiEpisode', [], 'POST /patients/me/wbi_episode', NOTHING, { data: { id: TEXT, service_id: 'wellbeing_index_assessment' }, status: 201 }],
    ['getOrCreateHealthProfileEpisode', [], 'POST /patients/me/health_profile_episode', NOTHING, { data: { id: TEXT, service_id: 'health_profile' }, status: 201 }],
    ['getTeams', [], 'GET /teams', NOTHING, BODY],
    ['getTeamEpisodes', ['t1'], 'GET /teams/t1/episodes', NOTHING, BODY],
    ['getEpisode', ['ep1'], 'GET /episodes/ep1', NOTHING, BODY],
    ['getEpisodes', ['active'], 'GET /episodes?state=active&offset=0&limit=10&resolved_by_me=false', NOTHING, BODY],
    ['getEpisodes', [], 'GET /episodes?offset=0&limit=10&resolved_by_me=false', NOTHING, BODY],
    ['getMyAssignedEpisodes', ['active'], 'GET /practitioners/me/episodes?state=active&offset=0&limit=10', NOTHING, BODY],
    ['getEpisodesByPatient', ['p1'], 'GET /patients/p1/episodes?offset=0&limit=100&filter_by_subject_id=false', NOTHING, BODY],
    ['getPatientEpisodesByIds', ['p1', ['a', 'b']], 'GET /patients/p1/episodes_by_ids?episode_ids=a&episode_ids=b', NOTHING, BODY],
    ['getPatientEpisodesByIds', ['p1'], 'GET /patients/p1/episodes_by_ids', NOTHING, BODY],
    ['markAllEpisodesAsResolved', [], 'POST /episodes/resolve_all_active', {}, BODY],
    ['dispatchEpisode', ['ep1', 't1', 'a1'], 'POST /episodes/ep1/team', { team_id: 't1', team_action_id: 'a1' }, BODY],
    ['archiveEpisode', ['ep1'], 'POST /episodes/ep1/archive', NOTHING, BODY],
    ['joinEpisode', ['ep1'], 'POST /episodes/ep1/join', NOTHING, DATA],
    ['assignEpisode', ['ep1', 'n1'], 'POST /episodes/ep1/assignee', { assignee_id: 'n1' }, DATA],
    ['unassignEpisode', ['ep1'], 'DELETE /episodes/ep1/assignee', NOTHING, DATA],
    ['setEpisodeState', ['ep1', 'archived', 'o1'], 'POST /episodes/ep1/state', { state_id: 'archived', outcome_id: 'o1' }, { id: 'ep1', state: 'archived' }],
    ['setEpisodeState', ['ep1', 'archived', ''], 'POST /episodes/ep1/state', { state_id: 'archived' }, { state: 'archived' }],
    ['updateEpisodeTitle', ['ep1', 'Sore throat'], 'POST /episodes/ep1/title', { title: 'Sore throat' }, DATA],
    ['getEpisodeProperties', [], 'GET /episode-properties', NOTHING, DATA],
    ['updateEpisodeProperties', ['ep1', given], 'POST /episodes/ep1/properties', given, DATA],
    ['requestEpisodeAccess', ['https://a.test'], 'POST /episodes/request_access', { url: 'https://a.test' }, BODY],
    ['createEpisode', ['p1'], 'POST /patients/p1/episodes', NOTHING, DATA],
    ['createEpisode', ['p1', []], 'POST /patients/p1/episodes', { communication_methods: [] }, DATA],
    ['getMyEpisodes', [], 'GET /patients/me/episodes?offset=0&limit=50', NOTHING, BODY],
    ['createMeEpisode', [], 'POST /patients/me/episodes', NOTHING, DATA],
    ['uploadUrlPatientMedicalId', ['p1'], 'GET /patients/p1/medical_id/upload', NOTHING, BODY],
    ['downloadUrlPatientMedicalId', ['p1'], 'GET /patients/p1/medical_id/download', NOTHING, BODY],
    ['uploadUrlMyMedicalId', [], 'GET /patients/me/medical_id/upload', NOTHING, BODY],
    ['downloadUrlMyMedicalId', [], 'GET /patients/me/medical_id/download', NOTHING, { data: { url: TEXT } }],
    ['getReminderTags', [], 'GET /reminder_tags', NOTHING, BODY],
    ['getReminders', ['completed'], 'GET /reminders?status=completed&offset=0&limit=10&created_by_me=false', NOTHING, BODY],
    ['getReminders', ['completed', 1, 2, '2024-05-01', 'flu', true], 'GET /reminders?status=completed&offset=1&limit=2&due_on=2024-05-01&search=flu&created_by_me=true', NOTHING, BODY],
    ['getEpisodeReminders', ['ep1'], 'GET /episodes/ep1/reminders', NOTHING, BODY],
    ['postReminder', [given], 'POST /reminders', given, BODY],
    ['updateReminderStatus', ['r1', 'completed'], 'POST /reminders/r1/status', { status: 'completed' }, BODY],
    ['checkAccessToPatientRecord', ['p1'], 'GET /patients/p1/access', NOTHING, BODY],
    ['requestAccessToPatientRecord', ['p1', 'human'], 'POST /patients/p1/access', { recaptcha_response: 'human' }, BODY],
    ['getMyPatientProfile', [], 'GET /patients/me/', NOTHING, DATA],
    ['getPatientProfile', ['p1'], 'GET /patients/p1', NOTHING, DATA],
    ['updatePatient', ['p1', given], 'PATCH /patients/p1', given, DATA],
    ['getMyEncounters', [], 'GET /patients/me/encounters', NOTHING, [{ id: 301, reason: TEXT }]],
    ['getAllPractitioners', ['2024-05-01'], 'GET /practitioners/?status_since=2024-05-01', NOTHING, DATA],
    ['getPractitioner', ['501'], 'GET /practitioners/501', NOTHING, { id: 501 }],
    ['updatePractitioner', ['n1', given], 'PUT /practitioners/n1', given, DATA],
    ['getPractitionerSpecializations', [], 'GET /app-data/practitioner-specializations', NOTHING, DATA],
    ['getPractitionerStatusOptions', [], 'GET /app-data/practitioner-status', NOTHING, DATA],
    ['getLicenses', ['n1'], 'GET /practitioners/n1/licenses', NOTHING, DATA],
    ['createLicense', ['n1', given], 'POST /practitioners/n1/licenses', given, DATA],
    ['updateLicense', ['n1', 'l1', given], 'PUT /practitioners/n1/licenses/l1', given, DATA],
    ['deleteLicense', ['n1', 'l1'], 'DELETE /practitioners/n1/licenses/l1', NOTHING, DATA],
    ['getLiveblocksToken', ['room/a b'], 'POST /liveblocks/token/room%2Fa%20b', NOTHING, DATA],
    ['createTask', [given], 'POST /tasks/', given, DATA],
    ['getTasks', ['ep1', 'TO_DO'], 'GET /tasks/?episode_id=ep1&status=TO_DO', NOTHING, DATA],
    ['updateTaskDetails', ['t1', given], 'PATCH /tasks/t1', given, DATA],
    ['updateTaskStatus', ['t1', given], 'POST /tasks/t1/status', given, DATA],
    ['getTaskTeams', [], 'GET /tasks/teams', NOTHING, DATA],
    ['getMemberProperties', ['m1', { type: 'allergies', no: null }], 'GET /members/m1/properties?type=allergies', NOTHING, BODY],
    ['getQuestionnaires', [MAYA, { type: 'WBI', limit: 1 }], 'GET /members/7001/properties/questionnaires?type=WBI&limit=1', NOTHING, { data: [] }],
    ['setMemberAllergies', ['m1', given], 'POST /members/m1/properties/allergies', given, DATA],
    ['setMemberMedications', ['m1', given], 'POST /members/m1/properties/medications', given, DATA],
    ['setMemberMedicalHistory', ['m1', given], 'POST /members/m1/properties/medical_history', given, DATA],
    ['getMemberNotes', ['m1', { limit: 2 }], 'GET /members/m1/member_notes?limit=2', NOTHING, BODY],
    ['createMemberNote', ['m1', given], 'POST /members/m1/member_notes', given, BODY],
    ['updateMemberNote', ['m1', 'n1', given], 'PATCH /members/m1/member_notes/n1', given, BODY],
    ['deleteMemberNote', ['m1', 'n1'], 'DELETE /members/m1/member_notes/n1', NOTHING, BODY],
    ['getStructuredMedications', ['m1'], 'GET /members/m1/structured_medications', NOTHING, DATA],
    ['createStructuredMedication', ['m1', given], 'POST /members/m1/structured_medications', given, DATA],
  ],
  Corundel: [
    ['getAvailableAppointments', [{ practitioner_ids: [], start_at: MONDAY, type: 'pc_initial_short', location_code: 'CA-QC', language_code: null }], `GET /appointments/availabilities?start_at=${MONDAY}&type=pc_initial_short&location_code=CA-QC`, NOTHING, { data: some({ ih_practitioner_user_id: NUMBER, start_at: TEXT, until_at: TEXT, ih_service_id: NUMBER }) }],
    ['bookAppointment', bookingOf, 'POST /appointments', { patient_id: MAYA, episode_id: 'ep1', ih_practitioner_user_id: NUMBER, start_at: TEXT, ih_service_id: 11, title: 'Sore throat', guardian_id: 7001 }, { data: { id: NUMBER } }],
    ['getPatient', ['p1'], 'GET /patients/p1', NOTHING, BODY],
    ['getAppointmentTypes', [], 'GET /appointments/appointment_types', NOTHING, BODY],
    ['linkOrCreatePatient', [given], 'POST /patients', given, BODY],
    ['updatePatient', ['p1', given], 'PUT /patients/p1', given, BODY],
    ['getPatientDocuments', ['p1'], 'GET /patients/p1/documents', NOTHING, DATA],
    ['getReferral', ['p1', 'd1'], 'GET /patients/p1/documents/d1', NOTHING, expect.objectContaining({ byteLength: JSON.stringify(BODY).length })],
    ['getAppointments', ['p1'], 'GET /patients/p1/appointments?limit=5&offset=0', NOTHING, BODY],
    ['getScheduleTypes', [], 'GET /schedule/types', NOTHING, BODY],
  ],
  CorundelV2: [
    ['getPractitionerWeekSchedule', ['n1', '2024-05-01'], 'GET /v2/practitioner/n1/schedule/week?selected_date=2024-05-01', NOTHING, DATA],
    ['getScheduleGroups', [], 'GET /v2/schedule_groups', NOTHING, BODY],
    ['getPatientAppointments', ['p1', 'booked', 0, 5], 'GET /v2/patient/p1/appointments?status=booked&offset=0&limit=5', NOTHING, BODY],
    ['getGroupSchedule', ['g1', '2024-05-01'], 'GET /v2/schedule/group/g1?date=2024-05-01', NOTHING, BODY],
    ['getPharmacy', ['f1'], 'GET /v2/pharmacy/f1', NOTHING, DATA],
    ['getPatientNotes', ['p1'], 'GET /v2/patient/p1/notes', NOTHING, DATA],
    ['createPatientNote', ['p1', given], 'POST /v2/patient/p1/notes', given, DATA],
    ['updatePatientNote', ['p1', 'n1', given], 'PUT /v2/patient/p1/notes/n1', given, DATA],
    ['deletePatientNote', ['p1', 'n1'], 'DELETE /v2/patient/p1/notes/n1', NOTHING, BODY],
    ['getPatientMedicalProfile', ['p1'], 'GET /v2/patient/p1/medical-profile', NOTHING, DATA],
    ['updatePatientMedicalHistory', ['p1', given], 'PUT /v2/patient/p1/medical_history', given, DATA],
    ['updatePatientMedications', ['p1', given], 'PUT /v2/patient/p1/medications', given, DATA],
    ['updatePatientAllergies', ['p1', given], 'PUT /v2/patient/p1/allergies', given, DATA],
    ['updateAppointmentStatus', ['a1', given], 'POST /v2/appointment/a1/status', given, DATA],
    ['getPractitionerMapping', ['n1'], 'GET /v2/practitioner/n1/mapping', NOTHING, DATA],
    ['updatePractitionerMapping', ['q1', 'a@b.test'], 'POST /v2/practitioner/mapping', { practitioners: [{ qel_id: 'q1', email: 'a@b.test' }] }, NOTHING],
    ['createAppointment', [given], 'POST /v2/appointment', given, DATA],
    ['editAppointment', ['a1', given], 'PATCH /v2/appointment/a1', given, DATA],
    ['createDraftAppointment', [given], 'POST /v2/appointment/draft', given, DATA],
    ['updateDraftAppointment', ['d1', given], 'PUT /v2/appointment/draft/d1', given, DATA],
    ['deleteDraftAppointment', ['d1'], 'DELETE /v2/appointment/draft/d1', NOTHING, BODY],
    ['uploadDocCenterFile', ['p1', 'd1', 'X-ray'], 'POST /v2/patient/p1/doc-center/d1/uploadfile', { description: 'X-ray' }, DATA],
  ],
  Tavvit: [['getSelfSessionToken', [], 'POST /sessions/self/token', NOTHING, { data: { api_key: TEXT, session_id: TEXT, token: TEXT } }]],
  Findle: [
    ['setUserLocation', [MAYA, { latitude: 45.5, longitude: -73.6, speed: 3 }], 'PUT /members/7001/location', { latitude: 45.5, longitude: -73.6 }, { administrativeAreaLevel1: 'QC' }],
    ['setUserLocationNotShared', [MAYA], 'PUT /members/7001/location', { shared: false }, {}],
  ],
  Challenges: [
    ['getChallenges', [{ lang: ['en-us'], tag: ['[g]org:plan_id_7'], status: ['upcoming', 'ongoing'], sort: '+end_date', participant: false, type: undefined }], 'GET /api/user/v4/challenges?lang=en-us&tag=%5Bg%5Dorg%3Aplan_id_7&status=upcoming&status=ongoing&sort=%2Bend_date&participant=false&page=0&page_size=100', NOTHING, [{ id: 14, status: 'ongoing', type: 'team' }, { id: 15, status: 'upcoming', type: 'individual', activity: 'cycling', metric: 'duration', participants_count: 22 }]],
    ['getChallenge', [{ challengeId: 12, lang: ['fr'] }], 'GET /api/user/v4/challenges/12?lang=fr', NOTHING, { id: 12, participant_goal: 100_000, content: { title: 'Marcher jusqu’à la mer', description: TEXT, image: TEXT } }],
    ['getParticipants', [{ challengeId: 12, pageSize: 0 }], 'GET /api/user/v4/challenges/12/participants?page_size=100&page=0', NOTHING, some({ rank: 100, total_value: NUMBER, tracker_name: TEXT, date_joined: TEXT, last_sync_time: TEXT })],
    ['getParticipants', [{ challengeId: 12, pageSize: 2, page: 3 }], 'GET /api/user/v4/challenges/12/participants?page_size=2&page=3', NOTHING, [{ rank: 7 }, { rank: 8 }]],
    ['getTeams', [{ challengeId: 14, lang: ['fr'] }], 'GET /api/user/v4/challenges/14/teams?lang=fr&page=0&page_size=100', NOTHING, some({ id: 3, rank: NUMBER, content: { title: 'Toit-terrasse', image: TEXT }, team_value: { avg: NUMBER }, participants_count: 40 })],
    ['getTeamParticipants', [{ challengeId: 14, teamId: 3 }], 'GET /api/user/v4/challenges/14/teams/3/participants?page_size=100&page=0', NOTHING, some({ rank: 40, user: { id: NUMBER, external_id: TEXT, display_name: TEXT } })],
    ['addParticipant', [{ challengeId: 15 }], 'POST /api/user/v4/challenges/15/participants/me', NOTHING, {}],
    ['addParticipantToTeam', [{ challengeId: 14, teamId: 3 }], 'POST /api/user/v4/challenges/14/teams/3/participants/me', NOTHING, {}],
    ['removeUser', [{ challengeId: 12 }], 'DELETE /api/user/v4/challenges/12/participants/me', NOTHING, {}],
    ['getTeamParticipant', [{ challengeId: 12, teamId: 3 }], 'GET /api/user/v4/challenges/12/teams/3/participants/me', NOTHING, BODY],
    ['getParticipantRank', [{ challengeId: 12 }], 'GET /api/user/v4/challenges/12/participants/me', NOTHING, BODY],
    ['getTeamRank', [{ challengeId: 12, teamId: 3 }], 'GET /api/user/v4/challenges/12/teams/3', NOTHING, BODY],
    ['addTeam', [{ challengeId: 12, teamInfo: given }], 'POST /api/user/v4/challenges/12/teams/', given, BODY],
    ['updateTeam', [{ challengeId: 12, teamId: 3, teamInfo: given }], 'PUT /api/user/v4/challenges/12/teams/3', given, BODY],
    ['removeTeam', [{ challengeId: 12, teamId: 3 }], 'DELETE /api/user/v4/challenges/12/teams/3', NOTHING, BODY],
  ],
  Trackers: [
    ['getTrackers', [], 'GET /api/user/v4/trackers?page=0&page_size=100', NOTHING, some({ tracker_name: 'phone_tracker', activities: ['steps'] })],
    ['getTrackersRedirectToTrackerAuth', [{ connectionId: 'c1', successUrl: 'app://yes' }], 'GET /api/user/v4/trackers/redirect-to-tracker-auth?connection_id=c1&success_url=app%3A%2F%2Fyes', NOTHING, NOTHING],
    ['getTrackersAuthCallback', [{ trackerName: 'fitbit', authQuery: { code: 1 } }], 'GET /trackers/fitbit/auth-callback?code=1', NOTHING, NOTHING],
  ],
  Users: [
    ['getUsersTrackers', [], 'GET /api/user/v4/my/trackers?page=0&page_size=100', NOTHING, [{ tracker_name: 'fitbit', status: 'connected', last_sync_time: TEXT }]],
    ['getUsersTrackers', [{ status: ['new'] }], 'GET /api/user/v4/my/trackers?status=new&page=0&page_size=100', NOTHING, []],
    ['createUsersTrackerConnection', [{ trackerName: 'apple_healthkit', id: 'd1' }], 'POST /api/user/v4/my/trackers/apple_healthkit?id=d1', {}, TEXT],
    ['createUsersTrackerConnection', [{ trackerName: 'garmin', id: 'd1' }], 'POST /api/user/v4/my/trackers/garmin', {}, TEXT],
    ['deleteUsersTrackerConnection', [{ trackerName: 'fitbit' }], 'DELETE /api/user/v4/my/trackers/fitbit', NOTHING, NOTHING],
    ['getChallenges', [{ sort: '-end_date', from_date: '2024-03-01' }], 'GET /api/user/v4/my/challenges?sort=-end_date&from_date=2024-03-01&page=0&page_size=100', NOTHING, [{ id: 12, participant: { rank: NUMBER, total_value: 115_140, tracker_name: 'fitbit', user: { id: 7001 } } }, { id: 9 }]],
    ['addUsersTrackerMetric', [{ trackerName: 'fitbit', fromDate: '2024-05-01', toDate: '2024-05-02', trackerActivities: [given] }], 'POST /api/user/v4/my/trackers/fitbit/metrics?from_date=2024-05-01&to_date=2024-05-02', [given], NOTHING],
    ['updateUserProfile', [{ timezone: 'America/Toronto' }], 'PUT /api/user/v4/my/profile', { timezone: 'America/Toronto' }, BODY],
    ['getChallenge', [{ challengeId: 12 }], 'GET /api/user/v4/my/challenges/12', NOTHING, BODY],
    ['updateUsersTrackerStatus', [{ trackerName: 'fitbit', trackerStatusUpdate: given }], 'PUT /api/user/v4/my/trackers/fitbit', given, BODY],
  ],
  Categories: [
    ['getCategoryList', [], 'GET /categories', NOTHING, some({ identifier: 'food', title: BILINGUAL })],
    ['getCategoryTopicList', [{ categoryId: 'food' }], 'GET /categories/food/topics', NOTHING, some({ identifier: 'drinks', title: BILINGUAL, habits: some({ identifier: 'water', title: BILINGUAL, state: 'ongoing' }) })],
    ['getFeaturedHabits', [], 'GET /featured-habits', NOTHING, DATA],
  ],
  Habits: [
    ['getHabitList', [], 'GET /habits', NOTHING, some({ identifier: 'water', title: BILINGUAL, description: BILINGUAL, image: { src: TEXT }, state: 'ongoing', cadence: { every: 'day' }, status: { percentage: NUMBER }, started_at: TEXT, prompt: null })],
    ['getHabitList', [{ date: '2024-03-05' }], 'GET /habits?date=2024-03-05', NOTHING, []],
    ['getHabitDetails', [{ habitId: 'water' }], 'GET /habits/water', NOTHING, { identifier: 'water', state: 'ongoing' }],
    ['startHabit', [{ habitId: 'stretch', userRequest: { prompt: null, start_date: DAY } }], 'POST /habits/stretch', { prompt: null, start_date: DAY }, {}],
    ['stopHabit', [{ habitId: 'water' }], 'DELETE /habits/water', NOTHING, {}],
    ['performHabit', [{ habitId: 'water', date: DAY }], `POST /habits/water/done?date=${DAY}`, NOTHING, {}],
    ['cancelHabit', [{ habitId: 'water', date: DAY }], `DELETE /habits/water/done?date=${DAY}`, NOTHING, {}],
    ['getDailyProgressList', [{ fromDate: addDays(DAY, -7), toDate: DAY }], `GET /habits/days?from_date=${addDays(DAY, -7)}&to_date=${DAY}`, NOTHING, some({ day: DAY, progress: { percentage: 0 } })],
    ['getDailyProgress', [{ habitId: 'water', fromDate: addDays(DAY, -1), toDate: DAY }], `GET /habits/water/days?from_date=${addDays(DAY, -1)}&to_date=${DAY}`, NOTHING, [{ day: addDays(DAY, -1) }, { day: DAY, progress: { percentage: 0 } }]],
    ['getStats', [{ habitId: 'water' }], 'GET /habits/water/stats', NOTHING, { commits: { done: 20 }, days: { done: 20 }, weeks: { done: NUMBER }, longest_daily_streak: 5 }],
    ['updateBuiltInPrompt', [{ habitId: 'phone-to-bed', promptId: 'phone-to-bed-cue-1' }], 'PUT /habits/phone-to-bed/prompt', { prompt_id: 'phone-to-bed-cue-1' }, {}],
    ['updateCustomPrompt', [{ habitId: 'water', customMessage: 'After coffee' }], 'PUT /habits/water/prompt', { custom_message: 'After coffee' }, {}],
    ['removePrompt', [{ habitId: 'water' }], 'DELETE /habits/water/prompt', NOTHING, { data: {} }],
    ['getNotifications', [{ habitId: 'water' }], 'GET /habits/water/notifications', NOTHING, [{ habit: { identifier: 'water', title: BILINGUAL }, type: 'do_habit', enabled: true, reminder_time: '07:30:00', week_days: [1, 2, 3, 4, 5], instruction: BILINGUAL }]],
    ['getAllNotifications', [{ enabled: true }], 'GET /notifications?enabled=true', NOTHING, [{ habit: { identifier: 'water' }, enabled: true }]],
    ['updateNotification', [{ habitId: 'water', notificationType: 'do_habit', enabled: true, reminderTime: '08:30:00', weekDays: [1, 3, 5] }], 'PUT /habits/water/notifications/do_habit', { enabled: true, reminder_time: '08:30:00', week_days: [1, 3, 5] }, { habit: { identifier: 'water' }, enabled: true, reminder_time: '08:30:00', week_days: [1, 3, 5] }],
    ['updateNotification', [{ habitId: 'water', notificationType: 'do_habit', enabled: false, reminderTime: '' }], 'PUT /habits/water/notifications/do_habit', { enabled: false, reminder_time: null, week_days: null }, { enabled: false }],
  ],
  ActiveMinutes: [
    ['login', [], 'POST /v1/logins', NOTHING, { data: { terra_reference_id: TEXT } }],
    ['getActiveMinutes', [{ from: THIS_MONDAY, to: SUNDAY }], `GET /generic?from=${THIS_MONDAY}&to=${SUNDAY}`, NOTHING, { weekly_goal: 150, suggested_weekly_goal: 180, daily_goal: 30, weekly_progress: { minutes: NUMBER, percentage: NUMBER }, days: some({ date: THIS_MONDAY, minutes: 32, percentage: 107 }), last_update: TEXT, confetti_already_shown: false }],
    ['getHistory', [{ from: DAY, weeksBackCount: 2 }], `GET /history?from=${DAY}&weeks_back_count=2`, NOTHING, [{ start: addDays(THIS_MONDAY, -7), end: addDays(THIS_MONDAY, -1), dateRange: TEXT, weekly_goal: 150, weekly_progress: { minutes: 217 }, activities: some({ activity: 'cycling', minutes: 55 }) }, { start: THIS_MONDAY }]],
    ['setWeeklyTarget', [{ target: 150, changeType: 'accept_prompt' }], 'POST /target', { target: 150, change_type: 'accept_prompt' }, NOTHING],
    ['setConfettiShown', [{ currentDate: '2024-05-19' }], 'POST /confetti', { current_date: '2024-05-19' }, NOTHING],
    ['authenticateTerra', [], 'POST /v1/terra/authentication-tokens', NOTHING, { data: { token: TEXT } }],
    ['getTrackers', [], 'GET /v1/trackers', NOTHING, { data: [{ id: 1, provider: 'FITBIT', status: 'connected', created_at: TEXT, last_synced_at: TEXT }] }],
    ['authenticateTracker', [{ provider: 'GARMIN', authSuccessRedirectUrl: 'app://yes', authFailureRedirectUrl: 'app://no' }], 'POST /v1/terra/trackers/auth', { provider: 'GARMIN', auth_success_redirect_url: 'app://yes', auth_failure_redirect_url: 'app://no' }, { data: { auth_url: TEXT } }],
    ['deauthenticateTracker', [{ trackerId: 1 }], 'POST /v1/terra/trackers/deauth', { tracker_id: 1 }, NOTHING],
    ['getChallenges', [], 'GET /v1/challenges', NOTHING, { data: some({ id: 'spring-steps', status: 'ongoing', title: BILINGUAL, image: BILINGUAL, starts_at: TEXT, ends_at: TEXT, joined_at: TEXT, rank: NUMBER, score: 121_480 }) }, OFFSET],
    ['getCompletedChallenges', [], 'GET /v1/challenges/completed', NOTHING, { data: some({ id: 'winter-light', status: 'completed' }) }, OFFSET],
    ['getChallenge', [{ challengeId: 'around-the-lake' }], 'GET /v1/challenges/around-the-lake', NOTHING, { data: { metric: 'distance_meters', description: BILINGUAL } }, OFFSET],
    ['joinChallenge', [{ challengeId: 'around-the-lake' }], 'PUT /v1/challenges/around-the-lake/participation', NOTHING, NOTHING],
    ['leaveChallenge', [{ challengeId: 'spring-steps' }], 'DELETE /v1/challenges/spring-steps/participation', NOTHING, NOTHING],
    ['getLeaderboard', [{ challengeId: 'spring-steps' }], 'GET /v1/challenges/spring-steps/leaderboard', NOTHING, { data: some({ user_id: MAYA, rank: NUMBER, user_display_name: TEXT, metric_value: 121_480, last_synced_at: TEXT }) }],
  ],
  Recommender: [
    ['getWbiRecommendations', () => { addAssessment(world.wellBeing, MAYA, { mood: 3, stress: 3, move: 4, sleep: 1, interest: 3 }); return []; }, 'GET /recommendations/wbi', NOTHING, [{ type: 'wbi_progress', recommendation: BILINGUAL, sources: { score: 70 } }, { type: 'wbi_compare' }, { type: 'wbi_focus', sources: { focus: 'sleep' } }, { type: 'mh' }, { type: 'icbt' }]],
  ],
  Penwick: [
    ['searchUsers', ['ada'], 'GET /v1/users?filter=ada', NOTHING, BODY],
    ['createUserCharge', ['m1', 20, 'Note'], 'POST /v1/users/m1/charges', { data: { type: 'charge', attributes: { amount: 20, description: 'Note' } } }, DATA],
    ['createUserCharge', ['m1', 20, 'Note', 'ep1'], 'POST /v1/users/m1/charges', { data: { type: 'charge', attributes: { amount: 20, description: 'Note', meta: { episode_id: 'ep1' } } } }, DATA],
    ['deleteUserCharge', ['c1', 'twice'], 'DELETE /v1/charges/c1', { data: { type: 'charge', attributes: { reason: 'twice' } } }, DATA],
    ['getUserCharges', ['m1'], 'GET /v1/users/m1/charges', NOTHING, DATA],
    ['getFamilyMembers', [MAYA], 'GET /v1/users/7001/family_members', NOTHING, some({ id: '7202' })],
    ['createFamilyDependent', [MAYA, { email: 'bo@courriel.example' }], 'POST /v1/users/7001/family_members', { data: { type: 'family_member', attributes: { email: 'bo@courriel.example', type: 'guardian' } } }, { id: TEXT }],
    ['createFamilyChild', [MAYA, { birthdate: new Date(2015, 5, 1) }], 'POST /v1/users/7001/children', { data: { type: 'child', attributes: { birthdate: '2015-06-01' } } }, { attributes: { birthdate: '2015-06-01' } }],
    ['createFamilyChild', [MAYA, given], 'POST /v1/users/7001/children', { data: { type: 'child', attributes: given } }, { id: TEXT }],
  ],
  PenwickV2: [
    ['getEligibilityRecords', [{ limit: 2 }], 'GET /v2/eligibility_records?limit=2', NOTHING, BODY],
    ['getUsers', [{ limit: 2 }], 'GET /v2/users?limit=2', NOTHING, BODY],
    ['getUser', [MAYA], 'GET /v2/users/7001', NOTHING, { data: { cobrands: [] } }],
    ['getServices', [], 'GET /v2/services', NOTHING, BODY],
    ['getUserEligibleIntervals', [MAYA, { limit: 2 }], 'GET /v2/users/7001/eligible_intervals?limit=2', NOTHING, { data: [{ status: 'active' }] }],
    ['validateOrganizationEnrolmentCode', ['A1'], 'POST /v2/organizations/validate_enrolment_code', { organization_enrolment_code: 'A1' }, false],
  ],
  // The package's own tests check how it reads answers, because the sandbox has none for it.
  PenwickDeprecated: [
    ['getUser', ['m1', { a: 1 }], 'GET /users/m1?a=1', NOTHING, BODY],
    ['getCreditCard', ['m1'], 'GET /users/m1?include=active_credit_card', NOTHING, ANYTHING],
    ['registerCreditCard', ['m1', 'tok_1'], 'POST /users/m1/stripe_registrations', { data: { type: 'stripe_registration', attributes: { token: 'tok_1' } } }, ANYTHING],
    ['chargeCreditCard', ['c1'], 'POST /charges/c1/capture', NOTHING, DATA],
    ['getFamilyMembers', ['m1'], 'GET /users/m1/family_members', NOTHING, ANYTHING],
    ['addAdult', ['m1', 'a@b.test'], 'POST /users/m1/family_members', { data: { type: 'family_member', attributes: { email: 'a@b.test', type: 'guardian' } } }, ANYTHING],
    ['removeAdult', ['fam-1', 'fm-2'], 'DELETE /families/fam-1/members/fm-2', NOTHING, DATA],
    ['addChild', ['m1', legacyChild], 'POST /users/m1/children', legacyChildBody, ANYTHING],
    ['updateChild', ['fam-1', 'fm-2', legacyChild], 'PATCH /families/fam-1/members/fm-2', legacyChildBody, ANYTHING],
  ],
  Keyfold: [
    ['createUser', [given], 'PUT /users', given, DATA],
    ['updateSelfPin', [given], 'PUT /users/me/pin', given, DATA],
    ['updateUserPin', [{ auth_id: 'a|1', pin: 1234 }], 'PUT /users/a%7C1/pin', 1234, DATA],
    ['authenticatePin', [given], 'POST /authenticate/pin', given, DATA],
    ['getChallenges', [{ auth_id: 'a|1' }], 'GET /authenticate/a%7C1/challenge', NOTHING, DATA],
  ],
  Nudgor: [
    ['registerPractitionerDevice', ['n1', given], 'POST /v1/practitioner/n1/device', given, BODY],
    ['deletePractitionerDevice', ['n1'], 'DELETE /v1/practitioner/n1/device', NOTHING, BODY],
  ],
  MessageRetraction: [
    ['retractMessage', ['p1', 'u1', 'ep1'], 'POST /retract-message', { message_id: 'p1', by_user: 'u1', episode_id: 'ep1' }, BODY],
  ],
  Vennor: [
    ['getMemberProfile', ['m1'], 'GET /api/v1/members/m1/profile', NOTHING, BODY],
  ],
  Templates: [['getTemplates', [], 'GET ', NOTHING, { data: BODY }]],
  Stripe: [
    ['createCardToken', ['Ann & Bo', '4242', '04', '2031', '123'], 'POST /tokens', { 'card[name]': 'Ann & Bo', 'card[number]': '4242', 'card[exp_month]': '04', 'card[exp_year]': '2031', 'card[cvc]': '123' }, ANYTHING, { 'content-type': 'application/x-www-form-urlencoded' }],
  ],
  Auth0: [
    ['clientLogin', [{ username: 'a', scope: 'openid' }], 'POST /oauth/ro', { client_id: 'app-1', grant_type: 'password', connection: 'staff', scope: 'openid', device: 'integration_test', username: 'a' }, BODY],
  ],

  AuthClient: [
    ['renewAuth', () => [{ refreshToken: tokensOf(MAYA).refresh_token }], 'POST /oauth/token', { client_id: 'sandbox-ca-phone', grant_type: 'refresh_token', refresh_token: TEXT, brand_id: 'qel' }, tokens],
    ['loginWithUsernameAndPassword', [{ username: 'maya@courriel.example', password: PASSWORD }], 'POST /oauth/token', { username: 'maya@courriel.example', password: PASSWORD, realm: 'tessarin-personal', audience: TEXT, grant_type: 'http://auth0.com/oauth/grant-type/password-realm', client_id: 'sandbox-ca-phone', scope: 'openid offline_access app_metadata email', brand_id: 'qel', device: 'd/1' }, tokens],
    ['createAccount', [{ username: account.email, password: account.password, employeeId: '', enrolmentCode: 'boreal-2030', flags: { emailVerificationRequired: 'true' } }], 'POST /dbconnections/signup', { client_id: 'sandbox-ca-phone', connection: 'tessarin-personal', ...account, user_metadata: { source: 'patient_app', employeeId: '', brandId: 'qel', enrolmentCode: 'boreal-2030', communicationLanguage: 'french', emailVerificationRequired: 'true' } }, { ok: true }],
    ['getUserInfo', () => [login()], 'GET /userinfo', NOTHING, { email_verified: true, user_metadata: { mfa_enabled: false, devices: [] } }, { authorization: expect.stringMatching(/^Bearer ey/) }],
  ],
  CmsApi: [
    ['getLayout', [{ contentTags: ['a b', 'fernhill'] }], 'GET /app_layout?tags=a%20b&tags=fernhill&locale=fr', NOTHING, { id: TEXT, screens: some({ mobile_scene_key: 'todayTab' }) }],
    ['getLayout', [{ contentTags: [], locale: 'en' }], 'GET /app_layout?locale=en', NOTHING, { id: TEXT }],
    ['getServiceFeatures', [], 'GET /app_service_features', NOTHING, { items: some({ feature_id: 'fitness_trackers' }) }],
    ['getCmsFeed', ['moveWorkoutsFeed000000'], 'GET /app_content/moveWorkoutsFeed000000?locale=fr', NOTHING, { content_categories: [{ content_subcategories: some({ data: some({ title: TEXT }) }) }] }],
    ['getCmsContent', ['/document/bedtime000000000000000'], 'GET /document/bedtime000000000000000?style=light&to_json=true&locale=fr', NOTHING, { title: TEXT, thumbnail: { url: TEXT } }],
    ['getCmsContent', ['/document/bedtime000000000000000', null, true, 'en'], 'GET /document/bedtime000000000000000?to_json=true&locale=en', NOTHING, { title: 'A bedtime that works' }],
    ['getBio', ['501'], 'GET /profile/501?locale=fr', NOTHING, { name: 'Hélène Marchand', job_title: 'Infirmière praticienne', bio: TEXT, profile_picture: { url: TEXT } }],
    ['getBio', ['501', 'en', MAYA], 'GET /profile/501?locale=en&member_id=7001', NOTHING, { job_title: 'Nurse practitioner' }],
    ['getHabit', ['phone-to-bed'], 'GET /habit/phone-to-bed?locale=fr', NOTHING, { id: 'phone-to-bed', related_content: some({ title: TEXT }), expert: { name: TEXT } }],
    ['getArticles', [undefined, true, { category: 'Mindfulness', subcategory: undefined }], 'GET /document/search/?category=Mindfulness&locale=fr', NOTHING, { items: some({ category: 'Mindfulness', content: TEXT }) }],
    ['getArticles', [], 'GET /document-list/by-slug/stress-and-wellness-smwb?locale=fr', NOTHING, BODY],
    ['getVideos', [{ topic: 'wellness', category: 'Training' }, null], 'GET /video/search/?topic=wellness&category=Training', NOTHING, { items: some({ subcategory: TEXT, created_at: TEXT }) }],
    ['getAudio', [{ topic: 'wellness' }], 'GET /audio/search/?topic=wellness&locale=fr', NOTHING, { items: some({ audio: like({ url: TEXT }) }) }],
  ],
  CoreDataApi: [
    ['getPatient', [], 'GET /patients/me', NOTHING, { ok: true, data: { data: { id: MAYA, email: 'maya@courriel.example', givenName: 'Maya', familyName: 'Tremblay', dateOfBirth: '1988-03-14', residesIn: 'QC', hasConsented: true, profileSetupStatus: 'complete', preferred_language: 'en' } } }],
    ['getPatientEncounters', [], 'GET /patients/me/encounters?limit=100', NOTHING, { data: { data: some({ id: '301', status: 'completed', episode_id: 'ep-rash', endTime: TEXT, reason: TEXT, note: TEXT, practitioner: like({ id: '501', givenName: 'Hélène', mainSpecialization: TEXT }), patient: like({ givenName: 'Maya' }) }) } }],
    ['getPatientMedicalIdURL', [], 'GET /patients/me/medical_id/download', NOTHING, { data: { data: { url: TEXT } } }],
    ['getPatientMedicalIdUploadURL', [], 'POST /patients/me/medical_id/upload', NOTHING, { data: { data: { url: TEXT, fields: { key: TEXT } } } }],
    ['updatePatient', [Object.freeze({ preferredName: null, dateOfBirth: new Date(1990, 3, 2).toISOString() })], 'PATCH /patients/me', { preferred_name: null, dateOfBirth: '1990-04-02', profile_setup_status: 'complete' }, { data: { data: { date_of_birth: '1990-04-02' } } }],
    ['updatePatient', [{ hasConsented: true }], 'PATCH /patients/me', { hasConsented: true, profile_setup_status: 'complete' }, { data: { data: { has_consented: true } } }],
    ['getMemberQuestionnaires', () => { addAssessment(world.wellBeing, MAYA, { mood: 3, stress: 3, move: 4, sleep: 1, interest: 3 }); return [{ memberId: MAYA, params: { type: 'WBI', limit: 1 } }]; }, 'GET /members/7001/properties/questionnaires?type=WBI&limit=1', NOTHING, { data: { data: [{ score: 70 }] } }],
    ['getEpisode', ['ep1'], 'GET /patients/me/episodes/ep1', NOTHING, { id: 'ep1', state: 'active', queueId: TEXT }],
    ['updateEpisodeState', ['ep1', 'archived'], 'POST /episodes/ep1/state', { state_id: 'archived' }, { ok: true }],
    ['getPractitioner', ['501'], 'GET /practitioners/501', NOTHING, { data: { data: { id: 501, givenName: 'Hélène', familyName: 'Marchand', picture: TEXT } } }],
  ],
  KeyfoldApi: [
    ['linkUserAccount', () => [tokensOf('7108').access_token], 'POST /users/me/link', { access_token: TEXT }, 200],
    ['linkUserAccount', () => { token = tokensOf('7009').access_token; return []; }, 'POST /users/me/link', NOTHING, 200],
  ],
  MattermostApi: [
    ['getMe', [], 'GET /api/v4/users/me', NOTHING, { id: 'u-member-7001', props: { team_id: 't1' } }],
    ['getMyChannels', ['t1'], 'GET /api/v4/users/me/teams/t1/channels', NOTHING, some({ id: 'ep1', header: TEXT, total_msg_count: NUMBER, update_at: NUMBER })],
    ['getMyChannelsMembers', ['t1'], 'GET /api/v4/users/me/teams/t1/channels/members', NOTHING, some({ channel_id: 'ep1', last_viewed_at: NUMBER })],
    ['getMyChannelMembers', ['ep-rash'], 'GET /api/v4/channels/ep-rash/members', NOTHING, some({ userId: 'u-nurse-501', lastViewedAt: NUMBER })],
    ['viewMyChannel', ['ep1'], 'POST /api/v4/channels/members/me/view', { channel_id: 'ep1' }, ANYTHING],
    ['getPosts', ['ep1', { limit: 0 }], 'GET /api/v4/channels/ep1/posts?page=0&per_page=60', NOTHING, { order: expect.arrayContaining(['p-1']), posts: { 'p-1': { message: 'My scan', type: '', file_ids: ['f-1'], create_at: NUMBER, update_at: NUMBER } }, missingData: false }],
    ['getPosts', ['ep1', { limit: 1 }], 'GET /api/v4/channels/ep1/posts?page=0&per_page=1', NOTHING, { order: [TEXT] }],
    ['getPostsBeforePostId', ['ep1', 'p-1', 50], 'GET /api/v4/channels/ep1/posts?before=p-1&page=0&per_page=50', NOTHING, { order: [], missingData: false }],
    ['getPostsSince', ['ep1', 1714564800000], 'GET /api/v4/channels/ep1/posts?since=1714564800000', NOTHING, { order: expect.arrayContaining(['p-1']), missingData: false }],
    ['createUserPost', ['ep1', 'Hello', null, 'd1', 12, { a: 1 }, { sender: 'me', localId: 'x' }, '/r {}'], 'POST /api/v4/posts', { channel_id: 'ep1', message: 'Hello', pending_post_id: 'd1:12', props: { sender: 'me', deviceId: 'd1', localId: 12, answer: '{"a":1}', payload: '/r {}' }, file_ids: [] }, { ok: true, data: { id: TEXT, props: { localId: 12, answer: '{"a":1}' } } }],
    ['createUserPost', ['ep1', '', ['f-1'], 'd1', 12, ''], 'POST /api/v4/posts', { channel_id: 'ep1', message: '', pending_post_id: 'd1:12', props: { sender: 'mobile_app', deviceId: 'd1', localId: 12 }, file_ids: ['f-1'] }, { data: { file_ids: ['f-1'] } }],
    ['getPublicUrl', [{ fileId: 'f-1' }], 'GET /api/v4/files/f-1/link', NOTHING, TEXT],
    ['getPostFileInfo', [{ postId: 'p-1' }], 'GET /api/v4/posts/p-1/files/info', NOTHING, [{ id: 'f-1', name: 'scan.pdf', extension: 'pdf' }]],
  ],
  NotificationPreferencesClient: [
    ['getPreferences', [], 'GET /preferences/get', NOTHING, { habitReminders: true, wbiReminders: false }],
    ['updatePreferences', [{ habit_reminders: false }], 'PUT /preferences/put', { habit_reminders: false }, true],
  ],
  PenwickApi: [
    ['getPenwickV2User', [MAYA], 'GET /v2/users/7001', NOTHING, { eligibleServices: { health_profile: { family_access: 'spouse_and_children' } }, hasFamilyAccess: true, eligibleBrands: ['qel'], contentTags: ['fernhill'], healthResources: some({ type: 'benefit' }), creditCard: { cardholder_name: 'Maya Tremblay', last_4_digits: '4242', expiration_month: 4, expiration_year: 2031 }, cobrands: [] }],
    ['getPenwickV2UserEligibilities', [MAYA], 'GET /v2/users/7001/eligible_intervals', NOTHING, { isMfaRequired: false, isForcedSessionInactivityRequired: false, eligibilityIntervals: [{ planId: 'plan-fernhill', status: 'active', eligibilityRecord: { participantId: TEXT, organization: { displayName: { fr: 'Aliments Fernhill' } } } }] }],
    ['registerCreditCard', [MAYA, 'tok_1'], 'POST /v1/users/7001/stripe_registrations', { data: { type: 'stripe_registration', attributes: { token: 'tok_1' } } }, { cardholder_name: TEXT, last_4_digits: '4242', expiration_month: NUMBER, expiration_year: NUMBER }],
    ['chargeCreditCard', ['ch1'], 'POST /v1/charges/ch1/capture', NOTHING, { amount: '25.00', description: TEXT }],
    ['chargeCreditCard', ['ch1/../../users?x#y'], 'POST /v1/charges/ch1/capture', NOTHING, { amount: '25.00' }],
    ['getFamilyMembers', [MAYA], 'GET /v1/users/7001/family_members', NOTHING, { familyId: 'family-tremblay', family: [{ id: MAYA, permissions: 'none' }, { type: 'guardian', authId: null, permissions: 'delete' }, { type: 'child', givenName: 'Léo', permissions: 'put' }], permissions: { children: 'create', dependents: 'create' } }],
    ['addAdult', [MAYA, 'bo@courriel.example'], 'POST /v1/users/7001/family_members', { data: { type: 'family_member', attributes: { email: 'bo@courriel.example', type: 'guardian' } } }, { familyId: 'family-tremblay', member: { email: 'bo@courriel.example', authId: null } }],
    ['removeAdult', ['family-tremblay', '7201'], 'DELETE /v1/families/family-tremblay/members/7201', NOTHING, { id: '7201' }],
    ['addChild', [MAYA, child], 'POST /v1/users/7001/children', { data: { type: 'child', attributes: { create_health_card_url: false, ...childOnTheWire } } }, childAnswer],
    ['updateChild', ['family-tremblay', '7202', child], 'PATCH /v1/families/family-tremblay/members/7202', { data: { type: 'child', attributes: { ...childOnTheWire, gender_identity: 'male' } } }, childAnswer],
    ['searchMembers', ['Ada', 'A&b', '1990-04-02', 'qel'], 'GET /v1/member-signup?first_name=Ada&last_name=A%26b&birthdate=1990-04-02&brand_id=qel', NOTHING, { ok: true, data: BODY }],
    ['enrolWithEnrolmentCode', [MAYA, 'boreal-2030', 'qel'], 'POST /v2/users/7001/enrol_by_enrolment_code_v2', { enrolment_code: 'boreal-2030', brand_id: 'qel' }, { profile: { contentTags: ['fernhill', 'boreal'] }, organization: { id: 'org-boreal' } }],
    ['unchallengedInvitationSearch', ['Chloé', 'Gagnon', '1991-07-23', 'qel'], 'GET /v2/invitations/unchallenged?first_name=Chlo%C3%A9&last_name=Gagnon&date_of_birth=1991-07-23&brand_id=qel', NOTHING, [{ enrolment_code: 'chloe-fernhill-invited' }]],
    ['challengedInvitationSearch', ['Fortin', '1979-09-09', 'qel'], 'GET /v2/invitations/challenged?last_name=Fortin&date_of_birth=1979-09-09&brand_id=qel', NOTHING, [{ id: 'amelie-fernhill', organization: { name: 'Fernhill Foods' }, challengeForm: { title: BILINGUAL, body: BILINGUAL, challengeAttribute: 'employee_id', fields: [{ label: BILINGUAL, requiredError: BILINGUAL, invalidError: BILINGUAL }] } }]],
    ['challengeInvitation', ['amelie-fernhill', { employee_id: '48213' }], 'POST /v2/invitations/amelie-fernhill/challenge', { employee_id: '48213' }, { enrolment_code: 'amelie-fernhill-invited' }],
    ['resendInvitation', ['ethan.roy@boreal.example', 'qel'], 'POST /v2/invitations/resend', { email: 'ethan.roy@boreal.example', brand_id: 'qel' }, { ok: true }],
  ],
  PractitionersInfoClient: [
    ['getPractitionersInfo', [true], 'GET /physicians/info', NOTHING, { 'u-nurse-501': { id: 'u-nurse-501', app_id: '501', first_name: 'Hélène', nickname: 'Hélène M.', avatar_url: TEXT, mainSpecialization: TEXT, props: { picture: TEXT } } }],
  ],
  Horlix: [
    ['getAppointmentTypes', [undefined, 'provider_based'], 'GET /appointments/types?booking_experience=provider_based', NOTHING, { status: 200, data: { data: [{ appointment_type: TEXT }, { appointment_type: TEXT }] } }],
    ['getAvailabilities', ['eap_mhs_initial', 'CA-QC', 'fr', '2030-05-01T00:00:00-04:00', '2030-05-01T00:00:00-04:00', [503, 504], undefined, ['woman'], []], 'GET /availabilities?appointment_type=eap_mhs_initial&location=CA-QC&language=fr&provider=503&provider=504&genders=woman&start_at=2030-05-01T00%3A00%3A00-04%3A00&end_at=2030-05-01T00%3A00%3A00-04%3A00', NOTHING, { status: 200, data: { data: [] } }],
    ['getProvidersAttributes', [], 'GET /providers/attributes', NOTHING, { status: 200, data: { data: { genders: expect.arrayContaining([{ id: 'woman', en: 'Woman', fr: 'Femme' }]) } } }],
    ['update', ['hx-9001', { status: 'cancelled' }], 'PATCH /appointments/hx-9001', { status: 'cancelled' }, { status: 200, data: { data: { id: 'hx-9001', status: 'cancelled' } } }],
    ['create', [{ provider_id: 1 }], 'POST /appointments', { provider_id: 1 }, { refusal: { code: 400, path: '/appointments' } }],
  ],
  PushDevicesClient: [
    ['registerPushToken', ['push-1', 'fr'], 'POST /v1/devices', { data: { device_id: 'd/1', tokens: [{ token: 'push-1', platform: 'FCM' }], brand_id: 'qel', application_id: 'app.member', language_tag: 'fr' } }, { ok: true }],
    ['unregisterPushToken', [], 'DELETE /v1/devices/d%2F1', { brand_id: 'qel' }, { ok: true }],
  ],
};

/**
 * Asks the sandbox for the requests in its log. Tests that use it depend on an empty log at their
 * start, which the reset before each test provides. This request itself must not appear in the
 * answer, or the check for a single request in each row could never succeed.
 */
const lastRequests = async (): Promise<LoggedRequest[]> => (await fetch(`${running.url}/recorder/requests`)).json();

// Makes one test of each row. The client's name comes from the key of the table, and the method's
// name is taken from the row, so that both appear in the title. Rows for the same method share a
// title and differ only in their arguments.
test.each<[client: string, method: string, row: Row]>(
  Object.entries(contract).flatMap(([client, rows]) => rows.map((row): [string, string, Row] => [client, row[0], row])),
)('%s %s', async (client, name, [, args, request, body, answer, own]) => {
  // The arguments come first, before the client exists. Such a function may add data to the world
  // or replace the token, and the client that `methodOf` makes on the next line must already use
  // the new token.
  const prepared = typeof args === 'function' ? args() : args;
  // A refusal becomes an ordinary result, so a row can expect it: `create` of Horlix must be
  // refused with the code 400. In the other rows, an unexpected refusal shows up with its contents
  // in the comparison at the end, after the request has been checked.
  const result = await methodOf(client, name)(...prepared).catch((refusal: unknown) => ({ refusal }));

  const [sent, ...others] = await lastRequests();
  // Each call must send exactly one request. A repeated attempt or an additional request would
  // stand in this list and fail the row, even if the result were right.
  expect(others).toEqual([]);
  const [line = '', query] = request.split('?');
  const [location, , usual] = clients[client] ?? [];
  // `replace` changes only the first space, the one between the verb and the path. For Quillfen,
  // `GET /teams` becomes `GET /ca/quillfen/v1/teams`. The row for Templates has an empty path, so
  // its line ends with the location, `/ca/spare-clients`.
  expect(`${sent?.method} ${sent?.path}`).toBe(line.replace(' ', ` ${location}`));
  // The comparison uses decoded values, so the order of different parameters doesn't matter. A
  // repeated one becomes a list: `status=upcoming&status=ongoing` gives both values under one key.
  // `parse` returns an object without a prototype, and the spread makes a plain one of it. A row
  // without a question mark requires an empty query.
  expect(sent?.query).toEqual({ ...parse(query ?? '') });
  // The whole body must be equal, not just a part of it, so a field that a client adds by itself
  // fails the row. The matchers in some bodies stand for values that are known only during the
  // test.
  expect(sent?.body).toEqual(body);
  // Later entries win: first come the defaults, then what differs for this client, then what
  // differs for this row. Stripe, for example, gets its key from the entry of the client and its
  // form type from the row. The token is read only here, because the row may have changed it while
  // it prepared its arguments.
  const headers = {
    authorization: `Bearer ${token}`,
    'content-type': body === NOTHING ? undefined : 'application/json',
    'cache-control': undefined,
    'x-timezone-offset': undefined,
    ...usual,
    ...own,
  };
  // Compares just the headers that are named above, so others that fetch adds by itself don't
  // matter. A header that wasn't sent is `undefined` on the left side, which equals an expected
  // `undefined`. In this way, the absence of a header is checked as well.
  expect(Object.fromEntries(Object.keys(headers).map((header) => [header, sent?.headers[header]]))).toEqual(headers);

  // If the expected answer is a non-empty object, other fields may be present. Otherwise it must be equal.
  const isFull = Object.keys(answer ?? {}).length > 0;
  // The result is wrapped because `toMatchObject` accepts only objects, while a result can be a
  // plain string that has to match `TEXT`. Numbers, booleans and `undefined` have no keys, so
  // answers such as 200 or `false` go to the exact comparison below. The same holds for `[]`,
  // which therefore demands an empty list.
  if (isFull) expect({ result }).toMatchObject({ result: answer });
  else expect(result).toEqual(answer);
});

test('the table contains every method of every client', () => {
  // Methods with these names need no row. The pattern must fit the whole name: `getUserPost` is
  // left out, but `createUserPost` and `getPosts` still need rows. Choose a name outside this
  // pattern for a method that sends a request, so that this test asks for its row.
  const others =
    /^(handleResponse|build\w+|hasToken|(re)?setToken|authorize|signup|logout|get\w+(Route|Data)|getUserPost)$/;
  // Pictures and files have their own test below.
  const pictures = /^upload(PatientMedicalID|ChildIdCard|File)$/;
  for (const [name, [, make]] of Object.entries(clients)) {
    // `Object.entries` lists only what belongs to the object itself, not the methods on the
    // prototype of its class. A client must therefore define its methods as fields, or this test
    // doesn't see them. Fields that aren't functions, such as settings, are dropped.
    const own = Object.entries(make()).filter(([, member]) => typeof member === 'function');
    const requests = own.map(([method]) => method).filter((method) => !others.test(method) && !pictures.test(method));
    // A set, because a method can have several rows, as `getEpisodes` has. For a client without
    // any rows, the set is empty, and the comparison below then lists all the methods that still
    // need one.
    const rows = new Set(contract[name]?.map(([method]) => method));
    // Works in both directions: it fails if a method has no row, and also if a row names a method
    // that the client no longer has. Both sides are sorted, so their order in the code doesn't
    // matter. The client's name is included so that a failure shows which one is meant.
    expect([name, ...[...rows].sort()]).toEqual([name, ...requests.sort()]);
  }
});

test('no method lets a malicious id reach another endpoint', async () => {
  // Put into a path as it is, this id would change the address: the slashes and dots lead up to
  // another endpoint, the question mark starts a query, and the hash cuts off the rest. The 7 at
  // its beginning lets the last check recognise the id, even if a client keeps only that part.
  const hostile = '7/../../admin?x#y';
  // Replaces a value only if all of it occurs as a segment of the expected path. Both are compared
  // as strings, so the number 12 of a challenge fits the segment `12`. Arguments that go only into
  // the query or the body keep their values.
  const replaced = (value: unknown, ids: string[]) => (ids.includes(String(value)) ? hostile : value);
  let tried = 0;
  for (const [client, rows] of Object.entries(contract)) {
    for (const [name, args, request] of rows) {
      // The segments of the path, without the query. For `POST /episodes/ep1/assignee`, they are
      // `episodes`, `ep1` and `assignee`. The verb stands before the first slash, so `slice`
      // removes it.
      const ids = request.replace(/\?.*/, '').split('/').slice(1);
      // Goes one level into objects, because some methods take their ids as fields. In `{
      // challengeId: 14, teamId: 3 }`, both values are replaced. Objects inside such fields stay
      // as they are, like the `teamInfo` of a team, which belongs to the body. An argument that is
      // `null` becomes an empty object here.
      const attack = (typeof args === 'function' ? args() : args).map((arg) =>
        typeof arg === 'object' && !Array.isArray(arg)
          ? Object.fromEntries(Object.entries(arg ?? {}).map(([key, value]) => [key, replaced(value, ids)]))
          : replaced(arg, ids),
      );
      // No argument of this row is part of the path, so nothing was replaced and there is nothing
      // to check.
      if (!JSON.stringify(attack).includes('admin')) continue;
      // All rows run within a single test, so the reset before each test doesn't help here.
      // Without this line, the first entry of the log would still be the request of an earlier
      // row.
      running.sandbox.recorder.clear();
      // The answer doesn't matter, and the sandbox may well refuse such an id. The checks below
      // look only at the path that was sent, so a rejected call must not end the loop.
      await methodOf(client, name)(...attack).catch(() => {});
      const [sent] = await lastRequests();
      const [location = ''] = clients[client] ?? [];
      // The id must remain one segment. The path starts with a slash, so `split` gives an empty
      // string first, and the number is one higher than that of the segments: `/episodes/7%2F..`
      // gives three parts for two segments. Raw slashes would add parts, and a path shortened by
      // `..` would have fewer.
      expect(sent?.path.slice(location.length).split('/')).toHaveLength(ids.length + 1);
      // Two outcomes are right. Either the whole id is there in its encoded form, or only the 7 is
      // left, because the client cuts the id at the first slash. `chargeCreditCard` of PenwickApi
      // does the latter, as its second row shows: only `ch1` remains.
      expect(sent?.path).toMatch(/\/7(%2F..%2F..%2Fadmin%3Fx%23y)?(\/|$)/);
      tried += 1;
    }
  }
  // Keeps the test from passing without checking anything. If a change to the table or to the
  // replacement made the loop skip its rows, none of the expectations above would run. The limit
  // has to be lowered only if rows with ids in their paths are really removed.
  expect(tried).toBeGreaterThan(130);
});

/**
 * Signs the member in at each call, so that one test can act as several people. `core`, in
 * contrast, uses the shared token, which belongs to Maya unless a row has replaced it.
 */
const penwick = (memberId = MAYA) => PenwickApi.create({ accessToken: tokensOf(memberId).access_token });
const core = () => CoreDataApi.create(token);

// Each row saves something and then reads it back, in some cases through another client: an
// episode archived with CoreDataApi must be archived in the list from Tradwen, too. So the
// services have to share one world. The well-being row makes the same call twice: the first
// creates `ep2`, and the second must find it again, with the status 200 instead of 201. All calls
// are wrapped in functions, because the token and the world exist only during a test.
test.each<[what: string, write: () => Promise<unknown>, read: () => Promise<unknown>, now: object]>([
  [
    'a changed profile',
    () => core().updatePatient({ preferredName: 'May', residesIn: 'ON' }),
    () => core().getPatient(),
    { data: { data: { preferredName: 'May', residesIn: 'ON', givenName: 'Maya' } } },
  ],
  [
    'an archived conversation',
    () => core().updateEpisodeState('ep1', 'archived'),
    () => methodOf('Tradwen', 'getMemberEpisodes')(MAYA),
    { items: some({ id: 'ep1', state: 'archived' }) },
  ],
  [
    'a well-being conversation, of which there is one',
    () => methodOf('Quillfen', 'getOrCreateWbiEpisode')(),
    () => methodOf('Quillfen', 'getOrCreateWbiEpisode')(),
    { data: { id: 'ep2' }, status: 200 },
  ],
  [
    'a remembered browser',
    () => methodOf('Tradwen', 'addDevice')({ device_id: 'd1', is_public: true }),
    () => AuthClient.getUserInfo(login()),
    { user_metadata: { devices: [{ device_id: 'd1', is_public: true }] } },
  ],
  [
    'a letter in the language that was asked for',
    () => methodOf('Tradwen', 'resendVerificationEmail')({ communication_language: 'french' }),
    async () => world.mailbox.at(-1),
    { to: 'maya@courriel.example', language: 'fr' },
  ],
  [
    'a choice of notifications',
    () => NotificationPreferencesClient.create(login()).updatePreferences({ brand_new_content: true }),
    () => NotificationPreferencesClient.create(login()).getPreferences(),
    { brandNewContent: true, habitReminders: true },
  ],
  [
    'the words that remind of a habit',
    () => methodOf('Habits', 'updateCustomPrompt')({ habitId: 'water', customMessage: 'Tea' }),
    () => methodOf('Habits', 'getHabitDetails')({ habitId: 'water' }),
    { prompt: { type: 'custom', custom_message: 'Tea' } },
  ],
  [
    'a tracker that is given up',
    () => methodOf('ActiveMinutes', 'deauthenticateTracker')({ trackerId: 1 }),
    () => methodOf('ActiveMinutes', 'getTrackers')(),
    { data: [] },
  ],
  [
    'a challenge of the earlier generation',
    () => methodOf('Challenges', 'addParticipant')({ challengeId: 15 }),
    () => methodOf('Users', 'getChallenges')({ status: ['upcoming'] }),
    [{ id: 15, participant: { total_value: 0 } }],
  ],
  [
    'an invitation to the family',
    () => penwick().addAdult(MAYA, 'bo@courriel.example'),
    () => penwick().getFamilyMembers(MAYA),
    { family: some({ email: 'bo@courriel.example', permissions: 'delete' }) },
  ],
])('%s can be read after it was saved', async (_, write, read, now) => {
  await write();
  // Further fields are allowed in the objects, but a written-out list must have the same length.
  // Thus `data: []` requires that no tracker is left after the only one was given up.
  expect(await read()).toMatchObject(now);
});

test('a phone gets the notifications of the last member who registered it, until they sign out', async () => {
  await PushDevicesClient.create(login()).registerPushToken('push-1', 'fr');
  // The registrations are kept by device, not by member. The spread turns the map into pairs of
  // key and value, and because the expected list has one pair, there must be exactly one
  // registration.
  expect([...world.pushDevices]).toMatchObject([['d/1', { memberId: MAYA, language_tag: 'fr' }]]);
  // The mocked device id is the same for everybody here, so member 7002 asks to remove the phone
  // that Maya has registered. Her entry must remain. The sandbox therefore has to compare the
  // member as well as the device before it deletes anything.
  await PushDevicesClient.create({ accessToken: tokensOf('7002').access_token }).unregisterPushToken();
  expect(world.pushDevices.size).toBe(1);
  // The same request with the token of the member who registered the phone does remove the entry.
  // This shows that the entry survived above because of the member, and not because removal has no
  // effect.
  await PushDevicesClient.create(login()).unregisterPushToken();
  expect(world.pushDevices.size).toBe(0);
});

test('pictures are sent to another company without the token, files to the conversation', async () => {
  const file = new File(['a new picture'], 'card.png', { type: 'image/png' });
  // Fetches without a token, so the address alone must be enough to see the picture. If there is
  // no address, fetch rejects, and the test fails instead of comparing an empty text.
  const pictureAt = async (url: string | null | undefined) => (await fetch(url ?? '')).text();

  // An upload takes two steps. This request, which has the token, gets an address and form fields.
  // The picture then goes to that address together with these fields, which are all that the
  // receiver gets to recognise it.
  const { data } = await core().getPatientMedicalIdUploadURL();
  const place = data?.data ?? { url: '', fields: {} };
  expect(await core().uploadPatientMedicalID(place, { file })).toMatchObject({ ok: true });
  // Asks for a new link after the upload and follows it, so the test covers the way back as well.
  // The text must be exactly the contents of the file above.
  expect(await pictureAt((await core().getPatientMedicalIdURL()).data?.data?.url)).toBe('a new picture');

  const { url, fields, child: changed } = await penwick().updateChild('family-tremblay', '7202', child);
  expect(await penwick().uploadChildIdCard(url, fields, { file })).toMatchObject({ ok: true });
  const { family } = await penwick().getFamilyMembers(MAYA);
  // Checks the child from the answer before the upload as well as the child from a new request.
  // Both links must lead to the new picture, so the app can go on using the link that it already
  // has.
  for (const known of [changed, family.find(({ id }) => id === '7202')]) {
    expect(await pictureAt(known?.healthcardUrl)).toBe('a new picture');
  }

  const uploads = (await lastRequests()).filter(({ path }) => path === '/uploads');
  // One entry each for the medical id and the child's card, and neither has an authorization
  // header. The list also fixes their number: an upload that took another path would be missing
  // here and fail the test, rather than go unchecked.
  expect(uploads.map(({ headers }) => headers.authorization)).toEqual([undefined, undefined]);

  const chat = MattermostApi.create(token);
  // Files of a conversation take another way than the pictures above: they go to the chat itself,
  // through the client that has the token, and need no address beforehand. The answer lists the
  // stored files, and the id of the first leads to its record and to its link.
  const [sent] = (await chat.uploadFile('ep1', { file })).file_infos;
  const fileId = sent?.id ?? '';
  // The channel has to be stored with the file, since it decides who can get a link and which
  // posts may carry the file. The tests of the chat check both of these rules.
  expect(world.chat.files.get(fileId)).toMatchObject({ channelId: 'ep1', name: 'card.png' });
  expect(await pictureAt(await chat.getPublicUrl({ fileId }))).toBe('a new picture');
});

test('a charge needs a valid card, and is paid once', async () => {
  // All attempts concern the same charge, so the steps below build on each other. The charge must
  // outlast two refused attempts, be paid by the third, and refuse the fourth.
  const pay = () => penwick().chargeCreditCard('ch1');
  // Maya has a card after the reset. It is removed directly in the world, because the first case
  // is a member who has never registered one.
  memberWith(world, MAYA).card = null;
  await expect(pay()).rejects.toMatchObject({ status: '400', code: 'user_not_registered_on_stripe' });
  // This card can be registered without an error, and the refusal comes only with the payment.
  // That failure must leave the charge open, or the attempt with the valid card below would be
  // refused as well.
  await penwick().registerCreditCard(MAYA, 'tok_declined');
  await expect(pay()).rejects.toMatchObject({ status: '400', code: 'capturing_stripe_charge_card_error' });
  await penwick().registerCreditCard(MAYA, 'tok_1');
  await pay();
  // The only thing that has changed since the successful attempt is the charge itself, so this
  // code shows that the charge is no longer open. The card is still valid.
  await expect(pay()).rejects.toMatchObject({ status: '400', code: 'charge_not_pending' });
});

/**
 * The contracts of these members cause the first two refusals below: `JACK` has no active
 * contract, and the one of `EMMA` lacks the feature. `ZOE` becomes a refused member only through
 * the preparation in her row.
 */
const [JACK, EMMA, ZOE] = ['7006', '7012', '7010'];
// Each row breaks a different rule of the family, and the code tells the app which one it was. The
// calls are functions, so they run only inside the test, with the world and the tokens that belong
// to it.
test.each<[code: string, refused: () => Promise<unknown>]>([
  ['no_active_contract', () => penwick(JACK).addAdult(JACK, 'bo@courriel.example')],
  ['feature_not_in_contract', () => penwick(EMMA).addAdult(EMMA, 'bo@courriel.example')],
  ['already_in_family', () => penwick().addAdult(MAYA, 'Alex.Tremblay@courriel.example')],
  ['already_on_contract', () => penwick().addAdult(MAYA, 'emma@courriel.example')],
  [
    'not_family_guardian',
    () => {
      // Puts the member into the first family as a child, because the rule concerns members who
      // belong to a family but aren't its guardians. The change is made inside the function, so it
      // affects the world of this test, and the reset before the next test starts from the
      // beginning again.
      world.families[0]?.people.push(familyPerson(ZOE, 'child', {}));
      return penwick(ZOE).addChild(ZOE, child);
    },
  ],
  ['registered_user', () => penwick().removeAdult('family-tremblay', MAYA)],
])('the family refuses: %s', async (code, refused) => {
  // The app's errors carry the status as a string, so the number 400 wouldn't match. Other fields
  // of the error, such as its message, may have any value. A call that succeeds fails the test,
  // too, because `rejects` requires a refusal.
  await expect(refused()).rejects.toMatchObject({ status: '400', code });
});
