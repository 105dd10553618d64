import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigatorTypeBagBase,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { NativeStackNavigationEventMap } from '@react-navigation/native-stack';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenView } from '../Components/layout/useScreenView';
import { setAlertsAside } from '../Platform/alert';
import { useAppSelector } from '../Store/hooks';
import { DebugCrumbs } from './DebugCrumbs';
import { selectDescriptorOfCurrentRoute } from './navigation';
import { CALL_ROUTES } from './routes';
import { SceneStack } from './SceneStack';
import type { ScreenNavigation, ScreenOptions } from './screenOptions';
import { StackSideMenus } from './stackSideMenus';

type State = StackNavigationState<ParamListBase>;
type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  State,
  ScreenOptions,
  NativeStackNavigationEventMap,
  ScreenNavigation
> &
  StackRouterOptions;

/** `navigate` goes back to a route that is already in the stack, instead of opening it a second time. */
const ReturningStackRouter: typeof StackRouter = (options) => {
  const router = StackRouter(options);
  return {
    ...router,
    getStateForAction: (state, action, routes) =>
      router.getStateForAction(
        state,
        action.type === 'NAVIGATE'
          ? { ...action, payload: { ...action.payload, pop: action.payload.pop ?? true } }
          : action,
        routes,
      ),
  };
};

/** The stack of all full screens. On wide windows, the side menus of its routes are to its left. */
function CustomStackNavigator(props: Props) {
  const { state, descriptors, describe, navigation, NavigationContent } = useNavigationBuilder<
    State,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    ScreenOptions,
    NativeStackNavigationEventMap
  >(ReturningStackRouter, props);
  const { isSmallScreen } = useScreenView();
  const showDebugCrumbs = useAppSelector(({ app }) => app.showDebugCrumbs);
  const { stackMenuStyle, presentation } = selectDescriptorOfCurrentRoute(descriptors, state.routes)?.options ?? {};
  // Such a screen covers the whole window.
  const isMenuCovered = presentation === 'containedTransparentModal';
  const hasCall = state.routes.some(({ name }) => CALL_ROUTES.includes(name));
  // Browsers show alerts above every screen, so an older one would hide the buttons for answering the call.
  useLayoutEffect(() => (hasCall ? setAlertsAside() : undefined), [hasCall]);
  return (
    <NavigationContent>
      <View style={styles.shell}>
        {!isSmallScreen && <StackSideMenus style={stackMenuStyle} isCovered={isMenuCovered} />}
        <View role="main" style={styles.stack}>
          {showDebugCrumbs && <DebugCrumbs descriptors={descriptors} />}
          <SceneStack state={state} descriptors={descriptors} describe={describe} navigation={navigation} />
        </View>
      </View>
    </NavigationContent>
  );
}

type TypeBag = NavigatorTypeBagBase & {
  ParamList: ParamListBase;
  State: State;
  ScreenOptions: ScreenOptions;
  EventMap: NativeStackNavigationEventMap;
  NavigationList: Record<string, ScreenNavigation>;
  Navigator: typeof CustomStackNavigator;
};

export const createCustomStackNavigator: () => TypedNavigator<TypeBag> = createNavigatorFactory(CustomStackNavigator);

const styles = StyleSheet.create({
  shell: { flex: 1, flexDirection: 'row', width: '100%', height: '100%' },
  stack: { flex: 1, flexDirection: 'column' },
});
