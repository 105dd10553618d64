import { type Inline, readInline } from './markdownInline';

export type Block =
  | { type: 'paragraph'; children: Inline[] }
  | { type: 'heading'; level: number; children: Inline[] }
  | { type: 'code'; text: string }
  | { type: 'rule' }
  | { type: 'quote'; children: Block[] }
  | { type: 'list'; firstNumber: number | null; items: Block[][] };

const BLANK = /^\s*$/;
const FENCE = /^ {0,3}(`{3,}|~{3,})/;
const HEADING = /^ {0,3}(#{1,6})(?:\s+(.*))?$/;
const UNDERLINE = /^ {0,3}(?:(=+)|-+)\s*$/;
const RULE = /^ {0,3}([-*_])(?:\s*\1){2,}\s*$/;
const QUOTE = /^ {0,3}> ?/;
const LIST_ITEM = /^( {0,3}(?:[-*+]|(\d{1,9})[.)]))(?:( {1,4})(.*)|)$/;

const startsBlock = (line: string) => [BLANK, FENCE, HEADING, RULE, QUOTE, LIST_ITEM].some((start) => start.test(line));

const MAX_DEPTH = 10;

/** Reads a markdown text into blocks. Single line breaks within a paragraph are kept. */
export function readMarkdown(markdown: string): Block[] {
  return readBlocks(markdown.replace(/\r\n?/g, '\n').replaceAll('\t', '    ').split('\n'), 0);
}

function readBlocks(lines: string[], depth: number): Block[] {
  const blocks: Block[] = [];
  let at = 0;
  /** Takes lines from the current position on while `belongs` returns true. */
  const takeWhile = (belongs: (line: string) => boolean) => {
    const start = at;
    while (at < lines.length && belongs(lines[at] ?? '')) at++;
    return lines.slice(start, at);
  };

  while (at < lines.length) {
    const line = lines[at] ?? '';
    const fence = FENCE.exec(line)?.[1];
    const heading = HEADING.exec(line);
    const item = LIST_ITEM.exec(line);

    if (BLANK.test(line)) {
      at++;
    } else if (fence) {
      at++;
      blocks.push({ type: 'code', text: takeWhile((next) => !next.trimStart().startsWith(fence)).join('\n') });
      at++;
    } else if (heading) {
      at++;
      const text = (heading[2] ?? '').trim().replace(/(^| )#+$/, '');
      blocks.push({ type: 'heading', level: heading[1]?.length ?? 1, children: readInline(text.trim()) });
    } else if (RULE.test(line)) {
      at++;
      blocks.push({ type: 'rule' });
    } else if (QUOTE.test(line) && depth < MAX_DEPTH) {
      const quoted = takeWhile((next) => QUOTE.test(next) || !startsBlock(next));
      blocks.push({
        type: 'quote',
        children: readBlocks(
          quoted.map((next) => next.replace(QUOTE, '')),
          depth + 1,
        ),
      });
    } else if (item && depth < MAX_DEPTH) {
      blocks.push(readList());
    } else {
      // The first line always belongs to the paragraph, whatever it looks like. Otherwise the loop would never end for
      // a text that is nested too deeply.
      at++;
      const rest = takeWhile((next) => !startsBlock(next) && !UNDERLINE.test(next));
      const children = readInline([line, ...rest].map((next) => next.trim()).join('\n'));
      const underline = UNDERLINE.exec(lines[at] ?? '');
      if (underline) {
        at++;
        blocks.push({ type: 'heading', level: underline[1] ? 1 : 2, children });
      } else {
        blocks.push({ type: 'paragraph', children });
      }
    }
  }
  return blocks;

  function readList(): Block {
    const first = LIST_ITEM.exec(lines[at] ?? '');
    const numbered = first?.[2] !== undefined;
    const items: Block[][] = [];
    for (;;) {
      const item = LIST_ITEM.exec(lines[at] ?? '');
      if (!item || (item[2] !== undefined) !== numbered || RULE.test(lines[at] ?? '')) break;
      at++;
      const indent = (item[1]?.length ?? 0) + (item[3]?.length ?? 1);
      let afterBlank = false;
      const rest = takeWhile((next) => {
        const belongs =
          BLANK.test(next) || next.search(/\S/) >= Math.min(indent, 2) || (!afterBlank && !startsBlock(next));
        afterBlank = BLANK.test(next);
        return belongs;
      });
      items.push(
        readBlocks(
          [item[4] ?? '', ...rest.map((next) => next.slice(Math.min(indent, next.search(/\S|$/))))],
          depth + 1,
        ),
      );
    }
    return { type: 'list', firstNumber: numbered ? Number(first?.[2]) : null, items };
  }
}
