import {
  type BottomTabBarButtonProps,
  type BottomTabNavigationOptions,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { Colors } from '../Themes';
import type { HomeTabsProps } from './HomeTabs.types';
import { ScreenBoundary } from './ScreenBoundary';
import type { ScreenOptions } from './screenOptions';
import { edgeOf, tabBarStyles, tabHeader, useTabLabelStyle } from './tabBarLook';
import { tabBarBadgeStyle } from './tabs';

// The navigator would apply this style to a view around the button, which doesn't know whether the tab is selected.
const { tabBarItemStyle, ...navigatorStyles } = tabBarStyles;

export function TabBarButton({ style, ...button }: BottomTabBarButtonProps) {
  return <PlatformPressable {...button} style={[style, tabBarItemStyle, edgeOf(button['aria-selected'] === true)]} />;
}

type TabOptions = BottomTabNavigationOptions & Pick<ScreenOptions, '__statusBarStyle' | 'hideBackButton'>;

export const screenOptionsForTabs: TabOptions = {
  ...navigatorStyles,
  tabBarBadgeStyle,
  // Not `tabSelected`, which is the background colour of the selected tab in dark mode.
  tabBarActiveTintColor: Colors.darkText,
  tabBarInactiveTintColor: Colors.tabUnselected,
  tabBarActiveBackgroundColor: Colors.activeTabBackgroundColor,
  tabBarInactiveBackgroundColor: Colors.appBg,
  tabBarLabelPosition: 'below-icon',
  // There is no room for larger letters.
  tabBarAllowFontScaling: false,
  tabBarButton: TabBarButton,
  __statusBarStyle: 'auto',
  header: tabHeader,
  hideBackButton: true,
  headerShown: true,
};

const Tabs = createBottomTabNavigator();
const noTabBar = () => null;

export function HomeTabs({ tabs, hasBar }: HomeTabsProps) {
  const tabBarLabelStyle = useTabLabelStyle();
  return (
    <Tabs.Navigator
      tabBar={hasBar ? undefined : noTabBar}
      screenOptions={{ ...screenOptionsForTabs, tabBarLabelStyle }}
      screenLayout={ScreenBoundary}
    >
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
