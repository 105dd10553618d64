import { StyleSheet } from 'react-native';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { InactiveChatInfoCard } from '../../Home/InactiveChatInfoCard';
import { selectHasEligibleServices } from '../../Home/state/coverage';
import { selectHasCompletedCarePlans } from '../../Navigation/memberState';
import { useAppSelector } from '../../Store/hooks';
import { RecentCarePlans } from './RecentCarePlans';

/** The sub-tab with the care plans. Members keep them after their coverage has ended. */
export function CarePlansScreen({ goToTabByName }: { goToTabByName?: (name: string) => void }) {
  const isEligible = useAppSelector(selectHasEligibleServices);
  const hasCarePlans = useAppSelector(selectHasCompletedCarePlans);
  if (isEligible || hasCarePlans) {
    return <RecentCarePlans fromChatScreen goToTabByName={goToTabByName} style={styles.list} />;
  }
  return (
    <ResponsiveScrollView>
      <InactiveChatInfoCard />
    </ResponsiveScrollView>
  );
}

export default CarePlansScreen;

const styles = StyleSheet.create({ list: { flex: 1 } });
