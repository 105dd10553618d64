import { createHttpClient, type HttpClient, type HttpResponse, type Problem } from '@tessarin/http';
import { config } from './config';

/** A failed request. It contains the service's answer, but nothing that was sent. */
export class ApiRequestError extends Error {
  override readonly name = 'ApiRequestError';
  /** The status of the answer, or 0 if none arrived. */
  readonly code: number;
  readonly problem?: Problem;
  readonly path: string;
  /** The body of the answer. Most services give their reason in its `error_code`. */
  readonly additionalInfo?: unknown;

  constructor(path: string, { status = 0, problem, data }: HttpResponse) {
    super(`${path} ${status ? `was answered with status ${status}` : 'was not answered'} (${problem})`);
    this.code = status;
    this.problem = problem;
    this.path = path;
    this.additionalInfo = data;
  }
}

/** The base of all clients: one URL, one token, and the same error for every failed request. */
export class BaseService {
  readonly api: HttpClient;

  constructor(token: string | null | undefined, baseURL: string, timeout: number = config.TIMEOUT) {
    const authorization = token ? { Authorization: `Bearer ${token}` } : undefined;
    this.api = createHttpClient({
      baseURL,
      headers: { 'Content-Type': 'application/json', ...authorization },
      timeout,
    });
  }

  handleResponse = async <Body>(path: string, response: HttpResponse<Body>): Promise<Body | undefined> => {
    if (!response.ok) throw new ApiRequestError(path, response);
    return response.data;
  };
}
