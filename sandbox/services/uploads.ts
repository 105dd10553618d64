import type { FastifyRequest } from 'fastify';
import type { Service } from '../sandbox';

type Sent = { fields: Record<string, string>; file?: Blob; isFileLast: boolean };

/**
 * A store for pictures at another company. It must never see a member's token, and like its kind it reads a form only up
 * to the file.
 */
export const uploads: Service = (app, sandbox) => {
  app.addContentTypeParser(
    'multipart/form-data',
    { parseAs: 'buffer' },
    async (request: FastifyRequest, body: Buffer) => {
      const headers = { 'Content-Type': request.headers['content-type'] ?? '' };
      const form = await new Response(body as unknown as BodyInit, { headers }).formData().catch(() => {
        throw Object.assign(new Error('not a form'), { statusCode: 400 });
      });
      const parts = [...(form as unknown as Iterable<[name: string, value: string | Blob]>)];
      const sent: Sent = { fields: {}, isFileLast: parts.at(-1)?.[0] === 'file' };
      for (const [name, value] of parts) {
        if (typeof value === 'string') sent.fields[name] = value;
        else sent.file = value;
      }
      return sent;
    },
  );

  app.post('/uploads', async (request, reply) => {
    if (request.headers.authorization) return reply.code(400).send({ error: 'a token that is none of our business' });
    const { fields, file, isFileLast } = (request.body ?? {}) as Partial<Sent>;
    if (!fields || !file || !isFileLast) return reply.code(400).send({ error: 'a form that ends with the file' });
    const { key = '', policy = '' } = fields;
    const picture = { type: file.type, content: Buffer.from(await file.arrayBuffer()) };
    if (!sandbox.world.pictures.store(key, policy, picture)) return reply.code(403).send({ error: 'policy' });
    return reply.code(204).send();
  });

  app.get('/uploads/*', async (request, reply) => {
    const picture = sandbox.world.pictures.stored.get((request.params as { '*': string })['*']);
    return picture ? reply.type(picture.type).send(picture.content) : reply.code(404).send({ error: 'no picture' });
  });
};
