import {
  CommonActions,
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  NavigationProvider,
  type NavigatorTypeBagBase,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ArrowGroup } from '../Components/forms/ArrowGroup';
import { Frame, FrameContent } from '../Components/layout/Frame';
import { focusOnOpened } from '../Components/web/focus';
import { Colors } from '../Themes';
import { DrawnWhileVisible } from './DrawnWhileVisible';
import type { HomeTabsProps } from './HomeTabs.types';
import { ScreenBoundary } from './ScreenBoundary';
import type { ScreenOptions, TabNavigation } from './screenOptions';
import { edgeOf, tabBarStyles, tabHeader, useTabLabelStyle } from './tabBarLook';
import { Badge, type TabOptions, tabBarBadgeStyle } from './tabs';

type State = TabNavigationState<ParamListBase>;
type Options = TabOptions & Pick<ScreenOptions, '__statusBarStyle' | 'hideBackButton'>;
type Events = { tabPress: { data: undefined; canPreventDefault: true } };
type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, Options, Events, TabNavigation> &
  TabRouterOptions &
  Pick<HomeTabsProps, 'hasBar'>;

/**
 * The tabs in browsers. The navigation library's own view contains everything that phones need, and would make every
 * start a tenth slower.
 */
function TabNavigator({ hasBar, ...props }: Props) {
  const { state, descriptors, navigation, NavigationContent } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    Options,
    Events
  >(TabRouter, props);
  const current = state.routes[state.index]?.key ?? '';
  // A tab is rendered when it is first opened, and kept from then on.
  const [opened, setOpened] = useState([current]);
  if (!opened.includes(current)) setOpened([...opened, current]);

  const scenes = useRef<View>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when another tab is shown
  useLayoutEffect(() => {
    const element = scenes.current as unknown as HTMLElement;
    // After a link in one tab has opened another tab, move the focus there. If the member pressed the tab itself, the
    // focus stays.
    if (element.contains(document.activeElement)) focusOnOpened(element);
  }, [current]);

  function open(route: State['routes'][number]) {
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (route.key === current || event.defaultPrevented) return;
    navigation.dispatch({ ...CommonActions.navigate(route.name, route.params), target: state.key });
  }

  const tabs = state.routes.flatMap(({ key }) => descriptors[key] ?? []);
  return (
    <NavigationContent>
      <Frame style={styles.scene}>
        <FrameContent ref={scenes} style={styles.scene}>
          {tabs
            .filter(({ route }) => opened.includes(route.key))
            .map(({ route, navigation, options, render }) => (
              <View key={route.key} style={[StyleSheet.absoluteFill, route.key !== current && styles.hidden]}>
                <DrawnWhileVisible isVisible={route.key === current}>
                  <Frame style={styles.scene}>
                    {options.headerShown && (
                      <NavigationProvider navigation={navigation} route={route}>
                        {tabHeader({ options })}
                      </NavigationProvider>
                    )}
                    <FrameContent style={styles.scene}>{render()}</FrameContent>
                  </Frame>
                </DrawnWhileVisible>
              </View>
            ))}
        </FrameContent>
        {hasBar && (
          <ArrowGroup role="tablist" style={[tabBarStyles.tabBarStyle, styles.bar]}>
            {tabs.map(({ route, options }) => (
              <TabButton
                key={route.key}
                options={options}
                isSelected={route.key === current}
                onPress={() => open(route)}
              />
            ))}
          </ArrowGroup>
        )}
      </Frame>
    </NavigationContent>
  );
}

type ButtonProps = { options: Options; isSelected: boolean; onPress: () => void };

function TabButton({ options, isSelected, onPress }: ButtonProps) {
  const labelStyle = useTabLabelStyle();
  return (
    <Pressable
      role="tab"
      aria-selected={isSelected}
      aria-label={options.tabBarAccessibilityLabel}
      onPress={onPress}
      style={[tabBarStyles.tabBarItemStyle, styles.item, isSelected && styles.selected, edgeOf(isSelected)]}
    >
      <View style={styles.icon}>
        {options.tabBarIcon?.({ focused: isSelected })}
        {options.tabBarBadge && <Badge style={[styles.badge, tabBarBadgeStyle]} />}
      </View>
      <Text numberOfLines={1} style={[labelStyle, isSelected ? styles.selectedLabel : styles.label]}>
        {options.tabBarLabel}
      </Text>
    </Pressable>
  );
}

type TypeBag = NavigatorTypeBagBase & {
  ParamList: ParamListBase;
  State: State;
  ScreenOptions: Options;
  EventMap: Events;
  NavigationList: Record<string, TabNavigation>;
  Navigator: typeof TabNavigator;
};

const createTabNavigator: () => TypedNavigator<TypeBag> = createNavigatorFactory(TabNavigator);
const Tabs = createTabNavigator();

const screenOptions: Options = { __statusBarStyle: 'auto', hideBackButton: true, headerShown: true };

export function HomeTabs({ tabs, hasBar }: HomeTabsProps) {
  return (
    <Tabs.Navigator hasBar={hasBar} screenOptions={screenOptions} screenLayout={ScreenBoundary}>
      {tabs.map(({ name, component, options }) => (
        <Tabs.Screen key={name} name={name} component={component} options={options} />
      ))}
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({
  scene: { flex: 1 },
  // With "display: none", lists would measure a height of 0 and lose their scroll position.
  hidden: { visibility: 'hidden' } as object,
  bar: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Colors.elementsBorder },
  item: { flex: 1, alignItems: 'center', backgroundColor: Colors.appBg },
  selected: { backgroundColor: Colors.activeTabBackgroundColor },
  icon: { width: 31, height: 28, alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute' },
  label: { color: Colors.tabUnselected },
  // Not `tabSelected`, which is the background colour of the selected tab in dark mode.
  selectedLabel: { color: Colors.darkText },
});
