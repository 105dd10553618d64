import { useEffect } from 'react';
import { useScreenView } from '../Components/layout/useScreenView';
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
  // The navigator takes no empty list, and the layout may still be on its way.
  return tabs.length > 0 ? <HomeTabs tabs={tabs} hasBar={isSmallScreen} /> : <LateSpinner />;
}
