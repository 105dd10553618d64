import { useMemo } from 'react';
import { StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { Icon } from '../../Components/pictures/Icon';
import type { DrawingProps } from '../../Components/pictures/Svg.types';
import { Typography } from '../../Components/texts/Typography';
import { _Analytics } from '../../Core/analytics';
import { selectEligibleServices } from '../../Navigation/memberState';
import { navigate } from '../../Navigation/navigation';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import type { HomeWidgetProps } from '../homeWidgets';
import { selectServiceCategories } from '../state/content';
import type { QuickAction } from '../state/layout';
import { shouldRenderComponent } from '../state/serviceFilter';

const MOST = 3;

/** Shortcuts to what members need most often. */
export function QuickActions({ appComponent, style, navigation }: HomeWidgetProps) {
  const eligibleServices = useAppSelector(selectEligibleServices);
  const actions = appComponent?.data?.actions;
  const shown = useMemo(
    () => actions?.filter((action) => shouldRenderComponent(action.service_filter, eligibleServices)).slice(0, MOST),
    [actions, eligibleServices],
  );
  const care = useAppSelector(selectServiceCategories)?.find(
    ({ service_filter: filter }) => filter?.services && shouldRenderComponent(filter, eligibleServices),
  );
  if (!shown?.length) return null;
  const open = ({ name, screen_name, tab_name }: QuickAction) => {
    _Analytics.trackEvent('button_click', { button_text: 'quick_action', button_value: name });
    // Some members may use a kind of care but don't have the tab that leads to it.
    const tabs: readonly string[] | undefined = navigation?.getState().routeNames;
    if (care && tabs?.includes(screen_name) === false) navigate('serviceCategory', { name: care.name });
    else navigate(screen_name, { tabName: tab_name });
  };
  return (
    <View style={[styles.row, style]}>
      {shown.map((action) => (
        <Tile key={action.id} {...action} onPress={() => open(action)} />
      ))}
    </View>
  );
}

const drawings: Readonly<Record<string, unknown>> = Images;

function Tile({ title, icon_name = '', onPress }: QuickAction & { onPress: () => void }) {
  const drawing = Object.hasOwn(drawings, icon_name) ? drawings[icon_name] : undefined;
  const { fontScale } = useWindowDimensions();
  return (
    <TouchableOpacity
      testID="quickAction"
      accessibilityRole="button"
      onPress={onPress}
      // With large letters, not all tiles fit next to each other.
      style={[styles.tile, { flexBasis: 80 * fontScale }]}
    >
      {typeof drawing === 'function' && (
        <View style={styles.icon}>
          <Icon variant="svg" src={drawing as React.ComponentType<DrawingProps>} color="accent" />
        </View>
      )}
      <Typography variant="bodySmallBold" align="center">
        {title}
      </Typography>
    </TouchableOpacity>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: baseMargin / 2, paddingHorizontal: baseMargin },
  tile: {
    ...raised,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: baseMargin / 2,
    paddingVertical: baseMargin * 0.75,
    paddingHorizontal: baseMargin / 4,
    borderRadius: 16,
    backgroundColor: Colors.elementsBg,
  },
  icon: { width: 20, height: 20 },
});
