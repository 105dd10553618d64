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

/** What a swipe closes on a phone, Escape closes here. */
function useEscapeToClose({ options, navigation }: Descriptor) {
  const isClosable = options.presentation !== undefined && options.gestureEnabled !== false;
  useEffect(() => {
    if (!isClosable) return;
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key === 'Escape' && !event.isComposing && !hasOpenDialog()) navigation.goBack();
    };
    // Dialogs lie above every route. Their turn comes later, so the one that Escape closes still counts as open.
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
 * The stack in a browser: the top route, and whatever a transparent one leaves to be seen beneath it. The navigation
 * library has a view for this too, but it makes the script before the first screen half as large again.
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
  // Not "display: none": lists would measure themselves as empty and lose their place.
  hidden: { visibility: 'hidden' } as object,
  content: { flex: 1 },
});
