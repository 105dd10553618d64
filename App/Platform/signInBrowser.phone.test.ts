import { signInBrowser } from './signInBrowser';

const mockPhone = {
  hasValidAuth0InstanceWithConfiguration: async () => false,
  initializeAuth0WithConfiguration: jest.fn(async () => true),
  getBundleIdentifier: async () => 'co.tessarin.member',
  webAuth: jest.fn(),
};
jest.mock('react-native-auth0/src/specs/NativeA0Auth0', () => ({
  __esModule: true,
  get default() {
    return mockPhone;
  },
}));
jest.mock('react-native-auth0', () => jest.requireActual('react-native-auth0/src/Auth0'));

const request = {
  issuer: 'https://id.example.org',
  clientId: 'app',
  scope: 'openid offline_access',
  audience: 'https://api.example.org',
  connection: null,
  silent: false,
  ephemeral: true,
  parameters: { prompt: 'login' },
};

test('the tokens are not bound to a key, and a refusal has the message of the provider', async () => {
  const message = 'The server did not let them in. CAUSE: Failed to run login actions.';
  mockPhone.webAuth.mockRejectedValue({ code: 'access_denied', message });
  await expect(signInBrowser.authorize(request)).rejects.toMatchObject({
    code: 'access_denied',
    message: 'Failed to run login actions.',
  });
  const [clientId, domain, , isBoundToKey] = mockPhone.initializeAuth0WithConfiguration.mock.calls[0] as unknown[];
  expect([clientId, domain, isBoundToKey]).toEqual(['app', 'id.example.org', false]);
});
