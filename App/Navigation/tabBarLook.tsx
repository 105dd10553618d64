import { StyleSheet, useWindowDimensions } from 'react-native';
import { HeaderWithoutBottomPadding } from '../Components/layout/Header';
import { ResponsiveView } from '../Components/layout/ResponsiveView';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../Themes';
import type { ScreenOptions } from './screenOptions';

const { baseMargin, tabBarHeight } = Metrics;

export const tabBarStyles = StyleSheet.create({
  tabBarStyle: {
    ...ApplicationStyles.shadowBottomLit,
    height: tabBarHeight,
    // Like the tabs, because phones show it below them.
    backgroundColor: Colors.appBg,
  },
  // Five French labels need the full width of a small phone.
  tabBarItemStyle: { paddingTop: baseMargin * 0.5, paddingBottom: 3, paddingHorizontal: 2, borderTopWidth: 3 },
  tabBarLabelStyle: {
    ...Fonts.style.bodySmallBold,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: baseMargin * 0.25,
  },
  tabBarIconStyle: { padding: 0 },
});

/** Below this width, French labels need smaller letters. */
const NARROW = 340;
const smaller = { fontSize: Fonts.size.captionBold };

export function useTabLabelStyle() {
  const { width } = useWindowDimensions();
  return width < NARROW ? { ...tabBarStyles.tabBarLabelStyle, ...smaller } : tabBarStyles.tabBarLabelStyle;
}

/** The selected tab has a coloured bar at its top. */
export const edgeOf = (isSelected: boolean) => ({ borderTopColor: isSelected ? Colors.accent : Colors.elementsBg });

/** Passes a tab's options to the header as props, including those that its screen sets while it is open. */
export const tabHeader = ({ options }: { options: object }) => (
  <ResponsiveView>
    <HeaderWithoutBottomPadding {...(options as ScreenOptions)} />
  </ResponsiveView>
);
