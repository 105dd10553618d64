import { consentDocument } from '../consentDocuments';
import { escapeHtml } from '../page';
import type { Service } from '../sandbox';
import { websitePage } from '../websitePages';

const svg = (label: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 120"><rect width="320" height="120" rx="16" fill="#FFEFE2"/>` +
  `<text x="160" y="68" text-anchor="middle" font-family="sans-serif" font-size="18" fill="#212020">${escapeHtml(label)}</text></svg>`;

/** These pictures are beside the ring of weekly minutes, which covers their inner edges. */
const BESIDE_THE_RING: Readonly<Record<string, string>> = {
  'illustration-left.png':
    '<path d="M0 240V150q80-10 120 90z" fill="#A9DCCB"/><path d="M30 190V70" stroke="#0C6B52" stroke-width="4"/>' +
    '<ellipse cx="30" cy="80" rx="22" ry="42" fill="#26C492"/>',
  'illustration-right.png':
    '<circle cx="84" cy="48" r="24" fill="#F8C9A8"/><path d="M120 240V140q-90 0-120 100z" fill="#C5E7F1"/>' +
    '<path d="M120 240v-60q-50 0-90 60z" fill="#A9DCCB"/>',
};

/** The public website and its documents. */
export const web: Service = (app) => {
  app.get('/*', async (request, reply) => {
    const [path = ''] = request.url.split('?');
    return reply.type('text/html').send(websitePage(path));
  });
};

/** Pictures that the app loads by address. */
export const assets: Service = (app) => {
  app.get('/*', async (request, reply) => {
    const path = (request.params as { '*': string })['*'];
    if (/\.html$/.test(path)) {
      const { dependent_name } = request.query as { dependent_name?: string };
      const locale = /-fr/.test(path) ? 'fr' : 'en';
      return reply.type('text/html').send(consentDocument(locale, path.includes('guardian'), dependent_name));
    }
    const drawing = BESIDE_THE_RING[path.split('/').at(-1) ?? ''];
    return reply
      .type('image/svg+xml')
      .send(
        drawing
          ? `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 240">${drawing}</svg>`
          : svg(path.split('/').slice(-3).join(' ')),
      );
  });
};
