import 'styled-components/native';
import type { Theme } from './tenantThemes';

declare module 'styled-components/native' {
  export interface DefaultTheme extends Theme {}
}
