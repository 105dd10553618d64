import { NavigationContainer } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { Picker } from '../App/Components/forms/Picker';
import { DevToolsProvider } from '../App/Components/layout/DevToolsProvider';
import { Typography } from '../App/Components/texts/Typography';
import { followKeyboard } from '../App/Components/web/keyboard';
import { Toast } from '../App/Components/windows/Toast';
import { brandMap } from '../App/Config/brands';
import { appSessionReducer } from '../App/Core/state/appSession';
import { followBrowserBack } from '../App/Navigation/browserBack';
import { Colors } from '../App/Themes';
import { AppThemeProvider } from '../App/Themes/AppThemeProvider';
import { ask, asked } from './address';
import { Branding } from './sections/Branding';
import { Buttons } from './sections/Buttons';
import { Cards } from './sections/Cards';
import { Choices } from './sections/Choices';
import { Forms } from './sections/Forms';
import { Headers } from './sections/Headers';
import { Lists } from './sections/Lists';
import { Motion } from './sections/Motion';
import { Pickers } from './sections/Pickers';
import { Pictures } from './sections/Pictures';
import { Pointing } from './sections/Pointing';
import { Texts } from './sections/Texts';
import { Toasts } from './sections/Toasts';
import { Tokens } from './sections/Tokens';
import { WebContent } from './sections/WebContent';
import { Windows } from './sections/Windows';

/** The part of the app's store that the kit uses. */
const store = configureStore({ reducer: { appSession: appSessionReducer } });

/** Every component in all its states, with the theme and language from the address, in the order of the folders. */
export function Kit() {
  useEffect(followBrowserBack, []);
  useEffect(followKeyboard, []);
  return <Page />;
}

const Page = () => (
  <Provider store={store}>
    <NavigationContainer>
      <AppThemeProvider>
        <DevToolsProvider>
          <ScrollView role="main" style={styles.page} contentContainerStyle={styles.content}>
            <Look />
            <Texts />
            <Buttons />
            <Forms />
            <Choices />
            <Pickers />
            <Windows />
            <Toasts />
            <Cards />
            <Lists />
            <Headers />
            <Pictures />
            <Pointing />
            <Branding />
            <Tokens />
            <Motion />
            <WebContent />
          </ScrollView>
          <Toast />
        </DevToolsProvider>
      </AppThemeProvider>
    </NavigationContainer>
  </Provider>
);

const choices = (values: string[]) => values.map((value) => ({ label: value, value }));

const Look = () => (
  <View id="look" style={styles.look}>
    <Typography variant="h1">The kit</Typography>
    <View style={styles.pickers}>
      <Picker
        label="Tenant"
        items={choices(Object.keys(brandMap))}
        value={asked.tenant}
        onValueChange={(tenant) => ask({ tenant })}
      />
      <Picker
        label="Scheme"
        items={choices(['light', 'dark'])}
        value={asked.scheme}
        onValueChange={(scheme) => ask({ scheme })}
      />
      <Picker label="Language" items={choices(['en', 'fr'])} value={asked.lng} onValueChange={(lng) => ask({ lng })} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  content: { width: '100%', maxWidth: 1200, alignSelf: 'center', padding: 16, paddingBottom: 96 },
  look: { gap: 16 },
  pickers: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
});
