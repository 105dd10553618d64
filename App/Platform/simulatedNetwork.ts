/** Lets the phone lose its connection: requests fail and sockets close, as they would without a network. */
export function simulateNetwork() {
  const realFetch = window.fetch.bind(window);
  const RealSocket = window.WebSocket;
  const sockets = new Set<WebSocket>();
  let online = true;

  window.fetch = (...request) => (online ? realFetch(...request) : Promise.reject(new TypeError('Failed to fetch')));

  window.WebSocket = class extends RealSocket {
    constructor(...address: ConstructorParameters<typeof WebSocket>) {
      super(...address);
      sockets.add(this);
      this.addEventListener('close', () => sockets.delete(this));
      if (!online) this.close();
    }
  };

  return {
    get online() {
      return online;
    },
    setOnline(value: boolean) {
      online = value;
      if (!online) for (const socket of sockets) socket.close();
    },
  };
}
