export type SignInRequest = {
  /** Base address of the identity provider. */
  issuer: string;
  clientId: string;
  scope: string;
  audience: string;
  /** Null lets the member choose. */
  connection: string | null;
  /** Answer from the provider's own session, without a page. */
  silent: boolean;
  /** iOS: a browser session that keeps no cookies. */
  ephemeral: boolean;
  /** Further members of the request, in this order. */
  parameters: Record<string, string>;
};

export type Credentials = {
  accessToken: string;
  idToken: string;
  refreshToken?: string;
  /** Seconds. */
  expiresIn: number;
};

/** Message of the failure that a member can do something about: their browser opened no window. */
export const WINDOW_BLOCKED = 'The browser blocked the sign-in window';

/** The provider's hosted pages. No token ever stands in an address. */
export interface SignInBrowser {
  /**
   * Rejects when the member closes or refuses the page, or the browser blocks it; the error's message is the provider's
   * own description where there is one. In a browser a call that does not follow a press may be blocked.
   */
  authorize(request: SignInRequest): Promise<Credentials>;
  /** Whether the page would be blocked now, since the last press was too long ago. */
  needsPress(): boolean;
  /**
   * Brings the page of a sign-in that is under way to the front, since it may lie behind the browser's window. If the member
   * has closed it, that sign-in ends. On phones the page covers the app, so there is nothing to bring back.
   */
  returnToPage(): 'shown' | 'closed' | undefined;
  /** Ends the provider's session in the system browser. Not awaited by anybody, and never fails. */
  clearSession(issuer: string, clientId: string): void;
}
