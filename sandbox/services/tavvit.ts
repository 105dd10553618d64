import { memberOf, needToken } from '../bearer';
import type { Service } from '../sandbox';
import { letIn } from '../world/video';

/** Gives members access to their own video session, in which the care team calls. */
export const tavvit: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);

    scope.post('/sessions/self/token', async (request) => ({
      data: letIn(sandbox.world.video, memberOf(request), true),
    }));
  });
};
