import { selectLayoutState } from '../Home/state/content';
import { selectHistory } from '../Messaging/state/history';
import { selectPatientProfile } from '../Session/state/patient';
import type { RootState } from '../Store/rootReducer';

// The member's data that the tabs need.

const nothing: readonly never[] = [];

/** Only the very first start has to wait for a layout; later ones begin with the last known one. */
export const selectHasLayout = (state: RootState) => selectLayoutScreens(state).length > 0;
export const selectLayoutScreens = (state: RootState) => selectLayoutState(state)?.screens ?? nothing;
export const selectEligibleServices = (state: RootState) => selectPatientProfile(state).eligibleServices;
export const selectHasUnreadChannels = (state: RootState) => selectHistory(state).hasUnreadChannels;
export const selectHasEpisodes = (state: RootState) => selectHistory(state).orderedEpisodes.length > 0;
export const selectHasCompletedCarePlans = (state: RootState) => selectHistory(state).completedCarePlans.length > 0;
/** Members who have had care can still reach those conversations. */
export const selectHasBeenInCare = (state: RootState) => selectHasEpisodes(state) || selectHasCompletedCarePlans(state);
