import { escapeHtml, page } from './page';

/**
 * The page on which a tracker's maker asks the member for access to their data. Each button posts to its own address.
 */
export function permissionPage(maker: string, allow: string, refuse: string, french: boolean): string {
  const texts = french
    ? { title: `Tessarin souhaite lire vos activités de ${maker}`, allow: 'Autoriser', refuse: 'Refuser' }
    : { title: `Tessarin would like to read your ${maker} activity`, allow: 'Allow', refuse: 'Deny' };
  const button = (address: string, label: string) =>
    `<form method="post" action="${escapeHtml(address)}"><button style="font:inherit;padding:.6em 1.4em">${label}</button></form>`;
  const body = `<h1>${escapeHtml(texts.title)}</h1><div style="display:flex;gap:1em">${button(allow, texts.allow)}${button(refuse, texts.refuse)}</div>`;
  return page(texts.title, body, { locale: french ? 'fr' : 'en' });
}
