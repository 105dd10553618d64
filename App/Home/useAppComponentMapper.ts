import { type ComponentType, useMemo } from 'react';
import { selectEligibleServices, selectHasCompletedCarePlans } from '../Navigation/memberState';
import { useAppSelector } from '../Store/hooks';
import { type HomeWidgetProps, homeWidgets } from './homeWidgets';
import type { LayoutComponent } from './state/layout';
import { type EligibleServices, shouldRenderComponent } from './state/serviceFilter';

type Mapper = (component: LayoutComponent) => ComponentType<HomeWidgetProps> | undefined;

/** Returns the widget for a part of the layout, or nothing if the member may not see it or the app doesn't have it. */
export const _appComponentMapperFactory =
  (eligibleServices?: EligibleServices, hasCompletedCarePlans = false): Mapper =>
  ({ mobile_component_name: name, service_filter }) => {
    // Members keep access to their care plans, even when the service behind them has ended.
    const isKept = name === 'RecentCarePlans' && hasCompletedCarePlans;
    if (!isKept && !shouldRenderComponent(service_filter, eligibleServices)) return undefined;
    return Object.hasOwn(homeWidgets, name) ? homeWidgets[name] : undefined;
  };

export function useAppComponentMapper(): Mapper {
  const eligibleServices = useAppSelector(selectEligibleServices);
  const hasCompletedCarePlans = useAppSelector(selectHasCompletedCarePlans);
  return useMemo(
    () => _appComponentMapperFactory(eligibleServices, hasCompletedCarePlans),
    [eligibleServices, hasCompletedCarePlans],
  );
}
