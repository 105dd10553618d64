import { useAppSelector } from '../Store/hooks';
import { selectServiceFeatures } from './state/content';

/** For screens: `const hasFeature = useServiceFeatures()`, then `hasFeature('payment')`. */
export const useServiceFeatures = () => useAppSelector(selectServiceFeatures);
