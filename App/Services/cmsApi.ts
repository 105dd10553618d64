import { createHttpClient, type HttpResponse, path, type Query } from '@tessarin/http';
import { anything, number, read, record, text } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { ContentFeed, ContentItem } from './contentRecords';

const readProfile = record({}, { name: text, job_title: text, bio: text, profile_picture: record({}, { url: text }) });

const readContent = record(
  {},
  { title: text, length: number, thumbnail: record({}, { url: text }), audio: anything, video: anything },
);

/** Why content could not be fetched. `data` is the body of the answer. */
export type CmsRequestError = Pick<HttpResponse, 'status' | 'problem' | 'originalError' | 'data'>;

/** Undefined means the app's language, null means any language. */
type Locale = string | null;
type Search = Record<string, string | null | undefined>;
type Found = { items?: ContentItem[] };

/** Writes a query as forms do: lists repeat their key, spaces become "+", and empty values are left out. */
export function queryParams(query: Query): string {
  const pairs = Object.entries(query).flatMap(([key, value]) => [value].flat().map((item) => [key, item] as const));
  const given = pairs.filter(([, value]) => value !== undefined && value !== null && value !== '');
  return new URLSearchParams(given.map(([key, value]) => [key, String(value)])).toString();
}

/** Reads the address for each request, so that a change of environment applies to the next one. */
function get<Body>(address: string, query?: Query, page?: boolean): Promise<HttpResponse<Body>> {
  const headers = { 'Content-Type': 'application/json' };
  const content = createHttpClient({ baseURL: AppConfig.CMS.baseUrl, headers, timeout: 50000 });
  return content.get(address, query, { serializeQuery: queryParams, page });
}

const failureOf = ({ status, problem, originalError, data }: HttpResponse): CmsRequestError => ({
  status,
  problem,
  originalError,
  data,
});

async function bodyOf<Body>(request: Promise<HttpResponse<Body>>): Promise<Body> {
  const response = await request;
  if (!response.ok || !response.data) throw failureOf(response);
  return response.data;
}

async function bodyOrNothing<Body extends object>(request: Promise<HttpResponse<Body>>): Promise<Partial<Body>> {
  const { ok, data } = await request;
  return (ok && data) || {};
}

/**
 * The full address of a content page that a chat post links to. Undefined if the link leads outside the content
 * service, because the app shows these pages as its own.
 */
export function contentLocation(link: string): string | undefined {
  const { baseUrl } = AppConfig.CMS;
  const page = link.startsWith(`${baseUrl}/`) ? link.slice(baseUrl.length) : link;
  if (!/^\/[^/\\]/.test(page)) return undefined;
  const { href } = new URL(baseUrl + page);
  return href.startsWith(new URL(`${baseUrl}/`).href) ? href : undefined;
}

/**
 * The content service: the home's layout, the library, and the practitioners' profiles. Its requests carry no token.
 */
export const CmsApi = {
  getLayout: <Layout>({ contentTags, locale = I18n.baseLocale }: { contentTags?: string[]; locale?: Locale }) =>
    bodyOf(get<Layout>('/app_layout', { tags: contentTags, locale })),

  getServiceFeatures: <Features>() => bodyOf(get<Features>('/app_service_features')),

  getCmsFeed: async (contentId: string, locale: Locale = I18n.baseLocale) =>
    bodyOf(get<ContentFeed>(path`/app_content/${contentId}`, { locale })),

  getCmsContent: async (
    link: string,
    style: 'light' | 'dark' | null = 'light',
    to_json = true,
    locale: Locale = I18n.baseLocale,
  ) => {
    const location = contentLocation(link);
    if (!location) throw failureOf({ ok: false, problem: 'UNKNOWN_ERROR' });
    const content = await bodyOf(get<ContentItem>(location, { style, to_json, locale }, !to_json));
    return to_json ? read(readContent, content) : content;
  },

  getBio: async (profileId: string, locale: Locale = I18n.baseLocale, member_id?: string) =>
    readProfile(await bodyOf(get<object>(path`/profile/${profileId}`, { locale, member_id }))) ?? {},

  getHabit: async (habitId: string, locale: Locale = I18n.baseLocale) =>
    bodyOrNothing(get<object>(path`/habit/${habitId}`, { locale })),

  getArticles: async (
    category: keyof typeof AppConfig.CMS.slugs = 'mentalHealth',
    isSearch = false,
    search: Search = {},
    locale: Locale = I18n.baseLocale,
  ): Promise<Found> => {
    if (isSearch) return bodyOrNothing(get<Found>('/document/search/', { ...search, locale }));
    const { ok, data } = await get<Found>(path`/document-list/by-slug/${AppConfig.CMS.slugs[category]}`, { locale });
    if (!ok || !data) throw new Error('Error retrieving articles');
    return data;
  },

  getVideos: (search: Search = {}, locale: Locale = I18n.baseLocale) =>
    bodyOrNothing(get<Found>('/video/search/', { ...search, locale })),

  getAudio: (search: Search = {}, locale: Locale = I18n.baseLocale) =>
    bodyOrNothing(get<Found>('/audio/search/', { ...search, locale })),
};
