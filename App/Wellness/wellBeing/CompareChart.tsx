import { StyleSheet, View } from 'react-native';
import { Path, Svg } from '../../Components/pictures/Svg';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import { Rating } from './Rating';
import { BAR_COLORS, getScoreRangeData, type RangeType, RangeTypes } from './scoreRanges';

const MOUTHS: Readonly<Record<RangeType, string>> = {
  Low: 'M11 22q5-5 10 0',
  Mid: 'M11 20.5h10',
  High: 'M10.5 19q5.5 6 11 0',
};

const Face = ({ type, color }: { type: RangeType; color: string }) => (
  <Svg width={32} height={32} viewBox="0 0 32 32" fill="none" stroke={color} strokeWidth={2} strokeLinecap="round">
    <Path d={`M16 3a13 13 0 1 0 0 26a13 13 0 0 0 0-26zM11.5 13h.01M20.5 13h.01${MOUTHS[type]}`} />
  </Svg>
);

/** Shows where the member's score is between poor and very good. */
export function CompareChart({ score }: { score?: number }) {
  const { calculatedType, percentage } = getScoreRangeData(score);
  const title = I18n.t('WellBeingIndexScreen.domains.default');
  const rating = calculatedType && I18n.t(`WellBeingIndexScreen.scores.${calculatedType.toUpperCase()}`);
  return (
    <View style={styles.bars} accessible role="img" aria-label={rating && `${title} (${score}): ${rating}`}>
      {RangeTypes.map((type) => {
        const isActive = type === calculatedType;
        const color = BAR_COLORS[type];
        return (
          <View key={type} style={[styles.section, isActive && styles.raised]} testID={`indexBar${type}`}>
            <View style={styles.face}>
              <Face type={type} color={isActive ? Colors.text : Colors.tabUnselected} />
            </View>
            <View style={[styles.bar, styles[type], { backgroundColor: isActive ? color : Colors.buttonLinen }]}>
              {isActive && (
                <View style={[styles.place, { left: `${percentage ?? 0}%` }]}>
                  <View style={[styles.marker, { backgroundColor: color }]} />
                  <Rating title={title} rating={rating ?? ''} color={color} tail="up" />
                </View>
              )}
            </View>
          </View>
        );
      })}
    </View>
  );
}

const { baseMargin } = Metrics;
const PLACE_WIDTH = 100;

const styles = StyleSheet.create({
  bars: { flexDirection: 'row', paddingVertical: baseMargin, paddingHorizontal: baseMargin * 2 },
  section: { flex: 1, paddingHorizontal: 2, marginBottom: baseMargin * 4.5 },
  // The label of the score covers the neighbouring sections.
  raised: { zIndex: 1, elevation: 1 },
  face: { alignSelf: 'center', margin: baseMargin * 0.75 },
  bar: { height: 6 },
  Low: { borderTopLeftRadius: 4, borderBottomLeftRadius: 4 },
  Mid: {},
  High: { borderTopRightRadius: 4, borderBottomRightRadius: 4 },
  place: { position: 'absolute', top: -4, width: PLACE_WIDTH, marginLeft: -PLACE_WIDTH / 2, alignItems: 'center' },
  marker: { width: 14, height: 14, borderRadius: 7, marginBottom: baseMargin },
});
