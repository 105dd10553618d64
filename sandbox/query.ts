import type { FastifyRequest } from 'fastify';

/** The values of a list in the query. Some clients repeat the key, others write it with brackets. */
export function listOf(request: FastifyRequest, name: string): string[] {
  const query = request.query as Record<string, string | string[] | undefined>;
  return [query[name] ?? [], query[`${name}[]`] ?? []].flat().filter(Boolean);
}

export const textOf = (request: FastifyRequest, name: string): string | undefined => listOf(request, name)[0];
