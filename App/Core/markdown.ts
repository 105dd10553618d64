import { Marked, type Token, type Tokens } from 'marked';

const never = () => undefined;

const reader = new Marked({
  breaks: true,
  tokenizer: {
    // Otherwise the text between HTML tags would be lost, as would tables and lists of sources.
    html: never,
    table: never,
    def: never,
    // Indented lines are seldom meant to be code.
    code: never,
    // "9~5, 10~4" has nothing to strike through. False leaves "~~" to the package.
    del: (source) => (source.startsWith('~~') ? false : undefined),
  },
});

const ENTITIES = new Map(Object.entries({ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' }));

function decodeEntity(entity: string, name: string): string {
  if (!name.startsWith('#')) return ENTITIES.get(name) ?? entity;
  const code = Number(name.replace('#', '').replace(/^x/i, '0x'));
  return code <= 0x10ffff ? String.fromCodePoint(code) : '';
}

/**
 * Reads a markdown text. Single line breaks are kept. HTML tags are removed, except those for line breaks. A text that is
 * nested too deeply to be read is returned as it is.
 */
export function readMarkdown(markdown: string): Token[] {
  try {
    const tokens = reader.lexer(markdown);
    reader.walkTokens(tokens, (token) => {
      if (token.type === 'html') token.text = /^<br\b/i.test(token.text) ? '\n' : '';
      if (token.type === 'text') token.text = token.text.replace(/&(#\d{1,7}|#x[\da-f]{1,6}|[a-z]+);/gi, decodeEntity);
    });
    return tokens;
  } catch {
    return [{ type: 'text', raw: markdown, text: markdown }];
  }
}

/** The text without its markup. */
export const plainText = (parts: Token[]): string =>
  parts
    .map(({ type, tokens, text = '' }: Tokens.Generic) => {
      if (type === 'br') return '\n';
      return tokens ? plainText(tokens) : text;
    })
    .join('');
