import { type ServiceFilter, shouldRenderComponent } from '../Home/state/serviceFilter';
import type { RootState } from '../Store/rootReducer';
import { selectPatientProfile } from './state/patient';

type ServiceFeature = { feature_id: string; service_filter?: ServiceFilter | null };
type WithContent = { content?: { serviceFeatures?: { data?: readonly ServiceFeature[] } } };

/** Whether the member has a feature of the content service's list. What the list doesn't name is for everyone. */
export function hasFeature(state: RootState, id: string): boolean {
  const { content }: WithContent = state as object;
  const feature = content?.serviceFeatures?.data?.find(({ feature_id }) => feature_id === id);
  return shouldRenderComponent(feature?.service_filter, selectPatientProfile(state).eligibleServices);
}
