import { linkAddress } from './autolink';

export type Inline =
  | { type: 'text'; text: string }
  | { type: 'code'; text: string }
  | { type: 'break' }
  | { type: 'strong' | 'em' | 'del'; children: Inline[] }
  | { type: 'link'; address: string; children: Inline[] }
  | { type: 'image'; address: string; description: string };

export function plainText(parts: Inline[]): string {
  return parts
    .map((part) => {
      if (part.type === 'break') return '\n';
      if (part.type === 'image') return part.description;
      return 'children' in part ? plainText(part.children) : part.text;
    })
    .join('');
}

/** All markup within a paragraph. If several kinds match at a place, the first one counts. */
const TOKEN = new RegExp(
  [
    /\\(?<escaped>[!-/:-@[-`{-~])/,
    /(?<!`)(?<fence>`+)(?!`)(?<code>[\s\S]*?[^`])\k<fence>(?!`)/,
    /<(?<address>(?:https?:\/\/|mailto:|tel:)[^\s<>]+)>/,
    /<?(?<![\w.+-])(?<email>[\w.+-]+@[\w-]+(?:\.[\w-]+)+)>?/,
    /(?<newLine>\n|<br\b[^<>]*>)/,
    /(?<tag><[/!]?[a-z-][^<>]*>)/,
    /&(?<entity>#\d{1,7}|#x[\da-f]{1,6}|[a-z]{2,5});/,
    /(?<url>(?<!\w)(?:https?:\/\/|www\.)[^\s<>[\]`]*[^\s<>[\]`*_~.,:;!?'")])/,
    /(?<bracket>!?\[)/,
    /\]\(\s*(?:<(?<wrapped>[^<>\n]*)>|(?<target>[^\s()]*(?:\([^\s()]*\)[^\s()]*)*))(?:\s+(?:"[^"]*"|'[^']*'))?\s*\)/,
    /(?<marks>\*+|_+|~~)/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'gi',
);

const EMPHASIS: Record<string, 'strong' | 'em' | 'del'> = {
  '*': 'em',
  _: 'em',
  '**': 'strong',
  __: 'strong',
  '~~': 'del',
};

const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' };

function decodeEntity(name: string): string {
  if (!name.startsWith('#')) return Object.hasOwn(ENTITIES, name) ? `${ENTITIES[name]}` : `&${name};`;
  const code = Number(name.replace('#', '').replace(/^x/i, '0x'));
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '';
}

/** Links can't be nested, so this removes the inner ones and keeps their text. */
const withoutLinks = (parts: Inline[]): Inline[] =>
  parts.flatMap((part) => {
    if (part.type === 'link') return withoutLinks(part.children);
    return 'children' in part ? { ...part, children: withoutLinks(part.children) } : part;
  });

/** People don't write such deep nesting, and it could crash the app. */
const MAX_OPEN = 30;

/** Reads emphases, links and pictures within a paragraph. Marks without an end stay in the text. */
export function readInline(source: string): Inline[] {
  const result: Inline[] = [];
  // Emphases and brackets without an end so far, the innermost last, each with its contents.
  const open: { mark: string; children: Inline[] }[] = [];

  function add(part: Inline) {
    const siblings = open.at(-1)?.children ?? result;
    const last = siblings.at(-1);
    if (part.type === 'text' && last?.type === 'text')
      siblings[siblings.length - 1] = { ...last, text: last.text + part.text };
    else siblings.push(part);
  }
  const addText = (text: string) => text && add({ type: 'text', text });

  function begin(mark: string) {
    if (open.length < MAX_OPEN) open.push({ mark, children: [] });
    else addText(mark);
  }

  function giveUpFrom(level: number) {
    for (const { mark, children } of open.splice(level)) {
      addText(mark);
      children.forEach(add);
    }
  }

  /** Closes the innermost open emphasis with one of these marks. */
  function end(marks: string[]) {
    const level = open.findLastIndex(({ mark }) => marks.includes(mark));
    if (level < 0) return undefined;
    giveUpFrom(level + 1);
    return open.pop();
  }

  function emphasis(marks: string, before: string, after: string) {
    const character = marks.charAt(0);
    // An underscore within a word, as in a file name, is ordinary text.
    const insideWord = character === '_' && /[\p{L}\p{N}]{2}/u.test(before + after);
    let left = marks.length;
    while (left > 0 && /\S/.test(before) && !insideWord) {
      const ended = end([character, character.repeat(2)].slice(0, left));
      const type = ended && EMPHASIS[ended.mark];
      if (!type) break;
      add({ type, children: ended.children });
      left -= ended.mark.length;
    }
    if (left > 3 || insideWord || !/\S/.test(after)) return addText(character.repeat(left));
    if (left >= 2) begin(character.repeat(2));
    if (left % 2 === 1) begin(character);
  }

  let at = 0;
  for (const token of source.matchAll(TOKEN)) {
    const [written, groups = {}] = [token[0], token.groups];
    addText(source.slice(at, token.index));
    at = token.index + written.length;

    if (groups.escaped) addText(groups.escaped);
    else if (groups.code) add({ type: 'code', text: groups.code.replaceAll('\n', ' ').trim() });
    else if (groups.address)
      add({ type: 'link', address: groups.address, children: [{ type: 'text', text: groups.address }] });
    else if (groups.newLine) add({ type: 'break' });
    else if (groups.entity) addText(decodeEntity(groups.entity));
    else if (groups.url)
      add({ type: 'link', address: linkAddress('URL', written), children: [{ type: 'text', text: written }] });
    else if (groups.email)
      add({
        type: 'link',
        address: linkAddress('EMAIL', groups.email),
        children: [{ type: 'text', text: groups.email }],
      });
    else if (groups.bracket) begin(groups.bracket);
    else if (groups.marks) emphasis(written, source.charAt(token.index - 1), source.charAt(at));
    else if (!groups.tag) {
      const address = groups.wrapped ?? groups.target ?? '';
      const ended = end(['[', '![']);
      if (!ended) addText(written);
      else if (ended.mark === '![') add({ type: 'image', address, description: plainText(ended.children) });
      else add({ type: 'link', address, children: withoutLinks(ended.children) });
    }
  }
  addText(source.slice(at));
  giveUpFrom(0);
  return result;
}
