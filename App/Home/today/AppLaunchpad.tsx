import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../../Components/cards/raised';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { getBrandConfig } from '../../Core/brandConfig';
import { I18n } from '../../I18n/I18n';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { getDisplayableBrands, openExternalBrandApp } from '../brands';
import { selectHasEligibleServices } from '../state/coverage';

/** Opens the other editions of the product under which the member is covered. */
export function AppLaunchpad({ style }: { style?: StyleProp<ViewStyle> }) {
  const { eligibleBrands } = useAppSelector(selectPatientProfile);
  const isEligible = useAppSelector(selectHasEligibleServices);
  const brandIds = getDisplayableBrands(eligibleBrands);
  if (!isEligible || brandIds.length === 0) return null;
  return (
    <View style={[styles.section, style]}>
      <Typography variant="h3">{I18n.t('AppLaunchpad.header')}</Typography>
      {brandIds.map((id) => (
        <BrandCard key={id} id={id} />
      ))}
    </View>
  );
}

function BrandCard({ id }: { id: string }) {
  const title = I18n.t(`AppLaunchpad.${id}.title`, getBrandConfig(id, I18n.baseLocale).productName ?? id);
  const body = I18n.t(`AppLaunchpad.${id}.body`, '');
  return (
    <TessarinTouchableOpacity onPress={() => openExternalBrandApp(title, id)} style={styles.card}>
      <View style={styles.texts}>
        <Typography variant="bodySmallBold">{title}</Typography>
        {!!body && <Typography variant="bodySmall">{body}</Typography>}
      </View>
      <Icon variant="materialIcons" src="exit-to-app" size={24} color="accent" />
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  section: { gap: baseMargin / 2 },
  card: {
    ...raised,
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin,
    padding: baseMargin,
    borderRadius: 16,
    backgroundColor: Colors.elementsBg,
  },
  texts: { flex: 1 },
});
