import { type ComponentType, type ReactNode, useMemo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { CmsAppTabScreen } from '../Home/CmsAppTabScreen';
import type { LayoutScreen } from '../Home/state/layout';
import { type EligibleServices, shouldRenderComponent } from '../Home/state/serviceFilter';
import { TodayScreen } from '../Home/TodayScreen';
import { I18n } from '../I18n/I18n';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import {
  selectEligibleServices,
  selectHasBeenInCare,
  selectHasLayout,
  selectHasUnreadChannels,
  selectLayoutScreens,
} from './memberState';
import { RootScreens, type TabName } from './routes';
import type { TabScreenProps } from './screenOptions';
import { findScreen } from './screens';
import { TabIcon } from './TabIcon';

export type TabOptions = {
  title?: string;
  tabBarLabel?: string;
  tabBarIcon?: (state: { focused: boolean }) => ReactNode;
  /** True shows a dot for unread messages. */
  tabBarBadge?: true | null;
  tabBarAccessibilityLabel?: string;
  headerShown?: boolean;
};

/** An item of the tab bar or the side menu. */
export type Tab = { name: string; tabBarIconName?: string | null; options: TabOptions };
type TabComponent = ComponentType<TabScreenProps>;
export type PrimaryTab = Tab & { name: TabName; component: TabComponent };
type PrimaryScreen = { name: TabName; component: TabComponent; options?: TabOptions };

/** The screen of each tab. The content layout decides which tabs exist, and their order. */
export const primaryScreens: readonly PrimaryScreen[] = [
  { name: RootScreens.today, component: TodayScreen, options: { headerShown: false } },
  { name: RootScreens.move, component: CmsAppTabScreen },
  { name: RootScreens.mind, component: CmsAppTabScreen },
  { name: RootScreens.chat, component: CmsAppTabScreen },
  { name: RootScreens.browse, component: CmsAppTabScreen },
];

export function withTabBarIcons<Entry extends Tab>(tabs: readonly Entry[]): Entry[] {
  return tabs.map((tab) => ({
    ...tab,
    options: {
      ...tab.options,
      tabBarIcon: ({ focused }) => <TabIcon name={tab.tabBarIconName ?? tab.name} focused={focused} />,
    },
  }));
}

export type Member = {
  eligibleServices?: EligibleServices;
  hasBeenInCare: boolean;
  hasUnreadChannels: boolean;
};

/** The member's tabs, in the order of the layout. */
export function primaryTabs(
  layoutScreens: readonly LayoutScreen[],
  { eligibleServices, hasBeenInCare, hasUnreadChannels }: Member,
  screens = primaryScreens,
): PrimaryTab[] {
  const isForMember = ({ mobile_scene_key, service_filter }: LayoutScreen) =>
    shouldRenderComponent(service_filter, eligibleServices) || (mobile_scene_key === RootScreens.chat && hasBeenInCare);
  const known = layoutScreens.filter(({ mobile_scene_key }) => screens.some(({ name }) => name === mobile_scene_key));
  const visible = known.some(isForMember)
    ? known.filter(isForMember)
    : // If a member may see no tab at all, Today explains what they can do about it.
      known.filter(({ mobile_scene_key }) => mobile_scene_key === RootScreens.today);

  const tabs = new Map<TabName, PrimaryTab>();
  for (const { mobile_scene_key, title, nav_icon_name } of visible) {
    const screen = screens.find(({ name }) => name === mobile_scene_key);
    // Two tabs with the same name would crash the navigator, so use only the first one.
    if (!screen || tabs.has(screen.name)) continue;
    const isUnread = screen.name === RootScreens.chat && hasUnreadChannels;
    const ownTitle = `NavigationNameOverwrite.${screen.name}`;
    const label = I18n.exists(ownTitle) ? I18n.t(ownTitle) : title || screen.name;
    tabs.set(screen.name, {
      name: screen.name,
      component: screen.component,
      tabBarIconName: nav_icon_name,
      options: {
        ...screen.options,
        title: label,
        tabBarLabel: label,
        tabBarBadge: isUnread ? true : null,
        // The label mentions unread messages, because screen readers don't announce the dot.
        tabBarAccessibilityLabel: isUnread ? `${label}, ${I18n.t('ConversationScreen.unreadMessages')}` : undefined,
      },
    });
  }
  return withTabBarIcons([...tabs.values()]);
}

/** Routes of the root stack that only the side menu lists. */
export function secondaryTabs(eligibleServices: EligibleServices = {}): Tab[] {
  const tabs: Tab[] = [{ name: 'account', options: { tabBarLabel: I18n.t('AccountScreen.title') } }];
  if (eligibleServices.wellbeing_index_assessment) {
    tabs.push({ name: 'wellBeingIndex', options: { tabBarLabel: I18n.t('WellBeingIndexScreen.title') } });
  }
  return withTabBarIcons(tabs);
}

/** If the layout has nothing for a member, they still need to reach their account and sign out. */
const onlyToday = (): LayoutScreen[] => [{ mobile_scene_key: RootScreens.today, title: I18n.t('Navigation.today') }];

export function usePrimaryTabs(): PrimaryTab[] {
  const hasLayout = useAppSelector(selectHasLayout);
  const layoutScreens = useAppSelector(selectLayoutScreens);
  const eligibleServices = useAppSelector(selectEligibleServices);
  const hasBeenInCare = useAppSelector(selectHasBeenInCare);
  const hasUnreadChannels = useAppSelector(selectHasUnreadChannels);
  return useMemo(() => {
    const member = { eligibleServices, hasBeenInCare, hasUnreadChannels };
    const tabs = primaryTabs(layoutScreens, member);
    return tabs.length > 0 || !hasLayout ? tabs : primaryTabs(onlyToday(), member);
  }, [hasLayout, layoutScreens, eligibleServices, hasBeenInCare, hasUnreadChannels]);
}

export function useSecondaryTabs(): Tab[] {
  const eligibleServices = useAppSelector(selectEligibleServices);
  // Leave out items whose screens don't exist in this app.
  return useMemo(() => secondaryTabs(eligibleServices).filter(({ name }) => findScreen(name)), [eligibleServices]);
}

/** The dot for unread messages. */
export function Badge({ style, ...view }: ViewProps) {
  return <View {...view} style={[styles.badge, style]} />;
}

const dot = Metrics.baseMargin / 2;

const styles = StyleSheet.create({
  badge: {
    top: 0,
    right: 0,
    width: dot,
    minWidth: dot,
    maxWidth: dot,
    height: dot,
    borderRadius: dot / 2,
    backgroundColor: Colors.errorSnackBarBg,
  },
});

export const tabBarBadgeStyle = { ...StyleSheet.flatten(styles.badge), top: 5, right: -13 };
