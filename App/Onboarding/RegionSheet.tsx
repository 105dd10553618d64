import { useEffect, useRef } from 'react';
import { useActionSheet } from '../Components/windows/ActionSheet';

type RegionSheetProps = {
  /** The sheet opens again each time this number changes. */
  opening: number;
  /** The last option is "cancel". */
  options: readonly string[];
  onChoose: (position: number) => void;
};

export default function RegionSheet({ opening, options, onChoose }: RegionSheetProps) {
  const { showActionSheet, actionSheet } = useActionSheet();
  const choose = useRef(onChoose);
  choose.current = onChoose;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new number opens the sheet
  useEffect(() => {
    const cancelButtonIndex = options.length - 1;
    showActionSheet({ options, cancelButtonIndex }, (chosen = cancelButtonIndex) => {
      if (chosen !== cancelButtonIndex) choose.current(chosen);
    });
  }, [opening, options, showActionSheet]);
  return actionSheet;
}
