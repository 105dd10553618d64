import { orAhead } from './ahead';
import { tokenInPlaceOf } from './refusedToken';
import { uncached } from './uncached';

export { askAhead, forgetAhead } from './ahead';
export { formFile } from './formFile';
export { replaceRefusedTokens } from './refusedToken';

/** Why a request did not succeed. The first two mean that no answer arrived. */
export type Problem = 'NETWORK_ERROR' | 'TIMEOUT_ERROR' | 'CLIENT_ERROR' | 'SERVER_ERROR' | 'UNKNOWN_ERROR';

/** Whether the connection failed, so that the outcome of the request is unknown. */
export const isUnanswered = (problem: unknown) => problem === 'NETWORK_ERROR' || problem === 'TIMEOUT_ERROR';

/**
 * Whether a service may have made a change although the request for it has failed. Only a refusal (status 4xx) says that
 * it hasn't. Takes a response, or an error of any client: some call the status `code`.
 */
export function isUnclear(failure: unknown): boolean {
  const { status, code } = Object(failure);
  return !/^4\d\d$/.test(String(status ?? code));
}

/**
 * The result of a request. It never contains the request's headers or body, so that no token gets into a log, the store
 * or an error report.
 */
export type HttpResponse<Data = unknown> = {
  ok: boolean;
  status?: number;
  problem?: Problem;
  /** The parsed body, which can have any shape; undefined if it was empty. */
  data?: Data;
  originalError?: { name: string; message: string };
};

export type Query = Record<string, unknown>;

export type RequestOptions = {
  query?: Query;
  /** For a DELETE with a body; the other methods take the body as an argument. */
  body?: unknown;
  headers?: Record<string, string>;
  isSuccess?: (status: number) => boolean;
  serializeQuery?: (query: Query) => string;
  binary?: boolean;
  timeout?: number;
  /** Allows an HTML page as the answer. */
  page?: boolean;
  /** Returns a redirect as a response with status 302 instead of following it. */
  redirect?: 'manual';
  /**
   * For the last requests before signing out: a refused token is not replaced, because the new one could be another
   * member's.
   */
  isFarewell?: boolean;
};

type HttpClientOptions = { baseURL: string; headers?: Record<string, string>; timeout?: number };

/** What observers learn about a request. */
export type Exchange = { method: string; url: string; status?: number; problem?: Problem; milliseconds: number };

const observers = new Set<(exchange: Exchange) => void>();

/** For the list of requests in the debug tools. */
export function observeRequests(observer: (exchange: Exchange) => void): () => void {
  observers.add(observer);
  return () => observers.delete(observer);
}

/**
 * Encodes an id as one segment of a path, so that no id can lead to another endpoint. Missing ids, "." and ".."
 * are refused, because encoding can't stop them from changing the path.
 */
export function segment(id: unknown): string {
  const text = String(id ?? '');
  if (/^\.{0,2}$/.test(text)) throw new TypeError(`"${text}" is not an id`);
  return encodeURIComponent(text);
}

/** Builds a path from a template, such as path`/episodes/${episodeId}`, and encodes each inserted value. */
export function path(texts: TemplateStringsArray, ...ids: unknown[]): string {
  return String.raw({ raw: texts }, ...ids.map(segment));
}

export function serializeQuery(query: Query): string {
  return Object.entries(query)
    .flatMap(([key, value]) => (Array.isArray(value) ? value : [value]).map((item) => [key, item] as const))
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(asText(value))}`)
    .join('&');
}

const asText = (value: unknown) =>
  value instanceof Date ? value.toISOString() : typeof value === 'object' ? JSON.stringify(value) : String(value);

const isAbsolute = (url: string) => /^[a-z][a-z\d+.-]*:\/\//i.test(url);

function join(baseURL: string, path: string): string {
  if (isAbsolute(path)) return path;
  return `${baseURL.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;
}

const isForm = (body: unknown): body is FormData => typeof FormData !== 'undefined' && body instanceof FormData;

const bearerOf = (authorization: string | undefined) => /^Bearer (.+)$/.exec(authorization ?? '')?.[1];

const succeeded = (status: number) => status >= 200 && status < 300;

function problemOf(status: number): Problem {
  if (status >= 400 && status < 500) return 'CLIENT_ERROR';
  if (status >= 500) return 'SERVER_ERROR';
  return 'UNKNOWN_ERROR';
}

const named = (error: unknown) =>
  error instanceof Error ? { name: error.name, message: error.message } : { name: 'Error', message: String(error) };

/**
 * Invalid JSON is a failure. So is an HTML page that wasn't requested, even with status 200: a gateway may have sent it
 * instead of the service. Its text is still returned.
 */
function parse(text: string, contentType: string | null, page = false): { data?: unknown; broken?: boolean } {
  if (text === '') return {};
  try {
    return { data: JSON.parse(text) };
  } catch {
    if (contentType?.includes('json')) return { broken: true };
    return { data: text, broken: !page && contentType?.includes('html') };
  }
}

export type HttpClient = ReturnType<typeof createHttpClient>;

/** Sends all requests of the app. Failed requests also give a response; no method rejects. */
export function createHttpClient({ baseURL, headers: initial = {}, timeout = 0 }: HttpClientOptions) {
  let base = baseURL;
  const headers = new Map(Object.entries(initial));

  async function send<Data>(
    method: string,
    path: string,
    body: unknown,
    options: RequestOptions,
  ): Promise<HttpResponse<Data>> {
    const query = options.query ? (options.serializeQuery ?? serializeQuery)(options.query) : '';
    const url = join(base, path) + (query && (path.includes('?') ? '&' : '?') + query);
    if (method !== 'GET') return authorized(method, url, body, options);
    const name = JSON.stringify([url, [...headers], options.headers]);
    return orAhead(name, () => authorized(method, url, body, options)) as Promise<HttpResponse<Data>>;
  }

  /** Tokens expire while devices sleep. When one is refused, the request is sent again with a new token. */
  async function authorized<Data>(
    method: string,
    url: string,
    body: unknown,
    options: RequestOptions,
  ): Promise<HttpResponse<Data>> {
    const refused = bearerOf(options.headers?.Authorization ?? headers.get('Authorization'));
    const response = await observed<Data>(method, url, body, options);
    if (response.status !== 401 || !refused || options.isFarewell) return response;
    const token = await tokenInPlaceOf(refused);
    if (!token) return response;
    return observed(method, url, body, {
      ...options,
      headers: { ...options.headers, Authorization: `Bearer ${token}` },
    });
  }

  async function observed<Data>(
    method: string,
    url: string,
    body: unknown,
    options: RequestOptions,
  ): Promise<HttpResponse<Data>> {
    const started = Date.now();
    const response = await exchange<Data>(method, url, body, options);
    const { status, problem } = response;
    for (const observer of observers) {
      observer({ method, url, status, problem, milliseconds: Date.now() - started });
    }
    return response;
  }

  async function exchange<Data>(
    method: string,
    url: string,
    content: unknown,
    options: RequestOptions,
  ): Promise<HttpResponse<Data>> {
    let sent: Headers;
    try {
      sent = new Headers({ ...Object.fromEntries(headers), ...options.headers });
    } catch {
      // The browser's own message would contain the header, and with it the token.
      const originalError = { name: 'TypeError', message: 'A header contains characters that cannot be sent' };
      return { ok: false, problem: 'UNKNOWN_ERROR', originalError };
    }
    // `fetch` must set the content type of a form itself, because it includes the boundary between the parts.
    if (isForm(content) || content === undefined) sent.delete('Content-Type');

    const abort = new AbortController();
    const limit = options.timeout ?? timeout;
    let timedOut = false;
    const timer = limit
      ? setTimeout(() => {
          timedOut = true;
          abort.abort();
        }, limit)
      : undefined;

    try {
      const answer = await fetch(url, {
        method,
        ...uncached(sent),
        body:
          content === undefined || isForm(content) || typeof content === 'string' ? content : JSON.stringify(content),
        signal: abort.signal,
        // Phones keep cookies even when another member signs in, so only the token may identify the member.
        credentials: 'omit',
        redirect: options.redirect,
      });
      // Browsers don't reveal the status of a redirect.
      const status = answer.type === 'opaqueredirect' ? 302 : answer.status;
      const accepted = (options.isSuccess ?? succeeded)(status);
      const { data, broken } =
        options.binary && accepted
          ? { data: await answer.arrayBuffer(), broken: false }
          : parse(await answer.text(), answer.headers.get('Content-Type'), options.page);
      const ok = accepted && !broken;
      return { ok, status, data: data as Data | undefined, ...(!ok && { problem: problemOf(status) }) };
    } catch (error) {
      return { ok: false, problem: timedOut ? 'TIMEOUT_ERROR' : 'NETWORK_ERROR', originalError: named(error) };
    } finally {
      clearTimeout(timer);
    }
  }

  return {
    get: <Data>(path: string, query?: Query, options: RequestOptions = {}) =>
      send<Data>('GET', path, undefined, { ...options, query: query ?? options.query }),
    post: <Data>(path: string, body?: unknown, options: RequestOptions = {}) => send<Data>('POST', path, body, options),
    put: <Data>(path: string, body?: unknown, options: RequestOptions = {}) => send<Data>('PUT', path, body, options),
    patch: <Data>(path: string, body?: unknown, options: RequestOptions = {}) =>
      send<Data>('PATCH', path, body, options),
    delete: <Data>(path: string, query?: Query, options: RequestOptions = {}) =>
      send<Data>('DELETE', path, options.body, { ...options, query: query ?? options.query }),
    setHeader: (name: string, value: string) => void headers.set(name, value),
    removeHeader: (name: string) => void headers.delete(name),
    setBaseURL: (url: string) => {
      base = url;
    },
  };
}
