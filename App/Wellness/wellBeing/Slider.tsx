import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { useOnLayout } from '../../Components/layout/useOnLayout';
import { useScreenView } from '../../Components/layout/useScreenView';
import { gradientStyle } from '../../Components/pictures/Gradient';
import { device } from '../../Platform/device';
import { impactLight } from '../../Platform/haptics';
import { Colors, Metrics } from '../../Themes';
import { fadeIn } from './animationConfiguration';

/** On lower screens, charts and recommendations don't fit on one page. */
const LOWEST_PAGE = 566;

/** The height of the last slider with a `bottomCta`, so that the next one can be drawn at once. */
let rememberedHeight = 0;

type Props = {
  /** Each slide is a page. `limitedSpace` is true if it must fit the height of the screen. */
  slides: readonly { key: string; draw: (limitedSpace: boolean) => ReactNode }[];
  /** How much of the next page is visible. */
  slideOffset: number;
  bottomCta?: ReactNode;
  isScrollEnabled: boolean;
};

/** Pages below each other. In browsers, and where they don't fit, they are one long page. */
export function Slider({ slides, slideOffset, bottomCta, isScrollEnabled }: Props) {
  const [{ height: measured }, onLayout] = useOnLayout();
  const { isBigScreen } = useScreenView();
  const [scroll] = useState(() => new Animated.Value(0));
  const position = useRef(0);
  const hasCta = Boolean(bottomCta);

  const height = measured || (hasCta && rememberedHeight) || undefined;
  const page = height && Math.max(height - slideOffset, LOWEST_PAGE);
  const isPaging = device.platform !== 'web' && page !== LOWEST_PAGE;

  useEffect(() => {
    if (!measured) return;
    if (measured !== rememberedHeight) fadeIn();
    if (hasCta) rememberedHeight = measured;
  }, [measured, hasCta]);

  useEffect(() => {
    const listener = scroll.addListener(({ value }) => {
      const next = page && isPaging ? Math.round(value / page) : 0;
      if (next !== position.current) impactLight();
      position.current = next;
    });
    return () => scroll.removeListener(listener);
  }, [scroll, page, isPaging]);

  return (
    <View style={styles.pager}>
      <View style={styles.pager} onLayout={onLayout}>
        <Animated.ScrollView
          scrollEventThrottle={1}
          onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scroll } } }], { useNativeDriver: false })}
          snapToInterval={isPaging ? page : undefined}
          snapToAlignment="start"
          decelerationRate="fast"
          disableIntervalMomentum
          showsVerticalScrollIndicator={false}
          scrollEnabled={isScrollEnabled}
          contentContainerStyle={!page && styles.whole}
          testID="slider"
        >
          <NetworkWrapper loading={!page}>
            {slides.map(({ key, draw }, index) => (
              <View
                key={key}
                style={[
                  styles.slide,
                  isPaging && { height: page, paddingBottom: 0, paddingRight: Metrics.baseMargin },
                  isBigScreen && styles.apart,
                  index === slides.length - 1 && { marginBottom: slideOffset },
                ]}
              >
                {draw(isPaging)}
              </View>
            ))}
          </NetworkWrapper>
        </Animated.ScrollView>
        <View pointerEvents="none" style={[styles.shade, { height: slideOffset }]} />
      </View>
      {bottomCta}
      {page && isPaging && <Dots count={slides.length} position={Animated.divide(scroll, page)} />}
    </View>
  );
}

/** Shows which page is open: its dot is darker and larger. */
const Dots = ({ count, position }: { count: number; position: Animated.AnimatedInterpolation<number> }) => (
  <View style={styles.dots} pointerEvents="none">
    {Array.from({ length: count }, (_, index) => {
      const size = position.interpolate({
        inputRange: [index - 2, index, index + 2],
        outputRange: [6, 8, 6],
        extrapolate: 'clamp',
      });
      const backgroundColor = position.interpolate({
        inputRange: [index - 1, index, index + 1],
        outputRange: [Colors.deactivatedElementBg, Colors.text, Colors.deactivatedElementBg],
        extrapolate: 'clamp',
      });
      // biome-ignore lint/suspicious/noArrayIndexKey: dots never change their order
      return <Animated.View key={index} style={[styles.dot, { width: size, height: size, backgroundColor }]} />;
    })}
  </View>
);

const { baseMargin, statusBarHeight, navBarHeight } = Metrics;

const styles = StyleSheet.create({
  pager: { flex: 1 },
  whole: { flexGrow: 1, justifyContent: 'center' },
  slide: { flexGrow: 1, alignSelf: 'stretch', paddingBottom: baseMargin },
  apart: { marginTop: baseMargin * 4 },
  shade: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    ...gradientStyle(`to bottom, ${Colors.appBg}00, ${Colors.appBg}99 30%, ${Colors.appBg}`),
  },
  dots: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: baseMargin / 2,
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: statusBarHeight + navBarHeight,
  },
  dot: { marginVertical: 2, borderRadius: 4 },
});
