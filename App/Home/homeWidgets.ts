import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { TabScreenProps } from '../Navigation/screenOptions';
import type { LayoutComponent } from './state/layout';

export type HomeWidgetProps = {
  appComponent?: LayoutComponent;
  testId?: string;
  style?: StyleProp<ViewStyle>;
  /** Only on Today. */
  navigation?: TabScreenProps['navigation'];
  route?: TabScreenProps['route'];
  /** Only below a strip of sub-tabs. */
  goToTabByName?: (name: string) => void;
  contentId?: string;
};

type Widgets = Record<string, ComponentType<HomeWidgetProps>>;

/** What the content layout can place on the home, by the names that it uses. */
export const homeWidgets: Widgets = {};

export function receiveWidgets(features: readonly { home?: Readonly<Widgets> }[]): void {
  for (const { home } of features) Object.assign(homeWidgets, home);
}
