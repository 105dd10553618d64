import { useEffect, useRef } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, Text, TouchableWithoutFeedback, View } from 'react-native';
import { device } from '../../Platform/device';
import { systemLook } from '../../Platform/systemLook';
import { Colors, Fonts, Metrics } from '../../Themes';
import { useOnLayout } from '../layout/useOnLayout';
import { Icon } from '../pictures/Icon';
import { BottomSheet, type BottomSheetHandle, type BottomSheetProps } from './BottomSheet';
import type { SheetMotion } from './sheetMotion';

const { baseMargin, statusBarHeight, bottomSpace } = Metrics;
const ARROW = 25;

export type IntakeBottomSheetProps = Omit<BottomSheetProps, 'ref' | 'snapPoints' | 'HeaderComponent' | 'onSnap'> & {
  /** If true, the closed sheet shows its header at the bottom of the screen. If false, the sheet opens by itself. */
  inline?: boolean;
  title?: string;
  onOpen?: () => void;
  onClose?: () => void;
};

/** A sheet for answer forms that need more space than the conversation offers. */
export function IntakeBottomSheet({ inline = true, title, style, onOpen, onClose, ...props }: IntakeBottomSheetProps) {
  const sheet = useRef<BottomSheetHandle>(null);
  const room = systemLook.useRoom();
  const [{ height: headerHeight }, onHeaderLayout] = useOnLayout();
  const top = inline || device.platform !== 'android' ? statusBarHeight + baseMargin : baseMargin;
  const bottom = room.height - (inline ? headerHeight : 0);

  const before = useRef({ headerHeight: -1, inline });
  useEffect(() => {
    // Turning the phone or resizing the window must not close a sheet in which the member is typing.
    const isOnlyResized = before.current.headerHeight === headerHeight && before.current.inline === inline;
    before.current = { headerHeight, inline };
    sheet.current?.updateSnapPoints([top, bottom], isOnlyResized);
    if (inline || isOnlyResized) return;
    const opening = setTimeout(() => sheet.current?.open());
    return () => clearTimeout(opening);
  }, [headerHeight, inline, top, bottom]);

  return (
    <>
      {inline && <View style={{ width: room.width, maxWidth: '100%', height: headerHeight }} />}
      <BottomSheet
        {...props}
        ref={sheet}
        style={[{ maxHeight: room.height - top }, style]}
        onSnap={(index) => [onOpen, onClose][index]?.()}
        HeaderComponent={(openness, isOpen) => (
          <SheetHeader
            title={title}
            openness={openness}
            isOpen={isOpen}
            onPress={() => sheet.current?.toggle()}
            onLayout={onHeaderLayout}
          />
        )}
      />
    </>
  );
}

type SheetHeaderProps = {
  title?: string;
  openness: SheetMotion['openness'];
  isOpen: boolean;
  onPress: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
};

function SheetHeader({ title, openness, isOpen, onPress, onLayout }: SheetHeaderProps) {
  const rotate = openness.interpolate({
    inputRange: [0, 0.45, 0.5, 0.55, 1],
    outputRange: ['0deg', '0deg', '90deg', '180deg', '180deg'],
  });
  return (
    <TouchableWithoutFeedback onPress={onPress}>
      <View
        style={[styles.header, isOpen && styles.openHeader]}
        onLayout={onLayout}
        role="button"
        aria-label={title}
        aria-expanded={isOpen}
      >
        <Text style={styles.title}>{title}</Text>
        <Animated.View style={[styles.arrow, { transform: [{ rotate }] }]}>
          <Icon variant="material" src="arrow-up" size={ARROW} color="text" />
        </Animated.View>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  header: {
    backgroundColor: Colors.elementsBg,
    boxShadow: '0px -1px 3px rgba(0, 0, 0, 0.15)',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    paddingTop: 2 * baseMargin,
    // Keeps the title of the closed sheet clear of the system's bar at the bottom of the screen.
    paddingBottom: 2 * baseMargin + 0.7 * bottomSpace,
    paddingHorizontal: 2 * baseMargin + ARROW,
  },
  // The open sheet's title has left the system's bar, so the content moves up over that space.
  openHeader: { marginBottom: -0.7 * bottomSpace },
  title: { ...Fonts.style.h4, color: Colors.text, textAlign: 'center' },
  arrow: { position: 'absolute', top: 1.75 * baseMargin, right: 2 * baseMargin, width: ARROW, height: ARROW },
});

export default IntakeBottomSheet;
