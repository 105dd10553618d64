import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useScreenView } from '../Components/layout/useScreenView';
import { contentActions } from '../Home/state/content';
import { useAppDispatch } from '../Store/hooks';
import { HomeTabs } from './HomeTabs';
import { LateSpinner, preloadScreens } from './lazyScreen';
import { usePrimaryTabs } from './tabs';

/** The home of a signed-in member. */
export function TabBarScreen() {
  const { isSmallScreen } = useScreenView();
  const tabs = usePrimaryTabs();
  useEffect(() => {
    preloadScreens();
  }, []);
  const dispatch = useAppDispatch();
  useFocusEffect(useCallback(() => () => void dispatch(contentActions.openNextLayout()), [dispatch]));
  // The navigator takes no empty list, and the first layout may still be on its way.
  return tabs.length > 0 ? <HomeTabs tabs={tabs} hasBar={isSmallScreen} /> : <LateSpinner />;
}
