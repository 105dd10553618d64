import { type Block, readMarkdown } from './markdown';
import type { Inline } from './markdownInline';

/** Writes the tree on one line, so that a table can hold many cases. */
function show(block: Block): string {
  switch (block.type) {
    case 'paragraph':
      return `p(${inline(block.children)})`;
    case 'heading':
      return `h${block.level}(${inline(block.children)})`;
    case 'code':
      return `pre(${block.text})`;
    case 'rule':
      return 'hr';
    case 'quote':
      return `quote(${block.children.map(show).join(' ')})`;
    case 'list':
      return `${block.firstNumber ?? 'ul'}[${block.items.map((item) => item.map(show).join(' ')).join(', ')}]`;
  }
}

const inline = (parts: Inline[]): string =>
  parts
    .map((part) => {
      if (part.type === 'text') return part.text;
      if (part.type === 'break') return '/';
      if (part.type === 'image') return `img(${part.address} ${part.description})`;
      if (part.type === 'code') return `code(${part.text})`;
      if (part.type === 'link') return `link(${part.address} ${inline(part.children)})`;
      return `${part.type}(${inline(part.children)})`;
    })
    .join('');

const tree = (markdown: string) => readMarkdown(markdown).map(show).join(' ');

test.each([
  ['', ''],
  ['Drink water.\nRest.\n\nCall us.', 'p(Drink water./Rest.) p(Call us.)'],
  [
    '**150 minutes**, __or more__ of *brisk* _walking_',
    'p(strong(150 minutes), strong(or more) of em(brisk) em(walking))',
  ],
  ['***both*** and ~~gone~~', 'p(strong(em(both)) and del(gone))'],
  ['2 * 3 * 4, my_file_name, \\*as is\\*, 5 **open', 'p(2 * 3 * 4, my_file_name, *as is*, 5 **open)'],
  ['**see [note]**', 'p(strong(see [note]))'],
  ['`a **b**` and ``c`d``', 'p(code(a **b**) and code(c`d))'],
  ['[Call us](tel:+14165550123 "now")', 'p(link(tel:+14165550123 Call us))'],
  [
    '[a](https://x.ca/b_(c)) [https://y.ca](https://x.ca)',
    'p(link(https://x.ca/b_(c) a) link(https://x.ca https://y.ca))',
  ],
  [
    'www.x.ca/_a_/b, **https://x.ca** or a_b@x.ca.',
    'p(link(https://www.x.ca/_a_/b www.x.ca/_a_/b), strong(link(https://x.ca https://x.ca)) or link(mailto:a_b@x.ca a_b@x.ca).)',
  ],
  ['![A **walk**](https://x.ca/a.png)', 'p(img(https://x.ca/a.png A walk))'],
  ['Q&amp;A &lt;3&nbsp;&#233;&bogus;', 'p(Q&A <3\u00a0é&bogus;)'],
  ['# One #\n## Two\nText\n---\n***', 'h1(One) h2(Two) h2(Text) hr'],
  ['```js\n**a**\n\n```\nb', 'pre(**a**\n) p(b)'],
  ['> a\n> - b\nc\n\nd', 'quote(p(a) ul[p(b/c)]) p(d)'],
  [
    'Do this:\n- sync **it**\n  now\n- wait\n\n3. a\n4. b',
    'p(Do this:) ul[p(sync strong(it)/now), p(wait)] 3[p(a), p(b)]',
  ],
  ['- a\n  - b\n    1. c\n- d\n\n  e\n\nf', 'ul[p(a) ul[p(b) 1[p(c)]], p(d) p(e)] p(f)'],
])('%s', (markdown, expected) => {
  expect(tree(markdown)).toBe(expected);
});

test('HTML in the text never becomes part of the tree', () => {
  expect(tree('a<br/>b <script src="x">alert(1)</script><!-- c --><img src=x onerror="alert(1)"> 1 < 2')).toBe(
    'p(a/b alert(1) 1 < 2)',
  );
});

test.each([
  ['emphasis', (size: number) => '*a _b '.repeat(size)],
  ['links', (size: number) => `${'['.repeat(size)}a${'](b)'.repeat(size)}`],
  ['quotes', (size: number) => '>'.repeat(size)],
  ['lists', (size: number) => '- '.repeat(size)],
  ['code', (size: number) => '`a``b'.repeat(size)],
  ['blanks', (size: number) => `a${' '.repeat(2 * size)}b`],
  ['addresses', (size: number) => 'a.'.repeat(size)],
])('a long text made of %s is read quickly and without deep nesting', (_, textOf) => {
  const depth = (value: unknown): number =>
    typeof value === 'object' && value !== null ? 1 + Math.max(0, ...Object.values(value).map(depth)) : 0;
  expect(depth(readMarkdown(textOf(20_000)))).toBeLessThan(150);

  // The fastest of three runs, because the machine may be busy.
  const timeFor = (size: number) =>
    Math.min(
      ...[1, 2, 3].map(() => {
        const start = performance.now();
        readMarkdown(textOf(size));
        return performance.now() - start;
      }),
    );
  // A text eight times as long may take a little more than eight times as long, but not sixty-four times.
  expect(timeFor(20_000)).toBeLessThan(24 * Math.max(timeFor(2500), 5));
});
