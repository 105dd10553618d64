/** @jest-environment node */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { inspect } from 'node:util';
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

const ANSWER = { data: ['first', 'second'], items: ['item'], connection_id: 'c-1' };
const { data: DATA, items: ITEMS } = ANSWER;
const NOTHING = undefined;

/** Writes down what arrives and answers what it is told to. */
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
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(240);
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const TOKEN = 'token-1';
const clients: Record<string, () => object> = {
  Tradwen: () => new Tradwen(TOKEN, baseURL),
  TradwenUnAuthenticated: () => new TradwenUnAuthenticated(baseURL),
  Quillfen: () => new Quillfen(TOKEN, baseURL),
  Corundel: () => new Corundel(TOKEN, baseURL),
  CorundelV2: () => new Corundel.V2(TOKEN, baseURL),
  Tavvit: () => new Tavvit(TOKEN, baseURL),
  Findle: () => Findle.create(TOKEN, baseURL),
  Challenges: () => new WellnessCenter.Challenges.Service(TOKEN, baseURL),
  Trackers: () => new WellnessCenter.Trackers.Service(TOKEN, baseURL),
  Users: () => new WellnessCenter.Users.Service(TOKEN, baseURL),
  Categories: () => new Habits.Categories.Service(TOKEN, baseURL),
  Habits: () => new Habits.Habits.Service(TOKEN, baseURL),
  ActiveMinutes: () => new ActiveMinutes.Service(TOKEN, baseURL),
  Recommender: () => new Recommender.Service(TOKEN, baseURL),
  Penwick: () => new Penwick(TOKEN, baseURL),
  PenwickV2: () => new Penwick.V2(TOKEN, baseURL),
  MessageRetraction: () => new MessageRetraction(TOKEN, baseURL),
  Keyfold: () => new Keyfold(TOKEN, baseURL),
  Vennor: () => new Vennor(TOKEN, baseURL),
  Nudgor: () => new Nudgor(TOKEN, baseURL),
};

type Method = (...args: unknown[]) => Promise<unknown>;
/** Taken off its client, as routines do with it. */
const methodOf = (client: string, name: string) => {
  const instance = clients[client]?.() as Record<string, Method> | undefined;
  return instance?.[name] as Method;
};

/** The method and its arguments; the request it makes, with its body; and what the caller gets of the answer. */
type Row = [method: string, args: unknown[], request: string, body: unknown, answer: unknown];

const given = { any: 'thing' };
// biome-ignore format: a row for each call
const contract: Record<string, Row[]> = {
  Tradwen: [
    ['createEpisode', ['m1'], 'POST /members/m1/episodes', NOTHING, ANSWER],
    ['createEpisode', ['m1', { health_issue_type_id: 7 }], 'POST /members/m1/episodes', { health_issue_type_id: 7 }, ANSWER],
    ['getMemberEpisodes', ['m1'], 'GET /members/m1/episodes?limit=100', NOTHING, ANSWER],
    ['getEpisode', ['ep1'], 'GET /episodes/ep1', NOTHING, ANSWER],
    ['sendCommand', ['ep1', '/r intake {"a":1}'], 'POST /episodes/ep1/command', { payload: '/r intake {"a":1}' }, ANSWER],
    ['getFamilyAppointments', ['m1'], 'GET /v1/members/m1/family-appointments', NOTHING, ANSWER],
    ['getFamilyAppointments', ['m1', 0, 5], 'GET /v1/members/m1/family-appointments?offset=0&limit=5', NOTHING, ANSWER],
    ['getMemberOrganization', ['m1'], 'GET /members/m1/organization', NOTHING, ANSWER],
    ['resendVerificationEmail', [], 'POST /members/verify-email-intent', {}, ANSWER],
    ['changeEmailIntent', [{ new_email: 'a@b.test', use_deeplink: true }], 'POST /members/change-email-intent', { new_email: 'a@b.test', use_deeplink: true }, ANSWER],
    ['changeEmail', ['once'], 'POST /members/change-email', { token: 'once' }, ANSWER],
    ['changeUnverifiedEmail', [given], 'POST /members/change-unverified-email', given, ANSWER],
    ['setMFA', [{ enable: false }], 'POST /members/set-mfa', { enable: false }, ANSWER],
    ['addDevice', [{ device_id: 'd1', is_public: true }], 'POST /members/devices', { device_id: 'd1', is_public: true }, ANSWER],
  ],
  TradwenUnAuthenticated: [
    ['resetPassword', [{ email: 'a@b.test', brand_id: 'qel' }], 'POST /members/password-reset-intent', { email: 'a@b.test', brand_id: 'qel' }, ANSWER],
  ],
  Quillfen: [
    ['getOrCreateIcbtEpisode', [], 'POST /patients/me/icbt_episode', NOTHING, { data: DATA, status: 200 }],
    ['getOrCreateWbiEpisode', [], 'POST /patients/me/wbi_episode', NOTHING, { data: DATA, status: 200 }],
    ['getOrCreateHealthProfileEpisode', [], 'POST /patients/me/health_profile_episode', NOTHING, { data: DATA, status: 200 }],
    ['getTeams', [], 'GET /teams', NOTHING, ANSWER],
    ['getTeamEpisodes', ['t1'], 'GET /teams/t1/episodes', NOTHING, ANSWER],
    ['getEpisode', ['ep1'], 'GET /episodes/ep1', NOTHING, ANSWER],
    ['getEpisodes', ['active'], 'GET /episodes?state=active&offset=0&limit=10&resolved_by_me=false', NOTHING, ANSWER],
    ['getEpisodes', [], 'GET /episodes?offset=0&limit=10&resolved_by_me=false', NOTHING, ANSWER],
    ['getMyAssignedEpisodes', ['active'], 'GET /practitioners/me/episodes?state=active&offset=0&limit=10', NOTHING, ANSWER],
    ['getEpisodesByPatient', ['p1'], 'GET /patients/p1/episodes?offset=0&limit=100&filter_by_subject_id=false', NOTHING, ANSWER],
    ['getPatientEpisodesByIds', ['p1', ['a', 'b']], 'GET /patients/p1/episodes_by_ids?episode_ids=a&episode_ids=b', NOTHING, ANSWER],
    ['getPatientEpisodesByIds', ['p1'], 'GET /patients/p1/episodes_by_ids', NOTHING, ANSWER],
    ['markAllEpisodesAsResolved', [], 'POST /episodes/resolve_all_active', {}, ANSWER],
    ['dispatchEpisode', ['ep1', 't1', 'a1'], 'POST /episodes/ep1/team', { team_id: 't1', team_action_id: 'a1' }, ANSWER],
    ['archiveEpisode', ['ep1'], 'POST /episodes/ep1/archive', NOTHING, ANSWER],
    ['joinEpisode', ['ep1'], 'POST /episodes/ep1/join', NOTHING, DATA],
    ['assignEpisode', ['ep1', 'n1'], 'POST /episodes/ep1/assignee', { assignee_id: 'n1' }, DATA],
    ['unassignEpisode', ['ep1'], 'DELETE /episodes/ep1/assignee', NOTHING, DATA],
    ['setEpisodeState', ['ep1', 's1', 'o1'], 'POST /episodes/ep1/state', { state_id: 's1', outcome_id: 'o1' }, DATA],
    ['setEpisodeState', ['ep1', 's1', ''], 'POST /episodes/ep1/state', { state_id: 's1' }, DATA],
    ['updateEpisodeTitle', ['ep1', 'Sore throat'], 'POST /episodes/ep1/title', { title: 'Sore throat' }, DATA],
    ['getEpisodeProperties', [], 'GET /episode-properties', NOTHING, DATA],
    ['updateEpisodeProperties', ['ep1', given], 'POST /episodes/ep1/properties', given, DATA],
    ['requestEpisodeAccess', ['https://a.test'], 'POST /episodes/request_access', { url: 'https://a.test' }, ANSWER],
    ['createEpisode', ['p1'], 'POST /patients/p1/episodes', NOTHING, DATA],
    ['createEpisode', ['p1', []], 'POST /patients/p1/episodes', { communication_methods: [] }, DATA],
    ['getMyEpisodes', [], 'GET /patients/me/episodes?offset=0&limit=50', NOTHING, ANSWER],
    ['createMeEpisode', [], 'POST /patients/me/episodes', NOTHING, DATA],
    ['uploadUrlPatientMedicalId', ['p1'], 'GET /patients/p1/medical_id/upload', NOTHING, ANSWER],
    ['downloadUrlPatientMedicalId', ['p1'], 'GET /patients/p1/medical_id/download', NOTHING, ANSWER],
    ['uploadUrlMyMedicalId', [], 'GET /patients/me/medical_id/upload', NOTHING, ANSWER],
    ['downloadUrlMyMedicalId', [], 'GET /patients/me/medical_id/download', NOTHING, ANSWER],
    ['getReminderTags', [], 'GET /reminder_tags', NOTHING, ANSWER],
    ['getReminders', ['completed'], 'GET /reminders?status=completed&offset=0&limit=10&created_by_me=false', NOTHING, ANSWER],
    ['getReminders', ['completed', 1, 2, '2024-05-01', 'flu', true], 'GET /reminders?status=completed&offset=1&limit=2&due_on=2024-05-01&search=flu&created_by_me=true', NOTHING, ANSWER],
    ['getEpisodeReminders', ['ep1'], 'GET /episodes/ep1/reminders', NOTHING, ANSWER],
    ['postReminder', [given], 'POST /reminders', given, ANSWER],
    ['updateReminderStatus', ['r1', 'completed'], 'POST /reminders/r1/status', { status: 'completed' }, ANSWER],
    ['checkAccessToPatientRecord', ['p1'], 'GET /patients/p1/access', NOTHING, ANSWER],
    ['requestAccessToPatientRecord', ['p1', 'human'], 'POST /patients/p1/access', { recaptcha_response: 'human' }, ANSWER],
    ['getMyPatientProfile', [], 'GET /patients/me/', NOTHING, DATA],
    ['getPatientProfile', ['p1'], 'GET /patients/p1', NOTHING, DATA],
    ['updatePatient', ['p1', given], 'PATCH /patients/p1', given, DATA],
    ['getMyEncounters', [], 'GET /patients/me/encounters', NOTHING, DATA],
    ['getAllPractitioners', ['2024-05-01'], 'GET /practitioners/?status_since=2024-05-01', NOTHING, DATA],
    ['getPractitioner', ['n1'], 'GET /practitioners/n1', NOTHING, DATA],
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
    ['getMemberProperties', ['m1', { type: 'allergies', no: null }], 'GET /members/m1/properties?type=allergies', NOTHING, ANSWER],
    ['getQuestionnaires', ['m1', { type: 'WBI', limit: 1 }], 'GET /members/m1/properties/questionnaires?type=WBI&limit=1', NOTHING, ANSWER],
    ['setMemberAllergies', ['m1', given], 'POST /members/m1/properties/allergies', given, DATA],
    ['setMemberMedications', ['m1', given], 'POST /members/m1/properties/medications', given, DATA],
    ['setMemberMedicalHistory', ['m1', given], 'POST /members/m1/properties/medical_history', given, DATA],
    ['getMemberNotes', ['m1', { limit: 2 }], 'GET /members/m1/member_notes?limit=2', NOTHING, ANSWER],
    ['createMemberNote', ['m1', given], 'POST /members/m1/member_notes', given, ANSWER],
    ['updateMemberNote', ['m1', 'n1', given], 'PATCH /members/m1/member_notes/n1', given, ANSWER],
    ['deleteMemberNote', ['m1', 'n1'], 'DELETE /members/m1/member_notes/n1', NOTHING, ANSWER],
    ['getStructuredMedications', ['m1'], 'GET /members/m1/structured_medications', NOTHING, DATA],
    ['createStructuredMedication', ['m1', given], 'POST /members/m1/structured_medications', given, DATA],
  ],
  Corundel: [
    ['getAvailableAppointments', [{ practitioner_ids: [], start_at: '2025-07-02T00:00:00-04:00', type: 'pc', location_code: 'CA-QC', language_code: null }], 'GET /appointments/availabilities?start_at=2025-07-02T00%3A00%3A00-04%3A00&type=pc&location_code=CA-QC', NOTHING, ANSWER],
    ['bookAppointment', [given], 'POST /appointments', given, ANSWER],
    ['getPatient', ['p1'], 'GET /patients/p1', NOTHING, ANSWER],
    ['getAppointmentTypes', [], 'GET /appointments/appointment_types', NOTHING, ANSWER],
    ['linkOrCreatePatient', [given], 'POST /patients', given, ANSWER],
    ['updatePatient', ['p1', given], 'PUT /patients/p1', given, ANSWER],
    ['getPatientDocuments', ['p1'], 'GET /patients/p1/documents', NOTHING, DATA],
    ['getReferral', ['p1', 'd1'], 'GET /patients/p1/documents/d1', NOTHING, expect.objectContaining({ byteLength: JSON.stringify(ANSWER).length })],
    ['getAppointments', ['p1'], 'GET /patients/p1/appointments?limit=5&offset=0', NOTHING, ANSWER],
    ['getScheduleTypes', [], 'GET /schedule/types', NOTHING, ANSWER],
  ],
  CorundelV2: [
    ['getPractitionerWeekSchedule', ['n1', '2024-05-01'], 'GET /v2/practitioner/n1/schedule/week?selected_date=2024-05-01', NOTHING, DATA],
    ['getScheduleGroups', [], 'GET /v2/schedule_groups', NOTHING, ANSWER],
    ['getPatientAppointments', ['p1', 'booked', 0, 5], 'GET /v2/patient/p1/appointments?status=booked&offset=0&limit=5', NOTHING, ANSWER],
    ['getGroupSchedule', ['g1', '2024-05-01'], 'GET /v2/schedule/group/g1?date=2024-05-01', NOTHING, ANSWER],
    ['getPharmacy', ['f1'], 'GET /v2/pharmacy/f1', NOTHING, DATA],
    ['getPatientNotes', ['p1'], 'GET /v2/patient/p1/notes', NOTHING, DATA],
    ['createPatientNote', ['p1', given], 'POST /v2/patient/p1/notes', given, DATA],
    ['updatePatientNote', ['p1', 'n1', given], 'PUT /v2/patient/p1/notes/n1', given, DATA],
    ['deletePatientNote', ['p1', 'n1'], 'DELETE /v2/patient/p1/notes/n1', NOTHING, ANSWER],
    ['getPatientMedicalProfile', ['p1'], 'GET /v2/patient/p1/medical-profile', NOTHING, DATA],
    ['updatePatientMedicalHistory', ['p1', given], 'PUT /v2/patient/p1/medical_history', given, DATA],
    ['updatePatientMedications', ['p1', given], 'PUT /v2/patient/p1/medications', given, DATA],
    ['updatePatientAllergies', ['p1', given], 'PUT /v2/patient/p1/allergies', given, DATA],
    ['updateAppointmentStatus', ['a1', given], 'POST /v2/appointment/a1/status', given, DATA],
    ['getPractitionerMapping', ['n1'], 'GET /v2/practitioner/n1/mapping', NOTHING, DATA],
    ['updatePractitionerMapping', ['q1', 'a@b.test'], 'POST /v2/practitioner/mapping', { practitioners: [{ qel_id: 'q1', email: 'a@b.test' }] }, 'first'],
    ['createAppointment', [given], 'POST /v2/appointment', given, DATA],
    ['editAppointment', ['a1', given], 'PATCH /v2/appointment/a1', given, DATA],
    ['createDraftAppointment', [given], 'POST /v2/appointment/draft', given, DATA],
    ['updateDraftAppointment', ['d1', given], 'PUT /v2/appointment/draft/d1', given, DATA],
    ['deleteDraftAppointment', ['d1'], 'DELETE /v2/appointment/draft/d1', NOTHING, ANSWER],
    ['uploadDocCenterFile', ['p1', 'd1', 'X-ray'], 'POST /v2/patient/p1/doc-center/d1/uploadfile', { description: 'X-ray' }, DATA],
  ],
  Tavvit: [['getSelfSessionToken', [], 'POST /sessions/self/token', NOTHING, ANSWER]],
  Findle: [
    ['setUserLocation', ['m1', { latitude: 45.5, longitude: -73.6, speed: 3 }], 'PUT /members/m1/location', { latitude: 45.5, longitude: -73.6 }, ANSWER],
    ['setUserLocationNotShared', ['m1'], 'PUT /members/m1/location', { shared: false }, ANSWER],
  ],
  Challenges: [
    ['getChallenges', [{ lang: ['en-us'], tag: ['[g]org:plan_id_7'], status: ['upcoming', 'ongoing'], sort: '+end_date', participant: false, type: undefined }], 'GET /api/user/v4/challenges?lang=en-us&tag=%5Bg%5Dorg%3Aplan_id_7&status=upcoming&status=ongoing&sort=%2Bend_date&participant=false&page=0&page_size=100', NOTHING, ITEMS],
    ['getChallenge', [{ challengeId: 12, lang: ['fr'] }], 'GET /api/user/v4/challenges/12?lang=fr', NOTHING, ANSWER],
    ['getParticipants', [{ challengeId: 12, pageSize: 0 }], 'GET /api/user/v4/challenges/12/participants?page_size=100&page=0', NOTHING, ITEMS],
    ['getParticipants', [{ challengeId: 12, pageSize: 7, page: 2 }], 'GET /api/user/v4/challenges/12/participants?page_size=7&page=2', NOTHING, ITEMS],
    ['getTeams', [{ challengeId: 12, lang: ['fr'] }], 'GET /api/user/v4/challenges/12/teams?lang=fr&page=0&page_size=100', NOTHING, ITEMS],
    ['getTeamParticipants', [{ challengeId: 12, teamId: 3 }], 'GET /api/user/v4/challenges/12/teams/3/participants?page_size=100&page=0', NOTHING, ITEMS],
    ['addParticipant', [{ challengeId: 12 }], 'POST /api/user/v4/challenges/12/participants/me', NOTHING, ANSWER],
    ['addParticipantToTeam', [{ challengeId: 12, teamId: 3 }], 'POST /api/user/v4/challenges/12/teams/3/participants/me', NOTHING, ANSWER],
    ['removeUser', [{ challengeId: 12 }], 'DELETE /api/user/v4/challenges/12/participants/me', NOTHING, ANSWER],
    ['getTeamParticipant', [{ challengeId: 12, teamId: 3 }], 'GET /api/user/v4/challenges/12/teams/3/participants/me', NOTHING, ANSWER],
    ['getParticipantRank', [{ challengeId: 12 }], 'GET /api/user/v4/challenges/12/participants/me', NOTHING, ANSWER],
    ['getTeamRank', [{ challengeId: 12, teamId: 3 }], 'GET /api/user/v4/challenges/12/teams/3', NOTHING, ANSWER],
    ['addTeam', [{ challengeId: 12, teamInfo: given }], 'POST /api/user/v4/challenges/12/teams/', given, ANSWER],
    ['updateTeam', [{ challengeId: 12, teamId: 3, teamInfo: given }], 'PUT /api/user/v4/challenges/12/teams/3', given, ANSWER],
    ['removeTeam', [{ challengeId: 12, teamId: 3 }], 'DELETE /api/user/v4/challenges/12/teams/3', NOTHING, ANSWER],
  ],
  Trackers: [
    ['getTrackers', [], 'GET /api/user/v4/trackers?page=0&page_size=100', NOTHING, ITEMS],
    ['getTrackersRedirectToTrackerAuth', [{ connectionId: 'c1', successUrl: 'app://yes' }], 'GET /api/user/v4/trackers/redirect-to-tracker-auth?connection_id=c1&success_url=app%3A%2F%2Fyes', NOTHING, NOTHING],
    ['getTrackersAuthCallback', [{ trackerName: 'fitbit', authQuery: { code: 1 } }], 'GET /trackers/fitbit/auth-callback?code=1', NOTHING, NOTHING],
  ],
  Users: [
    ['getUsersTrackers', [{ status: ['new'] }], 'GET /api/user/v4/my/trackers?status=new&page=0&page_size=100', NOTHING, ITEMS],
    ['createUsersTrackerConnection', [{ trackerName: 'apple_healthkit', id: 'd1' }], 'POST /api/user/v4/my/trackers/apple_healthkit?id=d1', {}, 'c-1'],
    ['createUsersTrackerConnection', [{ trackerName: 'fitbit', id: 'd1' }], 'POST /api/user/v4/my/trackers/fitbit', {}, 'c-1'],
    ['deleteUsersTrackerConnection', [{ trackerName: 'fitbit' }], 'DELETE /api/user/v4/my/trackers/fitbit', NOTHING, NOTHING],
    ['getChallenges', [{ sort: '-end_date', from_date: '2024-03-01' }], 'GET /api/user/v4/my/challenges?sort=-end_date&from_date=2024-03-01&page=0&page_size=100', NOTHING, ITEMS],
    ['addUsersTrackerMetric', [{ trackerName: 'fitbit', fromDate: '2024-05-01', toDate: '2024-05-02', trackerActivities: [given] }], 'POST /api/user/v4/my/trackers/fitbit/metrics?from_date=2024-05-01&to_date=2024-05-02', [given], NOTHING],
    ['updateUserProfile', [{ timezone: 'America/Toronto' }], 'PUT /api/user/v4/my/profile', { timezone: 'America/Toronto' }, ANSWER],
    ['getChallenge', [{ challengeId: 12 }], 'GET /api/user/v4/my/challenges/12', NOTHING, ANSWER],
    ['updateUsersTrackerStatus', [{ trackerName: 'fitbit', trackerStatusUpdate: given }], 'PUT /api/user/v4/my/trackers/fitbit', given, ANSWER],
  ],
  Categories: [
    ['getCategoryList', [], 'GET /categories', NOTHING, DATA],
    ['getCategoryTopicList', [{ categoryId: 'c1' }], 'GET /categories/c1/topics', NOTHING, DATA],
    ['getFeaturedHabits', [], 'GET /featured-habits', NOTHING, DATA],
  ],
  Habits: [
    ['getHabitList', [], 'GET /habits', NOTHING, DATA],
    ['getHabitList', [{ date: '2024-03-05' }], 'GET /habits?date=2024-03-05', NOTHING, DATA],
    ['getHabitDetails', [{ habitId: 'h1' }], 'GET /habits/h1', NOTHING, DATA],
    ['startHabit', [{ habitId: 'h1', userRequest: { prompt: null, start_date: '2024-03-05' } }], 'POST /habits/h1', { prompt: null, start_date: '2024-03-05' }, DATA],
    ['stopHabit', [{ habitId: 'h1' }], 'DELETE /habits/h1', NOTHING, DATA],
    ['performHabit', [{ habitId: 42, date: '2024-03-05' }], 'POST /habits/42/done?date=2024-03-05', NOTHING, DATA],
    ['cancelHabit', [{ habitId: 42, date: '2024-03-05' }], 'DELETE /habits/42/done?date=2024-03-05', NOTHING, DATA],
    ['getDailyProgressList', [{ fromDate: '2024-03-04', toDate: '2024-03-10' }], 'GET /habits/days?from_date=2024-03-04&to_date=2024-03-10', NOTHING, DATA],
    ['getDailyProgress', [{ habitId: 'h1', fromDate: '2024-03-04', toDate: '2024-03-10' }], 'GET /habits/h1/days?from_date=2024-03-04&to_date=2024-03-10', NOTHING, DATA],
    ['getStats', [{ habitId: 'h1' }], 'GET /habits/h1/stats', NOTHING, DATA],
    ['updateBuiltInPrompt', [{ habitId: 'h1', promptId: 'p1' }], 'PUT /habits/h1/prompt', { prompt_id: 'p1' }, DATA],
    ['updateCustomPrompt', [{ habitId: 'h1', customMessage: 'After coffee' }], 'PUT /habits/h1/prompt', { custom_message: 'After coffee' }, DATA],
    ['removePrompt', [{ habitId: 'h1' }], 'DELETE /habits/h1/prompt', NOTHING, ANSWER],
    ['getNotifications', [{ habitId: 'h1' }], 'GET /habits/h1/notifications', NOTHING, DATA],
    ['getAllNotifications', [{ enabled: true }], 'GET /notifications?enabled=true', NOTHING, DATA],
    ['updateNotification', [{ habitId: 'h1', notificationType: 'do_habit', enabled: true, reminderTime: '08:30:00', weekDays: [1, 3, 5] }], 'PUT /habits/h1/notifications/do_habit', { enabled: true, reminder_time: '08:30:00', week_days: [1, 3, 5] }, DATA],
    ['updateNotification', [{ habitId: 'h1', notificationType: 'do_habit', enabled: false, reminderTime: '' }], 'PUT /habits/h1/notifications/do_habit', { enabled: false, reminder_time: null, week_days: null }, DATA],
  ],
  ActiveMinutes: [
    ['login', [], 'POST /v1/logins', NOTHING, ANSWER],
    ['getActiveMinutes', [{ from: '2024-05-13', to: '2024-05-19' }], 'GET /generic?from=2024-05-13&to=2024-05-19', NOTHING, ANSWER],
    ['getHistory', [{ from: '2024-05-20', weeksBackCount: 12 }], 'GET /history?from=2024-05-20&weeks_back_count=12', NOTHING, ANSWER],
    ['setWeeklyTarget', [{ target: 150, changeType: 'accept_prompt' }], 'POST /target', { target: 150, change_type: 'accept_prompt' }, NOTHING],
    ['setConfettiShown', [{ currentDate: '2024-05-19' }], 'POST /confetti', { current_date: '2024-05-19' }, NOTHING],
    ['authenticateTerra', [], 'POST /v1/terra/authentication-tokens', NOTHING, ANSWER],
    ['getTrackers', [], 'GET /v1/trackers', NOTHING, ANSWER],
    ['authenticateTracker', [{ provider: 'FITBIT', authSuccessRedirectUrl: 'app://yes', authFailureRedirectUrl: 'app://no' }], 'POST /v1/terra/trackers/auth', { provider: 'FITBIT', auth_success_redirect_url: 'app://yes', auth_failure_redirect_url: 'app://no' }, ANSWER],
    ['deauthenticateTracker', [{ trackerId: 3 }], 'POST /v1/terra/trackers/deauth', { tracker_id: 3 }, NOTHING],
    ['getChallenges', [], 'GET /v1/challenges', NOTHING, ANSWER],
    ['getCompletedChallenges', [], 'GET /v1/challenges/completed', NOTHING, ANSWER],
    ['getChallenge', [{ challengeId: 'c-42' }], 'GET /v1/challenges/c-42', NOTHING, ANSWER],
    ['joinChallenge', [{ challengeId: 7 }], 'PUT /v1/challenges/7/participation', NOTHING, NOTHING],
    ['leaveChallenge', [{ challengeId: 7 }], 'DELETE /v1/challenges/7/participation', NOTHING, NOTHING],
    ['getLeaderboard', [{ challengeId: 7 }], 'GET /v1/challenges/7/leaderboard', NOTHING, ANSWER],
  ],
  Recommender: [['getWbiRecommendations', [], 'GET /recommendations/wbi', NOTHING, ANSWER]],
  Penwick: [
    ['searchUsers', ['ada'], 'GET /v1/users?filter=ada', NOTHING, ANSWER],
    ['createUserCharge', ['m1', 20, 'Note'], 'POST /v1/users/m1/charges', { data: { type: 'charge', attributes: { amount: 20, description: 'Note' } } }, DATA],
    ['createUserCharge', ['m1', 20, 'Note', 'ep1'], 'POST /v1/users/m1/charges', { data: { type: 'charge', attributes: { amount: 20, description: 'Note', meta: { episode_id: 'ep1' } } } }, DATA],
    ['deleteUserCharge', ['c1', 'twice'], 'DELETE /v1/charges/c1', { data: { type: 'charge', attributes: { reason: 'twice' } } }, DATA],
    ['getUserCharges', ['m1'], 'GET /v1/users/m1/charges', NOTHING, DATA],
    ['getFamilyMembers', ['m1'], 'GET /v1/users/m1/family_members', NOTHING, DATA],
    ['createFamilyDependent', ['m1', given], 'POST /v1/users/m1/family_members', { data: { type: 'family_member', attributes: { any: 'thing', type: 'guardian' } } }, DATA],
    ['createFamilyChild', ['m1', { birthdate: new Date(2015, 5, 1) }], 'POST /v1/users/m1/children', { data: { type: 'child', attributes: { birthdate: '2015-06-01' } } }, DATA],
    ['createFamilyChild', ['m1', given], 'POST /v1/users/m1/children', { data: { type: 'child', attributes: given } }, DATA],
  ],
  PenwickV2: [
    ['getEligibilityRecords', [{ limit: 2 }], 'GET /v2/eligibility_records?limit=2', NOTHING, ANSWER],
    ['getUsers', [{ limit: 2 }], 'GET /v2/users?limit=2', NOTHING, ANSWER],
    ['getUser', ['m1'], 'GET /v2/users/m1', NOTHING, ANSWER],
    ['getServices', [], 'GET /v2/services', NOTHING, ANSWER],
    ['getUserEligibleIntervals', ['m1', { limit: 2 }], 'GET /v2/users/m1/eligible_intervals?limit=2', NOTHING, ANSWER],
    ['validateOrganizationEnrolmentCode', ['A1'], 'POST /v2/organizations/validate_enrolment_code', { organization_enrolment_code: 'A1' }, true],
  ],
  MessageRetraction: [
    ['retractMessage', ['p1', 'u1', 'ep1'], 'POST /retract-message', { message_id: 'p1', by_user: 'u1', episode_id: 'ep1' }, ANSWER],
  ],
  Keyfold: [
    ['createUser', [given], 'PUT /users', given, DATA],
    ['updateSelfPin', [given], 'PUT /users/me/pin', given, DATA],
    ['updateUserPin', [{ auth_id: 'a|1', pin: 1234 }], 'PUT /users/a%7C1/pin', 1234, DATA],
    ['authenticatePin', [given], 'POST /authenticate/pin', given, DATA],
    ['getChallenges', [{ auth_id: 'a|1' }], 'GET /authenticate/a%7C1/challenge', NOTHING, DATA],
  ],
  Vennor: [['getMemberProfile', ['m1'], 'GET /api/v1/members/m1/profile', NOTHING, ANSWER]],
  Nudgor: [
    ['registerPractitionerDevice', ['n1', given], 'POST /v1/practitioner/n1/device', given, ANSWER],
    ['deletePractitionerDevice', ['n1'], 'DELETE /v1/practitioner/n1/device', NOTHING, ANSWER],
  ],
};

const inMemberTime = ['GET /v1/challenges', 'GET /v1/challenges/completed', 'GET /v1/challenges/c-42'];

test.each(Object.entries(contract).flatMap(([client, rows]) => rows.map((row) => [client, ...row] as const)))(
  '%s %s',
  async (client, name, args, request, body, answer) => {
    expect(await methodOf(client, name)(...args)).toEqual(answer);
    expect(seen).toHaveLength(1);
    const [sent] = seen;
    expect(sent?.line.replace('/base', '')).toBe(request);
    expect(sent?.body).toBe(body === NOTHING ? '' : JSON.stringify(body));
    expect(sent?.headers['content-type']).toBe(body === NOTHING ? undefined : 'application/json');
    expect(sent?.headers.authorization).toBe(client === 'TradwenUnAuthenticated' ? undefined : 'Bearer token-1');
    expect(sent?.headers['x-timezone-offset']).toBe(inMemberTime.includes(request) ? '240' : undefined);
  },
);

test('the table holds every method of every client', () => {
  for (const [name, make] of Object.entries(clients)) {
    const own = Object.entries(make()).filter(([, member]) => typeof member === 'function');
    const endpoints = own.map(([method]) => method).filter((method) => !/^(handleResponse|build\w+Url)$/.test(method));
    expect([name, new Set(contract[name]?.map(([method]) => method))]).toEqual([name, new Set(endpoints)]);
  }
});

test('no id chooses another endpoint, whichever method it is given to', async () => {
  const hostile = '7/../../admin?x#y';
  const replaced = (value: unknown, ids: string[]) => (ids.includes(String(value)) ? hostile : value);
  let tried = 0;
  for (const [client, rows] of Object.entries(contract)) {
    for (const [name, args, request] of rows) {
      const ids = request.replace(/\?.*/, '').split('/').slice(1);
      const attack = args.map((arg) =>
        typeof arg === 'object' && !Array.isArray(arg)
          ? Object.fromEntries(Object.entries(arg ?? {}).map(([key, value]) => [key, replaced(value, ids)]))
          : replaced(arg, ids),
      );
      if (!JSON.stringify(attack).includes('admin')) continue;
      seen = [];
      await methodOf(client, name)(...attack);
      expect(seen[0]?.line.replace(/\?.*/, '').split('/')).toHaveLength(ids.length + 2);
      expect(seen[0]?.line).toContain('/7%2F..%2F..%2Fadmin%3Fx%23y');
      tried += 1;
    }
  }
  expect(tried).toBeGreaterThan(100);
});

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
  ])('answered with %j', async (answer, code, problem, additionalInfo) => {
    reply = answer;
    const failure = await failureOf(new Tradwen(TOKEN, baseURL));
    expect(failure).toMatchObject({ name: 'ApiRequestError', code, problem, path });
    expect(failure).toHaveProperty('additionalInfo', additionalInfo);
    expect(String(failure)).toContain(`${path} was answered with status ${code}`);
  });

  test('not answered', async () => {
    const slow = await failureOf(new Tradwen(TOKEN, `${baseURL}/hang`, 50));
    expect(slow).toMatchObject({ code: 0, problem: 'TIMEOUT_ERROR', path, additionalInfo: undefined });
    const unreachable = await failureOf(new Tradwen(TOKEN, 'http://127.0.0.1:1'));
    expect(unreachable).toMatchObject({ code: 0, problem: 'NETWORK_ERROR', path, additionalInfo: undefined });
  });
});

test('an episode that was just made is told from one that the member had', async () => {
  reply = { status: 201 };
  expect(await new Quillfen(TOKEN, baseURL).getOrCreateIcbtEpisode()).toEqual({ data: DATA, status: 201 });
  reply = { status: 404 };
  const failure = new Quillfen(TOKEN, baseURL).getOrCreateWbiEpisode();
  await expect(failure).rejects.toMatchObject({ code: 404, path: '/patients/me/wbi_episode' });
});

test('a tracker page that sends the browser on is not followed', async () => {
  const { getTrackersAuthCallback } = new WellnessCenter.Trackers.Service(TOKEN, baseURL);
  reply = { status: 302 };
  expect(await getTrackersAuthCallback({ trackerName: 'fitbit' })).toBeUndefined();
  expect(seen).toHaveLength(1);
  reply = { status: 404 };
  await expect(getTrackersAuthCallback({ trackerName: 'fitbit' })).rejects.toMatchObject({ code: 404 });
});

test('without a token no authorization is sent', async () => {
  await new Tradwen('', baseURL).getEpisode('ep1');
  expect(seen[0]?.headers).not.toHaveProperty('authorization');
});

describe('clients that a factory makes', () => {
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
  const child = { givenName: 'Bo', familyName: 'Example', dateOfBirth: '2015-06-01', sex: 'M' };
  const sentChild = { first_name: 'Bo', last_name: 'Example', birthdate: '2015-06-01', sex: 'M' };
  const incomplete = (key: string) => ({
    title: 'Incomplete response body',
    detail: `Missing "${key}" key in response body`,
  });
  const legacy = () => PenwickDeprecated.create(TOKEN, baseURL);
  const auth0 = () => Auth0.create(baseURL, 'app-1', 'staff');

  // biome-ignore format: a row for each call
  test.each<[request: string, call: () => Promise<unknown>, reply: typeof reply, body: unknown, answer: unknown]>([
    ['GET /users/m1?a=1', () => legacy().getUser('m1', { a: 1 }), {}, NOTHING, ANSWER],
    ['GET /users/m1', () => legacy().getUser('m1'), { status: 404, body: given }, NOTHING, { failed: given }],
    ['GET /users/m1?include=active_credit_card', () => legacy().getCreditCard('m1'), { body: { included: [{ attributes: given }] } }, NOTHING, given],
    ['GET /users/m1?include=active_credit_card', () => legacy().getCreditCard('m1'), { body: { included: [] } }, NOTHING, null],
    ['GET /users/m1?include=active_credit_card', () => legacy().getCreditCard('m1'), {}, NOTHING, { failed: { status: 200, ...incomplete('included') } }],
    ['POST /users/m1/stripe_registrations', () => legacy().registerCreditCard('m1', 'tok_1'), { body: { data: member } }, { data: { type: 'stripe_registration', attributes: { token: 'tok_1' } } }, member.attributes],
    ['POST /charges/c1/capture', () => legacy().chargeCreditCard('c1'), { status: 400, body: { errors: [{ code: 'charge_not_pending' }] } }, NOTHING, { failed: { code: 'charge_not_pending' } }],
    ['POST /charges/c1/capture', () => legacy().chargeCreditCard('c1'), { status: 500, text: '' }, NOTHING, { failed: { status: 500, title: 'Empty error body', detail: 'none' } }],
    ['GET /users/m1/family_members', () => legacy().getFamilyMembers('m1'), { body: { data: [member], relationships: member.relationships, links: { children: { meta: { methods: ['post'] } } } } }, NOTHING, { familyId: 'fam-1', family: [normalized], permissions: { children: 'create', dependents: 'read' } }],
    ['POST /users/m1/family_members', () => legacy().addAdult('m1', 'a@b.test'), { body: { data: member } }, { data: { type: 'family_member', attributes: { email: 'a@b.test', type: 'guardian' } } }, { member: normalized, familyId: 'fam-1' }],
    ['DELETE /families/fam-1/members/fm-2', () => legacy().removeAdult('fam-1', 'fm-2'), { body: { data: given } }, NOTHING, given],
    ['POST /users/m1/children', () => legacy().addChild('m1', child), { body: { data: member } }, { data: { type: 'child', attributes: sentChild } }, { child: normalized, url: 'https://cards.test', fields: { key: 'k' } }],
    ['PATCH /families/fam-1/members/fm-2', () => legacy().updateChild('fam-1', 'fm-2', child), { body: { data: { id: 'fm-2' } } }, { data: { type: 'child', attributes: sentChild } }, { failed: { status: 200, title: 'Empty error body', detail: 'none' } }],
    ['POST /oauth/ro', () => auth0().clientLogin({ username: 'a', scope: 'openid' }), {}, { client_id: 'app-1', grant_type: 'password', connection: 'staff', scope: 'openid', device: 'integration_test', username: 'a' }, ANSWER],
    ['POST /oauth/ro', () => auth0().clientLogin({}).catch(String), { status: 401 }, expect.anything(), 'Error: Could not log into auth0'],
    ['GET ', () => Templates.create('a', baseURL).getTemplates(), {}, NOTHING, { data: ANSWER }],
    ['GET ', () => Templates.create('a', baseURL).getTemplates(), { status: 500 }, NOTHING, { failed: 'SERVER_ERROR' }],
  ])('%s', async (request, call, answered, body, answer) => {
    jest.spyOn(console, 'log').mockImplementation();
    reply = answered;
    expect(await call().catch((failed: unknown) => ({ failed }))).toEqual(answer);
    expect(seen[0]?.line.replace('/base', '')).toBe(request);
    expect(seen[0]?.body ? JSON.parse(seen[0].body) : NOTHING).toEqual(body);
  });

  test('a card is sent as a form, its picture without the token', async () => {
    reply = { body: { id: 'tok_1' } };
    const token = Stripe.create(baseURL, 'key-1').createCardToken('Ann & Bo', '4242', '04', '2031', '123');
    expect(await token).toBe('tok_1');
    expect(seen[0]).toMatchObject({
      line: 'POST /base/tokens',
      headers: { authorization: 'Bearer key-1', 'content-type': 'application/x-www-form-urlencoded' },
      body: 'card[name]=Ann%20%26%20Bo&card[number]=4242&card[exp_month]=04&card[exp_year]=2031&card[cvc]=123',
    });

    const picture = 'data:image/jpeg;base64,SGVsbG8=';
    expect(await legacy().uploadChildIdCard(`${baseURL}/slot`, { key: 'k', policy: 'p' }, picture)).toMatchObject({
      ok: true,
    });
    expect(seen[1]?.headers).not.toHaveProperty('authorization');
    expect(seen[1]?.body).toMatch(/name="key".*name="policy".*name="file".*image\/jpeg.*Hello/s);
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
});
