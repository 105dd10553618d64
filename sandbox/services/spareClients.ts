import type { Service } from '../sandbox';
import { answerEmpty } from './emptyAnswers';

/** Some clients have no service in the app's configuration yet. Whoever tries one finds its endpoints here. */
export const spareClients: Service = (app) => {
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );
  answerEmpty(
    app,
    `
  GET /
  POST /retract-message
  GET /api/v1/members/:memberId/profile
  POST /tokens`,
  );
};
