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

/** The options of a route. They include the props of the app's header, which a screen can also set while it is open. */
export type ScreenOptions = Omit<NativeStackNavigationOptions, 'headerLeft' | 'headerRight'> &
  Omit<Partial<ComponentProps<typeof Header>>, 'title' | 'style'> & {
    __statusBarStyle?: 'light' | 'dark' | 'auto';
    /** Styles for the side menu while the route is on top. */
    stackMenuStyle?: StyleProp<ViewStyle>;
  };

/** What a screen can do to itself. It opens others with `navigate` from `navigation.ts`, whose names are checked. */
export type ScreenNavigation = Omit<
  NavigationProp<
    ParamListBase,
    string,
    string | undefined,
    StackNavigationState<ParamListBase>,
    ScreenOptions,
    NativeStackNavigationEventMap
  >,
  'navigate'
> &
  Pick<StackActionHelpers<ParamListBase>, 'pop'>;

/** The props of screens in the root stack. */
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

/** The props of tabs. `tabName` is the sub-tab that is open. */
export type TabScreenProps = {
  navigation: TabNavigation;
  route: { key: string; name: TabName; params?: { tabName?: string } };
};
