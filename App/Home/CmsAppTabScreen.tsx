import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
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
import type { TabScreenProps } from '../Navigation/screenOptions';
import { useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { HeaderTabs } from './HeaderTabs';
import { selectLayoutState } from './state/content';
import { type LayoutScreen, TabScreens } from './state/layout';
import { shouldRenderComponent } from './state/serviceFilter';
import { useAppComponentMapper } from './useAppComponentMapper';

/** The sub-tabs that this member sees, each with the widget that fills it. */
function useVisibleTabs(screen?: LayoutScreen) {
  const eligibleServices = useAppSelector(selectEligibleServices);
  const hasEpisodes = useAppSelector(selectHasEpisodes);
  const hasCompletedCarePlans = useAppSelector(selectHasCompletedCarePlans);
  const newContent = useAppSelector(selectHasUnreadChannels);
  const weeklyActiveMinutes = useAppSelector(({ features }) => features.weeklyActiveMinutes);
  const widgetOf = useAppComponentMapper();

  return useMemo(() => {
    const { inbox, carePlans } = TabScreens.chat;
    /** What members have been given stays in reach when the service that it came from has ended. */
    const isKept = (name: string) =>
      (name === inbox && hasEpisodes) ||
      (name === carePlans && hasCompletedCarePlans) ||
      (name === TabScreens.move.challenges && AppConfig.BRAND_ID === 'rodevavuv' && weeklyActiveMinutes);

    return (screen?.tabs ?? [])
      .filter(({ name, service_filter }) => shouldRenderComponent(service_filter, eligibleServices) || isKept(name))
      .map((tab) => ({
        ...tab,
        Widget: widgetOf(tab.component),
        extraProps: tab.name === inbox ? { newContent } : undefined,
      }))
      .filter(({ Widget }) => Widget);
  }, [screen, eligibleServices, hasEpisodes, hasCompletedCarePlans, newContent, weeklyActiveMinutes, widgetOf]);
}

type Props = TabScreenProps & {
  /** In place of the route's own. */
  tabName?: string;
};

/** A tab of the home that is made of sub-tabs. Which of them is open stands in the route, so that links can lead there. */
export function CmsAppTabScreen({ navigation, route, tabName = route.params?.tabName }: Props) {
  const layout = useAppSelector(selectLayoutState);
  const tabs = useVisibleTabs(layout?.screens?.find(({ mobile_scene_key }) => mobile_scene_key === route.name));
  const active = tabs.find(({ name }) => name === tabName) ?? tabs[0];
  const firstName = tabs[0]?.name;

  // Not by navigating: a layout that arrives late would pull the member over from the tab they have gone on to.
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
    <View style={styles.page}>
      <HeaderTabs tabs={tabs} activeTabName={tabName} onPress={goToTabByName} />
      <NoticeBarContainer>
        <View style={styles.content} testID={active?.component.mobile_component_name}>
          {active?.Widget && (
            <active.Widget
              key={active.component.id}
              appComponent={active.component}
              goToTabByName={goToTabByName}
              contentId={active.component.data?.id}
            />
          )}
        </View>
      </NoticeBarContainer>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  content: { flex: 1, minHeight: Metrics.baseMargin },
});
