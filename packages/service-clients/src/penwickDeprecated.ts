import { createHttpClient, type HttpClient, type HttpResponse, path, type Query } from '@tessarin/http';
import type { Id } from './common.types';
import { pathToFile } from './pathToFile';
import { rememberLast } from './rememberLast';

type Link = {
  href?: string;
  meta?: { methods?: string[]; post_info?: { url: string; fields: Record<string, string> } };
};
type Links = Record<string, Link | undefined>;
type Relationships = { family?: { data?: { id?: string } } };
type Resource = {
  id: string;
  attributes?: Record<string, string | undefined>;
  links?: Links;
  relationships?: Relationships;
};
type Body<Data> = {
  data?: Data;
  included?: { attributes?: object }[];
  links?: Links;
  relationships?: Relationships;
  errors?: object[];
};
type Child = { givenName: string; familyName: string; dateOfBirth: string; sex: string };

function normalizeFamilyMember({ id, attributes = {}, links }: Resource) {
  const methods = links?.self?.meta?.methods;
  return {
    id,
    email: attributes.email,
    givenName: attributes.first_name,
    familyName: attributes.last_name,
    birthdate: attributes.birthdate,
    picture: attributes.picture,
    sex: attributes.sex,
    type: attributes.type,
    status: attributes.status,
    healthcardUrl: links?.healthcard?.href,
    permissions: methods && (['delete', 'put'].find((method) => methods.includes(method)) ?? 'none'),
  };
}

function normalizeFamilyPermissions(links?: Links) {
  const permission = (link?: Link) => (link?.meta?.methods?.includes('post') ? 'create' : 'read');
  return { children: permission(links?.children), dependents: permission(links?.dependents) };
}

const familyIdOf = (relationships?: Relationships) => relationships?.family?.data?.id;

/** The service's own error, or a similar object if it gave none. */
const errorOf = ({ status, data }: HttpResponse<Body<unknown>>) =>
  data?.errors?.[0] ?? { status, title: 'Empty error body', detail: 'none' };

const incomplete = ({ status }: HttpResponse, key: string) => ({
  status,
  title: 'Incomplete response body',
  detail: `Missing "${key}" key in response body`,
});

const resource = (type: string, attributes: object) => ({ data: { type, attributes } });

const childResource = ({ givenName, familyName, dateOfBirth, sex }: Child) =>
  resource('child', { first_name: givenName, last_name: familyName, birthdate: dateOfBirth, sex });

function childOf(response: HttpResponse<Body<Resource>>) {
  const child = response.data?.data;
  if (!response.ok || !child?.attributes || !child.links) throw errorOf(response);
  return { child: normalizeFamilyMember(child), ...child.links.healthcard?.meta?.post_info };
}

const clientOn = (api: HttpClient) => ({
  getUser: async (userId: Id, query?: Query) => {
    const response = await api.get(path`/users/${userId}`, query);
    if (!response.ok) throw response.data;
    return response.data;
  },

  getCreditCard: async (userId: Id) => {
    const response = await api.get<Body<unknown>>(path`/users/${userId}`, { include: 'active_credit_card' });
    if (!response.ok) throw errorOf(response);
    if (!response.data?.included) throw incomplete(response, 'included');
    return response.data.included[0]?.attributes ?? null;
  },

  registerCreditCard: async (userId: Id, token: string) => {
    const registration = resource('stripe_registration', { token });
    const response = await api.post<Body<Resource>>(path`/users/${userId}/stripe_registrations`, registration);
    if (!response.ok) throw errorOf(response);
    if (!response.data?.data?.attributes) throw incomplete(response, 'attributes');
    return response.data.data.attributes;
  },

  chargeCreditCard: async (chargeId: Id) => {
    const response = await api.post<Body<unknown>>(path`/charges/${chargeId}/capture`);
    if (!response.ok) throw errorOf(response);
    return response.data?.data;
  },

  getFamilyMembers: async (userId: Id) => {
    const response = await api.get<Body<Resource[]>>(path`/users/${userId}/family_members`);
    if (!response.ok || !response.data) throw errorOf(response);
    const { data = [], links, relationships } = response.data;
    return {
      familyId: familyIdOf(relationships),
      family: data.map(normalizeFamilyMember),
      permissions: normalizeFamilyPermissions(links),
    };
  },

  addAdult: async (userId: Id, email: string) => {
    const adult = resource('family_member', { email, type: 'guardian' });
    const response = await api.post<Body<Resource>>(path`/users/${userId}/family_members`, adult);
    if (!response.ok || !response.data?.data) throw errorOf(response);
    const member = response.data.data;
    return { member: normalizeFamilyMember(member), familyId: familyIdOf(member.relationships) };
  },

  removeAdult: async (familyId: Id, memberId: Id) => {
    const response = await api.delete<Body<Resource>>(path`/families/${familyId}/members/${memberId}`);
    if (!response.ok || !response.data) throw errorOf(response);
    return response.data.data;
  },

  addChild: async (userId: Id, child: Child) =>
    childOf(await api.post(path`/users/${userId}/children`, childResource(child))),

  updateChild: async (familyId: Id, memberId: Id, child: Child) =>
    childOf(await api.patch(path`/families/${familyId}/members/${memberId}`, childResource(child))),

  uploadChildIdCard: async (url: string, fields: Record<string, string>, filePath: string) => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    form.append('file', await pathToFile(filePath));
    // The picture is uploaded to another company, which must not see the member's token.
    const response = await createHttpClient({ baseURL: url, timeout: 20000 }).post<Body<unknown>>(url, form);
    if (!response.ok) throw errorOf(response);
    return response;
  },
});

const remembered = rememberLast<ReturnType<typeof clientOn>>();

/** The first version of the member service. */
export const PenwickDeprecated = {
  create: (authToken: string, baseURL: string) => {
    if (typeof authToken !== 'string') {
      throw new TypeError('Penwick.create() requires an authToken as the first parameter');
    }
    const headers = {
      'Cache-Control': 'no-cache',
      'Content-Type': 'application/json',
      Authorization: `Bearer ${authToken}`,
    };
    return remembered(authToken + baseURL, () => clientOn(createHttpClient({ baseURL, headers, timeout: 20000 })));
  },
};
