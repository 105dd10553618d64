import type {
  NavigationProp,
  ParamListBase,
  StackActionHelpers,
  StackNavigationState,
  TabNavigationState,
} from '@react-navigation/native';
import type { NativeStackNavigationEventMap, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentProps } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Header } from '../Components/layout/Header';
import type { ParamsOf, TabName } from './routes';

/** Options of a route. The app's header reads its own properties from them, also those that a screen sets while shown. */
export type ScreenOptions = Omit<NativeStackNavigationOptions, 'headerLeft' | 'headerRight'> &
  Omit<Partial<ComponentProps<typeof Header>>, 'title' | 'style'> & {
    __statusBarStyle?: 'light' | 'dark' | 'auto';
    /** Laid over the side menu's column while the route is on top. */
    stackMenuStyle?: StyleProp<ViewStyle>;
  };

export type ScreenNavigation = NavigationProp<
  ParamListBase,
  string,
  string | undefined,
  StackNavigationState<ParamListBase>,
  ScreenOptions,
  NativeStackNavigationEventMap
> &
  StackActionHelpers<ParamListBase>;

/** What a screen of the root stack receives. */
export type ScreenProps<Name extends string = string> = {
  navigation: ScreenNavigation;
  route: { key: string; name: string; params?: ParamsOf<Name> };
};

export type TabNavigation = NavigationProp<
  ParamListBase,
  string,
  undefined,
  TabNavigationState<ParamListBase>,
  ScreenOptions
>;

/** What a tab of the home receives. `tabName` says which of its sub-tabs is open. */
export type TabScreenProps = {
  navigation: TabNavigation;
  route: { key: string; name: TabName; params?: { tabName?: string } };
};
