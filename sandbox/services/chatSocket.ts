import type { FastifyInstance } from 'fastify';
import type { Sandbox } from '../sandbox';
import { serveSockets } from '../sockets';
import { type ChatPost, chatUserOf, type Listener } from '../world/chat/channels';
import { readable } from './chatAccess';

/** Reads a ping such as {"action":"ping","seq":1}, the only message that the app sends. */
function readPing(frame: string): number | undefined {
  try {
    const { action, seq } = JSON.parse(frame);
    return action === 'ping' ? seq : undefined;
  } catch {
    return undefined;
  }
}

/** Sends members the events in their channels while their socket is open. */
export function chatSocket(app: FastifyInstance, sandbox: Sandbox, region: string): void {
  serveSockets(app, `/${region}/chat/api/v4/websocket`, ({ query, origin }) => {
    const { accounts, chat } = sandbox.world;
    const member = accounts.memberByToken(query.get('tessarin_jwt') ?? '');
    if (!member) return 401;
    if (chat.refusesListeners) return 503;

    return (socket) => {
      let seq = 0;
      const send = (event: string, data: object, channelId: string) =>
        socket.send(JSON.stringify({ event, data, broadcast: { channel_id: channelId }, seq: seq++ }));
      const listener: Listener = {
        userId: chatUserOf(member),
        tell({ event, data, channelId }) {
          // Inside the event, the post is a JSON string.
          const post = data.post && JSON.stringify(readable(data.post as ChatPost, `${origin}/${region}`));
          send(event, post ? { ...data, post } : data, channelId);
        },
        end: () => socket.terminate(),
      };
      chat.listeners.add(listener);
      socket.on('close', () => chat.listeners.delete(listener));
      socket.on('error', () => socket.terminate());
      socket.on('message', (frame) => {
        const ping = readPing(String(frame));
        if (ping !== undefined) socket.send(JSON.stringify({ status: 'OK', seq_reply: ping, data: { text: 'pong' } }));
      });
      send('hello', {}, '');
    };
  });
}
