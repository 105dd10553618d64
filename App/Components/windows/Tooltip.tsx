import { type ReactNode, useCallback, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { placeTooltip } from '../../Core/placeTooltip';
import { Colors } from '../../Themes/colors';
import { Metrics } from '../../Themes/metrics';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';
import { ModalWindow } from './ModalWindow';

type TooltipProps = {
  /** The content of the bubble. */
  content: ReactNode;
  /** The element that opens the bubble. */
  children: ReactNode;
  disabled?: boolean;
  testID?: string;
  analyticsName?: string;
  /** The name for screen readers if the children are only a picture. */
  label?: string;
  /** The name in analytics for the press that closes the bubble. */
  closingName?: string;
  onOpen?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

const POINTER = 13;

/** Opens a bubble beside its children when they are pressed. The next press anywhere closes it. */
export function Tooltip({
  content,
  children,
  disabled,
  testID,
  analyticsName,
  label,
  closingName,
  onOpen,
  containerStyle,
}: TooltipProps) {
  const anchorView = useRef<View>(null);
  const [anchor, setAnchor] = useState({ x: 0, y: 0, width: 0, height: 0 });
  const [visible, setVisible] = useState(false);
  const window = useWindowDimensions();

  const measure = useCallback(() => {
    anchorView.current?.measureInWindow((x, y, width, height) => setAnchor({ x, y, width, height }));
  }, []);
  const toggle = () => {
    measure();
    if (!visible) onOpen?.();
    setVisible(!visible);
  };

  const width = Math.min(0.9 * Metrics.screenWidth, window.width);
  const { x, y } = placeTooltip(anchor, window, width);
  const isAbove = anchor.y > y;

  return (
    <View ref={anchorView} onLayout={measure} style={containerStyle} testID={testID} collapsable={false}>
      <TessarinTouchableOpacity
        testID="toggle"
        disabled={disabled}
        activeOpacity={1}
        analyticsName={analyticsName}
        aria-label={label}
        aria-expanded={visible}
        onPress={toggle}
      >
        {children}
      </TessarinTouchableOpacity>
      <ModalWindow visible={visible} animationType="fade" onRequestClose={toggle} testID="modal">
        <TessarinTouchableOpacity
          activeOpacity={1}
          analyticsName={closingName}
          onPress={toggle}
          style={TooltipStyles.container}
        >
          <View
            style={[
              TooltipStyles.pointer,
              { left: anchor.x + anchor.width / 2 - POINTER },
              isAbove ? { top: anchor.y - POINTER } : { top: anchor.y + anchor.height - 2 },
              isAbove && TooltipStyles.down,
            ]}
          />
          <View
            testID="tooltip"
            style={[
              TooltipStyles.tooltip,
              { width, left: x + 10 },
              isAbove ? { bottom: window.height - y } : { top: y },
            ]}
          >
            {content}
          </View>
        </TessarinTouchableOpacity>
      </ModalWindow>
    </View>
  );
}

const TooltipStyles = StyleSheet.create({
  container: { flex: 1 },
  tooltip: {
    position: 'absolute',
    backgroundColor: Colors.tabSelected,
    padding: 1.2 * Metrics.baseMargin,
    borderRadius: Metrics.baseMargin,
  },
  pointer: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftWidth: POINTER,
    borderRightWidth: POINTER,
    borderBottomWidth: POINTER,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: Colors.tabSelected,
  },
  down: { transform: [{ rotate: '180deg' }] },
});

export default Tooltip;
