import { type StyleProp, StyleSheet, TouchableHighlight, View, type ViewStyle } from 'react-native';
import { Path, Svg } from '../../Components/pictures/Svg';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { Colors, Metrics } from '../../Themes';
import { getEmptyPractitioner, getImage, getPractitionerName } from '../practitionerDisplay';
import type { EpisodeSummary } from '../state/records';
import { trackPress } from '../trackPress';
import { ageOf, type CarePlan } from './carePlan';

type Props = {
  carePlan: CarePlan;
  /** The conversation that the plan belongs to. */
  episode?: EpisodeSummary;
  disabled?: boolean;
  showDivider?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function CarePlanListItem({ carePlan, episode, disabled, showDivider = true, style }: Props) {
  const { practitioner, reason } = carePlan;
  const practitionerName =
    getPractitionerName(practitioner) ?? getEmptyPractitioner(I18n.baseLocale, 'carePlanList').name;
  const openCarePlan = () => {
    trackPress('CarePlanList.carePlan');
    navigate('carePlan', { carePlan, channelId: episode?.channelId });
  };
  return (
    <TouchableHighlight
      accessibilityRole="button"
      disabled={disabled}
      onPress={openCarePlan}
      underlayColor={Colors.selectedBg}
      style={[styles.row, showDivider && styles.divider, style]}
    >
      <View style={styles.content}>
        <CarePlanDrawing />
        <View style={styles.texts}>
          <Typography variant="h4" numberOfLines={1}>
            {reason}
          </Typography>
          <Typography>{I18n.t('CarePlanList.from', { practitionerName })}</Typography>
        </View>
        <View style={styles.end}>
          <Typography variant="caption" style={styles.age}>
            {ageOf(carePlan)}
          </Typography>
          {getImage(practitioner, practitioner ? styles.portrait : styles.logo)}
        </View>
      </View>
    </TouchableHighlight>
  );
}

/** A clipboard with a ticked list. */
const CarePlanDrawing = () => (
  <Svg width={20} height={20} viewBox="0 0 20 20" fill="none" strokeWidth={1.6} strokeLinecap="round">
    <Path
      d="M7 3.5H5a1.5 1.5 0 0 0-1.5 1.5v12A1.5 1.5 0 0 0 5 18.5h10a1.5 1.5 0 0 0 1.5-1.5V5A1.5 1.5 0 0 0 15 3.5h-2"
      stroke={Colors.text}
    />
    <Path d="M7.5 2h5v3h-5z" stroke={Colors.text} />
    <Path d="M6.5 9.5l1.2 1.2 2-2.4M12 9.8h2M6.8 14.5H14" stroke={Colors.accent} />
  </Svg>
);

const { baseMargin } = Metrics;
const picture = { width: 25, height: 25, minWidth: 25, minHeight: 25 };

const styles = StyleSheet.create({
  row: { width: '100%', minHeight: 64, backgroundColor: Colors.elementsBg },
  divider: { borderBottomWidth: 1, borderBottomColor: Colors.elementsBorder },
  content: { flexDirection: 'row', alignItems: 'center', gap: baseMargin, padding: baseMargin },
  texts: { flex: 1 },
  end: { alignItems: 'flex-end', gap: baseMargin / 4 },
  age: { color: Colors.textSecondary },
  portrait: { ...picture, borderRadius: 12.5 },
  logo: { ...picture, resizeMode: 'contain' },
});
