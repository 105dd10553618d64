import type { ComponentProps, ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Colors } from '../../Themes/colors';
import { Gradient } from '../pictures/Gradient';
import { Frame, FrameContent } from './Frame';
import { ResponsiveScrollView } from './ResponsiveScrollView';
import { ResponsiveView } from './ResponsiveView';

type Props = Omit<ComponentProps<typeof ResponsiveScrollView>, 'style'> & { footerComponent?: ReactElement };

/** A scrolling page with a fixed footer, towards which the content fades out. */
export function ScrollViewWithFooter({ footerComponent, ...props }: Props) {
  return (
    <Frame style={styles.container}>
      <FrameContent style={styles.fill}>
        <ResponsiveScrollView {...props} style={styles.fill} />
        {footerComponent && (
          <Gradient direction="to bottom" from={`${Colors.appBg}00`} to={Colors.appBg} style={styles.fade} />
        )}
      </FrameContent>
      {footerComponent && <ResponsiveView>{footerComponent}</ResponsiveView>}
    </Frame>
  );
}

export default ScrollViewWithFooter;

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: Colors.appBg },
  fill: { flex: 1 },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 10, pointerEvents: 'none' },
});
