import { Image, StyleSheet, TouchableOpacity } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { useScreenView } from '../../Components/layout/useScreenView';
import { Typography } from '../../Components/texts/Typography';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { navigate } from '../../Navigation/navigation';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { careIconSize, getServiceCategoryIcon } from '../careIcons';
import { selectServiceCategories } from '../state/content';
import { normalizeServiceCategory } from '../state/serviceCategories';

export function ServiceCategoryTile({ name }: { name: string }) {
  const { isSmallScreen } = useScreenView();
  const found = useAppSelector(selectServiceCategories)?.find((category) => category.name === name);
  if (!found) return null;
  const { title, shortSubtitle, iconName, tag } = normalizeServiceCategory(found);
  const picture = getServiceCategoryIcon(iconName);

  function open() {
    _Analytics.trackEvent('button_click', { button_text: 'service_category', button_value: name });
    _Sprig.track(`TILE_CLICKED_${name}`);
    navigate('serviceCategory', { name });
  }

  return (
    <TouchableOpacity
      testID="CATEGORY_TILE"
      accessibilityRole="button"
      onPress={open}
      style={[styles.tile, !isSmallScreen && styles.half]}
    >
      {!!tag && <Tag copy={tag} />}
      <Image source={picture} resizeMode="contain" style={careIconSize(iconName, picture, 40)} />
      <Typography variant="h4" align="center">
        {title}
      </Typography>
      <Typography align="center">{shortSubtitle}</Typography>
    </TouchableOpacity>
  );
}

const Tag = ({ copy }: { copy: string }) => (
  <Typography variant="bodySmallBold" color="darkText" style={styles.tag}>
    {copy}
  </Typography>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  tile: {
    ...raised,
    alignItems: 'center',
    gap: baseMargin / 2,
    padding: baseMargin,
    borderRadius: 16,
    backgroundColor: Colors.elementsBg,
  },
  half: { flexBasis: '46%' },
  tag: {
    position: 'absolute',
    top: 8,
    right: 8,
    paddingHorizontal: baseMargin / 2,
    paddingVertical: baseMargin / 4,
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: Colors.tagBg,
    textTransform: 'uppercase',
  },
});
