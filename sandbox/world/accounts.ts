import { createHmac, randomBytes } from 'node:crypto';
import { accountWithEmail, fullName, type Member } from './members';

const CLAIMS = 'https://tessarin/claims/';
const ISSUER = 'https://sign-in.tessarin.example/';

const randomId = () => randomBytes(24).toString('base64url');

/**
 * Tokens contain the run of the sandbox that created them. Tokens from earlier runs are accepted, so that developers
 * stay signed in after a restart.
 */
const RUN = randomId();
/**
 * The same in every run, so that earlier tokens can be checked. It may be public, because all members are imaginary.
 */
const SECRET = 'sandbox';

type Origin = { run: string; memberId: string; email: string; clientId: string };

const signatureOf = (text: string) => createHmac('sha256', SECRET).update(text).digest('base64url');

function sign({ id, email }: Member, clientId: string, payload: object = {}): string {
  const origin: Origin = { run: RUN, memberId: id, email, clientId };
  const text = [
    { alg: 'HS256', typ: 'JWT' },
    { ...payload, jti: randomId(), origin },
  ]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${text}.${signatureOf(text)}`;
}

/** The data in a token from an earlier run, unless it has expired. */
function earlierOrigin(token: string): Origin | undefined {
  const [header, payload = '', signature] = token.split('.');
  if (signature !== signatureOf(`${header}.${payload}`)) return undefined;
  const { origin, exp } = JSON.parse(Buffer.from(payload, 'base64url').toString());
  const isOver = exp !== undefined && exp * 1000 <= Date.now();
  return origin.run === RUN || isOver ? undefined : origin;
}

/** Stores values under random codes. Each code works once, and only for a limited time. */
function createTickets<Value>(lifetimeSeconds: number) {
  const kept = new Map<string, { value: Value; expires: number }>();
  return {
    give(value: Value): string {
      const ticket = randomId();
      kept.set(ticket, { value, expires: Date.now() + lifetimeSeconds * 1000 });
      return ticket;
    },
    take(ticket: string): Value | undefined {
      const found = kept.get(ticket);
      kept.delete(ticket);
      return found && found.expires > Date.now() ? found.value : undefined;
    },
  };
}

/** A completed sign-in, which the app exchanges for tokens. */
type SignedIn = { member: Member; clientId: string; redirectUri: string; codeChallenge: string; nonce?: string };

export type Tokens = {
  access_token: string;
  id_token: string;
  refresh_token?: string;
  expires_in: number;
  token_type: 'Bearer';
  scope: string;
};

/** A sign-in with all its refresh tokens, of which only the newest is valid. */
type Grant = { member: Member; clientId: string; newest: string; isRevoked: boolean };

export type Accounts = ReturnType<typeof createAccounts>;

/** Members' tokens, sign-in codes, and sessions on the sign-in pages. */
export function createAccounts(members: Member[]) {
  const accessTokens = new Map<string, { member: Member; expires: number }>();
  const grants = new Map<string, Grant>();
  const sessions = new Map<string, Member>();
  /** Identities that were linked to another account, with that account. */
  const joined = new Map<Member, Member>();
  const settings = { tokenLifetimeSeconds: 3600, renewalGivesRefreshToken: true };

  const current = (member: Member): Member => {
    const other = joined.get(member);
    return other ? current(other) : member;
  };

  /** This also compares the email address, because a restart deletes new members and assigns their ids again. */
  function memberOfEarlier(token: string): Member | undefined {
    const origin = earlierOrigin(token);
    return origin && members.find(({ id, email }) => id === origin.memberId && email === origin.email);
  }

  function earlierGrant(refreshToken: string): Grant | undefined {
    const member = memberOfEarlier(refreshToken);
    const clientId = earlierOrigin(refreshToken)?.clientId;
    if (!member || !clientId) return undefined;
    const grant = { member, clientId, newest: refreshToken, isRevoked: false };
    grants.set(refreshToken, grant);
    return grant;
  }

  /** Tells the app whether an employer's sign-in is already linked to an account. */
  function ssoClaim({ singleSignOn }: Member) {
    if (!singleSignOn) return undefined;
    if (singleSignOn.linked) return 'linked';
    return accountWithEmail(members, singleSignOn.email) ? 'force-link' : 'ask-link';
  }

  function tokensFor(grant: Grant, nonce?: string): Tokens {
    const { clientId } = grant;
    const member = current(grant.member);
    const now = Math.floor(Date.now() / 1000);
    const lifetime = settings.tokenLifetimeSeconds;
    const subject = { iss: ISSUER, sub: `auth0|${member.id}`, iat: now, exp: now + lifetime };
    const access_token = sign(member, clientId, {
      ...subject,
      azp: clientId,
      [`${CLAIMS}sso`]: ssoClaim(member),
      [`${CLAIMS}tenant_id`]: 'tenant-1',
      [`${CLAIMS}email`]: member.email,
    });
    accessTokens.set(access_token, { member, expires: Date.now() + lifetime * 1000 });
    return {
      access_token,
      id_token: sign(member, clientId, {
        ...subject,
        aud: clientId,
        nonce,
        name: fullName(member),
        email: member.email,
        email_verified: member.emailVerified,
      }),
      expires_in: lifetime,
      token_type: 'Bearer',
      scope: 'openid offline_access app_metadata email',
    };
  }

  function newRefreshToken(grant: Grant): string {
    grant.newest = sign(grant.member, grant.clientId);
    grants.set(grant.newest, grant);
    return grant.newest;
  }

  return {
    settings,
    /** Codes that the app exchanges for tokens. */
    codes: createTickets<SignedIn>(60),
    /** Sign-ins that wait for the second factor. */
    secondFactors: createTickets<Member>(600),
    /** Codes in emailed links. */
    verifications: createTickets<Member>(86_400),
    passwordResets: createTickets<Member>(3600),

    signIn(member: Member, clientId: string, nonce?: string): Tokens {
      const grant: Grant = { member, clientId, newest: '', isRevoked: false };
      return { ...tokensFor(grant, nonce), refresh_token: newRefreshToken(grant) };
    },

    /** Returns nothing for an old refresh token, and ends its sign-in, because the token may have been stolen. */
    renew(refreshToken: string, clientId: string): Tokens | undefined {
      const grant = grants.get(refreshToken) ?? earlierGrant(refreshToken);
      if (!grant || grant.isRevoked || grant.clientId !== clientId) return undefined;
      if (grant.newest !== refreshToken) {
        grant.isRevoked = true;
        return undefined;
      }
      const tokens = tokensFor(grant);
      return settings.renewalGivesRefreshToken ? { ...tokens, refresh_token: newRefreshToken(grant) } : tokens;
    },

    memberByToken(token: string): Member | undefined {
      const found = accessTokens.get(token);
      if (!found) return memberOfEarlier(token);
      return found.expires > Date.now() ? current(found.member) : undefined;
    },

    /** Makes all access tokens expire. Refresh tokens stay valid. */
    expireAccessTokens: () => accessTokens.clear(),

    openSession(member: Member): string {
      const id = sign(member, 'sign-in pages');
      sessions.set(id, member);
      return id;
    },
    memberOfSession(id: string): Member | undefined {
      const member = sessions.get(id) ?? memberOfEarlier(id);
      return member && current(member);
    },
    closeSession: (id: string) => void sessions.delete(id),

    /** Links an employer's sign-in to an existing account. */
    join(identity: Member, account: Member): void {
      if (!identity.singleSignOn) return;
      account.singleSignOn = { ...identity.singleSignOn, linked: true };
      if (identity === account) return;
      joined.set(identity, account);
      members.splice(members.indexOf(identity), 1);
    },
  };
}
