import { escapeHtml, page } from './page';

type Locale = 'en' | 'fr';
type Text = { title: string; parts: [heading: string, text: string][] };

const pages: { address: RegExp; texts: Record<Locale, Text> }[] = [
  {
    address: /faq/,
    texts: {
      en: {
        title: 'Questions that people ask us',
        parts: [
          ['Who pays for this?', 'Your employer. A few services, such as nutrition, may cost extra; we ask you first.'],
          [
            'I can’t find my invitation',
            'It came by email, to your work or your personal address. In the app you can have it sent again.',
          ],
          [
            'I have an account already',
            'Log in with it. A new employer’s coverage can be added to the account you have.',
          ],
          ['Does my employer see what I write?', 'No. Nobody but your care team sees it.'],
        ],
      },
      fr: {
        title: 'Les questions qu’on nous pose',
        parts: [
          [
            'Qui paie pour ce service?',
            'Votre employeur. Quelques services, comme la nutrition, peuvent coûter un supplément; nous vous le demandons d’abord.',
          ],
          [
            'Je ne trouve pas mon invitation',
            'Elle est arrivée par courriel, à votre adresse de travail ou personnelle. L’application peut la renvoyer.',
          ],
          [
            'J’ai déjà un compte',
            'Connectez-vous. La couverture d’un nouvel employeur s’ajoute au compte que vous avez.',
          ],
          ['Mon employeur sait-il ce que j’écris?', 'Non. Seule votre équipe de soins le voit.'],
        ],
      },
    },
  },
  {
    address: /priva|confidentialite/,
    texts: {
      en: {
        title: 'Your privacy',
        parts: [
          ['What we keep', 'What you and your care team write, and what you tell us in your profile.'],
          ['What we never do', 'We don’t sell it, and we don’t show it to your employer or your insurer.'],
          ['What you can ask for', 'A copy of all of it, a correction, or that we delete it.'],
        ],
      },
      fr: {
        title: 'Votre vie privée',
        parts: [
          ['Ce que nous gardons', 'Ce que vous et votre équipe de soins écrivez, et ce que contient votre profil.'],
          [
            'Ce que nous ne faisons jamais',
            'Vendre ces données, ou les montrer à votre employeur ou à votre assureur.',
          ],
          ['Ce que vous pouvez demander', 'Une copie de tout, une correction ou la suppression.'],
        ],
      },
    },
  },
];

/** A page of the public website. A page without content shows its path. */
export function websitePage(path: string): string {
  const locale = /(^|\/|-)fr(\/|-|\.|$)/.test(path) ? 'fr' : 'en';
  const known = pages.find(({ address }) => address.test(path));
  const { title, parts } = known?.texts[locale] ?? { title: 'Tessarin', parts: [[path, '']] };
  const content = parts.map(([heading, text]) => `<h2>${escapeHtml(heading)}</h2><p>${escapeHtml(text)}</p>`);
  return page(title, `<h1>${escapeHtml(title)}</h1>\n${content.join('\n')}`, { locale });
}
