import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Boundary } from '../Components/layout/Boundary';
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

/** One that fails leaves the others standing. */
function walled(name: string, Widget: ComponentType<HomeWidgetProps>) {
  return function WalledWidget(props: HomeWidgetProps) {
    return (
      <Boundary name={name} drawnFrom={props.appComponent}>
        <Widget {...props} />
      </Boundary>
    );
  };
}

export function receiveWidgets(features: readonly { home?: Readonly<Widgets> }[]): void {
  for (const [name, Widget] of features.flatMap(({ home = {} }) => Object.entries(home))) {
    homeWidgets[name] = walled(name, Widget);
  }
}
