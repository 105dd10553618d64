import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { BusyLayer } from '../Components/windows/BusyLayer';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { Colors, Metrics } from '../Themes';

type Props = {
  children?: ReactNode;
  /** The style of the column. Lists are as wide as the screen; texts and forms use `accountStyles.column`. */
  style?: StyleProp<ViewStyle>;
  /** Stays visible below the part that scrolls. */
  footer?: ReactNode;
  /** A change is being sent, and every control is blocked. */
  isBusy?: boolean;
};

/** The frame of all account screens: a notice when the device is offline, and a column that scrolls. */
export function AccountPage({ children, style, footer, isBusy = false }: Props) {
  return (
    <NoticeBarContainer>
      <ResponsiveScrollView
        style={accountStyles.page}
        contentContainerInnerStyle={[accountStyles.aboveEdge, style]}
        bounces={false}
        keyboardShouldPersistTaps="handled"
      >
        {children}
      </ResponsiveScrollView>
      {footer}
      <BusyLayer isShown={isBusy} />
    </NoticeBarContainer>
  );
}

const { baseMargin, bottomSpace } = Metrics;

export const accountStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  aboveEdge: { paddingBottom: baseMargin + bottomSpace },
  column: { padding: baseMargin, gap: baseMargin },
  picture: { alignSelf: 'center', width: '100%', maxWidth: 320, height: 180 },
});

/**
 * Makes a button as wide as the fields above it. In browsers, a registered style would lose against the button's own
 * margin.
 */
export const wideButton = { marginHorizontal: 0 };
