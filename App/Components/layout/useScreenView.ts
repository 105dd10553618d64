import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { Metrics } from '../../Themes/metrics';

/** A phone is a small screen; a tablet in landscape or a computer is a big one. Windows in between are neither. */
export function useScreenView() {
  const { width } = useWindowDimensions();
  const isSmallScreen = width < Metrics.mobileView.max;
  const isBigScreen = width >= Metrics.tabletView.max;
  return useMemo(() => ({ isSmallScreen, isBigScreen }), [isSmallScreen, isBigScreen]);
}

export default useScreenView;
