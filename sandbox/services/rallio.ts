import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import type { Service } from '../sandbox';

const KINDS = ['brand_new_content', 'challenge_updates', 'habit_reminders', 'important_announcements', 'wbi_reminders'];

/** Members' choices of notifications. */
export const rallio: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);

    scope.get('/preferences/get', async (request) => memberOf(request).preferences);

    scope.put('/preferences/put', async (request, reply) => {
      const changes = Object.entries(bodyOf<Record<string, unknown>>(request));
      const isGood =
        changes.length > 0 && changes.every(([kind, on]) => KINDS.includes(kind) && typeof on === 'boolean');
      if (!isGood) return reply.code(400).send({ errors: [{ status: '400', code: 'invalid_preference' }] });
      return Object.assign(memberOf(request).preferences, request.body);
    });
  });
};
