import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useScreenView } from '../Components/layout/useScreenView';
import { contentActions } from '../Home/state/content';
import { preloadRoutines } from '../Store/bindings';
import { useAppDispatch } from '../Store/hooks';
import { HomeTabs } from './HomeTabs';
import { LateSpinner, preloadScreens } from './lazyScreen';
import { usePrimaryTabs } from './tabs';

/** The home screen of signed-in members. */
export function TabBarScreen() {
  const { isSmallScreen } = useScreenView();
  const tabs = usePrimaryTabs();
  useEffect(() => {
    preloadScreens().then(preloadRoutines);
  }, []);
  const dispatch = useAppDispatch();
  useFocusEffect(useCallback(() => () => void dispatch(contentActions.openNextLayout()), [dispatch]));
  // The navigator needs at least one tab, and the first layout may still be loading.
  return tabs.length > 0 ? <HomeTabs tabs={tabs} hasBar={isSmallScreen} /> : <LateSpinner />;
}
