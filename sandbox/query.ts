import type { FastifyRequest } from 'fastify';

/** All values of a list in the query, written as a repeated key or with brackets. */
export function listOf(request: FastifyRequest, name: string): string[] {
  const query = request.query as Record<string, string | string[] | undefined>;
  return [query[name] ?? [], query[`${name}[]`] ?? []].flat().filter(Boolean);
}

/** The JSON object that was sent, or an empty one, so that its fields are reported as missing. */
export const bodyOf = <Fields extends object>({ body }: FastifyRequest): Partial<Fields> =>
  typeof body === 'object' && body !== null ? (body as Partial<Fields>) : {};

export const textOf = (request: FastifyRequest, name: string): string | undefined => listOf(request, name)[0];
