import { useIsFocused } from '@react-navigation/native';
import { selectIsActive } from '../Core/state/appSession';
import { useAppSelector } from '../Store/hooks';

/** Whether the member has this screen before them. What it shows may be old when they come back to the app. */
export function useIsLooking(): boolean {
  const isActive = useAppSelector(selectIsActive);
  return useIsFocused() && isActive;
}
