import { Children, cloneElement, isValidElement, type ReactNode, useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { Colors, Images, Metrics } from '../Themes';
import { navigate, pop } from './navigation';
import type { SideMenuProps } from './stackSideMenus';
import { Badge, type Tab, usePrimaryTabs, useSecondaryTabs } from './tabs';
import type { StackRoute } from './useStackRoutes';

const { baseMargin } = Metrics;

/** The name of the tab that a route shows, or of the route itself if it has no tabs. */
export function stackRouteToName({ name, state }: StackRoute): string {
  return state?.routes[state.index ?? 0]?.name ?? name;
}

/**
 * The selected item is the route right above the menu's own route, if the menu lists it. Otherwise it is the one that
 * the menu's own route shows.
 */
export function getSelectedMenuItemName(
  itemNames: readonly string[],
  { stackRoutes, stackIndex }: SideMenuProps,
): string | undefined {
  const above = stackRoutes[stackIndex + 1];
  const selected = above && itemNames.includes(above.name) ? above : stackRoutes[stackIndex];
  return selected && stackRouteToName(selected);
}

function handleNavigate(itemName: string, { stackRoutes, stackIndex }: SideMenuProps) {
  const routesAbove = stackRoutes.length - 1 - stackIndex;
  if (routesAbove > 0) pop(routesAbove);
  navigate(itemName);
}

type ItemProps = { name: string; options: Tab['options']; focused?: boolean; onPress: () => void };

export function MenuItem({ name, options, focused = false, onPress }: ItemProps) {
  const [isHovered, setIsHovered] = useState(false);
  return (
    <Pressable
      testID={`menuItem-${name}`}
      role="button"
      aria-label={options.tabBarAccessibilityLabel}
      {...{ 'aria-current': focused ? 'page' : undefined }}
      onPress={onPress}
      onHoverIn={() => setIsHovered(true)}
      onHoverOut={() => setIsHovered(false)}
      style={[styles.item, isHovered && styles.hovered, focused && styles.focused]}
    >
      {options.tabBarIcon?.({ focused })}
      <Typography color={focused || isHovered ? 'darkText' : 'dim'} variant={focused ? 'subheaderBold' : 'subheader'}>
        {options.tabBarLabel ?? options.title ?? name}
      </Typography>
      {options.tabBarBadge && <Badge testID={`menuItemBadge-${name}`} />}
    </Pressable>
  );
}

type NavListProps = {
  items?: readonly Tab[];
  selectedItemName?: string;
  onItemPress?: (name: string) => void;
  testID?: string;
};

export function MenuNavList({ items = [], selectedItemName, onItemPress, testID }: NavListProps) {
  return (
    <View testID={testID} style={styles.list}>
      {items.map(({ name, options }) => (
        <MenuItem
          key={name}
          name={name}
          options={options}
          focused={name === selectedItemName}
          onPress={() => onItemPress?.(name)}
        />
      ))}
    </View>
  );
}

const Logo = () => (
  <View style={styles.logo}>
    <Image source={Images.logoLockup} resizeMode="contain" style={styles.logoImage} />
  </View>
);
const Divider = () => <View style={styles.divider} />;
const ExpandingSpace = () => <View style={styles.expandingSpace} />;

type MenuProps = SideMenuProps & { children: ReactNode; testID?: string };

/** A column of lists, which learn from it which item is selected and where the items lead. */
export function Menu({ children, testID, ...position }: MenuProps) {
  const parts = Children.toArray(children).filter((part) => isValidElement<NavListProps>(part));
  const itemNames = parts.flatMap(({ props }) => props.items?.map(({ name }) => name) ?? []);
  const selectedItemName = getSelectedMenuItemName(itemNames, position);
  return (
    // The menu is taller than a phone in landscape.
    <ScrollView testID={testID} style={styles.menu} contentContainerStyle={styles.parts} role="navigation">
      {parts.map((part) =>
        cloneElement(part, { selectedItemName, onItemPress: (name: string) => handleNavigate(name, position) }),
      )}
    </ScrollView>
  );
}
Menu.Logo = Logo;
Menu.Divider = Divider;
Menu.NavList = MenuNavList;
Menu.ExpandingSpace = ExpandingSpace;

/** Replaces the tab bar on wide windows. */
export function TabBarSideMenu(position: SideMenuProps) {
  const primary = usePrimaryTabs();
  const secondary = useSecondaryTabs();
  return (
    <Menu {...position}>
      <Menu.Logo />
      <Menu.Divider />
      <Menu.NavList items={primary} />
      <Menu.ExpandingSpace />
      <Menu.Divider />
      <Menu.NavList items={secondary} />
    </Menu>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, position: 'relative' },
  parts: { flexGrow: 1 },
  logo: { marginHorizontal: baseMargin, marginVertical: 24 },
  logoImage: { width: '100%', height: AppConfig.LOGO_HEIGHT },
  divider: {
    height: 0,
    marginHorizontal: baseMargin,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separateLine,
  },
  expandingSpace: { flexGrow: 1 },
  list: { marginVertical: baseMargin },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRightWidth: 3,
    borderRightColor: 'transparent',
  },
  hovered: { backgroundColor: Colors.activeTabBackgroundColor, borderRightColor: Colors.activeTabBackgroundColor },
  focused: { backgroundColor: Colors.activeTabBackgroundColor, borderRightColor: Colors.accent },
});
