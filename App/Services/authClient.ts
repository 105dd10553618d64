import { createHttpClient, type HttpClient, type HttpResponse } from '@tessarin/http';
import { flag, listOf, read, record, text } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { signInBrowser } from '../Platform/signInBrowser';
import type { Credentials } from '../Platform/signInBrowser.types';
import type { SignupProps } from '../Session/state/login';
import type { UserInfo } from '../Session/state/patient';

const SCOPE = 'openid offline_access app_metadata email';
const PASSWORD_REALM_GRANT = 'http://auth0.com/oauth/grant-type/password-realm';
const TIMEOUT_MILLISECONDS = 50_000;
/** The part of the user info in which the app itself has stored data about the member. */
const METADATA_CLAIM = 'https://tessarin/claims/user_metadata';

type WireTokens = { access_token?: string; refresh_token?: string; id_token?: string; expires_in?: number };

/** The whole response, with the tokens or with the reason for the refusal. */
type TokenResult = HttpResponse<WireTokens & { error?: string }> & {
  accessToken?: string;
  refreshToken?: string;
  idToken?: string;
  expiresIn?: number;
  error?: string;
};

/** The error that the sign-up endpoint sends when it refuses. */
export type SignupRefusal = { code?: string; name?: string; message?: string; statusCode?: number };

type AuthorizeOptions = {
  connection?: string | null;
  triggerSilentlogin?: boolean;
  isEphemeralSession?: boolean;
};

const userInfo = record(
  {},
  {
    sub: text,
    email: text,
    email_verified: flag,
    user_metadata: record({}, { mfa_enabled: flag, devices: listOf(record({ device_id: text, is_public: flag })) }),
  },
);

let api: HttpClient;

function init(): void {
  api = createHttpClient({
    baseURL: AppConfig.AUTH0_URL,
    headers: { 'Cache-Control': 'no-cache', 'Content-Type': 'application/json' },
    timeout: TIMEOUT_MILLISECONDS,
  });
}

init();
AppConfig.onConfigKeyChange('AUTH0_URL', (done) => {
  init();
  done();
});

function openPage(
  { connection = null, triggerSilentlogin = false, isEphemeralSession = true }: AuthorizeOptions,
  hint: Record<string, string> = {},
): Promise<Credentials> {
  return signInBrowser.authorize({
    issuer: AppConfig.AUTH0_URL,
    clientId: AppConfig.AUTH0_CLIENT_ID,
    scope: SCOPE,
    audience: AppConfig.AUTH0_API_AUDIENCE,
    connection,
    silent: triggerSilentlogin,
    ephemeral: isEphemeralSession,
    parameters: {
      ...hint,
      brand_id: AppConfig.BRAND_ID,
      ui_locales: I18n.baseLocale === 'fr' ? 'fr-CA' : 'en',
      prompt: triggerSilentlogin ? 'none' : 'login',
    },
  });
}

function tokensOf(response: HttpResponse<WireTokens & { error?: string }>): TokenResult {
  const { ok, data, problem } = response;
  if (!ok) return { ...response, error: data?.error ?? problem };
  return {
    ...response,
    accessToken: data?.access_token,
    refreshToken: data?.refresh_token,
    idToken: data?.id_token,
    expiresIn: data?.expires_in,
  };
}

/** The identity provider: its hosted pages, and its endpoints for tokens, sign-up and the member's own information. */
export const AuthClient = {
  authorize: (options: AuthorizeOptions = {}) => openPage(options),
  signup: (options: AuthorizeOptions = {}) => openPage(options, { screen_hint: 'signup' }),

  /** Ends the provider's own browser session. iOS keeps none. */
  logout(): void {
    if (device.platform !== 'ios') signInBrowser.clearSession(AppConfig.AUTH0_URL, AppConfig.AUTH0_CLIENT_ID);
  },

  renewAuth: async ({ refreshToken }: { refreshToken: string | null }): Promise<TokenResult> =>
    tokensOf(
      await api.post('/oauth/token', {
        client_id: AppConfig.AUTH0_CLIENT_ID,
        grant_type: 'refresh_token',
        refresh_token: refreshToken,
        brand_id: AppConfig.BRAND_ID,
      }),
    ),

  loginWithUsernameAndPassword: async (member: { username: string; password: string }): Promise<TokenResult> =>
    tokensOf(
      await api.post('/oauth/token', {
        username: member.username,
        password: member.password,
        realm: AppConfig.AUTH0_CONNECTION,
        audience: AppConfig.AUTH0_API_AUDIENCE,
        grant_type: PASSWORD_REALM_GRANT,
        client_id: AppConfig.AUTH0_CLIENT_ID,
        scope: SCOPE,
        brand_id: AppConfig.BRAND_ID,
        device: device.getUniqueId(),
      }),
    ),

  createAccount: (member: SignupProps & { flags?: Record<string, string> }): Promise<HttpResponse<SignupRefusal>> =>
    api.post('/dbconnections/signup', {
      client_id: AppConfig.AUTH0_CLIENT_ID,
      connection: AppConfig.AUTH0_CONNECTION,
      email: member.username,
      password: member.password,
      user_metadata: {
        source: 'patient_app',
        employeeId: member.employeeId,
        brandId: AppConfig.BRAND_ID,
        enrolmentCode: member.enrolmentCode,
        organizationEnrolmentCode: member.organizationEnrolmentCode,
        communicationLanguage: I18n.communicationLanguage,
        ...member.flags,
        ...(member.participantId && { participantId: member.participantId }),
      },
    }),

  async getUserInfo({ accessToken }: { accessToken: string | null }): Promise<UserInfo> {
    const headers = { Authorization: `Bearer ${accessToken}` };
    const { ok, status, problem, data } = await api.get<Record<string, unknown>>('/userinfo', {}, { headers });
    if (!ok || !data) throw new Error(`No user info: ${problem}`, { cause: status });
    const { [METADATA_CLAIM]: user_metadata, ...info } = data;
    return read(userInfo, { ...info, user_metadata });
  },
};
