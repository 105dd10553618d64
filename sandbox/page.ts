export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A simple web page, for everything that the app shows from other sites. */
export function page(title: string, body: string, { locale = 'en', dark = false } = {}): string {
  return `<!doctype html>
<html lang="${escapeHtml(locale)}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  @font-face { font-family: Roboto; font-weight: 300 700; font-display: swap; src: url(/fonts/roboto-latin.woff2); }
  @font-face { font-family: Newsreader; font-weight: 100 900; font-display: swap; src: url(/fonts/newsreader-latin.woff2); }
  body { font: 16px/1.5 Roboto, system-ui, sans-serif; max-width: 40rem; margin: 0 auto; padding: 1.5rem;
    color: ${dark ? '#FFEFE2' : '#212020'}; background: ${dark ? '#212020' : '#FFFCFA'}; }
  h1 { font: 600 1.7rem/1.25 Newsreader, Georgia, serif; margin: 0 0 .6em; }
  h2 { font-size: 1.05rem; margin: 1.4em 0 .2em; }
  p { margin: 0 0 .8em; }
  a { color: inherit; }
</style>
${body}`;
}
