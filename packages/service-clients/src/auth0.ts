import { createHttpClient } from '@tessarin/http';
import { config } from './config';
import { rememberLast } from './rememberLast';

const remembered = rememberLast<{ clientLogin: (credentials: object) => Promise<unknown> }>();

/** Signs in with a name and a password, without a browser. */
export const Auth0 = {
  create: (baseURL: string, clientId: string, connection: string) => {
    let isNew = false;
    const client = remembered(baseURL, () => {
      isNew = true;
      const headers = { 'Cache-Control': 'no-cache', 'Content-Type': 'application/json' };
      const api = createHttpClient({ baseURL, headers, timeout: config.TIMEOUT });
      return {
        clientLogin: async (credentials: object) => {
          const response = await api.post('/oauth/ro', {
            client_id: clientId,
            grant_type: 'password',
            connection,
            scope: 'openid offline_access app_metadata',
            device: 'integration_test',
            ...credentials,
          });
          if (!response.ok) throw new Error('Could not log into auth0');
          return response.data;
        },
      };
    });
    if (!isNew) console.log('auth0 cached', baseURL);
    return client;
  },
};
