import { startTransition, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { useScreenView } from '../Components/layout/useScreenView';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { AppConfig } from '../Config/AppConfig';
import { _Sprig } from '../Core/surveys';
import { Cobranding, selectCobrand } from '../Messaging/Cobranding';
import { RootScreens } from '../Navigation/routes';
import type { TabScreenProps } from '../Navigation/screenOptions';
import { useAppSelector } from '../Store/hooks';
import { ApplicationStyles, Colors, Metrics } from '../Themes';
import { selectLayoutState } from './state/content';
import { TopDown } from './TopDown';
import { HomeBanner } from './today/HomeBanner';
import { useAppComponentMapper } from './useAppComponentMapper';

/** Three widgets fill a phone's screen. The others are drawn a moment later, so that members see these sooner. */
const DRAWN_AT_ONCE = 3;
const FIRST_LOOK_MILLISECONDS = 50;

/** The first tab: the widgets that the content layout has for this member, one below the other. */
export function TodayScreen({ navigation, route }: TabScreenProps) {
  const layout = useAppSelector(selectLayoutState);
  const widgetOf = useAppComponentMapper();
  const components = layout?.screens?.find(
    ({ mobile_scene_key }) => mobile_scene_key === RootScreens.today,
  )?.components;

  const hasCobrand = useAppSelector(selectCobrand) !== undefined;
  const { isSmallScreen } = useScreenView();
  const [isWaiting, setIsWaiting] = useState(false);
  const [areAllDrawn, setAreAllDrawn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setAreAllDrawn(true)), FIRST_LOOK_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);
  const widgets = useMemo(
    () =>
      components?.flatMap((component) => {
        const { id, mobile_component_name: name } = component;
        const Widget = widgetOf(component);
        const style = [styles.widget, name === 'AppLaunchpad' && styles.inset];
        return Widget
          ? [<Widget key={id} {...{ navigation, route }} appComponent={component} testId={name} style={style} />]
          : [];
      }) ?? [],
    [components, widgetOf, navigation, route],
  );

  // Without dependencies on purpose: the survey service itself decides which members it asks, and how often.
  useEffect(() => _Sprig.track('MX_APP_LAUNCH'));

  return (
    <View style={[ApplicationStyles.screen.tabContainer, styles.page]}>
      {!isSmallScreen && <HomeBanner />}
      <ResponsiveScrollView
        wrapIntoView
        footer={
          // The logo is at the bottom, and would move when more widgets appear above it.
          areAllDrawn &&
          !isWaiting &&
          (AppConfig.TESSARIN_BRANDING_ENABLED || hasCobrand) && (
            <View style={styles.footer}>
              <Cobranding />
              <TessarinBranding />
            </View>
          )
        }
      >
        {isSmallScreen && <HomeBanner />}
        <TopDown widgets={areAllDrawn ? widgets : widgets.slice(0, DRAWN_AT_ONCE)} onWaiting={setIsWaiting} />
      </ResponsiveScrollView>
      <NoticeBarContainer inline />
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.appBg },
  widget: { marginVertical: baseMargin },
  inset: { paddingHorizontal: baseMargin },
  footer: {
    width: '100%',
    marginTop: baseMargin,
    marginBottom: -1,
    backgroundColor: Colors.elementsBg,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.elementsBorder,
  },
});
