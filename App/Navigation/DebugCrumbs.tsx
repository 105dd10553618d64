import type { NavigationRoute, ParamListBase } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { StyledH3 } from '../Components/Typography';
import { navigate } from './navigation';
import type { ScreenOptions } from './screenOptions';
import type { StackRoutes } from './stackSideMenus';

type Route = Omit<NavigationRoute<ParamListBase, string>, 'key'> & { key?: string };

export const routeIsASubNavigator = ({ state }: Route) => state?.type === 'tab' || state?.type === 'drawer';

function labelOf({ name, params }: Route): string {
  const { title, screenUri } = (params ?? {}) as Record<string, string | undefined>;
  return title ?? screenUri ?? name;
}

type CrumbProps = { route: Route; selected: boolean; label?: string };

export function Crumb({ route, selected, label = labelOf(route) }: CrumbProps) {
  if (routeIsASubNavigator(route)) return <TabCrumbs route={route} />;
  return (
    <Pressable style={styles.crumb} onPress={() => navigate(route.name, route.params)}>
      <StyledH3>
        {selected ? '> ' : '  '}
        {label}
      </StyledH3>
    </Pressable>
  );
}

export function TabCrumbs({ route: { state } }: { route: Route }) {
  return (
    <View>
      {state?.routes.map((route, index) => (
        <Crumb key={route.key} route={route} selected={index === state.index} />
      ))}
    </View>
  );
}

type Props = { stackRoutes: StackRoutes; descriptors: Readonly<Record<string, { options: ScreenOptions }>> };

/** For testers: every route of the stack, from the bottom to the top. */
export function DebugCrumbs({ stackRoutes, descriptors }: Props) {
  if (stackRoutes.length === 0) return null;
  return (
    <View testID="debugCrumbs" style={styles.bar}>
      {stackRoutes.map((route) => (
        <Crumb key={route.key} route={route} selected label={descriptors[route.key]?.options.title} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', width: '100%', padding: 20, backgroundColor: 'pink' },
  crumb: { marginRight: 10 },
});
