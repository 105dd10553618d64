type LinkKind = 'URL' | 'EMAIL' | 'INTERNATIONAL_PHONE';
export type TextSegment = { text: string; kind?: LinkKind };

/** Parentheses are part of an address only in pairs, because a single one usually belongs to the sentence. */
const WEB_ADDRESS =
  /\b(?:(?:https?|www):\/\/|www\.)(?:[-A-Z0-9+&@#/%?=~_|!:,.;]|\([-A-Z0-9+&@#/%?=~_|!:,.;]*\))*(?:[-A-Z0-9+&@#/%=~_|]|\([-A-Z0-9+&@#/%?=~_|!:,.;]*\))(?!@)/;
const EMAIL = /\b[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,}\b/;
const INTERNATIONAL_PHONE = /(?:\+\d{1,2}\s?|\b1[\s.-])?\(?\d{3}\)?[\s.-]?\d{3}[\s.-]?\d{4}\b/;

const ANY_LINK = new RegExp(`(${WEB_ADDRESS.source})|(${EMAIL.source})|(${INTERNATIONAL_PHONE.source})`, 'gi');

/** Splits a text into links and the text between them: web addresses, e-mail addresses and phone numbers. */
export function splitAtLinks(text: string): TextSegment[] {
  const segments: TextSegment[] = [];
  let end = 0;
  for (const match of text.matchAll(ANY_LINK)) {
    const [link, url, email] = match;
    if (match.index > end) segments.push({ text: text.slice(end, match.index) });
    segments.push({ text: link, kind: url ? 'URL' : email ? 'EMAIL' : 'INTERNATIONAL_PHONE' });
    end = match.index + link.length;
  }
  if (end < text.length) segments.push({ text: text.slice(end) });
  return segments;
}

/** The address that a link in a text opens. */
export function linkAddress(kind: LinkKind, text: string): string {
  if (kind === 'EMAIL') return `mailto:${text}`;
  if (kind === 'INTERNATIONAL_PHONE') return `tel:${text}`;
  return /^www\./i.test(text) ? `https://${text}` : text;
}
