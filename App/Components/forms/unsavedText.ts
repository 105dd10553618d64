import { useEffect, useState } from 'react';

const fields = new Set<object>();

/** Whether some field contains text that a restart of the app would delete. */
export const hasUnsavedText = (): boolean => fields.size > 0;

/** For the text of a field. What the field contains at first is already saved elsewhere. */
export function useUnsavedText(text = ''): void {
  const [saved] = useState(text);
  const isUnsaved = text !== '' && text !== saved;
  useEffect(() => {
    if (!isUnsaved) return;
    const field = {};
    fields.add(field);
    return () => {
      fields.delete(field);
    };
  }, [isUnsaved]);
}
