import { id, record, tableOf, text } from '@tessarin/shape';
import { Image, StyleSheet, View } from 'react-native';
import { Card } from '../../Components/cards/Card';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { careIconSize, getServiceCategoryIcon } from '../careIcons';
import { selectServiceGroupsState } from '../state/content';

type Group = { title: string; icon?: string; external_provider?: string };

const catalogue = record({ serviceGroups: tableOf(record({ title: text }, { icon: id, external_provider: text })) });

/** Get Care as a list of specialists. No build has any yet. */
export function ServiceGroups() {
  const groups = Object.entries(catalogue(useAppSelector(selectServiceGroupsState))?.serviceGroups ?? {});
  return (
    <ResponsiveScrollView testID="GET_CARE_VIEW" contentContainerInnerStyle={styles.list}>
      {groups.length > 0 && <Typography variant="h3">{I18n.t('getCareScreen.serviceGroup1')}</Typography>}
      {groups.map(([key, group]) => (
        <ServiceGroupTile key={key} item={group} />
      ))}
    </ResponsiveScrollView>
  );
}

function ServiceGroupTile({ item: { title, icon, external_provider } }: { item: Group }) {
  const picture = getServiceCategoryIcon(icon);
  return (
    <Card testID="BUTTON_CARD" style={styles.tile}>
      <Image source={picture} resizeMode="contain" style={careIconSize(icon, picture, 24, 80)} />
      <View style={styles.texts}>
        <Typography variant="h4">{title}</Typography>
        <Typography>{external_provider}</Typography>
      </View>
      <Icon variant="material" src="chevron-right" size={24} color="accent" testID="BUTTON_CARD_RIGHT_ICON" />
    </Card>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  list: { gap: baseMargin, paddingHorizontal: baseMargin * 1.5 },
  tile: { flexDirection: 'row', alignItems: 'center', gap: baseMargin, borderRadius: 16 },
  texts: { flex: 1 },
});
