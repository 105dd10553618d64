import type { FastifyRequest } from 'fastify';

/** The values of a list in the query. Some clients repeat the key, others write it with brackets. */
export function listOf(request: FastifyRequest, name: string): string[] {
  const query = request.query as Record<string, string | string[] | undefined>;
  return [query[name] ?? [], query[`${name}[]`] ?? []].flat().filter(Boolean);
}

/** The record that was sent. Anything else counts as an empty one, so that its fields are asked for as missing. */
export const bodyOf = <Fields extends object>({ body }: FastifyRequest): Partial<Fields> =>
  typeof body === 'object' && body !== null ? (body as Partial<Fields>) : {};

export const textOf = (request: FastifyRequest, name: string): string | undefined => listOf(request, name)[0];
