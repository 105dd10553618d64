import type { ComponentProps } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SandboxPages } from './sandboxSignIn';

export const GestureRoot = ({ children, ...props }: ComponentProps<typeof GestureHandlerRootView>) => (
  <GestureHandlerRootView {...props}>
    {children}
    {__DEV__ && <SandboxPages />}
  </GestureHandlerRootView>
);
