import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, Metrics } from '../Themes';
import { lazyScreen } from './lazyScreen';
import { useInertWhileCovered } from './useInertWhileCovered';
import { type StackRoutes, useStackRoutes } from './useStackRoutes';

/** The routes of the root stack, and the index of the one to which the menu belongs. */
export type SideMenuProps = { stackRoutes: StackRoutes; stackIndex: number };

export const STACK_SIDE_MENUS: Readonly<Record<string, ComponentType<SideMenuProps>>> = {
  tabbar: lazyScreen(() => import('./signedInHome').then(({ TabBarSideMenu }) => ({ default: TabBarSideMenu }))),
};

export function routesToStackSideMenus(stackRoutes: StackRoutes = []) {
  return stackRoutes.flatMap(({ key, name }, stackIndex) => {
    const SideMenu = STACK_SIDE_MENUS[name];
    return SideMenu ? [<SideMenu key={key} stackRoutes={stackRoutes} stackIndex={stackIndex} />] : [];
  });
}

type ColumnProps = { style?: StyleProp<ViewStyle>; isCovered: boolean };

function Column({ style, isCovered, children }: ColumnProps & { children: ReactNode }) {
  const column = useInertWhileCovered(isCovered);
  return (
    <View ref={column} testID="stackMenuContainer" style={[styles.column, style]}>
      {children}
    </View>
  );
}

/** The column to the left of the stack, shown while a route in the stack has a side menu. */
export function StackSideMenus(props: ColumnProps) {
  const sideMenus = routesToStackSideMenus(useStackRoutes());
  return sideMenus.length > 0 && <Column {...props}>{sideMenus}</Column>;
}

const styles = StyleSheet.create({
  column: {
    flexDirection: 'row',
    width: 240,
    paddingTop: Metrics.statusBarHeight,
    backgroundColor: Colors.elementsBg,
    borderRightWidth: 1,
    borderRightColor: Colors.separateLine,
    boxShadow: '0 0 10px rgba(0, 0, 0, 0.08)',
    zIndex: 2,
  },
});
