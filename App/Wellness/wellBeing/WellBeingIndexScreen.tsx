import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { raised } from '../../Components/cards/raised';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { ResponsiveView } from '../../Components/layout/ResponsiveView';
import { TessarinMarkdown } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { pop } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { device } from '../../Platform/device';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Fonts, Images, Metrics } from '../../Themes';
import type { WbiRecommendation } from '../state/recommendations';
import { selectWellBeing, WellBeingTypes } from '../state/wellBeing';
import { fadeIn } from './animationConfiguration';
import { RecommendationGroup } from './RecommendationGroup';
import { Slider } from './Slider';

const STANDALONE: readonly string[] = ['wbi_progress', 'wbi_compare', 'wbi_focus'];

/**
 * Each chart has its own page. All other recommendations share one, which is first only if the service lists one of
 * them first.
 */
export function slideGroups(recommendations: readonly WbiRecommendation[]): WbiRecommendation[][] {
  const isAlone = ({ type }: WbiRecommendation) => STANDALONE.includes(type);
  const alone = recommendations.filter(isAlone).map((one) => [one]);
  const rest = recommendations.filter((one) => !isAlone(one));
  const [first] = recommendations;
  if (!first || rest.length === 0) return alone;
  return isAlone(first) ? [...alone, rest] : [rest, ...alone];
}

/**
 * Tells the survey service the new score after an assessment, or that there is no score. `range` belongs to the
 * previous score until the recommendations have been loaded again, so the report waits for that.
 */
function useScoreReport(isLoading: boolean, result?: string | number, range?: string) {
  const readFor = useRef<string | number>(undefined);
  useEffect(() => {
    if (isLoading) readFor.current = result;
    else if (!range) _Sprig.track('WBI_SCORE_NONE');
    else if (result && readFor.current === result) _Sprig.track(`WBI_SCORE_${range.toUpperCase()}`);
  }, [isLoading, result, range]);
}

/** The member's well-being score, with charts and recommendations. */
export function WellBeingIndexScreen({ navigation, route }: ScreenProps<'wellBeingIndex'>) {
  const dispatch = useAppDispatch();
  const result = route.params?.result;
  const hasResult = Boolean(result);
  const { loading, retry, data } = useAppSelector(selectWellBeing).recommendations;
  const leavesConversation = useAppSelector(({ features }) => features.stressScoreToWBI);
  const [isScrollEnabled, setIsScrollEnabled] = useState(true);

  const hasData = data.length > 0;
  const isLoading = loading && (hasResult || !hasData);
  const showsCta = !isLoading && !hasResult;
  const sourcesOf = (wanted: string) => data.find(({ type }) => type === wanted)?.sources;
  const { score, score_range } = sourcesOf('wbi_progress') ?? {};
  const focus = sourcesOf('wbi_focus')?.focus;
  const groups = useMemo(() => slideGroups(data), [data]);

  const refresh = useCallback(() => dispatch(WellBeingTypes.getRecommendations()), [dispatch]);
  useEffect(() => {
    refresh();
    // Today also shows the score.
    if (result) dispatch(WellBeingTypes.getLatest());
  }, [dispatch, refresh, result]);
  useScoreReport(loading, result, score_range);

  useLayoutEffect(() => {
    if (hasData) fadeIn();
    // On phones, the pages have their own titles.
    if (device.platform !== 'web') {
      navigation.setOptions({ title: hasData ? '' : I18n.t('WellBeingIndexScreen.title') });
    }
  }, [navigation, hasData]);
  useLayoutEffect(() => {
    navigation.setOptions({
      onBackButtonPress() {
        _Sprig.track('WBI_SCREEN_EXIT');
        if (leavesConversation && !showsCta) pop(2);
        else navigation.goBack();
      },
    });
  }, [navigation, leavesConversation, showsCta]);

  const cta = showsCta && <AssessmentButton isFirst={!hasData} />;
  const shared = { score, score_range, focus, onSetScrollEnabled: setIsScrollEnabled };
  return (
    <NoticeBarContainer top>
      <View style={[styles.screen, styles.aboveSystemBar]}>
        <NetworkWrapper loading={isLoading} error={retry} refresh={refresh}>
          {hasData ? (
            <ResponsiveView style={styles.screen}>
              <Slider
                slides={groups.map((recommendations) => ({
                  key: recommendations[0]?.type ?? '',
                  draw: (limitedSpace) => (
                    <RecommendationGroup
                      {...shared}
                      recommendations={recommendations}
                      spaceBetween={STANDALONE.includes(recommendations[0]?.type ?? '')}
                      limitedSpace={limitedSpace}
                    />
                  ),
                }))}
                slideOffset={2 * Fonts.lineHeight.h1}
                isScrollEnabled={isScrollEnabled}
                bottomCta={cta}
              />
            </ResponsiveView>
          ) : (
            <>
              <ResponsiveScrollView>
                <WellBeingIndexCardEmpty />
              </ResponsiveScrollView>
              <ResponsiveView>{cta}</ResponsiveView>
            </>
          )}
        </NetworkWrapper>
      </View>
    </NoticeBarContainer>
  );
}

export default WellBeingIndexScreen;

/** Opens the conversation with the assessment's questions. */
function AssessmentButton({ isFirst }: { isFirst: boolean }) {
  const dispatch = useAppDispatch();
  const title = `WellBeingIndexScreen.${isFirst ? 'wellBeingCardGetScoreCta' : 'wellBeingCardCheckinCta'}`;
  const begin = () => {
    _Sprig.track('WBI_ASSESSMENT_STARTED');
    dispatch(PatientHistoryTypes.getOrCreateWbiEpisodeRequest(title));
  };
  return (
    <PrimaryButton
      title={I18n.t(title)}
      analyticsName={title}
      onPress={begin}
      style={styles.cta}
      testID="wellBeingIndexCta"
    />
  );
}

const WellBeingIndexCardEmpty = () => (
  <View style={styles.card} testID="wellBeingIndexCardEmpty">
    <Typography variant="h3" align="center" style={styles.cardTitle}>
      {I18n.t('WellBeingIndexScreen.wellBeingEmptyCardTitle')}
    </Typography>
    <Image source={Images.wellBeing.emptyChart} resizeMode="contain" style={styles.picture} />
    <TessarinMarkdown
      styles={{ p: { ...Fonts.style.body, paddingHorizontal: baseMargin * 1.25 }, strong: Fonts.style.subheader }}
      markdown={I18n.t('WellBeingIndexScreen.wellBeingEmptyCardDesc')}
    />
  </View>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.appBg },
  aboveSystemBar: { paddingBottom: bottomSpace },
  cta: { marginVertical: baseMargin * 1.25 },
  card: {
    ...raised,
    marginHorizontal: baseMargin * 1.25,
    marginVertical: baseMargin,
    padding: baseMargin / 2,
    borderRadius: baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  cardTitle: { paddingTop: baseMargin / 2, paddingHorizontal: baseMargin * 2, marginHorizontal: baseMargin },
  picture: {
    alignSelf: 'center',
    height: 140,
    aspectRatio: 2.1,
    marginHorizontal: baseMargin,
    marginVertical: baseMargin * 2,
  },
});
