import { useEffect, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useSpokenAlert } from './useSpokenAlert';

/** Search results change while the member types. iPhones read them out only after a pause. */
const PAUSE_MILLISECONDS = 1000;

/** For texts that change by themselves. Screen readers read out new ones, but iPhones need to be told them: `spoken`. */
export function LiveView({ spoken, ...props }: ViewProps & { spoken: string | false | undefined }) {
  const [settled, setSettled] = useState<typeof spoken>(false);
  useEffect(() => {
    const timer = setTimeout(setSettled, PAUSE_MILLISECONDS, process.env.EXPO_OS === 'ios' && spoken);
    return () => {
      clearTimeout(timer);
      // A failure that comes back, for example after another try, is news again.
      setSettled(false);
    };
  }, [spoken]);
  useSpokenAlert(settled);
  return <View {...props} aria-live="polite" />;
}
