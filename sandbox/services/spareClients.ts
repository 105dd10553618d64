import type { Service } from '../sandbox';
import { answerEmpty } from './emptyAnswers';

/** Endpoints for clients whose service is not in the app's settings yet, so that developers can try them. */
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
