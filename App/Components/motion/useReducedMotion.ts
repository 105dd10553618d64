import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Whether the member prefers reduced motion. True until the system has answered. */
export function useReducedMotion(): boolean {
  const [isReduced, setIsReduced] = useState(true);
  useEffect(() => {
    let isMounted = true;
    AccessibilityInfo.isReduceMotionEnabled().then((answer) => isMounted && setIsReduced(answer));
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', setIsReduced);
    return () => {
      isMounted = false;
      subscription?.remove();
    };
  }, []);
  return isReduced;
}
