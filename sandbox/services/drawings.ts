import mdi from '@iconify-json/mdi/icons.json';
import type { Service } from '../sandbox';
import { drawPicture } from '../world/content/drawings';

/** Pictures of the sandbox's own content, which all services use. */
export const drawings: Service = (app) => {
  const icons: Record<string, { body: string } | undefined> = mdi.icons;

  app.get('/drawings/:name.svg', async (request, reply) => {
    const drawing = drawPicture((request.params as { name: string }).name);
    return drawing ? reply.type('image/svg+xml').send(drawing) : reply.code(404).send({ error: 'no such drawing' });
  });

  app.get('/drawings/icons/:name.svg', async (request, reply) => {
    const icon = icons[(request.params as { name: string }).name];
    if (!icon) return reply.code(404).send({ error: 'no such icon' });
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${icon.body}</svg>`;
    return reply.type('image/svg+xml').send(svg);
  });
};
