import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Service } from '../sandbox';
import { sendPart } from '../staticFiles';
import { quietSound } from '../world/content/sounds';

/** The library's videos and sounds. scripts/libraryClips.mjs makes the videos. */
export const recordings: Service = (app) => {
  app.get('/recordings/:name.mp4', async (request, reply) => {
    const { name } = request.params as { name: string };
    const file = join(__dirname, '../clips', `${name}.mp4`);
    if (!/^[a-z]+$/i.test(name) || !existsSync(file)) return reply.code(404).send({ error: 'no such clip' });
    return sendPart(request, reply.type('video/mp4'), readFileSync(file));
  });
  app.get('/recordings/quiet.wav', async (request, reply) => sendPart(request, reply.type('audio/wav'), quietSound()));
};
