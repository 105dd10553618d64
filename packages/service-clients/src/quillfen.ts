import { path, type Query } from '@tessarin/http';
import type { Id } from './common.types';
import { type Call, clientOf, data, get, patch, post, put, remove, shaped } from './endpoints';
import type { CommunicationMethods } from './quillfen.types';
import { episode } from './tradwen';
import type { Episode } from './tradwen.types';

/** The status is 201 for a new conversation and 200 for an existing one. */
const getOrCreate = (url: string): Call<{ data: Episode; status: number }> => {
  const request = shaped(episode, data(post(url)));
  return { ...request, read: (body, status = 0) => ({ data: request.read(body), status }) };
};

/** The core-data service: the member's profile, health records and care team. */
export class Quillfen extends clientOf({
  getOrCreateIcbtEpisode: () => getOrCreate('/patients/me/icbt_episode'),
  getOrCreateWbiEpisode: () => getOrCreate('/patients/me/wbi_episode'),
  getOrCreateHealthProfileEpisode: () => getOrCreate('/patients/me/health_profile_episode'),
  getMyEpisodes: (offset = 0, limit = 50) => get('/patients/me/episodes', { offset, limit }),
  createMeEpisode: () => data(post('/patients/me/episodes')),

  getTeams: () => get('/teams'),
  getTeamEpisodes: (teamId: Id) => get(path`/teams/${teamId}/episodes`),
  getEpisode: (episodeId: Id) => get(path`/episodes/${episodeId}`),
  getEpisodes: (state?: string, offset = 0, limit = 10, resolved_by_me = false) =>
    get('/episodes', { state, offset, limit, resolved_by_me }),
  getMyAssignedEpisodes: (state?: string, offset = 0, limit = 10) =>
    get('/practitioners/me/episodes', { state, offset, limit }),
  getEpisodesByPatient: (patientId: Id, offset = 0, limit = 100, filter_by_subject_id = false) =>
    get(path`/patients/${patientId}/episodes`, { offset, limit, filter_by_subject_id }),
  getPatientEpisodesByIds: (patientId: Id, episode_ids: Id[] = []) =>
    get(path`/patients/${patientId}/episodes_by_ids`, { episode_ids }),
  markAllEpisodesAsResolved: () => post('/episodes/resolve_all_active', {}),
  dispatchEpisode: (episodeId: Id, team_id: Id, team_action_id: Id) =>
    post(path`/episodes/${episodeId}/team`, { team_id, team_action_id }),
  archiveEpisode: (episodeId: Id) => post(path`/episodes/${episodeId}/archive`),
  joinEpisode: (episodeId: Id) => data(post(path`/episodes/${episodeId}/join`)),
  assignEpisode: (episodeId: Id, assignee_id: Id) => data(post(path`/episodes/${episodeId}/assignee`, { assignee_id })),
  unassignEpisode: (episodeId: Id) => data(remove(path`/episodes/${episodeId}/assignee`)),
  setEpisodeState: (episodeId: Id, state_id: string, outcome_id?: Id | null) =>
    data(post(path`/episodes/${episodeId}/state`, { state_id, outcome_id: outcome_id || undefined })),
  updateEpisodeTitle: (episodeId: Id, title: string) => data(post(path`/episodes/${episodeId}/title`, { title })),
  getEpisodeProperties: () => data(get('/episode-properties')),
  updateEpisodeProperties: (episodeId: Id, properties: object) =>
    data(post(path`/episodes/${episodeId}/properties`, properties)),
  requestEpisodeAccess: (url: string) => post('episodes/request_access', { url }),
  createEpisode: (patientId: Id, communication_methods: CommunicationMethods[] | null = null) =>
    data(post(path`/patients/${patientId}/episodes`, communication_methods ? { communication_methods } : undefined)),

  uploadUrlPatientMedicalId: (patientId: Id) => get(path`/patients/${patientId}/medical_id/upload`),
  downloadUrlPatientMedicalId: (patientId: Id) => get(path`/patients/${patientId}/medical_id/download`),
  uploadUrlMyMedicalId: () => get('/patients/me/medical_id/upload'),
  downloadUrlMyMedicalId: () => get('/patients/me/medical_id/download'),

  getReminderTags: () => get('/reminder_tags'),
  getReminders: (
    status?: string,
    offset = 0,
    limit = 10,
    due_on: string | null = null,
    search: string | null = null,
    created_by_me = false,
  ) => get('/reminders', { status, offset, limit, due_on, search, created_by_me }),
  getEpisodeReminders: (episodeId: Id) => get(path`/episodes/${episodeId}/reminders`),
  postReminder: (reminder: object) => post('/reminders', reminder),
  updateReminderStatus: (reminderId: Id, status: string) => post(path`/reminders/${reminderId}/status`, { status }),

  checkAccessToPatientRecord: (patientId: Id) => get(path`/patients/${patientId}/access`),
  requestAccessToPatientRecord: (patientId: Id, recaptcha_response: string) =>
    post(path`/patients/${patientId}/access`, { recaptcha_response }),
  getMyPatientProfile: () => data(get('/patients/me/')),
  getPatientProfile: (patientId: Id) => data(get(path`/patients/${patientId}`)),
  updatePatient: (patientId: Id, changes: object) => data(patch(path`/patients/${patientId}`, changes)),
  getMyEncounters: () => data(get('/patients/me/encounters')),

  getAllPractitioners: (status_since?: string) => data(get('/practitioners/', { status_since })),
  getPractitioner: (practitionerId: Id) => data(get(path`/practitioners/${practitionerId}`)),
  updatePractitioner: (practitionerId: Id, practitioner: object) =>
    data(put(path`/practitioners/${practitionerId}`, practitioner)),
  getPractitionerSpecializations: () => data(get('/app-data/practitioner-specializations')),
  getPractitionerStatusOptions: () => data(get('/app-data/practitioner-status')),
  getLicenses: (practitionerId: Id) => data(get(path`/practitioners/${practitionerId}/licenses`)),
  createLicense: (practitionerId: Id, license: object) =>
    data(post(path`/practitioners/${practitionerId}/licenses`, license)),
  updateLicense: (practitionerId: Id, licenseId: Id, license: object) =>
    data(put(path`/practitioners/${practitionerId}/licenses/${licenseId}`, license)),
  deleteLicense: (practitionerId: Id, licenseId: Id) =>
    data(remove(path`/practitioners/${practitionerId}/licenses/${licenseId}`)),

  getLiveblocksToken: (resourceId: Id) => data(post(path`/liveblocks/token/${resourceId}`)),
  createTask: (task: object) => data(post('/tasks/', task)),
  getTasks: (episode_id?: Id, status?: string) => data(get('/tasks/', { episode_id, status })),
  updateTaskDetails: (taskId: Id, changes: object) => data(patch(path`/tasks/${taskId}`, changes)),
  updateTaskStatus: (taskId: Id, status: object) => data(post(path`/tasks/${taskId}/status`, status)),
  getTaskTeams: () => data(get('/tasks/teams')),

  getMemberProperties: (memberId: Id, query: Query = {}) => get(path`/members/${memberId}/properties`, query),
  getQuestionnaires: (memberId: Id, query: Query = {}) =>
    get(path`/members/${memberId}/properties/questionnaires`, query),
  setMemberAllergies: (memberId: Id, allergies: object) =>
    data(post(path`/members/${memberId}/properties/allergies`, allergies)),
  setMemberMedications: (memberId: Id, medications: object) =>
    data(post(path`/members/${memberId}/properties/medications`, medications)),
  setMemberMedicalHistory: (memberId: Id, history: object) =>
    data(post(path`/members/${memberId}/properties/medical_history`, history)),
  getMemberNotes: (memberId: Id, query: Query = {}) => get(path`/members/${memberId}/member_notes`, query),
  createMemberNote: (memberId: Id, note: object) => post(path`/members/${memberId}/member_notes`, note),
  updateMemberNote: (memberId: Id, noteId: Id, note: object) =>
    patch(path`/members/${memberId}/member_notes/${noteId}`, note),
  deleteMemberNote: (memberId: Id, noteId: Id) => remove(path`/members/${memberId}/member_notes/${noteId}`),
  getStructuredMedications: (memberId: Id) => data(get(path`/members/${memberId}/structured_medications`)),
  createStructuredMedication: (memberId: Id, medication: object) =>
    data(post(path`/members/${memberId}/structured_medications`, medication)),
}) {}
