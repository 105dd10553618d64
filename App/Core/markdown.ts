import { Lexer, Marked, type Token, type Tokens, type TokensList } from 'marked';
import { linkAddress } from './autolink';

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

// Phones would take seconds to read texts beyond these limits, or crash while they draw them.
const MAX_LENGTH = 20_000;
const MAX_DEPTH = 20;

/** Fails as soon as a text is nested too deeply. */
class ShallowLexer extends Lexer {
  private depth = 0;

  private deeper<Result>(read: () => Result): Result {
    this.depth += 1;
    if (this.depth > MAX_DEPTH) throw new Error('Nested too deeply');
    const result = read();
    this.depth -= 1;
    return result;
  }

  override blockTokens(source: string, tokens?: TokensList, isClipped?: boolean): TokensList {
    return this.deeper(() => super.blockTokens(source, tokens, isClipped)) as TokensList;
  }

  override inlineTokens(source: string, tokens?: Token[]): Token[] {
    return this.deeper(() => super.inlineTokens(source, tokens));
  }
}

const ENTITIES: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&apos;': "'",
  '&nbsp;': '\u00a0',
};

/** The package itself decodes entities with numbers. */
const decodeEntities = (text: string) => text.replace(/&\w+;/g, (entity) => ENTITIES[entity] ?? entity);

/**
 * Reads a markdown text. Single line breaks are kept. HTML tags are removed, except those for line breaks. A text that is
 * too long or nested too deeply is returned as it is.
 */
export function readMarkdown(markdown: string): Token[] {
  const unread = [{ type: 'text', raw: markdown, text: markdown }];
  if (markdown.length > MAX_LENGTH) return unread;
  try {
    const tokens = new ShallowLexer(reader.defaults).lex(markdown);
    reader.walkTokens(tokens, (token) => {
      if (token.type === 'html') Object.assign(token, /^<br\b/i.test(token.raw) ? { type: 'br' } : { text: '' });
      if (token.type === 'text') token.text = decodeEntities(token.text);
      if (token.type === 'link' && token.raw.startsWith('www.')) token.href = linkAddress('URL', token.text);
      if ('href' in token) token.href = decodeEntities(token.href);
    });
    return tokens;
  } catch {
    return unread;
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
