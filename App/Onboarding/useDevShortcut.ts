import { useEffect, useLayoutEffect, useRef } from 'react';
import { useDevTools } from '../Components/layout/DevToolsProvider';

/** Offers developers one button while the screen is there. */
export function useDevShortcut(name: string, run: () => void): void {
  const { setToolName, setToolFunction } = useDevTools();
  const newest = useRef(run);
  useLayoutEffect(() => {
    newest.current = run;
  });
  useEffect(() => {
    setToolName(name);
    setToolFunction(() => newest.current());
    return () => {
      setToolName();
      setToolFunction();
    };
  }, [name, setToolName, setToolFunction]);
}
