import { showScreen } from '../../Store/testingScreens';
import { TessarinMarkdown } from './TessarinMarkdown';

/** What the page shows, with the tags that matter to members and a line for each text. */
function seen(node: Node): string {
  if (!(node instanceof HTMLElement)) return node.textContent ?? '';
  const inside = Array.from(node.childNodes, seen).join('');
  const tag = node.style.fontWeight === 'bold' && node.tagName !== 'A' ? 'b' : node.tagName.toLowerCase();
  if (tag === 'div') return node.dir ? `${inside}|` : inside;
  return tag === 'span' ? inside : `<${tag}>${inside}</${tag}>`;
}

test.each([
  ['Drink **water**.\nRest.\n\n__Call__ us, *please*.', 'Drink <b>water</b>.\nRest.|<b>Call</b> us, <b>please</b>.|'],
  ['# Sleep *well* &amp; long\nGood night', '<h1>Sleep well & long</h1>Good night|'],
  ['- a\n  - b\n\n3. c\n4. d', '<ul><li>•|a|<ul><li>•|b|</li></ul></li></ul><ul><li>3. |c|</li><li>4. |d|</li></ul>'],
  ['> `a **b**`\n```\n**c**\n```', 'a **b**|**c**|'],
  ['A &lt;3 &#233;&#xe9;&nbsp;&bogus; &constructor;', 'A <3 éé\u00a0&bogus; &constructor;|'],
  ['[a](javascript:alert(1)) [b](tel:911) c@x.ca', 'a <a>b</a> <a>c@x.ca</a>|'],
  ['1. [x] a\n2. [ ] b', '<ul><li>1.  [x] |a|</li><li>2.  [ ] |b|</li></ul>'],
  ['See ![A **walk**](https://x.ca/a.png)\nand ![](data:x)rest', 'See |<img></img>and |rest|'],
  // Texts that aren't meant as markdown
  ['2 * 3 * 4, my_file_name, 5 **open', '2 * 3 * 4, my_file_name, 5 **open|'],
  ['9~5, 10~4\n\n[1]: https://x.ca', '9~5, 10~4|[1]: <a>https://x.ca</a>|'],
  ['| a | b |\n|---|---|\n\n    c **d**', '| a | b |\n|---|---||c <b>d</b>|'],
  [
    '<div>a<br/>b</div>\n<script>alert(1)</script><!-- c --><img src=x onerror="alert(1)"> 1 < 2',
    'a\nb\nalert(1) 1 < 2|',
  ],
])('%s', async (markdown, expected) => {
  const { page } = await showScreen(<TessarinMarkdown markdown={markdown} />);
  expect(seen(page)).toBe(expected);
});

test.each([
  ['www.x.ca/a_b', 'https://www.x.ca/a_b'],
  ['http://www.x.ca', 'http://www.x.ca'],
  ['[a](https://x.ca/?a=1&amp;b=2)', 'https://x.ca/?a=1&b=2'],
])('%s opens %s', async (markdown, address) => {
  const { page } = await showScreen(<TessarinMarkdown markdown={markdown} />);
  expect(page.querySelector('a')?.getAttribute('href')).toBe(address);
});

// Each of these would freeze phones, or crash them while the text is drawn.
test.each([
  ['long', '[a](b) '.repeat(20_000)],
  ['full of quotes within quotes', '>'.repeat(100)],
  ['full of lists within lists', `${'- '.repeat(100)}a`],
  ['full of emphasis within emphasis', `${'*a **b '.repeat(100)}${'c** d* '.repeat(100)}`],
])('a text that is %s is shown as it is', async (_, text) => {
  const { page } = await showScreen(<TessarinMarkdown markdown={text} />);
  expect(page.textContent).toBe(text);
});

test('a text may contain thousands of pictures', async () => {
  const { page } = await showScreen(<TessarinMarkdown markdown={`${'![](b)'.repeat(3000)}The end`} />);
  expect(page.textContent).toBe('The end');
});
