import { selectLayoutState, selectServiceCategories } from '../Home/state/content';
import { shouldRenderComponent } from '../Home/state/serviceFilter';
import { selectHistory } from '../Messaging/state/history';
import { selectPatientProfile } from '../Session/state/patient';
import type { RootState } from '../Store/rootReducer';

// What the tabs read of the member.

const nothing: readonly never[] = [];

/** The first start of all waits for a layout; later ones begin with the last that there was. */
export const selectHasLayout = (state: RootState) => selectLayoutScreens(state).length > 0;
export const selectLayoutScreens = (state: RootState) => selectLayoutState(state)?.screens ?? nothing;
export const selectEligibleServices = (state: RootState) => selectPatientProfile(state).eligibleServices;
export const selectHasUnreadChannels = (state: RootState) => selectHistory(state).hasUnreadChannels;
export const selectHasEpisodes = (state: RootState) => selectHistory(state).orderedEpisodes.length > 0;
export const selectHasCompletedCarePlans = (state: RootState) => selectHistory(state).completedCarePlans.length > 0;
/** Some kind of care is for the member, though the tab that leads there may not be. */
export const selectMayAskForCare = (state: RootState) =>
  selectServiceCategories(state)?.some(
    ({ service_filter }) =>
      service_filter?.services && shouldRenderComponent(service_filter, selectEligibleServices(state)),
  ) ?? false;
/** Whoever has been in care keeps the way to those conversations. */
export const selectNeedsChat = (state: RootState) =>
  selectMayAskForCare(state) || selectHasEpisodes(state) || selectHasCompletedCarePlans(state);
