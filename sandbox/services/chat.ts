import { memberOf, needToken } from '../bearer';
import type { Service } from '../sandbox';

/** The chat server, which knows members by names of its own. */
export const chat: Service = (app, sandbox) => {
  app.register(
    async (scope) => {
      needToken(scope, sandbox);
      scope.get('/users/me', async (request) => ({ id: `u-member-${memberOf(request).id}`, props: { team_id: 't1' } }));
    },
    { prefix: '/api/v4' },
  );
};
