import { join } from 'node:path';
import fastify, { type FastifyInstance } from 'fastify';
import { controls, meetFaults, refuseStrangers } from './controls';
import { createSandboxState, type Region, type Sandbox } from './sandbox';
import { foreignServices, services, sharedServices } from './services';
import { APP_HEADERS, compressAnswers, serveFolder } from './staticFiles';
import { carryOutTwice, isLost } from './twice';
import { endChat } from './world/chat/channels';
import { endVideo } from './world/video';

const REGIONS: Region[] = ['ca', 'eu'];

export type RunningSandbox = { url: string; foreignUrl: string; sandbox: Sandbox; close(): Promise<void> };

function logRequests(app: FastifyInstance, { recorder }: Sandbox): void {
  app.addHook('onResponse', async (request, reply) => {
    const [path = ''] = request.url.split('?');
    if (isLost(request) || !/^\/((ca|eu)\/(?!collector|errors)|uploads)/.test(path)) return;
    const { method, headers, body } = request;
    const query = request.query as Record<string, unknown>;
    recorder.add('requests', { at: Date.now(), method, path, query, headers, body, status: reply.statusCode });
  });
}

/** Like real services, allows no other headers in requests from other origins. */
const isAllowedHeader = (name: string) => /^(authorization|content-type|x-.+)$/i.test(name);

/** Allows requests from other origins, which the app sends from phones and development servers. */
function allowOtherOrigins(app: FastifyInstance): void {
  app.addHook('onRequest', async (request, reply) => {
    const { origin } = request.headers;
    if (!origin) return;
    reply.headers({
      'Access-Control-Allow-Origin': origin,
      'Access-Control-Allow-Credentials': 'true',
      Vary: 'Origin',
    });
    if (request.method !== 'OPTIONS') return;
    const asked = request.headers['access-control-request-headers']?.split(/\s*,\s*/) ?? [];
    return reply
      .headers({
        'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
        'Access-Control-Allow-Headers': asked.filter(isAllowedHeader).join(', '),
      })
      .code(204)
      .send();
  });
}

function createApp(sandbox: Sandbox): FastifyInstance {
  const app = fastify({
    forceCloseConnections: true,
    // Large enough for photos from a camera.
    bodyLimit: 50_000_000,
    routerOptions: { ignoreTrailingSlash: false },
  });
  app.removeContentTypeParser('application/json');
  // Many requests without a body still have the content type JSON, so an empty body is accepted.
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, text, done) => {
    try {
      done(null, text === '' ? undefined : JSON.parse(String(text)));
    } catch {
      done(Object.assign(new Error('not JSON'), { statusCode: 400 }));
    }
  });
  app.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, done) => done(null, body));
  app.setNotFoundHandler((request, reply) => {
    console.warn(`sandbox: no route for ${request.method} ${request.url}`);
    return reply.code(404).send({ error: 'no such route' });
  });
  // This comes first, because browsers ask for permission before they send a report from another origin.
  allowOtherOrigins(app);
  refuseStrangers(app);
  meetFaults(app, sandbox);
  logRequests(app, sandbox);
  carryOutTwice(app, sandbox);
  compressAnswers(app);
  return app;
}

/** Sets up all services, without starting the server. */
function createServices(sandbox: Sandbox): FastifyInstance {
  const app = createApp(sandbox);
  controls(app, sandbox);
  sandbox.recorder.routes(app);
  for (const service of sharedServices) service(app, sandbox, 'ca');
  for (const region of REGIONS) {
    for (const [name, service] of Object.entries(services)) {
      app.register(async (scope) => service(scope, sandbox, region), { prefix: `/${region}/${name}` });
    }
  }
  return app;
}

type Options = {
  port?: number;
  /**
   * This computer's address in the network. With it, phones there can use the sandbox; otherwise only this computer
   * can.
   */
  networkAddress?: string;
  /** Carries out every change twice, as happens when an answer is lost and the browser repeats the request. */
  isTwice?: boolean;
  root?: string;
};

/** Starts the services and the built app on one port. The next port is used for everything from other origins. */
export async function startSandbox(options: Options = {}): Promise<RunningSandbox> {
  const { port = 0, networkAddress, isTwice = false, root = join(__dirname, '..') } = options;
  const host = networkAddress ? '0.0.0.0' : '127.0.0.1';
  const sandbox = createSandboxState(isTwice);
  const app = createServices(sandbox);
  serveFolder(app, '/phone/app/', join(root, 'build/phone'), APP_HEADERS);
  serveFolder(app, '/phone/', join(root, 'sandbox/phone'));
  serveFolder(app, '/practitioner/', join(root, 'sandbox/practitioner'));
  serveFolder(app, '/kit/', join(root, 'build/kit'));
  serveFolder(app, '/bare/', join(root, 'build/bare'));
  serveFolder(app, '/', join(root, 'build/web'), APP_HEADERS);
  const url = await app.listen({ port, host });

  const foreign = createApp(sandbox);
  for (const service of foreignServices) service(foreign, sandbox, 'ca');
  const foreignUrl = await foreign.listen({ port: port && port + 1, host });

  const named = (address: string, name: string) => `http://${name}:${new URL(address).port}`;
  // The app gets this address on all devices, so it must also work from other phones.
  sandbox.foreignUrl = named(foreignUrl, networkAddress ?? 'localhost');
  return {
    url: named(url, 'localhost'),
    foreignUrl: sandbox.foreignUrl,
    sandbox,
    close: async () => {
      endChat(sandbox.world.chat);
      endVideo(sandbox.world.video);
      await Promise.all([app.close(), foreign.close()]);
    },
  };
}
