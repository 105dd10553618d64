export type SignInRequest = {
  /** The identity provider's base address. */
  issuer: string;
  clientId: string;
  scope: string;
  audience: string;
  /** With null, the member chooses. */
  connection: string | null;
  /** Use the provider's existing session, without showing a page. */
  silent: boolean;
  /** On iOS: use a browser session that doesn't keep cookies. */
  ephemeral: boolean;
  /** Additional parameters of the request, in this order. */
  parameters: Record<string, string>;
};

export type Credentials = {
  accessToken: string;
  idToken: string;
  refreshToken?: string;
  /** In seconds. */
  expiresIn: number;
};

/** The message of the one failure that members can fix: their browser has blocked the window. */
export const WINDOW_BLOCKED = 'The browser blocked the sign-in window';

/** Signs in on the identity provider's pages. Tokens never appear in an address. */
export interface SignInBrowser {
  /**
   * Rejects if the member closes or refuses the page, or the browser blocks it. The error has the provider's own
   * message if there is one. In browsers, call it right after a click, or the window may be blocked.
   */
  authorize(request: SignInRequest): Promise<Credentials>;
  /** Whether a browser would block the window now, because the last click was too long ago. */
  needsPress(): boolean;
  /**
   * Brings the page of a running sign-in to the front, since it may be behind the browser's window. If the member has
   * closed it, the sign-in ends. On phones the page covers the app, so this does nothing.
   */
  returnToPage(): 'shown' | 'closed' | undefined;
  /** Signs out of the provider in the system's browser. It runs in the background and never fails. */
  clearSession(issuer: string, clientId: string): void;
}
