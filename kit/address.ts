import { I18n } from '../App/I18n/I18n';
import { appearance } from '../App/Platform/appearance';

const query = new URLSearchParams(location.search);

/** What the page's address asks for: /kit/?tenant=northvale&scheme=dark&lng=fr */
export const asked = {
  tenant: query.get('tenant') ?? 'qel',
  scheme: appearance.getColorScheme() ?? 'light',
  lng: I18n.baseLocale,
};

/** Colours and texts are fixed when the page loads, so a change loads it again. */
export function ask(change: Partial<Record<keyof typeof asked, string | null>>): void {
  const next: Record<string, string | null> = { ...asked, ...change };
  for (const [name, value] of Object.entries(next)) if (value) query.set(name, value);
  location.search = String(query);
}

/** A sample text in the language of the page. */
export const say = (en: string, fr: string) => I18n.serverString({ en, fr });
