import { linkAddress, splitAtLinks } from './autolink';

/** The text with each link replaced by its address, in brackets. */
const opened = (text: string) =>
  splitAtLinks(text)
    .map((segment) => (segment.kind ? `[${linkAddress(segment.kind, segment.text)}]` : segment.text))
    .join('');

test.each([
  ['', ''],
  ['Rest and drink water.', 'Rest and drink water.'],
  ['Call (416) 555-0123 or 416.555.0123 now', 'Call [tel:(416) 555-0123] or [tel:416.555.0123] now'],
  ['At night: 1-800-555-0142.', 'At night: [tel:1-800-555-0142].'],
  ['+1 416 555 0123 or help@example.com', '[tel:+1 416 555 0123] or [mailto:help@example.com]'],
  [
    'See HTTPS://Example.com/a?b=1, then www.example.com.',
    'See [HTTPS://Example.com/a?b=1], then [https://www.example.com].',
  ],
  ['(see www.example.com/Burn_(skin))', '(see [https://www.example.com/Burn_(skin)])'],
  // An address at a host that begins with "www." is still an e-mail address.
  ['joe@www.acme.test', '[mailto:joe@www.acme.test]'],
  ['help@example.com, help@example.com', '[mailto:help@example.com], [mailto:help@example.com]'],
  ['javascript:alert(1) file:///etc', 'javascript:alert(1) file:///etc'],
])('%s', (text, expected) => {
  expect(opened(text)).toBe(expected);
});
