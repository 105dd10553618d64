export type PageMessage = {
  /** Text on phones; in browsers anything that the page has posted. */
  data: unknown;
  /** The origin of the page that posted it. */
  origin: string;
  /** The full address of that page. Browsers don't reveal it. */
  url?: string;
};

/** The result of loading: the page itself, an error page, or nothing. */
export type Arrival = 'page' | 'errorPage' | 'nothing';

export type WebFrameProps = {
  /** The name for screen readers in browsers, unless the page's own title can be read. */
  title?: string;
  /** The caller must check that it is the address of a web page. */
  uri: string;
  /** Other origins whose messages are accepted, besides the page's own. */
  trustedOrigins?: readonly (string | undefined)[];
  onMessage?: (message: PageMessage) => void;
  /** Only on phones: browsers don't report when loading starts. */
  onLoadStart?: () => void;
  /** Also called when loading has failed. */
  onLoadEnd?: () => void;
  onArrival?: (arrival: Arrival) => void;
  /**
   * Only in browsers, which request the page a second time for `onArrival`: whether they may do so at once, instead of
   * after loading. Not for addresses with a code that works only once, because the frame needs it.
   */
  isReusable?: boolean;
  /**
   * Only on phones: returns whether the page may go to another address. Browsers always allow it and don't report it.
   */
  onNavigate?: (url: string) => boolean;
  /** Only on phones: headers for the request, and a script that runs in the loaded page. */
  headers?: Record<string, string>;
  script?: string;
};
