import { useCallback, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Frame, FrameContent } from '../Components/layout/Frame';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { AppConfig } from '../Config/AppConfig';
import { _Analytics } from '../Core/analytics';
import { _Sprig } from '../Core/surveys';
import {
  selectEligibleServices,
  selectHasCompletedCarePlans,
  selectHasEpisodes,
  selectHasUnreadChannels,
} from '../Navigation/memberState';
import { RootScreens } from '../Navigation/routes';
import type { TabScreenProps } from '../Navigation/screenOptions';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { HeaderTabs } from './HeaderTabs';
import { HelpButtonComponent } from './HelpButtonComponent';
import { selectLayoutState } from './state/content';
import { type LayoutScreen, TabScreens } from './state/layout';
import { shouldRenderComponent } from './state/serviceFilter';
import { useAppComponentMapper } from './useAppComponentMapper';
import { type TabButton, TabButtonContext } from './useTabButton';

/** The sub-tabs that this member sees, with their widgets. */
function useVisibleTabs(screen?: LayoutScreen) {
  const eligibleServices = useAppSelector(selectEligibleServices);
  const hasEpisodes = useAppSelector(selectHasEpisodes);
  const hasCompletedCarePlans = useAppSelector(selectHasCompletedCarePlans);
  const newContent = useAppSelector(selectHasUnreadChannels);
  const weeklyActiveMinutes = useAppSelector(({ features }) => features.weeklyActiveMinutes);
  const widgetOf = useAppComponentMapper();

  return useMemo(() => {
    const { inbox, carePlans } = TabScreens.chat;
    /** Members keep access to past conversations and care plans, even when the service behind them has ended. */
    const isKept = (name: string) =>
      (name === inbox && hasEpisodes) ||
      (name === carePlans && hasCompletedCarePlans) ||
      (name === TabScreens.move.challenges && AppConfig.BRAND_ID === 'rodevavuv' && weeklyActiveMinutes);

    return (
      (screen?.tabs ?? [])
        .filter(({ name, service_filter }) => shouldRenderComponent(service_filter, eligibleServices) || isKept(name))
        .map((tab) => ({
          ...tab,
          Widget: widgetOf(tab.component),
          extraProps: tab.name === inbox ? { newContent } : undefined,
        }))
        // The layout may name widgets that this version of the app doesn't have.
        .filter(({ Widget }) => Widget !== undefined)
    );
  }, [screen, eligibleServices, hasEpisodes, hasCompletedCarePlans, newContent, weeklyActiveMinutes, widgetOf]);
}

const help: TabButton = () => <HelpButtonComponent />;

/**
 * The header shows the open sub-tab's button, or else, on the Mind tab, the help button. Returns the setter of that
 * button.
 */
function useHeaderButton({ navigation, route }: TabScreenProps) {
  const [own, setOwn] = useState<{ button?: TabButton }>({});
  const headerRight = own.button ?? (route.name === RootScreens.mind ? help : undefined);
  useLayoutEffect(() => navigation.setOptions({ headerRight }), [navigation, headerRight]);
  return useCallback((button?: TabButton) => setOwn({ button }), []);
}

type Props = TabScreenProps & {
  /** Replaces the `tabName` of the route. */
  tabName?: string;
};

/** A home tab with sub-tabs. The open one is a parameter of the route, so that links can lead to it. */
export function CmsAppTabScreen({ navigation, route, tabName = route.params?.tabName }: Props) {
  const layout = useAppSelector(selectLayoutState);
  const tabs = useVisibleTabs(layout?.screens?.find(({ mobile_scene_key }) => mobile_scene_key === route.name));
  const active = tabs.find(({ name }) => name === tabName) ?? tabs[0];
  const firstName = tabs[0]?.name;

  const showButton = useHeaderButton({ navigation, route });
  // `navigate` would be wrong here: when a layout arrives late, it would pull the member back from another tab.
  const goToTabByName = (name: string) => name && navigation.setParams({ tabName: name });

  useEffect(() => {
    if (!tabName && firstName) navigation.setParams({ tabName: firstName });
  }, [tabName, firstName, navigation]);

  useEffect(() => {
    if (!tabName) return;
    _Analytics.trackScreen(tabName);
    _Sprig.track(`SCREEN_VIEW_${tabName}`);
  }, [tabName]);

  return (
    <Frame style={styles.page}>
      <HeaderTabs tabs={tabs} activeTabName={tabName} onPress={goToTabByName} />
      <FrameContent style={styles.content}>
        <NoticeBarContainer>
          <View style={styles.content} testID={active?.component.mobile_component_name}>
            <TabButtonContext value={showButton}>
              {active?.Widget && (
                <active.Widget
                  key={active.component.id}
                  appComponent={active.component}
                  goToTabByName={goToTabByName}
                  contentId={active.component.data?.id}
                />
              )}
            </TabButtonContext>
          </View>
        </NoticeBarContainer>
      </FrameContent>
    </Frame>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  content: { flex: 1, minHeight: Metrics.baseMargin },
});
