import { Children, isValidElement, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOnLayout } from '../Components/layout/useOnLayout';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { play } from './motion';

/** The children by key, and the order of the keys. */
function getChildrenStateFromProps(children: ReactNode) {
  const dict = new Map<string, ReactNode>();
  Children.forEach(children, (child) => {
    if (isValidElement(child)) dict.set(String(child.key), child);
  });
  return { dict, order: [...dict.keys()] };
}

type IntakeTransitionProps = {
  children: ReactNode;
  /** The key of the child that moves up into place when it appears, and up out of sight when it leaves. */
  animatedKey: string;
  style?: StyleProp<ViewStyle>;
};

/** Animates one of its children. While that child leaves, it is drawn above the others. */
export function IntakeTransition({ children, animatedKey, style }: IntakeTransitionProps) {
  const [{ height }, onLayout] = useOnLayout();
  const [position] = useState(() => new Animated.Value(1));
  const { dict, order } = getChildrenStateFromProps(children);
  const seen = useRef(new Map<string, ReactNode>());
  for (const [key, child] of dict) seen.current.set(key, child);

  const [drawn, setDrawn] = useState(order);
  const shown = [...new Set([...drawn, ...order])].sort(
    (one, other) => Number(one === animatedKey) - Number(other === animatedKey),
  );
  const isRunning = drawn.join() !== order.join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each change of the keys
  useLayoutEffect(() => {
    if (!isRunning) return;
    const isArriving = dict.has(animatedKey);
    position.setValue(isArriving ? 0 : 1);
    const rise = Animated.spring(position, { toValue: isArriving ? 1 : 2, damping: 18, useNativeDriver });
    return play(rise, () => {
      position.setValue(1);
      setDrawn(order);
    });
  }, [order.join()]);

  const translateY = position.interpolate({ inputRange: [0, 1, 2], outputRange: [height, 0, -height] });
  return (
    <View style={[style, isRunning && styles.untouchable]} onLayout={onLayout}>
      {shown.map((key) => (
        <Animated.View
          key={key}
          style={[
            style,
            isRunning && [styles.layer, { height }],
            isRunning && key === animatedKey && { transform: [{ translateY }] },
          ]}
        >
          {seen.current.get(key)}
        </Animated.View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  layer: { position: 'absolute', top: 0, left: 0, right: 0 },
});
