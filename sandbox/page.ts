export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A plain readable web page, for everything that the app shows from elsewhere. */
export function page(title: string, body: string, { locale = 'en', dark = false } = {}): string {
  return `<!doctype html>
<html lang="${escapeHtml(locale)}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  body { font: 17px/1.55 Roboto, system-ui, sans-serif; max-width: 40rem; margin: 0 auto; padding: 1.5rem;
    color: ${dark ? '#FFEFE2' : '#212020'}; background: ${dark ? '#212020' : '#FFFCFA'}; }
  h1 { font: 600 1.8rem/1.25 Georgia, serif; }
  a { color: inherit; }
</style>
${body}`;
}
