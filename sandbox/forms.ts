import type { FastifyInstance, FastifyRequest } from 'fastify';

export type SentForm = [name: string, value: string | Blob][];

/** Accepts forms with files in this scope, and keeps their fields in order. */
export function readForms(app: FastifyInstance): void {
  app.addContentTypeParser(
    'multipart/form-data',
    { parseAs: 'buffer' },
    async (request: FastifyRequest, body: Buffer): Promise<SentForm> => {
      const headers = { 'Content-Type': request.headers['content-type'] ?? '' };
      const form = await new Response(body as unknown as BodyInit, { headers }).formData().catch(() => {
        throw Object.assign(new Error('not a form'), { statusCode: 400 });
      });
      return [...(form as unknown as Iterable<[name: string, value: string | Blob]>)];
    },
  );
}
