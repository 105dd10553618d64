import { guardLink } from './linkGuard';
import { openToLinks } from './testScreens';

openToLinks('conversation', 'carePlan', 'habitDetailScreen', 'helpDocument', 'embeddedUrlWithAuth', 'addPayment');
openToLinks('signupEnrolmentCode', 'commitment', 'infoWarning_needHelp', 'cmsScreen', 'promotedContent');

const page = 'https://help.example/page';

test.each([
  ['a conversation', 'conversation', { channelId: 'ep1' }],
  ['a shared habit', 'habitDetailScreen', { id: '7', services: 'habits', share: true }],
  ['a help page', 'helpDocument', { uri: page }],
  ['a page that needs headers', 'embeddedUrlWithAuth', { uri: page, headers: { 'X-Page': '1' } }],
  ['a payment that waits for the member', 'addPayment', { chargeId: 'ch_1' }],
  ['a sign-up', 'signupEnrolmentCode', { code: 'ABC' }],
  ['a tab', 'mindTab', { tabName: 'Toolkits - Mind' }],
  ['the end of a health profile', 'commitment', {}],
])('%s opens with all its parameters', (_, route, params) => {
  expect(guardLink(route, params)).toEqual(params);
});

test.each([
  ['a gate', 'consent', {}],
  ['the lock', 'applock', {}],
  ['the next step after a second factor', 'mandatoryMFAScreen', {}],
  ['the log of requests', 'networkLogger', {}],
  ['a faked call', 'incomingCall', { caller: 'Nurse' }],
  ['a faked success', 'verifyNewEmailResult', { success: 'true', email: 'thief@bad.example' }],
  ['a script for a frame', 'helpDocument', { uri: 'javascript:alert(1)' }],
  ['a hidden script', 'embeddedUrlWithAuth', { uri: ' java\nscript:alert(1)' }],
  ['a page in a data address', 'cmsScreen', { uri: 'data:text/html,<script>1</script>' }],
  ['another site’s page in place of an article', 'cmsScreen', { uri: page }],
  ['a file', 'promotedContent', { uri: 'file:///etc/passwd' }],
  ['a record in place of an address', 'helpDocument', { uri: { toString: 'x' } }],
])('%s does not open', (_, route, params) => {
  expect(guardLink(route, params)).toBeUndefined();
});

test.each([
  ['texts and buttons of a warning', 'infoWarning_needHelp', { errorConfig: 'x' }, {}],
  [
    'records and lists',
    'carePlan',
    { carePlan: { note: 'Stop your pills' }, list: [1], channelId: 'ep1' },
    { channelId: 'ep1' },
  ],
  ['functions', 'helpDocument', { uri: page, onEvent: () => {} }, { uri: page }],
  ['texts in place of functions', 'helpDocument', { uri: page, onEvent: 'x' }, { uri: page }],
  [
    'parameters that would leave no way back',
    'cmsScreen',
    { id: 'a1', hideNavigation: true, onMessage: 'x' },
    { id: 'a1' },
  ],
  ['headers for other pages', 'helpDocument', { uri: page, headers: { Authorization: 'x' } }, { uri: page }],
  ['headers that are not texts', 'embeddedUrlWithAuth', { uri: page, headers: { a: {} } }, { uri: page }],
])('%s are removed', (_, route, params, expected) => {
  expect(guardLink(route, params)).toEqual(expected);
});
