import { StyleSheet, View } from 'react-native';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';
import type { WbiRecommendation } from '../state/recommendations';
import { CompareChart } from './CompareChart';
import { DefaultRecommendation } from './DefaultRecommendation';
import { domainName } from './FocusChart';
import { FocusRecommendation } from './FocusRecommendation';
import { HistoricalLineChart } from './HistoricalLineChart';

/** The same for all groups on the screen. */
export type Shared = {
  score?: number;
  score_range?: string;
  focus?: string;
  onSetScrollEnabled?: (isEnabled: boolean) => void;
  /** The group must fit the height of the screen. */
  limitedSpace?: boolean;
};

type Props = Shared & {
  recommendations: readonly WbiRecommendation[];
  /** Distributes the recommendations over the full height. */
  spaceBetween?: boolean;
};

function titleOf(type: string | undefined, { score, focus = '' }: Shared): string {
  const title = I18n.group('WellBeingIndexScreen.recommendationGroup.title');
  if (type === 'wbi_progress') return title('progress', { score });
  if (type === 'wbi_compare') return title('compare');
  const domain = domainName(focus).toLowerCase();
  return type === 'wbi_focus' && domain ? title('focus', { domain }) : title('default');
}

function Recommendation({ advice, ...shared }: Shared & { advice: WbiRecommendation }) {
  const { type, sources } = advice;
  if (type === 'wbi_focus') return <FocusRecommendation {...advice} {...shared} />;
  return (
    <>
      {type === 'wbi_progress' && (
        <HistoricalLineChart
          score_history={sources?.score_history}
          population_average={sources?.population_average}
          onSetScrollEnabled={shared.onSetScrollEnabled}
        />
      )}
      {type === 'wbi_compare' && <CompareChart score={shared.score} />}
      <DefaultRecommendation recommendation={advice.recommendation} actions={advice.actions} score={shared.score} />
    </>
  );
}

/** Related recommendations under one title. */
export const RecommendationGroup = ({ recommendations, spaceBetween, ...shared }: Props) => (
  <View style={[styles.group, spaceBetween && styles.spread]}>
    <Typography variant="h1">{titleOf(recommendations[0]?.type, shared)}</Typography>
    {recommendations.map((advice, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the order comes from the service and identifies them
      <Recommendation key={index} advice={advice} {...shared} />
    ))}
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  group: { flexGrow: 1, paddingTop: baseMargin / 2, paddingHorizontal: baseMargin, paddingBottom: baseMargin * 2 },
  spread: { justifyContent: 'space-between' },
});
