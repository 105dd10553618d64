import type { EligibleServices, ServiceFilter } from '../Home/state/serviceFilter';

/** One tab of the signed-in home, as the content service lays it out. */
export type LayoutScreen = {
  mobile_scene_key: string;
  title?: string | null;
  nav_icon_name?: string | null;
  service_filter?: ServiceFilter | null;
};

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
/** Whoever has been in care keeps the way to those conversations. */
export function selectHasBeenInCare(state: object): boolean {
  const { history } = of(state);
  return Boolean(history?.orderedEpisodes?.length || history?.completedCarePlans?.length);
}
