import { pageOrigin } from './pageOrigin';

test.each([
  ['https://pages.example/a?b#c', 'https://pages.example'],
  ['http://localhost:4000/', 'http://localhost:4000'],
  ['https://pages.example@evil.example/', 'https://evil.example'],
  ['https://pages.example.evil.example', 'https://pages.example.evil.example'],
  // Browsers ignore spaces and line breaks in a scheme.
  [' java\nscript:alert(1)', undefined],
  ['data:text/html,hello', undefined],
  ['blob:https://pages.example/1', undefined],
  ['about:blank', undefined],
  ['/page', undefined],
  [undefined, undefined],
])('%s has the origin %s', (address, expected) => {
  expect(pageOrigin(address)).toBe(expected);
});
