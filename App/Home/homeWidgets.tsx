import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Boundary } from '../Components/layout/Boundary';
import type { TabScreenProps } from '../Navigation/screenOptions';
import type { LayoutComponent } from './state/layout';

export type HomeWidgetProps = {
  appComponent?: LayoutComponent;
  testId?: string;
  style?: StyleProp<ViewStyle>;
  /** Only set on Today. */
  navigation?: TabScreenProps['navigation'];
  route?: TabScreenProps['route'];
  /** Only set below a row of sub-tabs. */
  goToTabByName?: (name: string) => void;
  contentId?: string;
};

type Widgets = Record<string, ComponentType<HomeWidgetProps>>;

/** All widgets that the content layout can place on the home, by its names for them. */
export const homeWidgets: Widgets = {};

/** Catches a widget's errors, so that the others stay. */
function withBoundary(name: string, Widget: ComponentType<HomeWidgetProps>) {
  return function GuardedWidget(props: HomeWidgetProps) {
    return (
      <Boundary name={name} drawnFrom={props.appComponent}>
        <Widget {...props} />
      </Boundary>
    );
  };
}

export function receiveWidgets(features: readonly { home?: Readonly<Widgets> }[]): void {
  for (const [name, Widget] of features.flatMap(({ home = {} }) => Object.entries(home))) {
    homeWidgets[name] = withBoundary(name, Widget);
  }
}
