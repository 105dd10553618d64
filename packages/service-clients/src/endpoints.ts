import type { HttpClient, HttpResponse, Query, RequestOptions } from '@tessarin/http';
import { read, type Shape } from '@tessarin/shape';
import { BaseService } from './BaseService';

/** How to send a request, and what to return from its answer. */
export type Call<Answer> = {
  path: string;
  send: (api: HttpClient) => Promise<HttpResponse>;
  read: (body: unknown, status?: number) => Answer;
};

const call = <Answer>(path: string, send: Call<Answer>['send']): Call<Answer> => ({
  path,
  send,
  read: (body) => body as Answer,
});

export const get = <Answer>(path: string, query?: Query, options?: RequestOptions) =>
  call<Answer>(path, (api) => api.get(path, query, options));
export const post = <Answer>(path: string, body?: unknown, options?: RequestOptions) =>
  call<Answer>(path, (api) => api.post(path, body, options));
export const put = <Answer>(path: string, body?: unknown) => call<Answer>(path, (api) => api.put(path, body));
export const patch = <Answer>(path: string, body?: unknown) => call<Answer>(path, (api) => api.patch(path, body));
export const remove = <Answer>(path: string, query?: Query, options?: RequestOptions) =>
  call<Answer>(path, (api) => api.delete(path, query, options));

const member =
  (name: string) =>
  <Value>(from: Call<unknown>): Call<Value> => ({
    ...from,
    read: (body) => (body as Record<string, Value> | undefined)?.[name] as Value,
  });

/** Returns only the usable part of an answer, and throws if there is none. */
export const shaped = <Answer>(shape: Shape<Answer>, from: Call<unknown>): Call<Answer> => ({
  ...from,
  read: (body, status) => read(shape, from.read(body, status)),
});

export const data = member('data');
export const items = member('items');
export const connectionId = member('connection_id');
export const nothing = (from: Call<unknown>): Call<void> => ({ ...from, read: () => undefined });

/** Throws before the request is sent if a required parameter is missing. */
export function ensureRequiredParams(operation: string, params: object | undefined, required: string | string[]) {
  const given: Record<string, unknown> = { ...params };
  const missing = [required].flat().filter((name) => given[name] === undefined || given[name] === null);
  if (missing.length > 0) throw new TypeError(`${operation} needs ${missing.join(', ')}`);
}

/** Names the required ones among an endpoint's arguments. */
export const needs = <Args extends object, Answer>(
  required: (keyof Args & string)[],
  endpoint: (args: Args) => Call<Answer>,
) => Object.assign(endpoint, { required });

type Endpoint = ((...args: never[]) => Call<unknown>) & { required?: string[] };

type Methods<Endpoints> = {
  [Name in keyof Endpoints]: Endpoints[Name] extends (...args: infer Args) => Call<infer Answer>
    ? (...args: Args) => Promise<Answer>
    : never;
};

/**
 * Makes a client class from a table of endpoints, with a method for each. The methods also work when they are passed on
 * without their client, as routines do. `extras` are added to every client.
 */
export function clientOf<Endpoints extends Record<string, Endpoint>, Extras extends object>(
  endpoints: Endpoints,
  extras?: Extras,
) {
  class Client extends BaseService {
    constructor(token: string | null | undefined, baseURL: string, timeout?: number) {
      super(token, baseURL, timeout);
      Object.assign(this, extras);
      for (const [name, endpoint] of Object.entries(endpoints)) {
        Object.assign(this, { [name]: (...args: never[]) => this.run(name, endpoint, args) });
      }
    }

    private async run(name: string, endpoint: Endpoint, args: never[]) {
      if (endpoint.required) ensureRequiredParams(`${name}()`, args[0], endpoint.required);
      const { path, send, read } = endpoint(...args);
      const response = await send(this.api);
      return read(await this.handleResponse(path, response), response.status);
    }
  }

  return Client as unknown as new (
    ...args: ConstructorParameters<typeof BaseService>
  ) => BaseService & Methods<Endpoints> & Extras;
}
