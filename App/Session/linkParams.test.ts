import { parseBranchParams, reportedParams } from './linkParams';

test.each([
  [
    'one slash at each end',
    { $deeplink_path: '/conversation/', channelId: 'ep1' },
    'conversation',
    { channelId: 'ep1' },
  ],
  [
    'names after an encoded "&"',
    { $deeplink_path: 'signupEnrolmentCode', 'amp;code': 'A' },
    'signupEnrolmentCode',
    { code: 'A' },
  ],
  [
    'the app’s own scheme',
    { '+non_branch_link': 'TESSARIN://action/login?connection=acme' },
    'action/login',
    { connection: 'acme' },
  ],
  ['a web address', { '+non_branch_link': 'https://app.example/wcChallenge?id=4#top' }, 'wcChallenge', { id: '4' }],
  ['a value that has both', { id: '1', '+non_branch_link': 'tessarin://wcChallenge?id=2' }, 'wcChallenge', { id: '2' }],
  [
    'a bad percent sign',
    { '+non_branch_link': 'tessarin://cmsScreen?title=50%&id=a%20b' },
    'cmsScreen',
    { title: '50%', id: 'a b' },
  ],
  [
    'equals signs in a value',
    { '+non_branch_link': 'tessarin://verifyemail?token=e30==' },
    'verifyemail',
    { token: 'e30==' },
  ],
  ['nothing from other parameters', { '+clicked_branch_link': false }, '', {}],
])('reads %s', (_, params, path, expected) => {
  const link = parseBranchParams(params);
  expect(link.path).toBe(path);
  expect(link.props).toMatchObject(expected);
});

test('reports never contain a token or a code', () => {
  const secret = 'eyJuZXdfZW1haWwi';
  const reported = reportedParams({
    id: '7',
    token: secret,
    code: secret,
    '~referring_link': `https://link.example/x?token=${secret}&lng=fr`,
    '+non_branch_link': `tessarin://verifyemail?token=${secret}`,
    $fallback: `https://link.example/?to=${encodeURIComponent(`https://app.example?code=${secret}`)}`,
    custom: { token: secret },
  });
  expect(JSON.stringify(reported)).not.toContain(secret);
  expect(reported).toMatchObject({ id: '7', '~referring_link': 'https://link.example/x?token=***&lng=fr' });
});
