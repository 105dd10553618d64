import type { ComponentProps, ReactElement } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '../Themes/colors';
import { ResponsiveScrollView } from './ResponsiveScrollView';
import { ResponsiveView } from './ResponsiveView';

type Props = Omit<ComponentProps<typeof ResponsiveScrollView>, 'style'> & { footerComponent?: ReactElement };

/** A scrolling page over a footer that stays, under which the content fades out. */
export function ScrollViewWithFooter({ footerComponent, ...props }: Props) {
  return (
    <View style={styles.container}>
      <View style={styles.fill}>
        <ResponsiveScrollView {...props} style={styles.fill} />
        {footerComponent && <View style={[styles.fade, gradient as ViewStyle]} />}
      </View>
      {footerComponent && <ResponsiveView>{footerComponent}</ResponsiveView>}
    </View>
  );
}

export default ScrollViewWithFooter;

// Phones know the property under its trial name only, browsers under its own.
const backgroundImage = `linear-gradient(to bottom, ${Colors.appBg}00, ${Colors.appBg})`;
const gradient: object = { backgroundImage, experimental_backgroundImage: backgroundImage };

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: Colors.appBg },
  fill: { flex: 1 },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 10, pointerEvents: 'none' },
});
