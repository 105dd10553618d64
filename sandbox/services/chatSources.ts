import type { FastifyInstance } from 'fastify';
import { originOf } from '../addresses';
import { textOf } from '../query';
import { questionPictures } from '../world/chat/questionPictures';
import { medications } from '../world/chat/questions';

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/**
 * Services whose addresses posts contain: a search for choices, pictures, and further data of a post. They need no
 * token.
 */
export function chatSources(app: FastifyInstance, region: string): void {
  app.get('/search/medications', async (request) => {
    const query = plain(textOf(request, 'query') ?? '');
    const found = medications.filter(({ display }) =>
      Object.values(display).some((name) => plain(name).includes(query)),
    );
    return { results: found.map(({ id }) => id) };
  });

  app.get('/pictures/:name.png', async (request, reply) => {
    const { name } = request.params as { name: string };
    const draw = Object.hasOwn(questionPictures, name) ? questionPictures[name] : undefined;
    return draw ? reply.type('image/png').send(await draw()) : reply.code(404).send({ error: 'no such picture' });
  });

  app.get('/extra/blood-test', async (request) => ({
    resource: `${originOf(request)}/${region}/web/en-ca/faq`,
  }));
}
