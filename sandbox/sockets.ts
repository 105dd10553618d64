import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import type { FastifyInstance } from 'fastify';
import { type WebSocket, WebSocketServer } from 'ws';

/** A request for a websocket, with the sandbox's address as the caller wrote it. */
type Asked = { query: URLSearchParams; origin: string };
/** Returns a function that receives the socket, or a status to refuse it. */
type Handler = (asked: Asked) => ((socket: WebSocket) => void) | number;

const handlersOf = new WeakMap<Server, Map<string, Handler>>();
const sockets = new WebSocketServer({ noServer: true });

function answer(handlers: Map<string, Handler>, request: IncomingMessage, connection: Duplex, head: Buffer): void {
  const origin = `http://${request.headers.host}`;
  const { pathname, searchParams: query } = new URL(request.url ?? '/', origin);
  const accepted = handlers.get(pathname)?.({ query, origin }) ?? 404;
  if (typeof accepted === 'number') {
    // A page that closes at this moment resets the connection, which would otherwise end the sandbox.
    connection.on('error', () => {});
    connection.end(`HTTP/1.1 ${accepted} Refused\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`);
  } else {
    sockets.handleUpgrade(request, connection, head, accepted);
  }
}

/** Accepts websockets at a path. Node has one event for all paths, so one listener also refuses unknown paths. */
export function serveSockets({ server }: FastifyInstance, path: string, handler: Handler): void {
  const known = handlersOf.get(server);
  if (known) {
    known.set(path, handler);
    return;
  }
  const handlers = new Map([[path, handler]]);
  handlersOf.set(server, handlers);
  server.on('upgrade', (request, connection, head) => answer(handlers, request, connection, head));
}
