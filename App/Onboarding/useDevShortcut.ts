import { useEffect, useLayoutEffect, useRef } from 'react';
import { useDevTools } from '../Components/layout/DevToolsProvider';

/** Adds a button to the developers' tools while the screen is shown. */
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
