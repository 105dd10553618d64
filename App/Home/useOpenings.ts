import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

/** Counts how often the screen was opened. Changes that would move its content wait for the next opening. */
export function useOpenings(): number {
  const isOpen = useIsFocused();
  const [last, setLast] = useState({ isOpen, count: 0 });
  if (last.isOpen !== isOpen) setLast({ isOpen, count: last.count + Number(isOpen) });
  return last.count;
}
