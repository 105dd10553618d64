import type { OutgoingHttpHeaders } from 'node:http';
import type { Service } from '../sandbox';

/** GET /flags returns all flags. /flags/changes is an event stream with the keys of changed flags. */
export const flags: Service = (app, sandbox) => {
  app.get('/flags', async () => sandbox.world.flags.values);

  app.get('/flags/changes', (request, reply) => {
    reply.hijack();
    const headers = { ...reply.getHeaders(), 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' };
    reply.raw.writeHead(200, headers as OutgoingHttpHeaders);
    reply.raw.write(':\n\n');
    const { listeners } = sandbox.world.flags;
    const tell = (keys: string[]) => reply.raw.write(`data: ${JSON.stringify(keys)}\n\n`);
    listeners.add(tell);
    request.raw.on('close', () => listeners.delete(tell));
  });

  app.put('/control/flags', async (request) => {
    const changes = request.body as Record<string, unknown>;
    Object.assign(sandbox.world.flags.values, changes);
    for (const tell of sandbox.world.flags.listeners) tell(Object.keys(changes));
    return {};
  });
};
