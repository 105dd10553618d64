import { escapeHtml, page } from '../page';
import type { Service } from '../sandbox';

const svg = (label: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 120"><rect width="320" height="120" rx="16" fill="#FFEFE2"/>` +
  `<text x="160" y="68" text-anchor="middle" font-family="sans-serif" font-size="18" fill="#212020">${escapeHtml(label)}</text></svg>`;

/** The public web site and its documents: each page says which one it is. */
export const web: Service = (app) => {
  app.get('/*', async (request, reply) => {
    const [path = '', query = ''] = request.url.split('?');
    const filled = [...new URLSearchParams(query)].map(([key, value]) => `${key}: ${value}`).join('\n');
    const french = /(^|\/|-)fr(\/|-|\.|$)/.test(path);
    const text = `<h1>Tessarin</h1><p>${escapeHtml(path)}</p><pre>${escapeHtml(filled)}</pre>`;
    return reply.type('text/html').send(page('Tessarin', text, { locale: french ? 'fr' : 'en' }));
  });
};

/** Pictures that the app shows by address. */
export const assets: Service = (app) => {
  app.get('/*', async (request, reply) => {
    const path = (request.params as { '*': string })['*'];
    if (/\.html$/.test(path)) {
      const names = [...new URLSearchParams(request.url.split('?')[1] ?? '')].map((pair) => pair.join(': '));
      const body = `<h1>${/-fr/.test(path) ? 'Consentement' : 'Consent'}</h1><p>${escapeHtml(path)}</p><pre>${escapeHtml(names.join('\n'))}</pre>`;
      return reply.type('text/html').send(page('Consent', body, { locale: /-fr/.test(path) ? 'fr' : 'en' }));
    }
    return reply.type('image/svg+xml').send(svg(path.split('/').slice(-3).join(' ')));
  });
};
