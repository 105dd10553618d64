import { useIsFocused } from '@react-navigation/native';
import { selectIsActive } from '../Core/state/appSession';
import { useAppSelector } from '../Store/hooks';

/** Whether the member has this screen before them. Who comes back to the app may find that challenges have begun or ended. */
export function useIsLooking(): boolean {
  const isActive = useAppSelector(selectIsActive);
  return useIsFocused() && isActive;
}
