import {
  type BottomTabBarButtonProps,
  type BottomTabNavigationOptions,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { HeaderWithoutBottomPadding } from '../Components/Header';
import { ResponsiveView } from '../Components/ResponsiveView';
import { useScreenView } from '../Components/useScreenView';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../Themes';
import { LateSpinner, preloadScreens } from './lazyScreen';
import type { ScreenOptions } from './screenOptions';
import { tabBarBadgeStyle, usePrimaryTabs } from './tabs';

const { baseMargin, tabBarHeight } = Metrics;

export const tabBarStyles = StyleSheet.create({
  tabBarStyle: {
    ...ApplicationStyles.shadowBottomLit,
    height: tabBarHeight,
    backgroundColor: Colors.elementsBg,
  },
  tabBarItemStyle: { padding: baseMargin * 0.5, paddingBottom: 3, borderTopWidth: 3 },
  tabBarLabelStyle: {
    ...Fonts.style.bodySmallBold,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: baseMargin * 0.25,
  },
  tabBarIconStyle: { padding: 0 },
});

// The navigator would give it to a view around the button, which knows nothing of the focus.
const { tabBarItemStyle, ...navigatorStyles } = tabBarStyles;

/** The selected tab has a bar along its upper edge. */
export function TabBarButton({ style, ...button }: BottomTabBarButtonProps) {
  const borderTopColor = button['aria-selected'] ? Colors.accent : Colors.elementsBg;
  return <PlatformPressable {...button} style={[style, tabBarItemStyle, { borderTopColor }]} />;
}

type TabOptions = BottomTabNavigationOptions & Pick<ScreenOptions, '__statusBarStyle' | 'hideBackButton'>;

export const screenOptionsForTabs: TabOptions = {
  ...navigatorStyles,
  tabBarBadgeStyle,
  tabBarActiveTintColor: Colors.tabSelected,
  tabBarInactiveTintColor: Colors.tabUnselected,
  tabBarActiveBackgroundColor: Colors.activeTabBackgroundColor,
  tabBarInactiveBackgroundColor: Colors.appBg,
  tabBarLabelPosition: 'below-icon',
  tabBarButton: TabBarButton,
  __statusBarStyle: 'auto',
  header: ({ options }) => (
    <ResponsiveView>
      <HeaderWithoutBottomPadding {...(options as ScreenOptions)} />
    </ResponsiveView>
  ),
  hideBackButton: true,
  headerShown: true,
  freezeOnBlur: true,
};

const Tabs = createBottomTabNavigator();
const noTabBar = () => null;

/** The home of a signed-in member. On wide windows the side menu stands in for the tab bar. */
export function TabBarScreen() {
  const { isSmallScreen } = useScreenView();
  const tabs = usePrimaryTabs();
  useEffect(() => {
    preloadScreens();
  }, []);
  // The navigator takes no empty list, and the layout may still be on its way.
  if (tabs.length === 0) return <LateSpinner />;
  return (
    <Tabs.Navigator tabBar={isSmallScreen ? undefined : noTabBar} screenOptions={screenOptionsForTabs}>
      {tabs.map(({ name, component, options: { tabBarBadge, ...options } }) => (
        <Tabs.Screen
          key={name}
          name={name}
          component={component}
          options={{ ...options, tabBarBadge: tabBarBadge ? '' : undefined }}
        />
      ))}
    </Tabs.Navigator>
  );
}
