declare module 'react-native-web' {
  import type { ReactElement } from 'react';

  /** An element of the page that takes the style and accessibility properties of React Native. */
  export function unstable_createElement(name: string, props: object): ReactElement;
}
