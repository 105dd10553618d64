/** A link that opened the app: its parameters, or the reason why it couldn't be read. */
export type LinkEvent = { error?: unknown; params?: Record<string, unknown> };

export interface DeepLinks {
  /** Passes a link to the deep-link service, which delivers it like a link from outside. */
  openUrl(url: string): void;
  /**
   * Reports the link that started the app and all later ones. The listener is never called before this function has
   * returned.
   */
  subscribe(listener: (event: LinkEvent) => void): () => void;
}
