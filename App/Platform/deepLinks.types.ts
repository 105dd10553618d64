/** A link that came into the app: its parameters, or why it could not be read. */
export type LinkEvent = { error?: unknown; params?: Record<string, unknown> };

export interface DeepLinks {
  /** Hands a link to the deep-link service, which delivers it like any link that arrives from outside. */
  openUrl(url: string): void;
  /** Every link from now on, and the one that started the app. Never calls the listener before it has returned. */
  subscribe(listener: (event: LinkEvent) => void): () => void;
}
