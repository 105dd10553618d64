import { escapeHtml } from '../page';
import type { Service } from '../sandbox';
import { brandedPage } from '../signInPages';
import type { Mail } from '../world/mailbox';

const texts = {
  en: {
    title: 'Mailbox',
    intro: 'Every email that the sandbox would have sent, the newest first.',
    none: 'No mail yet.',
  },
  fr: {
    title: 'Boîte de réception',
    intro: 'Tous les courriels du bac à sable, du plus récent au plus ancien.',
    none: 'Aucun courriel.',
  },
};

const letter = ({ at, to, language, subject, text, link }: Mail) => `<article lang="${language}">
<small>${new Date(at).toLocaleTimeString('en-CA', { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' })} · ${escapeHtml(to)}</small>
<h2>${escapeHtml(subject)}</h2>
<p>${escapeHtml(text)}</p>
<a href="${escapeHtml(link.href)}">${escapeHtml(link.label)}</a>
</article>`;

const style = `<style>
  article { background: var(--field); border: 1px solid var(--line); border-radius: 8px; padding: 14px 16px; margin: 12px 0; }
  article small { color: var(--quiet); }
  article p { margin-bottom: 10px; }
  h2 { font-size: 16px; margin: 4px 0; }
</style>`;

/** The emails to members: a page to read them and follow their links, and a list for tests. */
export const mailbox: Service = (app, sandbox) => {
  app.get('/mailbox', async (request, reply) => {
    const locale = request.headers['accept-language']?.startsWith('fr') ? 'fr' : 'en';
    const { title, intro, none } = texts[locale];
    const letters = sandbox.world.mailbox.map(letter).reverse().join('');
    const content = `${style}<p>${intro}</p>${letters || `<p>${none}</p>`}`;
    return reply.type('text/html').send(brandedPage(locale, title, content));
  });

  app.get('/control/mailbox', async (request) => {
    const { to } = request.query as { to?: string };
    return sandbox.world.mailbox.filter((mail) => !to || mail.to === to);
  });
};
