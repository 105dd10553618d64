import type { Ref } from 'react';

export type OwnPage = {
  /** Answers whether the page was there to hear it. */
  post(message: string): boolean;
};

export type OwnPageFrameProps = {
  ref?: Ref<OwnPage>;
  /** What screen readers call it. */
  title: string;
  /** The whole page. It comes with the app, not from the network. */
  html: string;
  onMessage: (message: unknown) => void;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  /** Lets developers look into it from a computer. */
  isDebugged?: boolean;
};
