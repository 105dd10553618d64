import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOnLayout } from '../../Components/layout/useOnLayout';
import { useScreenView } from '../../Components/layout/useScreenView';
import { Circle, Path, Svg } from '../../Components/pictures/Svg';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import type { Sources } from '../state/recommendations';
import type { Place } from './curves';
import { Rating } from './Rating';
import { getScoreRange, RANGE_COLORS, type Range } from './scoreRanges';
import { usePointer } from './usePointer';

const MAX_HEIGHT = 230;
const { baseMargin } = Metrics;
const LABEL_WIDTH = 90;
const RATING_WIDTH = 300;
/** The distance from the marker to its label. */
const AWAY = baseMargin * 1.25;
const RINGS = [0, 1, 2, 3, 4, 5];

/** The name of an area of life, or an empty text if the app doesn't know it. */
export function domainName(domain: string): string {
  const key = `WellBeingIndexScreen.domains.${domain}`;
  return I18n.exists(key) ? I18n.t(key) : '';
}

const ratingOf = (value: number) => I18n.t(`WellBeingIndexScreen.scores.${getScoreRange(value)}`);

const area = (places: readonly Place[]) => `M${places.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`;

type Props = Pick<Sources, 'breakdown' | 'focus' | 'score_range'> & {
  /** The chart must fit on one page of the slider. */
  limitedSpace?: boolean;
};

/** The ratings of all areas of life, and the one to look after first. */
export const FocusChart = memo(function FocusChart({ breakdown = {}, ...props }: Props) {
  const domains = Object.entries(breakdown);
  return domains.length > 0 ? <Chart {...props} domains={domains} /> : null;
});

type ChartProps = Omit<Props, 'breakdown'> & { domains: readonly (readonly [string, number])[] };

function Chart({ domains, focus, score_range = '', limitedSpace }: ChartProps) {
  const [{ width, height: room }, onLayout] = useOnLayout();
  const { isBigScreen } = useScreenView();
  const { current, handlers } = usePointer({
    label: I18n.t('WellBeingIndexScreen.charts.domains'),
    texts: domains.map(([domain, value]) => [domainName(domain), ratingOf(value)].filter(Boolean).join(': ')),
    initial: domains.findIndex(([domain]) => domain === focus),
  });

  const height = Math.min(room, MAX_HEIGHT);
  const centre = { x: width / 2, y: (height + baseMargin) / 2 };
  const radius = (height - 3 * baseMargin) / 2;
  /** The first area is at the top, and the others follow anticlockwise. */
  const placeOf = (index: number, value: number): Place => {
    const angle = Math.PI / 2 + (index / domains.length) * 2 * Math.PI;
    const distance = (value / RINGS.length) * radius;
    return { x: centre.x + distance * Math.cos(angle), y: centre.y - distance * Math.sin(angle) };
  };
  const color = RANGE_COLORS[score_range.toUpperCase() as Range] ?? Colors.accent;
  const [domain, value = 0] = domains[current] ?? [];
  const marker = domain && {
    ...placeOf(current, value + 1),
    title: domainName(domain),
    rating: ratingOf(value),
    color: RANGE_COLORS[getScoreRange(value)],
  };
  /** The marker is near the top, so its label goes below it. */
  const isHigh = marker && marker.y < 0.6 * centre.y;

  return (
    <View
      {...handlers}
      onLayout={onLayout}
      style={[styles.chart, limitedSpace ? styles.flexible : styles.high]}
      testID="focusRecommendation"
    >
      {height > 0 && (
        <View pointerEvents="none" aria-hidden style={{ height }}>
          <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} fill="none" strokeLinejoin="round">
            {RINGS.map((ring) => (
              <Path
                key={ring}
                d={area(domains.map((_, index) => placeOf(index, ring + 1)))}
                stroke={Colors.grayBg}
                opacity={Math.max(ring / 6, 0.2)}
              />
            ))}
            <Path
              d={area(domains.map(([, value], index) => placeOf(index, value + 1)))}
              stroke={color}
              strokeWidth={4}
              fill={color}
              fillOpacity={0.1}
            />
            {marker && <Circle cx={marker.x} cy={marker.y} r={7} fill={marker.color} />}
          </Svg>
          {domains.map(([domain], index) => (
            <DomainLabel key={domain} domain={domain} place={placeOf(index, RINGS.length)} centre={centre} />
          ))}
          {marker && (
            <View
              style={[
                styles.rating,
                { left: marker.x - RATING_WIDTH / 2 },
                isHigh ? { top: marker.y + AWAY } : { bottom: height - marker.y + AWAY },
              ]}
            >
              <Rating
                title={marker.title}
                rating={marker.rating}
                color={marker.color}
                variant={isBigScreen ? 'captionBold' : 'subheaderBold'}
                tail={isHigh ? 'up' : 'down'}
              />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

/** The label is outside the chart, next to its corner. */
function DomainLabel({ domain, place, centre }: { domain: string; place: Place; centre: Place }) {
  const side = Math.sign(Math.round(place.x - centre.x));
  const isAtTop = place.y < centre.y / 2;
  const left = place.x - LABEL_WIDTH / 2 + side * (LABEL_WIDTH / 2 + 8);
  return (
    <Typography
      variant="captionBold"
      maxFontSizeMultiplier={1.3}
      align={side === 0 ? 'center' : side < 0 ? 'right' : 'left'}
      style={[styles.label, { left, top: place.y - (isAtTop ? 18 : 6) }]}
    >
      {domainName(domain)}
    </Typography>
  );
}

const styles = StyleSheet.create({
  chart: { justifyContent: 'center' },
  high: { minHeight: MAX_HEIGHT },
  flexible: { flexGrow: 1 },
  label: { position: 'absolute', width: LABEL_WIDTH },
  rating: { position: 'absolute', width: RATING_WIDTH, alignItems: 'center' },
});
