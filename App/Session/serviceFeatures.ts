import { selectServiceFeatures } from '../Home/state/content';
import type { RootState } from '../Store/rootReducer';

/** For routines: whether the member has a feature of the content service's list. */
export const hasFeature = (state: RootState, id: string): boolean => selectServiceFeatures(state)(id);
