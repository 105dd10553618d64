/** @jest-environment node */
import { createHash } from 'node:crypto';
import { type RunningSandbox, startSandbox } from './server';
import { memberWith } from './testing';
import type { Tokens } from './world/accounts';
import { enrol } from './world/enrolment';
import { PASSWORD } from './world/people';

const CLIENT = 'member-app';
const PASSWORD_GRANT = 'http://auth0.com/oauth/grant-type/password-realm';

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox();
});
afterAll(() => running.close());
beforeEach(() => running.sandbox.reset());

type Sent = { method?: string; body?: object; token?: string };

async function ask<Body = Record<string, unknown>>(path: string, { method, body, token }: Sent = {}) {
  const answer = await fetch(new URL(path, running.url), {
    method: method ?? (body ? 'POST' : 'GET'),
    headers: {
      ...(body && { 'Content-Type': 'application/json' }),
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    body: body && JSON.stringify(body),
  });
  const text = await answer.text();
  return { status: answer.status, body: (text.startsWith('{') ? JSON.parse(text) : {}) as Body };
}

const signIn = (username: string, password = PASSWORD) =>
  ask<Tokens>('/ca/auth0/oauth/token', {
    body: { grant_type: PASSWORD_GRANT, client_id: CLIENT, realm: 'tessarin-personal', username, password },
  });
const tokenOf = async (username: string) => (await signIn(username)).body.access_token;

const renew = (refresh_token: string | undefined) =>
  ask<Tokens>('/ca/auth0/oauth/token', {
    body: { grant_type: 'refresh_token', client_id: CLIENT, refresh_token },
  });

const claimsOf = (token: string): Record<string, unknown> =>
  JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString());

describe('tokens', () => {
  test('using an old refresh token ends the sign-in, and the newer token stops working, too', async () => {
    const first = (await signIn('maya@courriel.example')).body;
    const second = (await renew(first.refresh_token)).body;
    expect((await ask('/eu/auth0/userinfo', { token: second.access_token })).status).toBe(200);

    const reused = await renew(first.refresh_token);
    expect(reused).toMatchObject({ status: 403, body: { error: 'invalid_grant' } });
    expect((await renew(second.refresh_token)).status).toBe(403);
    // Access tokens stay valid until they expire.
    expect((await ask('/ca/quillfen/v1/patients/me', { token: first.access_token })).status).toBe(200);
  });

  test('without rotation, the refresh token stays valid, and access tokens expire', async () => {
    const { refresh_token } = (await signIn('maya@courriel.example')).body;
    await ask('/control/tokens', {
      method: 'PUT',
      body: { renewalGivesRefreshToken: false, tokenLifetimeSeconds: 0 },
    });
    expect((await renew(refresh_token)).body.refresh_token).toBeUndefined();
    const { status, body } = await renew(refresh_token);
    expect(status).toBe(200);
    expect((await ask('/ca/quillfen/v1/patients/me', { token: body.access_token })).status).toBe(401);
  });
});

describe('the hosted pages', () => {
  const verifier = 'a-verifier-of-forty-three-characters-or-more';
  const query = (changes: Record<string, string> = {}) =>
    new URLSearchParams({
      response_type: 'code',
      client_id: CLIENT,
      redirect_uri: `${running.url}/signed-in.html`,
      state: 'a&b=c',
      nonce: 'n-1',
      code_challenge: createHash('sha256').update(verifier).digest('base64url'),
      code_challenge_method: 'S256',
      ...changes,
    });

  async function submit(form: Record<string, string>, changes?: Record<string, string>) {
    const body = new URLSearchParams(form);
    const answer = await fetch(`${running.url}/ca/auth0/authorize?${query(changes)}`, {
      method: 'POST',
      body,
      redirect: 'manual',
    });
    const location = answer.headers.get('location');
    return { answer, back: new URL(location ?? 'about:blank').searchParams };
  }

  test('a code works once, and only with the verifier of the window that requested it', async () => {
    const exchange = (code: string | null, code_verifier: string) =>
      ask<Tokens>('/ca/auth0/oauth/token', {
        body: {
          grant_type: 'authorization_code',
          client_id: CLIENT,
          redirect_uri: `${running.url}/signed-in.html`,
          code,
          code_verifier,
        },
      });
    const login = { step: 'password', email: 'maya@courriel.example', password: PASSWORD };

    const stolen = (await submit(login)).back;
    expect((await exchange(stolen.get('code'), 'another verifier')).status).toBe(403);

    const { back } = await submit(login);
    expect(back.get('state')).toBe('a&b=c');
    const { status, body } = await exchange(back.get('code'), verifier);
    expect(status).toBe(200);
    expect(claimsOf(body.id_token)).toMatchObject({ nonce: 'n-1', email: 'maya@courriel.example' });
    expect((await exchange(back.get('code'), verifier)).status).toBe(403);
  });

  test.each([
    ['a closed page', { step: 'cancel' }, 'access_denied', 'The member closed the page'],
    [
      'a member who is turned away',
      { step: 'password', email: 'grace@courriel.example', password: PASSWORD },
      'access_denied',
      'Failed to run login actions.',
    ],
  ])('%s returns to the app as an error', async (_case, form, error, description) => {
    const { back } = await submit(form);
    expect([back.get('error'), back.get('error_description'), back.get('state')]).toEqual([
      error,
      description,
      'a&b=c',
    ]);
  });

  test('codes are not sent to unknown addresses', async () => {
    const form = { step: 'password', email: 'maya@courriel.example', password: PASSWORD };
    for (const redirect_uri of ['https://elsewhere.example/', 'javascript:alert(1)', '//elsewhere.example']) {
      const { answer } = await submit(form, { redirect_uri });
      expect([answer.status, answer.headers.get('location')]).toEqual([400, null]);
    }
  });

  test('a silent sign-in uses the browser’s session, or returns an error if there is none', async () => {
    const ask = async (cookie: string) => {
      const answer = await fetch(`${running.url}/ca/auth0/authorize?${query({ prompt: 'none' })}`, {
        headers: { cookie },
        redirect: 'manual',
      });
      return new URL(answer.headers.get('location') ?? 'about:blank').searchParams;
    };
    expect((await ask('')).get('error')).toBe('login_required');
    const { answer } = await submit({ step: 'password', email: 'maya@courriel.example', password: PASSWORD });
    expect((await ask(answer.headers.get('set-cookie')?.split(';')[0] ?? '')).get('code')).toBeTruthy();
  });
});

describe('signing up', () => {
  const form = {
    email: 'new.person@courriel.example',
    password: 'Quiet-River-88',
    code: undefined as string | undefined,
  };
  const signUp = ({ email, password, code }: typeof form) =>
    ask('/ca/auth0/dbconnections/signup', {
      body: {
        client_id: CLIENT,
        email,
        password,
        user_metadata: { enrolmentCode: code, communicationLanguage: 'french' },
      },
    });

  test.each([
    [{ password: 'Short-1' }, 400, 'invalid_password', 'PasswordStrengthError'],
    [{ password: 'Quiiiet-River-88' }, 400, 'invalid_password', 'PasswordStrengthError'],
    [{ password: 'Password1234' }, 400, 'invalid_password', 'PasswordDictionaryError'],
    [{ password: 'Person-River-88' }, 400, 'invalid_password', 'PasswordNoUserInfoError'],
    [{ email: 'MAYA@courriel.example' }, 400, 'user_exists', 'BadRequestError'],
    [{ email: 'someone@blocked.example' }, 400, 'not_whitelisted', 'BadRequestError'],
    [{ code: 'REFUSED' }, 400, 'extensibility_error', 'InternalExtensibilityError'],
  ])('%j is refused', async (changes, statusCode, code, name) => {
    expect(await signUp({ ...form, ...changes })).toMatchObject({
      status: statusCode,
      body: { statusCode, code, name },
    });
  });

  test('a new member is covered by the code, and verifies the address with the emailed link', async () => {
    await signUp({ ...form, code: 'boreal-2030' });
    const token = (await signIn(form.email, form.password)).body.access_token;
    const { body } = await ask<{ data: { id: string; has_consented: boolean } }>('/ca/quillfen/v1/patients/me', {
      token,
    });
    expect(body.data).toMatchObject({ has_consented: false, given_name: null, preferred_language: 'fr' });
    const intervals = await ask<{ data: unknown[] }>(`/ca/penwick/v2/users/${body.data.id}/eligible_intervals`, {
      token,
    });
    expect(intervals.body.data).toHaveLength(1);

    expect((await ask('/ca/auth0/userinfo', { token })).body.email_verified).toBe(false);
    await ask(running.sandbox.world.mailbox.at(-1)?.link.href ?? '');
    expect((await ask('/ca/auth0/userinfo', { token })).body.email_verified).toBe(true);
  });
});

test('the link for a new address works once and only for its member, and the old address stops working', async () => {
  const [token, stranger] = [await tokenOf('maya@courriel.example'), await tokenOf('jack@courriel.example')];
  const intend = (new_email: string) =>
    ask('/ca/tradwen/members/change-email-intent', { token, body: { new_email, use_deeplink: true } });
  expect((await intend('jack@courriel.example')).body.error_code).toBe('email_reuse');
  expect((await intend('no address')).body.error_code).toBe('invalid_email');
  expect((await intend('maya@home.example')).status).toBe(200);

  const link = new URL(running.sandbox.world.mailbox.at(-1)?.link.href ?? '', running.url).searchParams;
  expect(link.get('$deeplink_path')).toBe('verifyemail');
  const change = JSON.parse(Buffer.from(link.get('token') ?? '', 'base64').toString());
  const confirm = (by: string) => ask('/ca/tradwen/members/change-email', { token: by, body: { token: change.token } });
  expect((await confirm(stranger)).status).toBe(403);
  expect((await confirm(token)).status).toBe(200);
  expect((await confirm(token)).status).toBe(403);
  expect((await signIn('maya@courriel.example')).status).toBe(403);
  expect((await signIn('maya@home.example')).status).toBe(200);
});

test('an enrolment code works once, and gives access to its services', async () => {
  const token = await tokenOf('jack@courriel.example');
  const enrol = (enrolment_code: string) =>
    ask<{ data: { user: { eligible_services: { qel?: object } } } }>(
      '/ca/penwick/v2/users/7006/enrol_by_enrolment_code_v2',
      { token, body: { enrolment_code, brand_id: 'qel' } },
    );
  expect(await enrol('nobody-knows')).toMatchObject({ status: 400, body: { errors: [{ status: '400' }] } });
  expect((await enrol('Boreal-2030 ')).body.data.user.eligible_services.qel).toHaveProperty('wellness_habits');
  expect((await enrol('boreal-2030')).status).toBe(400);
  // Another member's data.
  expect((await ask('/ca/penwick/v2/users/7001', { token })).status).toBe(403);
});

test('coverage that begins in the evening starts on that day, not on the next', () => {
  // Nine in the evening, at four hours behind UTC.
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(240);
  jest.useFakeTimers({ now: Date.UTC(2030, 4, 2, 1) });
  const { world } = running.sandbox;
  const jack = memberWith(world, '7006');
  enrol(world, jack, 'boreal-2030');
  jest.useRealTimers();
  jest.restoreAllMocks();
  expect(jack.coverage).toMatchObject([{ startDate: '2030-05-01' }]);
});

test("an employer's sign-in can be linked to the member's existing account", async () => {
  const { world } = running.sandbox;
  const single = world.accounts.signIn(memberWith(world, '7108'), CLIENT);
  expect(claimsOf(single.access_token)['https://tessarin/claims/sso']).toBe('force-link');

  const account = (await signIn('olivia@fernhill.example')).body;
  await ask('/ca/keyfold/users/me/link', { token: account.access_token, body: { access_token: single.access_token } });
  for (const { refresh_token } of [account, single]) {
    const claims = claimsOf((await renew(refresh_token)).body.access_token);
    expect(claims).toMatchObject({ sub: 'auth0|7008', 'https://tessarin/claims/sso': 'linked' });
  }
});

test('the storage for pictures refuses tokens and invalid forms, and stores valid ones', async () => {
  const token = await tokenOf('jack@courriel.example');
  const place = async () =>
    (
      await ask<{ data: { url: string; fields: Record<string, string> } }>(
        '/ca/quillfen/v1/patients/me/medical_id/upload',
        { token, method: 'POST' },
      )
    ).body.data;
  const { url, fields } = await place();
  expect(new URL(url).origin).not.toBe(running.url);

  const picture = new Blob(['a picture'], { type: 'image/jpeg' });
  const send = async (parts: [string, string | Blob][], headers: Record<string, string> = {}) => {
    const form = new FormData();
    for (const [name, value] of parts) form.append(name, value as string);
    return (await fetch(url, { method: 'POST', body: form, headers })).status;
  };
  const good: [string, string | Blob][] = [...Object.entries(fields), ['file', picture]];
  expect(await send(good, { Authorization: `Bearer ${token}` })).toBe(400);
  expect(await send([...good].reverse())).toBe(400);
  expect(await send(good, { 'Content-Type': 'multipart/form-data' })).toBe(400);
  expect(
    await send([
      ['key', fields.key ?? ''],
      ['file', picture],
    ]),
  ).toBe(403);
  expect(await send(good)).toBe(204);

  const { body } = await ask<{ data: { url: string } }>('/ca/quillfen/v1/patients/me/medical_id/download', { token });
  expect(await (await fetch(body.data.url)).text()).toBe('a picture');
});
