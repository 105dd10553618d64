import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { BusyLayer } from '../Components/windows/BusyLayer';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { Colors, Metrics } from '../Themes';

type Props = {
  children?: ReactNode;
  /** Of the column. Lists reach from edge to edge; texts and forms take `accountStyles.column`. */
  style?: StyleProp<ViewStyle>;
  /** Stays in sight below what scrolls. */
  footer?: ReactNode;
  /** A change is on its way, and nothing may be pressed. */
  isBusy?: boolean;
};

/** What the account screens have in common: the notice that the device is offline, and a column that scrolls. */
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

/** As wide as what stands above it. A plain object: in a browser the button's own margin would win over a registered style. */
export const wideButton = { marginHorizontal: 0 };
