import { Pressable, StyleSheet, View } from 'react-native';
import { StyledH3 } from '../Components/texts/Typography';
import { navigate } from './navigation';
import type { ScreenOptions } from './screenOptions';
import { type StackRoute, useStackRoutes } from './useStackRoutes';

export const routeIsASubNavigator = ({ state }: StackRoute) => state?.type === 'tab' || state?.type === 'drawer';

function labelOf({ name, params }: StackRoute): string {
  const { title, screenUri } = (params ?? {}) as Record<string, string | undefined>;
  return title ?? screenUri ?? name;
}

type CrumbProps = { route: StackRoute; selected: boolean; label?: string };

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

export function TabCrumbs({ route: { state } }: { route: StackRoute }) {
  return (
    <View>
      {state?.routes.map((route, index) => (
        <Crumb key={route.key} route={route} selected={index === state.index} />
      ))}
    </View>
  );
}

type Props = { descriptors: Readonly<Record<string, { options: ScreenOptions }>> };

/** Shows testers all routes of the stack, from bottom to top. */
export function DebugCrumbs({ descriptors }: Props) {
  const stackRoutes = useStackRoutes();
  if (stackRoutes.length === 0) return null;
  return (
    <View testID="debugCrumbs" style={styles.bar}>
      {stackRoutes.map((route) => (
        <Crumb
          key={route.key}
          route={route}
          selected
          label={route.key ? descriptors[route.key]?.options.title : undefined}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', width: '100%', padding: 20, backgroundColor: 'pink' },
  crumb: { marginRight: 10 },
});
