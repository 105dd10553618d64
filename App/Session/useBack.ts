import type { EventArg } from '@react-navigation/native';
import { useEffect } from 'react';
import type { ScreenNavigation } from '../Navigation/screenOptions';

const BACK = ['GO_BACK', 'POP'];

type Leaving = EventArg<'beforeRemove', true, { action: { type: string } }>;

/** Calls `onBack` when the member goes back from a screen, before it closes. */
export function useBack(navigation: ScreenNavigation, onBack: (leaving: Leaving) => void): void {
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (leaving) => {
        if (BACK.includes(leaving.data.action.type)) onBack(leaving);
      }),
    [navigation, onBack],
  );
}
