import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import type { FastifyInstance } from 'fastify';
import { type WebSocket, WebSocketServer } from 'ws';

/** Who asks for a socket, and under which name they know the sandbox. */
type Asked = { query: URLSearchParams; origin: string };
/** Gives what to do with the socket, or the status that refuses it. */
type Door = (asked: Asked) => ((socket: WebSocket) => void) | number;

const doorsOf = new WeakMap<Server, Map<string, Door>>();
const sockets = new WebSocketServer({ noServer: true });

function answer(doors: Map<string, Door>, request: IncomingMessage, connection: Duplex, head: Buffer): void {
  const origin = `http://${request.headers.host}`;
  const { pathname, searchParams: query } = new URL(request.url ?? '/', origin);
  const accepted = doors.get(pathname)?.({ query, origin }) ?? 404;
  if (typeof accepted === 'number') {
    connection.end(`HTTP/1.1 ${accepted} Refused\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`);
  } else {
    sockets.handleUpgrade(request, connection, head, accepted);
  }
}

/** Opens websockets at a path. Node asks once for all of them, so one place has to refuse those that nobody serves. */
export function serveSockets({ server }: FastifyInstance, path: string, door: Door): void {
  const known = doorsOf.get(server);
  if (known) {
    known.set(path, door);
    return;
  }
  const doors = new Map([[path, door]]);
  doorsOf.set(server, doors);
  server.on('upgrade', (request, connection, head) => answer(doors, request, connection, head));
}
