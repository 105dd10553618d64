export type PageMessage = {
  /** On phones a text; in a browser whatever the page posted. */
  data: unknown;
  /** Where the page that posted it comes from. */
  origin: string;
  /** That page's whole address, which browsers don't tell. */
  url?: string;
};

/** What has come when a loading is over: the page itself, an error page in its place, or nothing at all. */
export type Arrival = 'page' | 'errorPage' | 'nothing';

export type WebFrameProps = {
  /** What screen readers call it in a browser, unless the page lets us read its own title. */
  title?: string;
  /** The caller has made sure that it is a web page. */
  uri: string;
  /** Origins beside the page's own whose messages count. */
  trustedOrigins?: readonly (string | undefined)[];
  onMessage?: (message: PageMessage) => void;
  /** On phones only: a browser tells nothing before the page is there. */
  onLoadStart?: () => void;
  /** Also after a loading that has failed. */
  onLoadEnd?: () => void;
  onArrival?: (arrival: Arrival) => void;
  /** On phones only: whether the page may go to another address. A browser lets it go anywhere, and tells nobody. */
  onNavigate?: (url: string) => boolean;
  /** On phones only: headers of the page's request, and a script that runs in the loaded page. */
  headers?: Record<string, string>;
  script?: string;
};
