export interface DeepLinks {
  /** Hands a link to the deep-link service, which delivers it like any link that arrives from outside. */
  openUrl(url: string): void;
}
