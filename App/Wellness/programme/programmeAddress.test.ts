import { I18n } from '../../I18n/I18n';
import { programmeAddress } from './IcbtPortalScreen';

test.each([
  ['a first visit', {}, '?lang=en&theme=qel-light#access_token=t'],
  ['with a coach', { isGuided: true }, '?lang=en&theme=qel-light&features=guided#access_token=t'],
  [
    'continuing from a stored page',
    { isGuided: true, page: 'https://k.example/a?b=c&d' },
    '?lang=en&theme=qel-light&features=guided&redirect_uri=https://k.example/a?b=c&d#access_token=t',
  ],
])('the address of the guided programme: %s', (_, visitor, expected) => {
  const address = programmeAddress({ isGuided: false, accessToken: 't', ...visitor });
  expect(address).toMatch(/\/en\/home\?/);
  expect(address.slice(address.indexOf('?'))).toBe(expected);
});

test('a language without its own home page gets the English one', () => {
  jest.replaceProperty(I18n, 'locale', 'es');
  expect(programmeAddress({ isGuided: false })).toMatch(/\/en\/home\?lang=en/);
});
