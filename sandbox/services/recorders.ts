import type { Service } from '../sandbox';
import type { World } from '../world/world';

type TrackerEvent = Record<string, string | undefined>;

const json = (text: string | undefined, base64?: string) => {
  const source = text ?? (base64 ? Buffer.from(base64, 'base64url').toString('utf8') : undefined);
  return source ? (JSON.parse(source) as { data: unknown }).data : undefined;
};

/** The analytics collector: decodes and records the events sent to /com.snowplowanalytics.snowplow/tp2. */
export const collector: Service = (app, { recorder }, region) => {
  app.post('/com.snowplowanalytics.snowplow/tp2', async (request, reply) => {
    const payload = request.body as { data?: TrackerEvent[] };
    if (!Array.isArray(payload?.data)) return reply.code(400).send({ error: 'no events' });
    for (const event of payload.data) {
      recorder.add('analytics', {
        region,
        kind: event.e,
        appId: event.aid,
        namespace: event.tna,
        subject: event.uid,
        event: json(event.ue_pr, event.ue_px),
        structured:
          event.e === 'se'
            ? {
                category: event.se_ca,
                action: event.se_ac,
                label: event.se_la,
                property: event.se_pr,
                value: event.se_va,
              }
            : undefined,
        entities: json(event.co, event.cx) ?? [],
      });
    }
    return {};
  });
};

/** Receives error reports in the envelope format, with one JSON document in each line. */
export const errorReports: Service = (app, { recorder }) => {
  app.addContentTypeParser(
    ['application/x-sentry-envelope', 'text/plain'],
    { parseAs: 'string' },
    (_request, text, done) => done(null, text),
  );
  app.post('/api/:project/envelope/', async (request) => {
    const lines = String(request.body).split('\n').filter(Boolean);
    const items = lines.slice(1).map((line) => JSON.parse(line));
    for (let index = 0; index + 1 < items.length; index += 2) {
      if (items[index].type === 'event') recorder.add('errors', items[index + 1]);
    }
    return {};
  });
};

type SurveyOperation = { op: string; event?: string };

/** The survey service in the format of a development build: one operation, or a list of them. */
export const surveys: Service = (app, sandbox) => {
  app.post('/recorder/survey', async (request) => {
    const operations = [request.body as SurveyOperation | SurveyOperation[]].flat();
    for (const operation of operations) sandbox.recorder.add('survey', operation);
    return { survey: sandbox.world.surveys[operations.at(-1)?.event ?? ''] ?? 'none' };
  });
  app.put('/control/survey', async (request) => {
    const { event, survey } = request.body as { event: string; survey: World['surveys'][string] };
    sandbox.world.surveys[event] = survey;
    return {};
  });
};
