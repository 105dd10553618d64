type NthOptions = {
  /** In French, the form of "first" depends on this. */
  gender?: string;
  /** Adds an ending only to "first" (in English also to 2nd and 3rd), as in French dates. */
  skipOther?: boolean;
};

/** "1st", "2nd" or, in French, "1re", "2e". */
export function nth(number: number | string, locale: string, { gender = 'f', skipOther = false }: NthOptions = {}) {
  if (locale === 'fr') {
    if (String(number) === '1' && gender === 'f') return `${number}re`;
    if (String(number) === '1' && gender === 'm') return `${number}er`;
    return skipOther ? String(number) : `${number}e`;
  }
  const lastDigit = Number(number) % 10;
  const lastTwoDigits = Number(number) % 100;
  if (lastDigit === 1 && lastTwoDigits !== 11) return `${number}st`;
  if (lastDigit === 2 && lastTwoDigits !== 12) return `${number}nd`;
  if (lastDigit === 3 && lastTwoDigits !== 13) return `${number}rd`;
  return skipOther ? String(number) : `${number}th`;
}

/** Reads the record in a link's token, one byte for each character. Unreadable tokens give an empty record. */
export function decodeBase64Token(token: string): Record<string, unknown> {
  try {
    const content: unknown = JSON.parse(atob(token));
    return typeof content === 'object' && content !== null ? { ...content } : {};
  } catch {
    return {};
  }
}
