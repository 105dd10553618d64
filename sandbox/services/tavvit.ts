import { randomBytes } from 'node:crypto';
import { memberOf, needToken } from '../bearer';
import type { Service } from '../sandbox';

/** Lets members into their own video session, in which the care team calls. */
export const tavvit: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);

    scope.post('/sessions/self/token', async (request) => ({
      data: {
        api_key: 'sandbox',
        session_id: `session-${memberOf(request).id}`,
        token: `T1${randomBytes(18).toString('base64url')}`,
      },
    }));
  });
};
