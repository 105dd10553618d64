import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet } from 'react-native';
import { useTheme } from 'styled-components/native';
import { I18n } from '../../I18n/I18n';
import type { ThemeColor } from '../../Themes/tenantThemes';

type Props = Omit<ActivityIndicatorProps, 'color'> & { color?: ThemeColor };

export function Spinner({ color = 'primary', style, ...props }: Props) {
  const { colors } = useTheme();
  return (
    <ActivityIndicator
      accessibilityLabel={I18n.t('LoadingScreen.title')}
      {...props}
      color={colors[color]}
      style={[styles.centred, style]}
    />
  );
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });

export default Spinner;
