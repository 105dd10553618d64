import { useIsFocused } from '@react-navigation/native';
import { selectIsActive } from '../Core/state/appSession';
import { useAppSelector } from '../Store/hooks';

/**
 * Whether the member is looking at this screen now. When they come back to the app, the screen's data may be outdated.
 */
export function useIsLooking(): boolean {
  const isActive = useAppSelector(selectIsActive);
  return useIsFocused() && isActive;
}
