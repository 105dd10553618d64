import { ValidationRegex } from './ValidationRegex';

test.each([
  'lee@acme.test',
  "o'hara+one@mail.acme.test",
  'Zoé@ACME.test',
  '"lee at work"@acme.test',
  'lee@-acme.test',
  'lee@[999.1.1.1]',
])('%s is an e-mail address', (address) => {
  expect(address).toMatch(ValidationRegex.email);
});

test.each([
  '',
  'lee',
  'lee@acme',
  'lee@acme.t',
  'lee@acme.t3st',
  'lee@ac_me.test',
  '.lee@acme.test',
  'lee.@acme.test',
  'le..e@acme.test',
  'le e@acme.test',
  'lee@acme.test ',
  'lee@[1.1.1.1234]',
])('"%s" is not an e-mail address', (address) => {
  expect(address).not.toMatch(ValidationRegex.email);
});
