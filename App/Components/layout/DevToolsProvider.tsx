import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import styled from 'styled-components/native';
import { AppConfig } from '../../Config/AppConfig';
import { Button } from '../buttons/Button';

type Tool = () => void;

type DevTools = {
  setToolName: (name?: string) => void;
  setToolFunction: (run?: Tool) => void;
};

const DevToolsContext = createContext<DevTools>({ setToolName: () => {}, setToolFunction: () => {} });

/**
 * Lets the current screen offer developers one shortcut. The screen sets both values when it opens and clears them when
 * it closes.
 */
export const useDevTools = () => useContext(DevToolsContext);

export function DevToolsProvider({ children }: { children?: ReactNode }) {
  const [name, setToolName] = useState<string>();
  const [tool, setTool] = useState<{ run?: Tool; isUsed: boolean }>({ isUsed: false });

  const devTools = useMemo(
    () => ({
      setToolName,
      setToolFunction: (run?: Tool) => setTool((last) => (last.run === run ? last : { run, isUsed: false })),
    }),
    [],
  );
  const onPress = () => {
    setTool({ ...tool, isUsed: true });
    tool.run?.();
  };

  return (
    <DevToolsContext value={devTools}>
      {children}
      {AppConfig.PROD === false && name && tool.run && (
        <Corner>
          <Button
            icon="bug"
            iconVariant="material"
            title={name}
            widthVariant="content"
            testID="devtools-button"
            disabled={tool.isUsed}
            onPress={onPress}
          />
        </Corner>
      )}
    </DevToolsContext>
  );
}

const Corner = styled.View`
  position: absolute;
  top: ${({ theme }) => theme.metrics.statusBarHeight + 2 * theme.metrics.baseMargin}px;
  right: ${({ theme }) => theme.metrics.baseMargin / 2}px;
  z-index: 999;
`;
