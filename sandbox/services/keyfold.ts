import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import type { Service } from '../sandbox';
import { answerEmpty } from './emptyAnswers';

const NEVER_CALLED = `
  PUT /users
  PUT /users/me/pin
  PUT /users/:authId/pin
  POST /authenticate/pin
  GET /authenticate/:authId/challenge`;

/** The account service, which links an employer's sign-in to a member's account. */
export const keyfold: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);
    answerEmpty(scope, NEVER_CALLED);

    scope.post('/users/me/link', async (request, reply) => {
      const { accounts } = sandbox.world;
      const account = memberOf(request);
      const { access_token } = bodyOf<{ access_token: string }>(request);
      const identity = access_token === undefined ? account : accounts.memberByToken(access_token);
      if (!identity?.singleSignOn)
        return reply.code(400).send({ detail: 'No single sign-on stands behind this token' });
      accounts.join(identity, account);
      return {};
    });
  });
};
