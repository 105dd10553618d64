import { needToken } from '../bearer';
import type { Service } from '../sandbox';

/** The directory of the care team, by chat user. */
export const portavo: Service = (app, sandbox) => {
  app.register(async (scope) => {
    needToken(scope, sandbox);

    scope.get('/physicians/info', async () => ({
      data: sandbox.world.careTeam.map(({ id, chatUserId, givenName, familyName, specialty, picture }) => ({
        id: chatUserId,
        app_id: String(id),
        first_name: givenName,
        last_name: familyName,
        avatar_url: picture,
        mainSpecialization: specialty,
        props: { picture, app_id: String(id) },
      })),
    }));
  });
};
