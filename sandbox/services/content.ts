import type { Service } from '../sandbox';
import { escapeHtml, page } from '../page';

const HEALTH_ISSUE_TYPES = {
  en: { 'hit-headache': 'Headache', 'hit-prescription': 'Prescription renewal', 'hit-skin': 'Skin rash' },
  // The last one is known in English only: members who read French see the app's own words for it.
  fr: { 'hit-headache': 'Mal de tête', 'hit-prescription': "Renouvellement d'ordonnance" },
} as const;

const KINDS = ['document', 'video', 'audio', 'scope-of-practice', 'profile'];

/** The content service: translations and pages. */
export const cms: Service = (app) => {
  app.get('/translations/:namespace/', async (request, reply) => {
    const { namespace } = request.params as { namespace: string };
    const { locale } = request.query as { locale?: string };
    if (locale !== 'en' && locale !== 'fr') return reply.code(400).send({ error: 'locale' });
    if (namespace === 'services-and-options') return {};
    if (namespace === 'health-issue-types') return HEALTH_ISSUE_TYPES[locale];
    return reply.code(404).send({ error: 'namespace' });
  });

  for (const kind of KINDS) {
    app.get(`/${kind}/:id`, async (request, reply) => {
      const { id } = request.params as { id: string };
      const { locale = 'en', style = 'light' } = request.query as { locale?: string; style?: string };
      const body = `<h1>${escapeHtml(id)}</h1><p>${kind} · ${escapeHtml(locale)} · ${escapeHtml(style)}</p>`;
      return reply.type('text/html').send(page(kind, body, { locale, dark: style === 'dark' }));
    });
  }
};
