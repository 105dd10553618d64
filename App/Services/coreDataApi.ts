import { createHttpClient, type HttpResponse, path, type Query } from '@tessarin/http';
import { id, number, read, record, type Shaped, tableOf, text } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import type { FileObject, MemberFields } from '../Session/state/patient';
import { camelCaseKeys } from './camelCaseKeys';
import {
  mapEncoutersFromCoreDataV1,
  mapPatientFromCoreDataV1,
  mapPatientToCoreDataV1,
  wirePatient,
} from './coreDataMappers';
import { memberHeaders } from './memberHeaders';
import { type UploadPlace, uploadPicture } from './uploadPicture';

type Id = string | number | undefined;
type Body<Data> = { data?: Data; detail?: string };

/** The details of an open conversation. */
const episodeDetail = record(
  {},
  {
    id,
    state: text,
    assigneeId: id,
    assigneeFirstName: text,
    assigneePicture: text,
    queueId: id,
    waitingStats: record({}, { positionInQueue: number, estimatedWaitingTime: number }),
  },
);

export type EpisodeDetail = Shaped<typeof episodeDetail>;

type CorePractitioner = { id?: string | number; [field: string]: unknown };

/** Turns a date from a form into "1990-04-02". Invalid dates are sent unchanged, so that the service refuses them. */
function storedDate(value: string): string {
  if (/^\d{4}-\d{2}-\d{2}$/.test(value)) return value;
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return value;
  const digits = (number: number, length = 2) => String(number).padStart(length, '0');
  return `${digits(date.getFullYear(), 4)}-${digits(date.getMonth() + 1)}-${digits(date.getDate())}`;
}

/** The same response with its data converted for the app, or with null after a failure. */
function mapped<Data>(answer: HttpResponse<Body<unknown>>, map: (wire: unknown) => Data) {
  // A successful answer without data is a failure too: the mapper throws.
  const data = answer.ok ? map(answer.data?.data) : null;
  return { ...answer, data: { ...answer.data, data } };
}

/**
 * The member's record at the core-data service. Most calls resolve with the response, even when the request has failed.
 */
export const CoreDataApi = {
  create: (token: string | null, baseURL = AppConfig.QUILLFEN_DOMAIN) => {
    const api = createHttpClient({ baseURL, headers: memberHeaders(token), timeout: 30000 });
    let hasToken = Boolean(token);

    return {
      getPatient: async () => mapped(await api.get('/patients/me'), mapPatientFromCoreDataV1),

      getPatientEncounters: async () =>
        mapped(await api.get('/patients/me/encounters', { limit: 100 }), mapEncoutersFromCoreDataV1),

      getPatientMedicalIdURL: async () =>
        mapped(await api.get('/patients/me/medical_id/download'), record({}, { url: text })),

      getPatientMedicalIdUploadURL: async () =>
        mapped(await api.post('/patients/me/medical_id/upload'), record({ url: text, fields: tableOf(text) })),

      uploadPatientMedicalID: (upload: UploadPlace, picture: FileObject) => uploadPicture(upload, picture),

      updatePatient: async (patient: MemberFields) => {
        const { dateOfBirth } = patient;
        const dated = dateOfBirth ? { ...patient, dateOfBirth: storedDate(dateOfBirth) } : patient;
        return mapped(await api.patch('/patients/me', mapPatientToCoreDataV1(dated)), wirePatient);
      },

      getMemberQuestionnaires: async <Questionnaire>({ memberId, params }: { memberId: Id; params?: Query }) =>
        api.get<Body<Questionnaire[]>>(path`/members/${memberId}/properties/questionnaires`, params),

      getEpisode: async (episodeId: Id) => {
        const { ok, status, problem, data } = await api.get<Body<object>>(path`/patients/me/episodes/${episodeId}`);
        if (!ok || !data?.data) throw { status, problem, title: 'Unable to read episode', detail: data?.detail };
        return read(episodeDetail, camelCaseKeys(data.data));
      },

      updateEpisodeState: async (episodeId: Id, state_id: string) => {
        const answer = await api.post<Body<unknown>>(path`/episodes/${episodeId}/state`, { state_id });
        if (answer.ok) return answer;
        const title = `Unable to update episode state: ${state_id}`;
        throw { status: answer.status, title, detail: answer.data?.detail };
      },

      getPractitioner: async (practitionerId: Id) =>
        api.get<Body<CorePractitioner>>(path`/practitioners/${practitionerId}`),

      hasToken: () => hasToken,

      resetToken: () => {
        hasToken = false;
        api.removeHeader('Authorization');
      },
    };
  },
};
