import { I18n } from '../App/I18n/I18n';
import { colorScheme } from '../App/Themes/colorScheme';

const query = new URLSearchParams(location.search);

/** The options in the page's address: /kit/?tenant=northvale&scheme=dark&lng=fr */
export const asked = {
  tenant: query.get('tenant') ?? 'qel',
  scheme: colorScheme,
  lng: I18n.baseLocale,
};

/** Reloads the page with other options, because colours and texts are fixed when it loads. */
export function ask(change: Partial<Record<keyof typeof asked, string | null>>): void {
  const next: Record<string, string | null> = { ...asked, ...change };
  for (const [name, value] of Object.entries(next)) if (value) query.set(name, value);
  location.search = String(query);
}

/** A sample text in the language of the page. */
export const say = (en: string, fr: string) => I18n.serverString({ en, fr });
