import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

/** Counts how often the screen has come into view. What would move under a finger waits for the next time. */
export function useOpenings(): number {
  const isOpen = useIsFocused();
  const [last, setLast] = useState({ isOpen, count: 0 });
  if (last.isOpen !== isOpen) setLast({ isOpen, count: last.count + Number(isOpen) });
  return last.count;
}
