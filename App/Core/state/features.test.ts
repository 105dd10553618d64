const mockAppConfig = { FEATURE_OVERRIDES: { enabled: false, values: { readReceipts: true } } };
jest.mock('../../Config/AppConfig', () => ({ AppConfig: mockAppConfig }));

type Features = typeof import('./features');

function load(enabled = false): Features {
  jest.resetModules();
  mockAppConfig.FEATURE_OVERRIDES.enabled = enabled;
  return require('./features');
}

test("starts with the defaults and the configuration's overrides", () => {
  expect(load().INITIAL_STATE).toMatchObject({ readReceipts: false, pronounDisplay: true, promotedContent: {} });
  expect(load(true).INITIAL_STATE).toMatchObject({ readReceipts: true, pronounDisplay: true });
});

test('the configuration overrides the flag service at once, and a tester with the next batch', () => {
  const { featuresReducer, featuresActions } = load(true);
  let state = featuresReducer(undefined, featuresActions.setFeatures({ readReceipts: false, enableGoogleFit: true }));
  expect(state).toMatchObject({ readReceipts: true, enableGoogleFit: true });
  state = featuresReducer(state, featuresActions.setOverrides({ readReceipts: false }));
  expect(state.readReceipts).toBe(false);
  state = featuresReducer(state, featuresActions.setFeatures({}));
  expect(state.readReceipts).toBe(true);
});

test('a later override keeps earlier ones, and a reset restores only the last batch of flags', () => {
  const { featuresReducer, featuresActions } = load();
  const state = [
    featuresActions.setOverrides({ readReceipts: true, enableGoogleFit: true }),
    featuresActions.setOverrides({ pronounDisplay: false }),
    featuresActions.setLdFlags({ readReceipts: false }),
  ].reduce(featuresReducer, undefined);
  expect(state).toMatchObject({ readReceipts: true, enableGoogleFit: true, overrides: { pronounDisplay: false } });
  expect(featuresReducer(state, featuresActions.resetFeatures())).toMatchObject({
    readReceipts: false,
    enableGoogleFit: true,
    pronounDisplay: false,
    overrides: {},
  });
});
