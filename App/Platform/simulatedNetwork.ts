/**
 * Lets the phone lose its connection, so that requests fail as without a network. Returns the function that closes all
 * open sockets.
 */
export function simulateNetwork(isOnline: () => boolean): () => void {
  const realFetch = window.fetch.bind(window);
  const RealSocket = window.WebSocket;
  const sockets = new Set<WebSocket>();

  window.fetch = (...request) =>
    isOnline() ? realFetch(...request) : Promise.reject(new TypeError('Failed to fetch'));

  window.WebSocket = class extends RealSocket {
    constructor(...address: ConstructorParameters<typeof WebSocket>) {
      super(...address);
      sockets.add(this);
      this.addEventListener('close', () => sockets.delete(this));
      if (!isOnline()) this.close();
    }
  };

  return () => {
    for (const socket of sockets) socket.close();
  };
}
