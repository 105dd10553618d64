import { NavigationProvider } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Frame, FrameContent } from '../Components/layout/Frame';
import { Colors } from '../Themes';
import { DrawnWhileVisible } from './DrawnWhileVisible';
import type { SceneStackProps } from './SceneStack.types';
import type { ScreenOptions } from './screenOptions';
import { useInertWhileCovered } from './useInertWhileCovered';

type Descriptor = SceneStackProps['descriptors'][string];

const isTransparent = ({ presentation }: ScreenOptions) =>
  presentation === 'transparentModal' || presentation === 'containedTransparentModal';

const hasOpenDialog = () => document.querySelector('dialog[open], [aria-modal="true"]') !== null;

/** Escape closes the routes that a swipe closes on a phone. */
function useEscapeToClose({ options, navigation }: Descriptor) {
  const isClosable = options.presentation !== undefined && options.gestureEnabled !== false;
  useEffect(() => {
    if (!isClosable) return;
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && !event.isComposing && !hasOpenDialog()) navigation.goBack();
    };
    // Listen in the capture phase, before dialogs do: they lie above all routes, and the one that Escape closes must
    // still count as open here.
    document.addEventListener('keydown', onKeyDown, true);
    return () => document.removeEventListener('keydown', onKeyDown, true);
  }, [isClosable, navigation]);
}

type SceneProps = { descriptor: Descriptor; isFocused: boolean; isVisible: boolean };

function Scene({ descriptor, isFocused, isVisible }: SceneProps) {
  const { navigation, options, route } = descriptor;
  const scene = useInertWhileCovered(!isFocused, { isScreen: true });
  return (
    <View
      ref={scene}
      style={[StyleSheet.absoluteFill, !isTransparent(options) && styles.opaque, !isVisible && styles.hidden]}
    >
      <DrawnWhileVisible isVisible={isVisible || !options.freezeOnBlur}>
        <Frame style={styles.content}>
          {options.headerShown && (
            <NavigationProvider navigation={navigation} route={route}>
              {options.header?.({ navigation, options, route })}
            </NavigationProvider>
          )}
          <FrameContent style={[styles.content, options.contentStyle]}>{descriptor.render()}</FrameContent>
        </Frame>
      </DrawnWhileVisible>
    </View>
  );
}

/**
 * The stack in browsers: the top route, and any route visible below a transparent one. The navigation library's own
 * view would make the first script half as large again.
 */
export function SceneStack({ state, descriptors }: SceneStackProps) {
  const scenes = state.routes.flatMap(({ key }) => descriptors[key] ?? []);
  const lowestVisible = scenes.findLastIndex(({ options }) => !isTransparent(options));
  useEscapeToClose(scenes[state.index] as Descriptor);
  return (
    <View style={styles.stack}>
      {scenes.map((descriptor, index) => (
        <Scene
          key={descriptor.route.key}
          descriptor={descriptor}
          isFocused={index === state.index}
          isVisible={index >= lowestVisible}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { flex: 1 },
  opaque: { backgroundColor: Colors.appBg },
  // With "display: none", lists would measure a height of 0 and lose their scroll position.
  hidden: { visibility: 'hidden' } as object,
  content: { flex: 1 },
});
