import { AppConfig } from '../../Config/AppConfig';
import { errors } from '../../Platform/errors';
import { type SocketEvent, socketEvent } from '../state/records';

const SILENCE_BEFORE_PING = 30_000;
const RECONNECTION_STEP = 500;
const LONGEST_RECONNECTION_DELAY = 10_000;

const TOKEN = '{accessToken}';

export type SocketStatus = { type: 'open' | 'error' | 'close' };
type Listener = (event: SocketEvent & Partial<SocketStatus>) => void;
type EventName = 'message' | SocketStatus['type'];

export type ChatSocket = {
  addListener(name: EventName, listener: Listener): void;
  removeListener(name: EventName, listener: Listener): void;
  sendMessage(action: string, data?: unknown): void;
  sendPing(): void;
  destroy(): void;
  destroyed?: true;
  /** Lets testers cut and restore the connection. */
  testUtils: { chatSocketKill(): void; chatSocketKillUntilReload(): void; chatSocketRestore(): void };
};

/** One client per access token. */
export const instances = new Map<string, ChatSocket>();

function connect(address: string, template: string): ChatSocket {
  const listeners = new Map<EventName, Set<Listener>>();
  const emit = (name: EventName, event: Parameters<Listener>[0]) => {
    for (const listener of listeners.get(name) ?? []) listener(event);
  };

  let url = address;
  let rememberedUrl: string | undefined;
  let connection: WebSocket | undefined;
  let sequence = 0;
  let failures = 0;
  let isDestroyed = false;
  let pingTimer: ReturnType<typeof setTimeout> | undefined;
  let reconnectionTimer: ReturnType<typeof setTimeout> | undefined;

  function drop(): void {
    if (!connection) return;
    connection.onopen = connection.onerror = connection.onclose = connection.onmessage = null;
    connection.close();
    connection = undefined;
  }

  function reconnectLater(): void {
    emit('close', { type: 'close' });
    if (isDestroyed) return;
    clearTimeout(reconnectionTimer);
    reconnectionTimer = setTimeout(open, Math.min(failures * RECONNECTION_STEP, LONGEST_RECONNECTION_DELAY));
    failures += 1;
  }

  function receive({ data }: { data?: unknown }): void {
    clearTimeout(pingTimer);
    pingTimer = setTimeout(client.sendPing, SILENCE_BEFORE_PING);
    if (typeof data !== 'string') return;
    try {
      const frame = socketEvent(JSON.parse(data));
      if (!frame) return;
      // Servers with a problem still send "hello" before they close the connection, so it doesn't count as a success.
      if (frame.event !== 'hello') failures = 0;
      if (frame.data?.text !== 'pong') emit('message', frame);
    } catch (error) {
      errors.captureException(error);
    }
  }

  function open(): void {
    drop();
    try {
      connection = new WebSocket(url);
    } catch {
      // The error contains the address with the member's token, so it must not be passed on.
      emit('error', { type: 'error' });
      reconnectLater();
      return;
    }
    connection.onopen = () => emit('open', { type: 'open' });
    connection.onerror = () => emit('error', { type: 'error' });
    connection.onclose = reconnectLater;
    connection.onmessage = receive;
  }

  const client: ChatSocket = {
    addListener: (name, listener) => listeners.set(name, (listeners.get(name) ?? new Set()).add(listener)),
    removeListener: (name, listener) => listeners.get(name)?.delete(listener),
    sendMessage(action, data) {
      sequence += 1;
      if (connection?.readyState === WebSocket.OPEN) connection.send(JSON.stringify({ action, data, seq: sequence }));
    },
    sendPing: () => client.sendMessage('ping'),
    destroy() {
      isDestroyed = true;
      clearTimeout(pingTimer);
      clearTimeout(reconnectionTimer);
      drop();
      listeners.clear();
      if (instances.get(address) !== client) return;
      client.destroyed = true;
      instances.delete(address);
    },
    testUtils: {
      chatSocketKill: () => connection?.close(),
      chatSocketKillUntilReload() {
        rememberedUrl ??= url;
        // Without a token in the address, the server refuses the connection.
        url = template;
        connection?.close();
      },
      chatSocketRestore() {
        url = rememberedUrl ?? url;
        rememberedUrl = undefined;
        connection?.close();
      },
    },
  };
  open();
  return client;
}

/** The connection to the chat server. It opens again whenever it closes. */
export const MattermostSocket = {
  create(accessToken: string, template: string = AppConfig.MATTERMOST_SOCKET_URL): ChatSocket {
    const address = template.replace(TOKEN, () => accessToken);
    const client = instances.get(address) ?? connect(address, template);
    instances.set(address, client);
    return client;
  },
};
