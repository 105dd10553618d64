import { blankSecrets } from './blankSecrets';

test.each([
  ['query', 'https://a.ca/x?lng=fr&token=abc.def&page=2', 'https://a.ca/x?lng=fr&token=***&page=2'],
  ['fragment', 'https://a.ca/#access_token=abc&state=xyz', 'https://a.ca/#access_token=***&state=***'],
  ['query inside the fragment', 'https://a.ca/#/in?code=123', 'https://a.ca/#/in?code=***'],
  ['socket address', 'wss://chat.a.ca/ws?tessarin_jwt=a%26b', 'wss://chat.a.ca/ws?tessarin_jwt=***'],
  ['any case', '?Access_Token=abc', '?Access_Token=***'],
  ['only a query', 'password=hunter2&x=1', 'password=***&x=1'],
  [
    'address in an address',
    '?to=https%3A%2F%2Fa.ca%3Fcode%3D123%26x%3D1',
    '?to=https%3A%2F%2Fa.ca%3Fcode%3D***%26x%3D1',
  ],
  ['message', 'GET https://a.ca/?token=abc failed', 'GET https://a.ca/?token=*** failed'],
  ['keys that only have the same ending', '?postal_code=H2X&country_state=QC', '?postal_code=H2X&country_state=QC'],
  ['text without an address', 'the code is 5 = five', 'the code is 5 = five'],
])('%s', (_, text, expected) => {
  expect(blankSecrets(text)).toBe(expected);
});
