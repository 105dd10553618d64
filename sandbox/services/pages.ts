import { consentDocument } from '../consentDocuments';
import { escapeHtml } from '../page';
import type { Service } from '../sandbox';
import { websitePage } from '../websitePages';

const svg = (label: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 120"><rect width="320" height="120" rx="16" fill="#FFEFE2"/>` +
  `<text x="160" y="68" text-anchor="middle" font-family="sans-serif" font-size="18" fill="#212020">${escapeHtml(label)}</text></svg>`;

/** The public web site and its documents. */
export const web: Service = (app) => {
  app.get('/*', async (request, reply) => {
    const [path = ''] = request.url.split('?');
    return reply.type('text/html').send(websitePage(path));
  });
};

/** Pictures that the app shows by address. */
export const assets: Service = (app) => {
  app.get('/*', async (request, reply) => {
    const path = (request.params as { '*': string })['*'];
    if (/\.html$/.test(path)) {
      const { dependent_name } = request.query as { dependent_name?: string };
      const locale = /-fr/.test(path) ? 'fr' : 'en';
      return reply.type('text/html').send(consentDocument(locale, path.includes('guardian'), dependent_name));
    }
    return reply.type('image/svg+xml').send(svg(path.split('/').slice(-3).join(' ')));
  });
};
