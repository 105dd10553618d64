import { createHttpClient, type HttpClient, segment, serializeQuery } from '@tessarin/http';
import { ApiRequestError } from './BaseService';

/** All operations of the scheduling service in one table, and the classes and functions that are made from it. */

type Options = { method?: string; headers?: Record<string, string>; data?: string; [option: string]: unknown };
type Request = { url: string; options: Options };
type Response = { status: number; data: unknown };
/** Sends a request and rejects if it fails. */
export type RequestInstance = (request: Options & { url: string }) => Promise<Response>;

type Fields = {
  apiKey?: string;
  username?: string;
  password?: string;
  accessToken?: string;
  basePath?: string;
  serverIndex?: number;
  baseOptions?: Options;
  formDataCtor?: new () => unknown;
};

export class Configuration {
  readonly apiKey?: string;
  readonly username?: string;
  readonly password?: string;
  readonly accessToken?: string;
  readonly basePath?: string;
  readonly serverIndex?: number;
  readonly baseOptions?: Options;
  readonly formDataCtor?: new () => unknown;

  constructor(fields: Fields = {}) {
    Object.assign(this, fields);
  }

  isJsonMime(type?: string | null): boolean {
    return /^(application\/json|[^;/ \t]+\/[^;/ \t]+\+json|application\/json-patch\+json)[ \t]*(;.*)?$/i.test(
      type ?? '',
    );
  }
}

type Place = 'path' | 'query' | 'period' | 'body' | 'header';
type Parameter<Value> = {
  place: Place;
  /** The name in the request. */
  name: string;
  /** Name used in the error when a required parameter is missing; undefined for optional ones. */
  needed?: string;
  value?: Value;
};

const camelCase = (name: string) => name.replace(/_./g, ([, letter = '']) => letter.toUpperCase());
const parameter =
  (place: Place, isNeeded: boolean) =>
  <Value = string>(name: string): Parameter<Value> => ({ place, name, ...(isNeeded && { needed: camelCase(name) }) });

const inPath = parameter('path', true)<string | number>;
const body = parameter('body', true)<object>;
const asked = parameter('query', true);
const filter = parameter('query', false);
const list = parameter('query', false)<readonly (string | number)[]>;
/** The start and end of a period come last in the query. */
const period = parameter('period', true)<string | Date>;
const userAgent = parameter('header', false)<unknown>('user-agent');

type Operation<Parameters> = { method: string; path: string; parameters: Parameters; isOpen?: true };

function operation<const Parameters extends readonly Parameter<unknown>[]>(
  line: `${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`,
  ...parameters: Parameters
): Operation<Parameters> {
  const [method = '', path = ''] = line.split(' ');
  return { method, path, parameters };
}

const operations = {
  AdminEventsApi: {
    create: operation('POST /admin_events', body('newAdminEvent'), userAgent),
    deleteAdminEvent: operation('DELETE /admin_events/{admin_event_id}', inPath('admin_event_id'), userAgent),
  },
  AppointmentsApi: {
    create: operation('POST /appointments', body('newAppointment'), userAgent),
    getAppointment: operation('GET /appointments/{appointment_id}', inPath('appointment_id')),
    getAppointmentTypes: operation('GET /appointments/types', filter('provider_id'), filter('booking_experience')),
    update: operation(
      'PATCH /appointments/{appointment_id}',
      inPath('appointment_id'),
      body('editAppointment'),
      userAgent,
    ),
    upsertAppointment: operation(
      'PUT /appointments/corundel',
      body('ihAppointmentUpsert'),
      filter<boolean>('check_availability'),
    ),
  },
  AvailabilitiesApi: {
    getAvailabilities: operation(
      'GET /availabilities',
      asked('appointment_type'),
      asked('location'),
      asked('language'),
      period('start_at'),
      period('end_at'),
      list('provider'),
      filter('cherry-pick'),
      list('genders'),
      list('cultural_backgrounds'),
      list('additional_interests'),
    ),
  },
  DefaultApi: {
    health: { ...operation('GET /health'), isOpen: true },
    ready: { ...operation('GET /ready'), isOpen: true },
  },
  DraftAppointmentsApi: {
    create: operation('POST /draft_appointments', body('newDraftAppointment')),
    deleteDraft: operation('DELETE /draft_appointments/{draft_id}', inPath('draft_id')),
    update: operation('PUT /draft_appointments/{draft_id}', inPath('draft_id'), body('newDraftAppointment')),
  },
  JobsApi: {
    deleteExpiredDrafts: operation('POST /jobs/draft_appointments/expire'),
    sendProviderPacsAnalytics: operation(
      'POST /jobs/providers/{provider_id}/send_pacs_analytics',
      inPath('provider_id'),
      period('start_at'),
      period('end_at'),
      userAgent,
    ),
  },
  MembersApi: {
    getAppointments: operation(
      'GET /members/{member_id}/appointments',
      inPath('member_id'),
      filter('status'),
      filter<number>('offset'),
      filter<number>('limit'),
    ),
  },
  ProviderAvailabilityConstraintApi: {
    availabilityConstraintSetProviderAvailabilityConstraints: operation(
      'PUT /provider_availability_constraints',
      body('providerAvailabilityConstraintSetRequest'),
    ),
  },
  ProvidersApi: {
    getById: operation('GET /providers/{provider_id}', inPath('provider_id')),
    getForProvider: operation(
      'GET /providers/{provider_id}/appointments',
      inPath('provider_id'),
      period('start_at'),
      period('end_at'),
    ),
    getProviderSchedule: operation(
      'GET /providers/{provider_id}/schedule',
      inPath('provider_id'),
      period('start_at'),
      period('end_at'),
    ),
    getProviders: operation('GET /providers', list('practice'), filter<number>('offset'), filter<number>('limit')),
    getProvidersAttributes: operation('GET /providers/attributes'),
    getSchedule: operation(
      'GET /providers/schedule',
      period('start_at'),
      period('end_at'),
      list('language'),
      list('location'),
      list('practice'),
      list('pac_location'),
    ),
    getScheduleFilters: operation('GET /providers/schedule/filters'),
    updateProvider: operation(
      'PATCH /providers/{provider_id}',
      inPath('provider_id'),
      body('providerMatchingAttributes'),
    ),
    upsertProvider: operation('POST /providers', body('provider')),
  },
  TasksApi: {
    unprocessedAppointments: operation(
      'GET /tasks/{task_id}/unprocessed_appointments',
      inPath('task_id'),
      asked<string | Date>('min_start_at'),
      asked<string | Date>('max_start_at'),
      list('status'),
    ),
  },
} satisfies Record<string, Record<string, Operation<readonly Parameter<unknown>[]>>>;

type Operations = typeof operations;
type ApiName = keyof Operations;
type ValuesOf<Parameters extends readonly unknown[]> = {
  -readonly [Index in keyof Parameters]?: Parameters[Index] extends Parameter<infer Value> ? Value | null : never;
};
type ArgumentsOf<Row> =
  Row extends Operation<infer Parameters extends readonly unknown[]>
    ? [...ValuesOf<Parameters>, options?: Options]
    : never;
type Form<Api extends ApiName, Result> = {
  [Name in keyof Operations[Api]]: (...given: ArgumentsOf<Operations[Api][Name]>) => Promise<Result>;
};

function requestOf(
  name: string,
  { method, path, parameters, isOpen }: Operation<readonly Parameter<unknown>[]>,
  { accessToken, baseOptions }: Configuration,
  given: readonly unknown[],
): Request {
  const values = parameters.map((one, index) => ({ ...one, value: given[index] }));
  const missing = values.find(({ needed, value }) => needed && (value === undefined || value === null));
  if (missing) throw new TypeError(`${name} needs ${missing.needed}`);

  const at = (place: Place) => values.filter((one) => one.place === place && one.value !== undefined);
  const url = at('path').reduce((text, { name, value }) => text.replace(`{${name}}`, () => segment(value)), path);
  const query = serializeQuery(
    Object.fromEntries([...at('query'), ...at('period')].map(({ name, value }) => [name, value])),
  );
  const [agent] = at('header');
  const [content] = at('body');
  const options = (given[parameters.length] ?? {}) as Options;
  const headers = {
    ...(!isOpen && accessToken && { Authorization: `Bearer ${accessToken}` }),
    ...(Boolean(agent?.value) && {
      'user-agent': typeof agent?.value === 'string' ? agent.value : JSON.stringify(agent?.value),
    }),
    ...(content && { 'Content-Type': 'application/json' }),
    ...baseOptions?.headers,
    ...options.headers,
  };
  return {
    url: query ? `${url}?${query}` : url,
    options: {
      method,
      ...baseOptions,
      ...options,
      headers,
      ...(content && { data: JSON.stringify(content.value) }),
    },
  };
}

/** Servers for single operations, such as "AppointmentsApi.create", that don't use the base path. */
export const operationServerMap: Record<string, readonly { url: string }[]> = {};

export const instanceOf =
  (client: HttpClient): RequestInstance =>
  async ({ url, method, headers, data }) => {
    const send = { GET: client.get, DELETE: client.delete }[method ?? ''];
    const write = { POST: client.post, PUT: client.put, PATCH: client.patch }[method ?? ''];
    const response = await (write ? write(url, data, { headers }) : (send ?? client.get)(url, undefined, { headers }));
    if (!response.ok) throw new ApiRequestError(url.replace(/\?.*/, ''), response);
    return { status: response.status ?? 200, data: response.data };
  };

const defaultInstance = instanceOf(createHttpClient({ baseURL: '' }));

type Send = (instance?: RequestInstance, basePath?: string) => Promise<Response>;

const formOf = <Api extends ApiName, Result>(
  api: Api,
  call: (name: string, row: Operation<readonly Parameter<unknown>[]>, given: unknown[]) => Promise<Result>,
) =>
  Object.fromEntries(
    Object.entries(operations[api]).map(([name, row]) => [
      name,
      (...given: unknown[]) => call(name, row as Operation<readonly Parameter<unknown>[]>, given),
    ]),
  ) as unknown as Form<Api, Result>;

/** Returns each request without sending it. */
const creatorOf =
  <Api extends ApiName>(api: Api) =>
  (configuration = new Configuration()) =>
    formOf(api, async (name, row, given) => requestOf(name, row, configuration, given));

/** Each operation returns a function that sends the request with a given client and base path. */
const functionsOf =
  <Api extends ApiName>(api: Api) =>
  (configuration = new Configuration()) =>
    formOf(api, async (name, row, given): Promise<Send> => {
      const { url, options } = requestOf(name, row, configuration, given);
      const server = operationServerMap[`${api}.${name}`]?.[configuration.serverIndex ?? 0]?.url;
      return (instance = defaultInstance, basePath = configuration.basePath ?? '') =>
        instance({ ...options, url: (server ?? basePath) + url });
    });

const factoryOf =
  <Api extends ApiName>(api: Api) =>
  (configuration?: Configuration, basePath?: string, instance?: RequestInstance) => {
    const functions = functionsOf(api)(configuration) as Record<string, (...given: unknown[]) => Promise<Send>>;
    return formOf(api, async (name, _row, given) => {
      const send = await functions[name]?.(...given);
      return (send as Send)(instance, basePath);
    });
  };

export class BaseAPI {
  constructor(
    protected readonly configuration?: Configuration,
    protected readonly basePath?: string,
    protected readonly instance?: RequestInstance,
  ) {}
}

const classOf = <Api extends ApiName>(api: Api) =>
  class extends BaseAPI {
    constructor(...given: ConstructorParameters<typeof BaseAPI>) {
      super(...given);
      Object.assign(this, factoryOf(api)(...given));
    }
  } as unknown as new (
    ...given: ConstructorParameters<typeof BaseAPI>
  ) => BaseAPI & Form<Api, Response>;

export const AdminEventsApiParamCreator = creatorOf('AdminEventsApi');
export const AdminEventsApiFp = functionsOf('AdminEventsApi');
export const AdminEventsApiFactory = factoryOf('AdminEventsApi');
export const AdminEventsApi = classOf('AdminEventsApi');

export const AppointmentsApiParamCreator = creatorOf('AppointmentsApi');
export const AppointmentsApiFp = functionsOf('AppointmentsApi');
export const AppointmentsApiFactory = factoryOf('AppointmentsApi');
export const AppointmentsApi = classOf('AppointmentsApi');

export const AvailabilitiesApiParamCreator = creatorOf('AvailabilitiesApi');
export const AvailabilitiesApiFp = functionsOf('AvailabilitiesApi');
export const AvailabilitiesApiFactory = factoryOf('AvailabilitiesApi');
export const AvailabilitiesApi = classOf('AvailabilitiesApi');

export const DefaultApiParamCreator = creatorOf('DefaultApi');
export const DefaultApiFp = functionsOf('DefaultApi');
export const DefaultApiFactory = factoryOf('DefaultApi');
export const DefaultApi = classOf('DefaultApi');

export const DraftAppointmentsApiParamCreator = creatorOf('DraftAppointmentsApi');
export const DraftAppointmentsApiFp = functionsOf('DraftAppointmentsApi');
export const DraftAppointmentsApiFactory = factoryOf('DraftAppointmentsApi');
export const DraftAppointmentsApi = classOf('DraftAppointmentsApi');

export const JobsApiParamCreator = creatorOf('JobsApi');
export const JobsApiFp = functionsOf('JobsApi');
export const JobsApiFactory = factoryOf('JobsApi');
export const JobsApi = classOf('JobsApi');

export const MembersApiParamCreator = creatorOf('MembersApi');
export const MembersApiFp = functionsOf('MembersApi');
export const MembersApiFactory = factoryOf('MembersApi');
export const MembersApi = classOf('MembersApi');

export const ProviderAvailabilityConstraintApiParamCreator = creatorOf('ProviderAvailabilityConstraintApi');
export const ProviderAvailabilityConstraintApiFp = functionsOf('ProviderAvailabilityConstraintApi');
export const ProviderAvailabilityConstraintApiFactory = factoryOf('ProviderAvailabilityConstraintApi');
export const ProviderAvailabilityConstraintApi = classOf('ProviderAvailabilityConstraintApi');

export const ProvidersApiParamCreator = creatorOf('ProvidersApi');
export const ProvidersApiFp = functionsOf('ProvidersApi');
export const ProvidersApiFactory = factoryOf('ProvidersApi');
export const ProvidersApi = classOf('ProvidersApi');

export const TasksApiParamCreator = creatorOf('TasksApi');
export const TasksApiFp = functionsOf('TasksApi');
export const TasksApiFactory = factoryOf('TasksApi');
export const TasksApi = classOf('TasksApi');
