import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { featuresActions, featuresReducer } from './state/features';
import { withFeatureEnabled } from './withFeatureEnabled';

jest.mock('../Config/AppConfig', () => ({ AppConfig: { FEATURE_OVERRIDES: { enabled: false, values: {} } } }));

const New = ({ name }: { name: string }) => <Text>new {name}</Text>;
const Old = ({ name }: { name: string }) => <Text>old {name}</Text>;
const options = { memoizationKey: 'Screen', featureKey: 'readReceipts', enabled: New, default: Old } as const;

test('follows the flag and passes on its properties', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const store = configureStore({ reducer: { features: featuresReducer } });
  const Screen = withFeatureEnabled(options);
  const page = document.createElement('div');
  await act(() =>
    createRoot(page).render(
      <Provider store={store}>
        <Screen name="chat" />
      </Provider>,
    ),
  );
  expect(page.textContent).toBe('old chat');
  await act(() => store.dispatch(featuresActions.setFeatures({ readReceipts: true })));
  expect(page.textContent).toBe('new chat');
});

test('the memoization key alone decides which component is returned', () => {
  const first = withFeatureEnabled(options);
  expect(withFeatureEnabled({ ...options, featureKey: 'enableGoogleFit', enabled: Old })).toBe(first);
  expect(withFeatureEnabled({ memoizationKey: 'Plain', enabled: New, default: Old })).toBe(Old);
  expect(() => withFeatureEnabled({ ...options, memoizationKey: '' })).toThrow(
    'withFeatureEnabled: memoizationKey is required',
  );
});
