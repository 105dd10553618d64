import { useEffect, useState } from 'react';
import { Dimensions, KeyboardAvoidingView, StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { DevToolsProvider } from './Components/layout/DevToolsProvider';
import { followScrolling } from './Components/layout/lowWindows';
import { followKeyboard } from './Components/web/keyboard';
import { AppConfig } from './Config/AppConfig';
import { initConfig } from './initConfig';
import { NavProvider } from './Navigation/NavProvider';
import { RootContainer } from './Navigation/RootContainer';
import { ScreenBoundary } from './Navigation/ScreenBoundary';
import { errors } from './Platform/errors';
import { GestureRoot } from './Platform/GestureRoot';
import { PaymentProvider } from './Platform/PaymentProvider';
import { appStore } from './Store/store';
import { AppThemeProvider } from './Themes/AppThemeProvider';

let isConfigured = false;
/** Starts while this module loads, so that browsers are usually done with it before the first drawing. */
const configured = initConfig().then(() => {
  isConfigured = true;
});

/** Browsers have no insets, and measuring them would cost an extra drawing. */
const windowMetrics = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
};

export function App() {
  const [isReady, setIsReady] = useState(isConfigured);
  useEffect(() => {
    configured.then(() => setIsReady(true));
  }, []);
  useEffect(followKeyboard, []);
  useEffect(followScrolling, []);
  if (!isReady) return null;

  return (
    <SafeAreaProvider initialMetrics={windowMetrics}>
      <errors.TouchBoundary>
        <KeyboardAvoidingView style={styles.fill} behavior="padding">
          <GestureRoot style={styles.fill}>
            <PaymentProvider publishableKey={AppConfig.STRIPE_PUBLIC_KEY}>
              <AppThemeProvider>
                <DevToolsProvider>
                  <Provider store={appStore}>
                    <NavProvider>
                      <ScreenBoundary route={{ name: 'the app' }}>
                        <RootContainer />
                      </ScreenBoundary>
                    </NavProvider>
                  </Provider>
                </DevToolsProvider>
              </AppThemeProvider>
            </PaymentProvider>
          </GestureRoot>
        </KeyboardAvoidingView>
      </errors.TouchBoundary>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
