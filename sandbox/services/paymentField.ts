import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { bodyOf } from '../query';
import type { Service } from '../sandbox';
import { serveFolder } from '../staticFiles';
import type { CardToken } from '../world/payments';

const folder = join(__dirname, '../payments');

/** The script with which a page shows the field for cards. */
export const paymentScript: Service = (app, sandbox) => {
  app.get('/payments/script.js', async (_request, reply) =>
    reply
      .type('text/javascript')
      .send(readFileSync(join(folder, 'script.js'), 'utf8').replace('{{FOREIGN_URL}}', sandbox.foreignUrl)),
  );
};

/** The payment service: the field for cards, and a token for each card that is typed there. */
export const paymentField: Service = (app, sandbox) => {
  serveFolder(app, '/payments/', folder);

  app.post('/payments/tokens', async (request) => {
    const id = `tok_${sandbox.world.newId()}`;
    sandbox.world.cardTokens.set(id, bodyOf<CardToken>(request) as CardToken);
    return { id };
  });
};
