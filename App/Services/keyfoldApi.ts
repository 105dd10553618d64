import { createHttpClient } from '@tessarin/http';
import { AppConfig } from '../Config/AppConfig';
import { type Login, memberHeaders } from './memberHeaders';

export const linkUserAccountUrl = () => '/users/me/link';

/** The account service, which links single-sign-on identities to member accounts. */
export const KeyfoldApi = {
  create: (login: Login, baseURL = AppConfig.KEYFOLD_DOMAIN) => {
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(login.accessToken) };
    const api = createHttpClient({ baseURL, headers, timeout: 20000 });

    return {
      /**
       * Links the identity of the given token to the signed-in account. Without a token, the signed-in identity becomes
       * the account.
       */
      linkUserAccount: async (access_token?: string | null) => {
        const body = access_token ? { access_token } : undefined;
        const { ok, status, data } = await api.post<{ detail?: string }>(linkUserAccountUrl(), body);
        if (!ok) throw { status, detail: data?.detail || 'no details' };
        return status;
      },
    };
  },
};
