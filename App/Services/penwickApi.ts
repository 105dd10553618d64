import { createHttpClient, type HttpResponse, path } from '@tessarin/http';
import { id, listOf, read, record, type Shaped, text, textOrNumber } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import type { FileObject } from '../Session/state/patient';
import { type Login, memberHeaders } from './memberHeaders';
import {
  normalizeChallengedInvitation,
  normalizeFamilyMember,
  normalizeFamilyPermissions,
  normalizeOrganization,
  normalizeUserV2,
  normalizeUserV2Eligibilities,
  wireCard,
  wireFamily,
  wireFamilyMember,
  wireInvitation,
} from './memberNormalizers';
import type { JsonApiError } from './memberRecords';
import { uploadPicture } from './uploadPicture';

/** The id of a record that may not be loaded yet. If it is missing, the call fails without sending a request. */
type Id = string | undefined;
type Text = string | null | undefined;

/** A child's data in the family forms. */
export type ChildFields = {
  givenName?: Text;
  preferredName?: Text;
  pronouns?: Text;
  familyName?: Text;
  dateOfBirth?: Text;
  genderIdentity?: Text;
  genderIdentityDescription?: Text;
};

type Body<Data> = { data?: Data | null; errors?: JsonApiError[] };
type Answer<Data = unknown> = HttpResponse<Body<Data>>;

const EMPTY_ERROR = { title: 'Empty error body', detail: 'none' };
const EMPTY_RESPONSE = { title: 'Empty response body', detail: 'Missing response body' };
const NO_ATTRIBUTES = { title: 'Incomplete response body', detail: 'Missing "attributes" key in response body' };

/** The service's own reason, or a default one if it gave none. */
const refusal = ({ status, data }: Answer, made: JsonApiError = EMPTY_ERROR): JsonApiError =>
  data?.errors?.[0] ?? { status, ...made };

function dataOf<Data>(answer: Answer<Data>, missing = EMPTY_ERROR): Data {
  if (!answer.ok) throw refusal(answer);
  if (!answer.data?.data) throw refusal(answer, missing);
  return answer.data.data;
}

const resource = (type: string, attributes: object) => ({ data: { type, attributes } });

const childAttributes = (child: ChildFields) => ({
  first_name: child.givenName,
  preferred_name: child.preferredName,
  pronouns: child.pronouns,
  last_name: child.familyName,
  birthdate: child.dateOfBirth,
});

const familyIdOf = ({ relationships }: Pick<Shaped<typeof wireFamily>, 'relationships'>) =>
  relationships?.family?.data?.id;

/** The child's record, and where to upload the picture of the health card. */
function childOf(answer: Answer) {
  const child = read(wireFamilyMember, dataOf(answer));
  const upload = child.links?.healthcard?.meta?.post_info;
  if (!child.attributes || !upload) throw refusal(answer);
  return { child: normalizeFamilyMember(child), url: upload.url, fields: upload.fields, familyId: familyIdOf(child) };
}

/** The member service: the member's coverage, the card on file, and the family. */
export const PenwickApi = {
  create: (login: Login, baseURL = AppConfig.PENWICK_DOMAIN) => {
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(login.accessToken) };
    const api = createHttpClient({ baseURL, headers, timeout: 20000 });

    return {
      getPenwickV2User: async (userId: Id) =>
        normalizeUserV2(dataOf(await api.get(path`/v2/users/${userId}`), EMPTY_RESPONSE)),

      getPenwickV2UserEligibilities: async (userId: Id) =>
        normalizeUserV2Eligibilities(
          dataOf(await api.get(path`/v2/users/${userId}/eligible_intervals`), EMPTY_RESPONSE),
        ),

      registerCreditCard: async (userId: Id, token: string) => {
        const registration = resource('stripe_registration', { token });
        const answer: Answer = await api.post(path`/v1/users/${userId}/stripe_registrations`, registration);
        const registered = record({ attributes: wireCard })(dataOf(answer, NO_ATTRIBUTES));
        if (!registered) throw refusal(answer, NO_ATTRIBUTES);
        return registered.attributes;
      },

      /** Takes the id from a link, and ignores a path, query or fragment after it. */
      chargeCreditCard: async (chargeId: string) => {
        const [id] = chargeId.split(/[/?#]/);
        const answer: Answer = await api.post(path`/v1/charges/${id}/capture`);
        if (!answer.ok) throw refusal(answer);
        // The payment has succeeded, even if the service doesn't say how much it was.
        return record({}, { amount: textOrNumber, description: text })(answer.data?.data) ?? {};
      },

      getFamilyMembers: async (userId: Id) => {
        const answer: Answer = await api.get(path`/v1/users/${userId}/family_members`);
        const family = wireFamily(answer.data);
        if (!answer.ok || !family) throw refusal(answer);
        return {
          familyId: familyIdOf(family),
          family: (family.data ?? []).map(normalizeFamilyMember),
          permissions: normalizeFamilyPermissions(family.links),
        };
      },

      addAdult: async (userId: Id, email: string) => {
        const adult = resource('family_member', { email, type: 'guardian' });
        const answer: Answer = await api.post(path`/v1/users/${userId}/family_members`, adult);
        const member = read(wireFamilyMember, dataOf(answer));
        return { member: normalizeFamilyMember(member), familyId: familyIdOf(member) };
      },

      removeAdult: async (familyId: Id, memberId: Id) => {
        const answer: Answer = await api.delete(path`/v1/families/${familyId}/members/${memberId}`);
        if (!answer.ok) throw refusal(answer);
        return record({ id })(answer.data?.data) ?? { id: memberId };
      },

      addChild: async (userId: Id, child: ChildFields) => {
        const attributes = { create_health_card_url: false, ...childAttributes(child) };
        return childOf(await api.post(path`/v1/users/${userId}/children`, resource('child', attributes)));
      },

      updateChild: async (familyId: Id, childId: Id, child: ChildFields) => {
        const attributes = {
          ...childAttributes(child),
          gender_identity: child.genderIdentity,
          gender_identity_description: child.genderIdentityDescription,
        };
        return childOf(
          await api.patch(path`/v1/families/${familyId}/members/${childId}`, resource('child', attributes)),
        );
      },

      uploadChildIdCard: async (url: string, fields: Record<string, string>, picture: FileObject) => {
        const answer = await uploadPicture({ url, fields }, picture);
        if (!answer.ok) throw refusal(answer as Answer);
        return answer;
      },

      searchMembers: async (first_name: Text, last_name: Text, birthdate: Text, brand_id: string) => {
        const answer: Answer = await api.get('/v1/member-signup', {
          first_name,
          last_name,
          birthdate,
          brand_id,
        });
        if (!answer.ok) throw refusal(answer);
        return answer;
      },

      enrolWithEnrolmentCode: async (userId: Id, enrolment_code: string, brand_id: string) => {
        const answer: Answer<{ user?: unknown; eligibility_record?: { organization?: unknown } }> = await api.post(
          path`/v2/users/${userId}/enrol_by_enrolment_code_v2`,
          { enrolment_code, brand_id },
        );
        const { user, eligibility_record } = answer.data?.data ?? {};
        if (answer.ok && user && eligibility_record) {
          return {
            profile: normalizeUserV2(user),
            organization: normalizeOrganization(eligibility_record.organization),
          };
        }
        throw answer.data ? refusal(answer, { title: 'Unable to enrol' }) : { status: answer.problem };
      },

      unchallengedInvitationSearch: async (
        first_name: Text,
        last_name: Text,
        date_of_birth: Text,
        brand_id: string,
      ) => {
        const query = { first_name, last_name, date_of_birth, brand_id };
        const found = dataOf(await api.get<Body<unknown>>('/v2/invitations/unchallenged', query));
        return read(listOf(record({ enrolment_code: text })), found);
      },

      challengedInvitationSearch: async (last_name: Text, date_of_birth: Text, brand_id: string) => {
        const query = { last_name, date_of_birth, brand_id };
        const found = dataOf(await api.get<Body<unknown>>('/v2/invitations/challenged', query));
        return read(listOf(wireInvitation), found).map(normalizeChallengedInvitation);
      },

      resendInvitation: async (email: string, brand_id: string) => {
        const answer: Answer = await api.post('/v2/invitations/resend', { email, brand_id });
        if (!answer.ok) throw refusal(answer, { title: 'Unable to resend invitation' });
        return answer;
      },

      /** Takes one answer, under the name that the invitation's form gives. */
      challengeInvitation: async (invitationId: Id, answers: Record<string, string>) => {
        const { ok, status, data }: HttpResponse<Body<{ enrolment_code?: string }> & { detail?: string }> =
          await api.post(path`/v2/invitations/${invitationId}/challenge`, answers);
        if (!ok || !data?.data) throw data?.detail || { status, title: 'Failed challenge' };
        return data.data;
      },
    };
  },
};
