import { DefaultTheme, NavigationContainer, type NavigationState, type ParamListBase } from '@react-navigation/native';
import { type ComponentProps, useEffect } from 'react';
import { AppConfig } from '../Config/AppConfig';
import { Colors } from '../Themes';
import { followBrowserBack } from './browserBack';
import { createScreenFocusTracker, navigationRef, onFocus, setStatusBarStyle } from './navigation';
import type { ScreenOptions } from './screenOptions';

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Colors.appBg } };
const trackFocus = createScreenFocusTracker({ focus: onFocus });

function onStateChange(state: NavigationState | undefined) {
  if (!state) return;
  trackFocus(state);
  const options: ScreenOptions | undefined = navigationRef.getCurrentOptions();
  setStatusBarStyle(options?.__statusBarStyle);
}

/** Provides the navigation state to the whole app. */
export function NavProvider(props: ComponentProps<typeof NavigationContainer>) {
  useEffect(followBrowserBack, []);
  return (
    <NavigationContainer<ParamListBase>
      theme={theme}
      ref={navigationRef}
      onStateChange={onStateChange}
      documentTitle={{ formatter: () => AppConfig.PRODUCT_NAME_WEB }}
      // Otherwise, links to routes would put the routes and their parameters into the address bar.
      linking={{ enabled: false, prefixes: [] }}
      {...props}
    />
  );
}
