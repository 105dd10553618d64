import type {
  ParamListBase,
  StackActionHelpers,
  StackNavigationState,
  StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { NativeStackNavigationEventMap } from '@react-navigation/native-stack';
import type { ScreenOptions } from './screenOptions';

type Builder = ReturnType<
  typeof useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    ScreenOptions,
    NativeStackNavigationEventMap
  >
>;

/** The routes of the stack, and how to render each. */
export type SceneStackProps = Pick<Builder, 'state' | 'descriptors' | 'describe' | 'navigation'>;
