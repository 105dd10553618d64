import { createHash } from 'node:crypto';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { memberOf, needToken } from '../bearer';
import type { Sandbox, Service } from '../sandbox';
import {
  employerPage,
  forgotPage,
  type Language,
  loginPage,
  type Message,
  newPasswordPage,
  SECOND_FACTOR_CODE,
  secondFactorPage,
  signUpPage,
  wordPage,
} from '../signInPages';
import { meetIn } from '../world/chat/history';
import { passwordMail } from '../world/mailbox';
import { accountWithEmail, type Member, newMember } from '../world/members';
import { people } from '../world/people';
import { isRefusal, passwordRefusal, type Refusal, signUp } from '../world/signUp';
import { answerEmpty } from './emptyAnswers';

const PERSONAL = 'tessarin-personal';
const CLAIMS = 'https://tessarin/claims/';
const PASSWORD_GRANT = 'http://auth0.com/oauth/grant-type/password-realm';
const COOKIE = 'tessarin_sign_in';

type Fields = Record<string, string | undefined>;

const languageOf = ({ ui_locales }: Fields): Language => (ui_locales?.startsWith('fr') ? 'fr' : 'en');

const sessionOf = (request: FastifyRequest) =>
  new RegExp(`(?:^|; )${COOKIE}=([^;]+)`).exec(request.headers.cookie ?? '')?.[1] ?? '';

/**
 * Whether a sign-in code may be sent to this address. Only this computer, the page's own host and the app on phones are
 * allowed.
 */
function isAllowedPlace(address: string | undefined, request: FastifyRequest): boolean {
  if (!address || !URL.canParse(address)) return false;
  const { protocol, hostname, host } = new URL(address);
  if (protocol.startsWith('co.tessarin.')) return true;
  return (
    /^https?:$/.test(protocol) && (/^(localhost|127\.0\.0\.1|.+\.localhost)$/.test(hostname) || host === request.host)
  );
}

/**
 * The error in a request for a sign-in page. It is shown here and not sent back, because the return address may be an
 * attacker's.
 */
function faultOf(query: Fields, request: FastifyRequest): string | undefined {
  if (!query.client_id) return 'client_id is missing';
  if (!isAllowedPlace(query.redirect_uri, request)) return 'redirect_uri is not allowed';
  if (query.response_type !== 'code') return 'response_type must be "code"';
  if (!query.code_challenge || query.code_challenge_method !== 'S256') return 'a code_challenge by S256 is missing';
  return undefined;
}

/** Returns the result to the app, through its address or as a message to the window that opened this one. */
function answerApp(reply: FastifyReply, query: Fields, outcome: Record<string, string>) {
  const answer = { ...outcome, ...(query.state !== undefined && { state: query.state }) };
  const address = new URL(query.redirect_uri ?? '');
  if (query.response_mode === 'web_message') {
    const message = JSON.stringify({ type: 'authorization_response', response: answer }).replaceAll('<', '\\u003c');
    const script = `(window.opener ?? window.parent).postMessage(${message}, ${JSON.stringify(address.origin)})`;
    return reply.type('text/html').send(`<!doctype html><title>Tessarin</title><script>${script}</script>`);
  }
  if (query.response_mode === 'fragment') address.hash = new URLSearchParams(answer).toString();
  else for (const [name, value] of Object.entries(answer)) address.searchParams.set(name, value);
  return reply.redirect(address.href, 303);
}

const refuseSignIn = (reply: FastifyReply, query: Fields, error: string, error_description: string) =>
  answerApp(reply, query, { error, error_description });

function signInPages(app: FastifyInstance, sandbox: Sandbox): void {
  const show = (reply: FastifyReply, html: string, status = 200) => reply.code(status).type('text/html').send(html);

  const linkWith = (query: Fields, changes: Fields) => {
    const all = Object.entries({ ...query, ...changes }).filter((pair): pair is [string, string] => Boolean(pair[1]));
    return `authorize?${new URLSearchParams(all)}`;
  };

  function showStart(reply: FastifyReply, query: Fields, message?: Message, email = query.login_hint) {
    const shown = { language: languageOf(query), message, email };
    const status = message ? 400 : 200;
    const { employers, members } = sandbox.world;
    const { connection = PERSONAL } = query;
    if (connection !== PERSONAL) {
      const employer = employers.find((one) => one.connection === connection)?.organization.display_name;
      const staff = people.filter((person) =>
        members.some(
          ({ singleSignOn }) => singleSignOn?.connection === connection && singleSignOn.email === person.email,
        ),
      );
      return show(reply, employerPage(shown, employer?.[shown.language] ?? connection, staff), status);
    }
    const signInLink = linkWith(query, { screen_hint: undefined });
    if (query.screen_hint === 'signup') return show(reply, signUpPage(shown, signInLink), status);
    if (query.screen_hint === 'forgot') return show(reply, forgotPage(shown.language, signInLink, false));
    const links = {
      signUp: linkWith(query, { screen_hint: 'signup' }),
      forgot: linkWith(query, { screen_hint: 'forgot' }),
      employers: employers.flatMap(({ connection, organization }) =>
        connection ? [{ name: organization.display_name[shown.language], href: linkWith(query, { connection }) }] : [],
      ),
    };
    return show(
      reply,
      loginPage(
        shown,
        links,
        people.filter(({ password }) => password),
      ),
      status,
    );
  }

  function showSecondFactor(reply: FastifyReply, query: Fields, member: Member, message?: Message) {
    const ticket = sandbox.world.accounts.secondFactors.give(member);
    const shown = { language: languageOf(query), message };
    return show(reply, secondFactorPage(shown, ticket, member.secondFactor === 'asked'), message ? 400 : 200);
  }

  function giveCode(reply: FastifyReply, query: Fields, member: Member) {
    const { client_id = '', redirect_uri = '', code_challenge = '', nonce } = query;
    const signedIn = { member, clientId: client_id, redirectUri: redirect_uri, codeChallenge: code_challenge, nonce };
    return answerApp(reply, query, { code: sandbox.world.accounts.codes.give(signedIn) });
  }

  function finish(reply: FastifyReply, query: Fields, member: Member) {
    if (member.isTurnedAway) return refuseSignIn(reply, query, 'access_denied', 'Failed to run login actions.');
    meetIn(languageOf(query), sandbox.world, member);
    const session = sandbox.world.accounts.openSession(member);
    reply.header('Set-Cookie', `${COOKIE}=${session}; Path=/; HttpOnly; SameSite=Lax`);
    return giveCode(reply, query, member);
  }

  const passed = (reply: FastifyReply, query: Fields, member: Member) =>
    member.secondFactor === 'off' ? finish(reply, query, member) : showSecondFactor(reply, query, member);

  /** Accepts the employer's word for its staff, so an unknown email address becomes a new member. */
  function staffMember(connection: string, email: string): Member {
    const { members, newId } = sandbox.world;
    const known = members.find(
      ({ singleSignOn }) =>
        singleSignOn?.connection === connection && singleSignOn.email.toLowerCase() === email.toLowerCase(),
    );
    if (known) return known;
    const member = newMember(newId(), {
      email,
      emailVerified: true,
      singleSignOn: { connection, email, linked: false },
    });
    members.push(member);
    return member;
  }

  /** The action of each button on the pages. */
  const steps: Record<string, (reply: FastifyReply, query: Fields, form: Fields) => FastifyReply> = {
    cancel: (reply, query) => refuseSignIn(reply, query, 'access_denied', 'The member closed the page'),

    password(reply, query, { email = '', password }) {
      const member = accountWithEmail(sandbox.world.members, email);
      if (!member || member.password !== password) return showStart(reply, query, 'wrongPassword', email);
      return passed(reply, query, member);
    },

    employer(reply, query, { email = '' }) {
      if (!/^\S+@\S+$/.test(email)) return showStart(reply, query, 'invalidEmail', email);
      return passed(reply, query, staffMember(query.connection ?? '', email));
    },

    'sign-up'(reply, query, { email = '', password = '' }) {
      const result = signUp(sandbox.world, { email, password, language: languageOf(query) });
      return isRefusal(result) ? showStart(reply, query, messageOf(result), email) : finish(reply, query, result);
    },

    'second-factor'(reply, query, { ticket = '', code }) {
      const member = sandbox.world.accounts.secondFactors.take(ticket);
      if (!member) return showStart(reply, query);
      if (code !== SECOND_FACTOR_CODE) return showSecondFactor(reply, query, member, 'wrongCode');
      member.secondFactor = 'on';
      return finish(reply, query, member);
    },

    forgot(reply, query, { email = '' }) {
      const { members, accounts, mailbox } = sandbox.world;
      const member = accountWithEmail(members, email);
      if (member) mailbox.push(passwordMail(member, accounts.passwordResets.give(member)));
      return show(reply, forgotPage(languageOf(query), linkWith(query, { screen_hint: undefined }), true));
    },
  };

  app.get('/authorize', async (request, reply) => {
    const query = request.query as Fields;
    const fault = faultOf(query, request);
    if (fault) return reply.code(400).send({ error: 'invalid_request', error_description: fault });
    const member = sandbox.world.accounts.memberOfSession(sessionOf(request));
    const { connection = PERSONAL } = query;
    const isSignedIn = member && (connection === PERSONAL || member.singleSignOn?.connection === connection);
    if (isSignedIn && query.prompt !== 'login') return giveCode(reply, query, member);
    if (query.prompt === 'none') return refuseSignIn(reply, query, 'login_required', 'Login required');
    return showStart(reply, query);
  });

  app.post('/authorize', async (request, reply) => {
    const query = request.query as Fields;
    const form = (request.body ?? {}) as Fields;
    const fault = faultOf(query, request);
    if (fault) return reply.code(400).send({ error: 'invalid_request', error_description: fault });
    const { connection = PERSONAL } = query;
    if (form.person) {
      const member =
        connection === PERSONAL
          ? accountWithEmail(sandbox.world.members, form.person)
          : staffMember(connection, form.person);
      return member ? passed(reply, query, member) : showStart(reply, query);
    }
    const step = steps[form.step ?? ''];
    return step ? step(reply, query, form) : showStart(reply, query);
  });

  app.get('/v2/logout', async (request, reply) => {
    const query = request.query as Fields;
    sandbox.world.accounts.closeSession(sessionOf(request));
    reply.header('Set-Cookie', `${COOKIE}=; Path=/; Max-Age=0`);
    if (!query.returnTo) return show(reply, wordPage(languageOf(query), 'signedOut', 'signedOutIntro'));
    return isAllowedPlace(query.returnTo, request)
      ? reply.redirect(query.returnTo, 303)
      : reply.code(400).send({ error: 'invalid_request', error_description: 'returnTo is not allowed' });
  });

  app.get('/verify-email', async (request, reply) => {
    const query = request.query as Fields;
    const member = sandbox.world.accounts.verifications.take(query.ticket ?? '');
    if (!member) return show(reply, wordPage(languageOf(query), 'linkOver', 'linkOverIntro'), 400);
    member.emailVerified = true;
    return show(reply, wordPage(languageOf(query), 'verified', 'verifiedIntro'));
  });

  app.get('/reset-password', async (request, reply) => {
    const query = request.query as Fields;
    return show(reply, newPasswordPage({ language: languageOf(query) }, query.ticket ?? ''));
  });

  app.post('/reset-password', async (request, reply) => {
    const language = languageOf(request.query as Fields);
    const { ticket = '', password = '' } = request.body as Fields;
    const { passwordResets } = sandbox.world.accounts;
    const member = passwordResets.take(ticket);
    if (!member) return show(reply, wordPage(language, 'linkOver', 'linkOverIntro'), 400);
    const refusal = passwordRefusal(password, member.email);
    if (refusal) {
      return show(reply, newPasswordPage({ language, message: messageOf(refusal) }, passwordResets.give(member)), 400);
    }
    member.password = password;
    return show(reply, wordPage(language, 'reset', 'resetDone'));
  });
}

function messageOf({ name, code }: Refusal): Message {
  if (code === 'user_exists') return code;
  const known = ['PasswordStrengthError', 'PasswordDictionaryError', 'PasswordNoUserInfoError'] as const;
  return known.find((one) => one === name) ?? 'refused';
}

const challengeOf = (verifier: string) => createHash('sha256').update(verifier).digest('base64url');

function tokenRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  app.post('/oauth/token', async (request, reply) => {
    const form = (request.body ?? {}) as Fields;
    const { members, accounts } = sandbox.world;
    const { grant_type, client_id = '' } = form;
    const refuse = (error: string, error_description: string) => reply.code(403).send({ error, error_description });

    if (grant_type === 'authorization_code') {
      const signedIn = accounts.codes.take(form.code ?? '');
      const isTheirs =
        signedIn?.clientId === client_id &&
        signedIn.redirectUri === form.redirect_uri &&
        signedIn.codeChallenge === challengeOf(form.code_verifier ?? '');
      if (!isTheirs) return refuse('invalid_grant', 'Invalid authorization code');
      return accounts.signIn(signedIn.member, client_id, signedIn.nonce);
    }
    if (grant_type === 'refresh_token') {
      const tokens = accounts.renew(form.refresh_token ?? '', client_id);
      return tokens ?? refuse('invalid_grant', 'Unknown or invalid refresh token.');
    }
    if (grant_type === PASSWORD_GRANT) {
      const member = accountWithEmail(members, form.username ?? '');
      if (!member || member.password !== form.password) return refuse('invalid_grant', 'Wrong email or password.');
      if (member.isTurnedAway) return refuse('access_denied', 'Failed to run login actions.');
      if (member.secondFactor === 'on') return refuse('mfa_required', 'Multifactor authentication required');
      return accounts.signIn(member, client_id);
    }
    return refuse('unsupported_grant_type', `Unsupported grant type: ${grant_type}`);
  });

  app.post('/dbconnections/signup', async (request, reply) => {
    const {
      email = '',
      password = '',
      user_metadata = {},
    } = request.body as {
      email?: string;
      password?: string;
      user_metadata?: Fields;
    };
    const { enrolmentCode, organizationEnrolmentCode, communicationLanguage } = user_metadata;
    const codes = [enrolmentCode, organizationEnrolmentCode];
    const language = communicationLanguage === 'french' ? 'fr' : 'en';
    const result = signUp(sandbox.world, { email, password, codes, language });
    if (isRefusal(result)) return reply.code(result.statusCode).send(result);
    return { _id: result.id, email, email_verified: false };
  });
}

/** The identity provider: its sign-in pages, tokens and data about members. */
export const auth0: Service = (app, sandbox) => {
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );
  signInPages(app, sandbox);
  tokenRoutes(app, sandbox);
  answerEmpty(app, 'POST /oauth/ro');

  app.register(async (scope) => {
    needToken(scope, sandbox);
    scope.get('/userinfo', async (request) => {
      const { id, email, emailVerified, secondFactor, devices } = memberOf(request);
      return {
        sub: `auth0|${id}`,
        email,
        email_verified: emailVerified,
        [`${CLAIMS}user_metadata`]: { mfa_enabled: secondFactor === 'on', devices },
      };
    });
  });
};
