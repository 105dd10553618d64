import { instances, MattermostSocket } from './socket';

const connections: FakeSocket[] = [];

class FakeSocket {
  static readonly OPEN = 1;
  readyState = 0;
  sent: unknown[] = [];
  onopen: (() => void) | null = null;
  onclose: (() => void) | null = null;
  onmessage: ((message: { data: string }) => void) | null = null;
  constructor(readonly url: string) {
    connections.push(this);
  }
  send(text: string) {
    this.sent.push(JSON.parse(text));
  }
  close() {
    this.readyState = 3;
    this.onclose?.();
  }
  accept() {
    this.readyState = 1;
    this.onopen?.();
  }
  deliver(frame: unknown) {
    this.onmessage?.({ data: typeof frame === 'string' ? frame : JSON.stringify(frame) });
  }
}

const newest = () => connections.at(-1) as FakeSocket;
const listen = (client: ReturnType<typeof MattermostSocket.create>) => {
  const heard: string[] = [];
  for (const name of ['open', 'close', 'message'] as const) {
    client.addListener(name, ({ event, type }) => heard.push(event ?? type ?? ''));
  }
  return heard;
};

beforeEach(() => {
  jest.useFakeTimers();
  connections.length = 0;
  globalThis.WebSocket = FakeSocket as unknown as typeof WebSocket;
});
afterEach(() => {
  for (const client of instances.values()) client.destroy();
  jest.useRealTimers();
});

const create = (token = 'tok$&en') =>
  MattermostSocket.create(token, 'wss://chat.example/socket?tessarin_jwt={accessToken}');

test('opens one connection per token, without changing the token', () => {
  expect(create()).toBe(create());
  expect(connections.map(({ url }) => url)).toEqual(['wss://chat.example/socket?tessarin_jwt=tok$&en']);
});

test('reconnects at once after a good connection, and with growing pauses while it is refused', () => {
  const heard = listen(create());
  newest().accept();
  newest().deliver({ event: 'hello', data: {} });
  const delays = [0, 500, 1000, 1500].map((delay) => {
    const count = connections.length;
    newest().close();
    jest.advanceTimersByTime(Math.max(delay - 1, 0));
    const isEarly = delay > 0 && connections.length > count;
    jest.advanceTimersByTime(1);
    return isEarly ? 'early' : connections.length - count;
  });
  expect(delays).toEqual([1, 1, 1, 1]);
  expect(heard).toEqual(['open', 'hello', 'close', 'close', 'close', 'close']);
});

test('sends pings to a silent server, and doesn’t pass on the answers', () => {
  const heard = listen(create());
  newest().accept();
  jest.advanceTimersByTime(60_000);
  expect(newest().sent).toEqual([]);
  newest().deliver({ event: 'hello', data: {} });
  jest.advanceTimersByTime(30_000);
  newest().deliver({ status: 'OK', data: { text: 'pong' } });
  jest.advanceTimersByTime(30_000);
  expect(newest().sent).toEqual([
    { action: 'ping', seq: 1 },
    { action: 'ping', seq: 2 },
  ]);
  expect(heard).toEqual(['open', 'hello']);
});

test('does nothing more after it is destroyed', () => {
  const client = create();
  const heard = listen(client);
  newest().close();
  client.destroy();
  jest.advanceTimersByTime(60_000);
  expect(heard).toEqual(['close']);
  expect(connections).toHaveLength(1);
  expect(instances.size).toBe(0);
});
