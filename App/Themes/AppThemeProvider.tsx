import { type ReactNode, useMemo } from 'react';
import { ThemeProvider } from 'styled-components/native';
import { useScreenView } from '../Components/layout/useScreenView';
import { AppConfig } from '../Config/AppConfig';
import { colorScheme } from './colorScheme';
import { qelDark, qelLight, type Theme, tenantThemes } from './tenantThemes';

function tenantTheme(): Theme {
  const isDark = colorScheme === 'dark';
  const key = `${AppConfig.BRAND_ID}${isDark ? 'Dark' : 'Light'}`;
  return tenantThemes[key] ?? (isDark ? qelDark : qelLight);
}

type Props = {
  /** Replaces the tenant's whole theme. */
  theme?: Theme;
  children?: ReactNode;
};

/** Gives its children the tenant's theme and the width of the window. */
export function AppThemeProvider({ theme, children }: Props) {
  const { isSmallScreen, isBigScreen } = useScreenView();
  const selected = useMemo(() => theme ?? tenantTheme(), [theme]);
  const value = useMemo(() => ({ ...selected, isSmallScreen, isBigScreen }), [selected, isSmallScreen, isBigScreen]);
  return <ThemeProvider theme={value}>{children}</ThemeProvider>;
}

export default AppThemeProvider;
