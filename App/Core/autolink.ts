type LinkKind = 'URL' | 'EMAIL' | 'INTERNATIONAL_PHONE';
export type TextSegment = { text: string; kind?: LinkKind };

/** Parentheses belong to an address in pairs: the one that closes the sentence's own does not. */
const WEB_ADDRESS =
  /\b(?:(?:https?|www):\/\/|www\.)(?:[-A-Z0-9+&@#/%?=~_|!:,.;]|\([-A-Z0-9+&@#/%?=~_|!:,.;]*\))*(?:[-A-Z0-9+&@#/%=~_|]|\([-A-Z0-9+&@#/%?=~_|!:,.;]*\))(?!@)/;
const EMAIL = /\b[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,}\b/;
const INTERNATIONAL_PHONE = /(?:\+\d{1,2}\s?|\b1[\s.-])?\(?\d{3}\)?[\s.-]?\d{3}[\s.-]?\d{4}\b/;

const ANY_LINK = new RegExp(`(${WEB_ADDRESS.source})|(${EMAIL.source})|(${INTERNATIONAL_PHONE.source})`, 'gi');

/** Cuts a text where a web address, an e-mail address or a phone number begins and ends. */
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

/** What a link found in a text opens. */
export function linkAddress(kind: LinkKind, text: string): string {
  if (kind === 'EMAIL') return `mailto:${text}`;
  if (kind === 'INTERNATIONAL_PHONE') return `tel:${text}`;
  return /^www\./i.test(text) ? `https://${text}` : text;
}
