import { selectLayoutState } from '../Home/state/content';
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
/** Whoever has been in care keeps the way to those conversations. */
export const selectHasBeenInCare = (state: RootState) => selectHasEpisodes(state) || selectHasCompletedCarePlans(state);
