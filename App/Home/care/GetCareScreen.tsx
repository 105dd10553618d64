import { StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { useScreenView } from '../../Components/layout/useScreenView';
import { Typography } from '../../Components/texts/Typography';
import { withFeatureEnabled } from '../../Core/withFeatureEnabled';
import { I18n } from '../../I18n/I18n';
import { UnreadMessages } from '../../Messaging/UnreadMessages';
import { selectEligibleServices } from '../../Navigation/memberState';
import { useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { InactiveChatInfoCard } from '../InactiveChatInfoCard';
import { selectServiceCategories } from '../state/content';
import { selectHasEligibleServices } from '../state/coverage';
import { shouldRenderComponent } from '../state/serviceFilter';
import { TopDown } from '../TopDown';
import { ServiceCategoryTile } from './ServiceCategoryTile';
import { ServiceGroups } from './ServiceGroups';

/** Every kind of care in the member's coverage. Each has its own page. */
function OlderGetCareScreen() {
  const hasServices = useAppSelector(selectHasEligibleServices);
  return (
    <ResponsiveScrollView testID="GET_CARE_VIEW_LEGACY" contentContainerInnerStyle={styles.page}>
      {hasServices ? (
        <TopDown
          widgets={[
            <View key="messages" style={styles.messages}>
              <UnreadMessages amountOfDays={1} hideNavigateToInboxBtn />
            </View>,
            <Categories key="categories" />,
          ]}
        />
      ) : (
        <InactiveChatInfoCard />
      )}
    </ResponsiveScrollView>
  );
}

function Categories() {
  const { isSmallScreen } = useScreenView();
  const categories = useAppSelector(selectServiceCategories);
  const eligibleServices = useAppSelector(selectEligibleServices);
  return (
    <>
      <Typography variant="h2" align="center" numberOfLines={2} style={styles.question}>
        {I18n.t('HomeScreen.subWelcomeOpen')}
      </Typography>
      <View style={[styles.tiles, !isSmallScreen && styles.twoInARow]}>
        {categories
          ?.filter(({ service_filter }) => shouldRenderComponent(service_filter, eligibleServices))
          .map(({ id, name }) => (
            <ServiceCategoryTile key={id} name={name} />
          ))}
      </View>
    </>
  );
}

export const GetCareScreen = withFeatureEnabled({
  memoizationKey: 'GetCareScreen',
  featureKey: 'useBenefitsNavigation',
  enabled: ServiceGroups,
  default: OlderGetCareScreen,
});

export default GetCareScreen;

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  page: { paddingTop: baseMargin },
  // Today's margin is narrower, so these cards need more here to line up with the tiles.
  messages: { marginHorizontal: baseMargin / 2 },
  question: { marginVertical: baseMargin, marginHorizontal: baseMargin * 1.5 },
  tiles: { gap: baseMargin, marginHorizontal: baseMargin * 1.5, marginBottom: baseMargin },
  twoInARow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: baseMargin * 2 },
});
