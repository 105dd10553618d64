import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOnLayout } from '../../Components/layout/useOnLayout';
import { Circle, Path, Svg } from '../../Components/pictures/Svg';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, colorScheme } from '../../Themes';
import type { Sources } from '../state/recommendations';
import { softLine } from './curves';
import { generateScoreChart, getDomainX } from './scoreHistory';
import { usePointer } from './usePointer';

const HEIGHT = 225;
/** Leaves space above a score of 100 for its label. */
const maxDomainY = 190;
const triangleSize = 7;

const FADED = colorScheme === 'dark' ? Colors.text : Colors.accentLight;

type Props = Pick<Sources, 'score_history' | 'population_average'> & {
  onSetScrollEnabled?: (isEnabled: boolean) => void;
};

/** The member's scores of the last six months, and the average of all members. */
export const HistoricalLineChart = memo(function HistoricalLineChart(props: Props) {
  const newest = props.score_history?.[0];
  return newest ? <Chart {...props} newest={newest} /> : null;
});

type ChartProps = Props & { newest: NonNullable<Sources['score_history']>[number] };

function Chart({ score_history: history = [], population_average: average, newest, onSetScrollEnabled }: ChartProps) {
  const [{ width }, onLayout] = useOnLayout();
  const [from, to] = getDomainX(newest.created_at ?? newest.date);
  const chart = useMemo(() => generateScoreChart(history), [history]);

  const placeOf = ({ x, y }: { x: number; y: number }) => ({
    x: ((x - from) / (to - from)) * width,
    y: HEIGHT * (1 - y / maxDomainY),
  });
  // If there are older scores, the line begins outside the visible part.
  const begin = chart.findIndex(({ x }) => x <= from);
  const line = chart
    .slice(0, begin < 0 ? undefined : begin + 1)
    .map((point) => ({ ...point, ...placeOf(point), value: point.y, isShown: point.textLabel && point.x > from }))
    .reverse();
  const dots = line.filter(({ isShown }) => isShown);

  const { current, handlers } = usePointer({
    label: [I18n.t('WellBeingIndexScreen.charts.history'), populationText(average)].filter(Boolean).join('. '),
    texts: dots.map(({ value, textLabel }) => `${value}, ${textLabel}`),
    initial: dots.length - 1,
    nearest: (x) =>
      dots.reduce((best, dot, at) => (Math.abs(dot.x - x) < Math.abs((dots[best]?.x ?? 0) - x) ? at : best), 0),
    onHold: (isHeld) => onSetScrollEnabled?.(!isHeld),
  });
  const active = dots[current];
  const at = active ? line.indexOf(active) : line.length - 1;
  const populationY = placeOf({ x: 0, y: average ?? 0 }).y;

  return (
    <View {...handlers} onLayout={onLayout} style={styles.chart} testID="historicalLineChart">
      {width > 0 && (
        <View pointerEvents="none" aria-hidden>
          <Svg width={width} height={HEIGHT} viewBox={`0 0 ${width} ${HEIGHT}`} fill="none">
            {average !== undefined && (
              <Path d={`M0 ${populationY}H${width}`} stroke={Colors.buttonSecondaryDisabled} strokeDasharray="3 3" />
            )}
            <Path d={softLine(line, at)} stroke={FADED} strokeWidth={3} />
            <Path d={softLine(line, 0, at)} stroke={Colors.accent} strokeWidth={3} />
            {active && <Circle cx={active.x} cy={active.y} r={15} fill={Colors.accent} fillOpacity={0.2} />}
            {dots.map(({ x, y }, index) => (
              <Circle
                key={x}
                cx={x}
                cy={y}
                r={5}
                fill={index > current ? FADED : Colors.accent}
                stroke={Colors.appBg}
                strokeWidth={1}
              />
            ))}
          </Svg>
          {average !== undefined && (
            <Typography variant="bodySmall" color="secondary" style={[styles.population, { top: populationY + 4 }]}>
              {populationText(average)}
            </Typography>
          )}
          {active && <TooltipFlyout {...active} />}
        </View>
      )}
    </View>
  );
}

const populationText = (population?: number) =>
  population === undefined
    ? undefined
    : I18n.t('WellBeingIndexScreen.wellBeingReport.populationAverage', { population });

type FlyoutProps = { x: number; y: number; textLabel?: string; value: number };

function TooltipFlyout({ x, y, textLabel = '', value }: FlyoutProps) {
  const width = Math.min(150, 7 * textLabel.length + 10);
  const left = x - width / 2;
  // Near the edge, the label moves sideways, but its tip still points at the dot.
  const tip = left < 0 ? Math.max(width / 2 - triangleSize + left, 2) : width / 2 - triangleSize;
  return (
    <View style={[styles.flyout, { width, left: Math.max(0, left), top: y - 72 }]}>
      <Typography variant="bodySmall" style={styles.inverted} numberOfLines={1}>
        {textLabel}
      </Typography>
      <Typography variant="bodySmallBold" style={styles.inverted}>
        {value}
      </Typography>
      <View style={[styles.triangle, { left: tip }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { height: HEIGHT },
  population: { position: 'absolute', left: 20 },
  flyout: {
    position: 'absolute',
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.text,
  },
  inverted: { color: Colors.appBg },
  triangle: {
    position: 'absolute',
    bottom: -6,
    borderLeftWidth: triangleSize,
    borderRightWidth: triangleSize,
    borderTopWidth: triangleSize,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: Colors.text,
  },
});
