import type { LayoutScreen } from '../Home/state/layout';
import type { EligibleServices } from '../Home/state/serviceFilter';

/** What the tabs read of the member. All of it may be missing: none is there before the first sign-in. */
type MemberState = {
  content?: { layout?: { data?: { screens?: readonly LayoutScreen[] } } };
  patient?: { profile?: { eligibleServices?: EligibleServices } | null };
  history?: {
    orderedEpisodes?: readonly unknown[];
    completedCarePlans?: readonly unknown[];
    hasUnreadChannels?: boolean;
  };
};

const of = (state: object): MemberState => state;
const nothing: readonly never[] = [];

export const selectLayoutScreens = (state: object) => of(state).content?.layout?.data?.screens ?? nothing;
export const selectEligibleServices = (state: object) => of(state).patient?.profile?.eligibleServices;
export const selectHasUnreadChannels = (state: object) => of(state).history?.hasUnreadChannels === true;
export const selectHasEpisodes = (state: object) => Boolean(of(state).history?.orderedEpisodes?.length);
export const selectHasCompletedCarePlans = (state: object) => Boolean(of(state).history?.completedCarePlans?.length);
/** Whoever has been in care keeps the way to those conversations. */
export const selectHasBeenInCare = (state: object) => selectHasEpisodes(state) || selectHasCompletedCarePlans(state);
