import { readForms, type SentForm } from '../forms';
import type { Service } from '../sandbox';

/**
 * Another company's storage for pictures. It must never receive a member's token, and like real ones it ignores form
 * fields after the file.
 */
export const uploads: Service = (app, sandbox) => {
  readForms(app);

  app.post('/uploads', async (request, reply) => {
    if (request.headers.authorization) return reply.code(400).send({ error: 'a token that is none of our business' });
    const form = Array.isArray(request.body) ? (request.body as SentForm) : [];
    const [name, file] = form.at(-1) ?? [];
    if (name !== 'file' || !(file instanceof Blob))
      return reply.code(400).send({ error: 'a form that ends with the file' });
    const { key, policy } = Object.fromEntries(form);
    const picture = { type: file.type, content: Buffer.from(await file.arrayBuffer()) };
    if (!sandbox.world.pictures.store(String(key), String(policy), picture)) {
      return reply.code(403).send({ error: 'policy' });
    }
    return reply.code(204).send();
  });

  app.get('/uploads/*', async (request, reply) => {
    const picture = sandbox.world.pictures.stored.get((request.params as { '*': string })['*']);
    return picture ? reply.type(picture.type).send(picture.content) : reply.code(404).send({ error: 'no picture' });
  });
};
