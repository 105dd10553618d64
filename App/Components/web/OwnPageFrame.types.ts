import type { Ref } from 'react';

export type OwnPage = {
  /** Returns whether the page was there to receive the message. */
  post(message: string): boolean;
};

export type OwnPageFrameProps = {
  ref?: Ref<OwnPage>;
  /** The name for screen readers. */
  title: string;
  /** The complete page, which is part of the app. */
  html: string;
  onMessage: (message: unknown) => void;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  /** Lets developers inspect the page from a computer. */
  isDebugged?: boolean;
};
