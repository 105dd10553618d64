import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Service } from '../sandbox';
import { quietSound } from '../world/content/sounds';

/** Players request a recording in parts, and some play nothing if the server only sends whole files. */
function sendPart(request: FastifyRequest, reply: FastifyReply, type: string, recording: Buffer) {
  reply.type(type).header('Accept-Ranges', 'bytes');
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (!from && !to) return reply.send(recording);
  const size = recording.length;
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) return reply.code(416).header('Content-Range', `bytes */${size}`).send();
  return reply
    .code(206)
    .header('Content-Range', `bytes ${start}-${end}/${size}`)
    .send(recording.subarray(start, end + 1));
}

/** The library's videos and sounds. scripts/libraryClips.mjs makes the videos. */
export const recordings: Service = (app) => {
  app.get('/recordings/:name.mp4', async (request, reply) => {
    const { name } = request.params as { name: string };
    const file = join(__dirname, '../clips', `${name}.mp4`);
    if (!/^[a-z]+$/i.test(name) || !existsSync(file)) return reply.code(404).send({ error: 'no such clip' });
    return sendPart(request, reply, 'video/mp4', readFileSync(file));
  });
  app.get('/recordings/quiet.wav', async (request, reply) => sendPart(request, reply, 'audio/wav', quietSound()));
};
