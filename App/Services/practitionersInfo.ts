import { createHttpClient } from '@tessarin/http';
import { rememberLast } from '@tessarin/service-clients/rememberLast';
import { id, listOf, record, type Shaped, text } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { type Login, memberHeaders } from './memberHeaders';

const wirePractitioner = record(
  {
    /** The practitioner's user id on the chat server. */
    id,
    first_name: text,
  },
  {
    last_name: text,
    avatar_url: text,
    mainSpecialization: text,
    /** The practitioner's id in calls and profiles. */
    app_id: id,
    props: record({}, { picture: text, app_id: id }),
  },
);

type WirePractitioner = Shaped<typeof wirePractitioner>;
export type Practitioner = WirePractitioner & { nickname: string };
export type PractitionersById = Record<string, Practitioner>;

function nicknameOf({ first_name, last_name }: WirePractitioner, isShort: boolean): string {
  const shownLastName = isShort && last_name ? `${last_name[0]}.` : (last_name ?? '');
  return `${first_name} ${shownLastName}`;
}

function clientOn(baseURL: string, accessToken: string | null) {
  const api = createHttpClient({ baseURL, headers: memberHeaders(accessToken), timeout: 30000 });

  return {
    /** Rejects with `error` and `message`, also if the directory is empty. */
    getPractitionersInfo: async (useShortName: boolean): Promise<PractitionersById> => {
      const answer = await api.get('/physicians/info');
      const { ok, status, problem, originalError, data } = answer;
      if (!ok)
        throw { error: problem, message: originalError?.message ?? `The directory answered with status ${status}` };
      const found = record({ data: listOf(wirePractitioner) })(data)?.data;
      if (!found?.length) {
        throw { error: 'EMPTY_RESPONSE', message: 'No practitioners were included in the response' };
      }
      // Without a prototype, so that a sender's id such as "constructor" finds nothing.
      const practitioners: PractitionersById = Object.create(null);
      for (const practitioner of found) {
        practitioners[practitioner.id] = { ...practitioner, nickname: nicknameOf(practitioner, useShortName) };
      }
      return practitioners;
    },

    setToken: (token: string) => api.setHeader('Authorization', `Bearer ${token}`),
  };
}

const remembered = rememberLast<ReturnType<typeof clientOn>>();

/** The directory of the care team. */
export const PractitionersInfoClient = {
  create: ({ accessToken }: Login, baseURL = AppConfig.PORTAVO_DOMAIN ?? '') =>
    remembered(`${baseURL}${accessToken}`, () => clientOn(baseURL, accessToken)),
};
