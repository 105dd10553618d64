declare module 'react-native-web' {
  import type { ReactElement } from 'react';

  /** Creates an HTML element that accepts React Native's style and accessibility props. */
  export function unstable_createElement(name: string, props: object): ReactElement;
}
