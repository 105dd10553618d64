import type { NavigationRoute, ParamListBase } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { lazyScreen } from './lazyScreen';

export type StackRoutes = readonly NavigationRoute<ParamListBase, string>[];

/** Where a side menu stands: all routes of the root stack, and which of them it belongs to. */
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
