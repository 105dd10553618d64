/**
 * Lets the phone lose its connection: requests fail, as they would without a network. Returns what closes the sockets that
 * are open at that moment.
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
