import { randomUUID } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { WebSocket } from 'ws';
import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Sandbox, Service } from '../sandbox';
import { serveSockets } from '../sockets';
import { isListening, letIn, sessionOf, type VideoConnection } from '../world/video';

type Frame = Record<string, unknown> & { op?: string };

/** Passes messages between the devices in a session. Picture and sound go directly from device to device. */
function serveConnection(sandbox: Sandbox, socket: WebSocket): void {
  const { video } = sandbox.world;
  let self: VideoConnection | undefined;

  const inSession = () => [...video.connections].filter(({ sessionId }) => sessionId === self?.sessionId);
  const others = () => inSession().filter((one) => one !== self);
  const tell = (to: VideoConnection[], frame: object) => {
    for (const one of to) one.tell(frame);
  };

  function connect({ token, sessionId }: Frame) {
    const known = video.tokens.get(String(token));
    if (!known || known.sessionId !== sessionId) return socket.close(4001, 'no valid token');
    self = {
      ...known,
      connectionId: randomUUID(),
      streams: new Map(),
      tell: (frame) => socket.send(JSON.stringify(frame)),
      end: () => socket.terminate(),
    };
    video.connections.add(self);
    self.tell({ event: 'sessionConnected', connection: { connectionId: self.connectionId } });
    for (const { streams } of others()) {
      for (const stream of streams.values()) self.tell({ event: 'streamCreated', stream });
    }
  }

  function endStream(streamId: string) {
    const stream = self?.streams.get(streamId);
    if (!self?.streams.delete(streamId)) return;
    tell(others(), { event: 'streamDestroyed', stream });
  }

  const operations: Record<string, (frame: Frame, own: VideoConnection) => void> = {
    signal: ({ type, data }, { connectionId }) =>
      tell(inSession(), { event: 'signal', type, data, from: { connectionId } }),
    publish({ streamId, name, hasAudio, hasVideo }, { streams }) {
      const stream = {
        streamId: String(streamId),
        name: String(name),
        hasAudio: Boolean(hasAudio),
        hasVideo: Boolean(hasVideo),
      };
      streams.set(stream.streamId, stream);
      tell(others(), { event: 'streamCreated', stream });
    },
    update({ streamId, hasAudio, hasVideo }, { streams }) {
      const stream = streams.get(String(streamId));
      if (!stream) return;
      Object.assign(stream, { hasAudio: Boolean(hasAudio), hasVideo: Boolean(hasVideo) });
      tell(others(), { event: 'streamCreated', stream });
    },
    unpublish: ({ streamId }) => endStream(String(streamId)),
    subscribe({ streamId }, { connectionId }) {
      const publishers = others().filter(({ streams }) => streams.has(String(streamId)));
      tell(publishers, { event: 'subscribed', streamId, from: { connectionId } });
    },
    pass({ to, data }, { connectionId }) {
      const receivers = others().filter((one) => one.connectionId === to);
      tell(receivers, { event: 'passed', data, from: { connectionId } });
    },
  };

  socket.on('message', (text) => {
    const frame: Frame = JSON.parse(String(text));
    const { op = '' } = frame;
    if (op === 'connect') connect(frame);
    else if (self && Object.hasOwn(operations, op)) operations[op]?.(frame, self);
    else socket.close(4000, 'no such operation');
  });
  socket.on('error', () => socket.terminate());
  socket.on('close', () => {
    if (!self) return;
    video.connections.delete(self);
    for (const streamId of [...self.streams.keys()]) endStream(streamId);
  });
}

const PLATFORM = join(__dirname, '../../App/Platform');

/** The care team's page makes calls with the app's own code, which this compiles. */
async function codeOf(name: string): Promise<string> {
  const file = [`${name}.web.ts`, `${name}.ts`].map((one) => join(PLATFORM, one)).find((one) => existsSync(one));
  if (!file || !/^(video\/)?[a-z]+$/i.test(name)) return refuse(404, 'no such code');
  // TypeScript's own compiler takes a second to load, during which the sandbox answers nobody.
  const { transform } = await import('esbuild');
  return (await transform(readFileSync(file, 'utf8'), { loader: 'ts', target: 'es2022' })).code;
}

/** Video sessions, and everything that the care team's page needs for calls. */
export const video: Service = (app, sandbox) => {
  serveSockets(app, '/video', () => (socket) => serveConnection(sandbox, socket));

  app.get('/practitioner/code/*', async (request, reply) =>
    reply.type('text/javascript').send(await codeOf((request.params as { '*': string })['*'])),
  );

  /** Everyone who can call, and the members whom they can call. */
  app.get('/practitioner/people', async () => {
    const { careTeam, members, episodes, video: sessions } = sandbox.world;
    return {
      careTeam: careTeam.map(({ id, givenName, familyName }) => ({ id, name: `${givenName} ${familyName}` })),
      members: members
        .filter((member) => isListening(sessions, member))
        .map(({ id, record }) => ({
          id,
          name: [record.given_name, record.family_name].filter(Boolean).join(' '),
          episodeId: episodes.findLast(({ memberId, state }) => memberId === id && state === 'in_progress')?.id ?? null,
        })),
    };
  });

  /** Makes the member's app report this share of lost packets. */
  app.post('/practitioner/line', async (request) => {
    const { memberId = '', loss } = bodyOf<{ memberId: string; loss: number }>(request);
    for (const { sessionId, isMember, tell } of sandbox.world.video.connections) {
      if (isMember && sessionId === sessionOf({ id: memberId })) tell({ event: 'line', loss: Number(loss) });
    }
    return {};
  });

  app.post('/practitioner/sessions', async (request) => {
    const { memberId } = bodyOf<{ memberId: string }>(request);
    const member = sandbox.world.members.find(({ id }) => id === memberId) ?? refuse(404, 'no such member');
    return letIn(sandbox.world.video, member, false);
  });
};
