import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';
import { Icon } from '../pictures/Icon';
import { LiveView } from '../texts/LiveView';
import { Typography } from '../texts/Typography';

export const NetworkWrapperStyles = StyleSheet.create({
  container: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});

export type NetworkWrapperProps = {
  loading?: boolean;
  error?: boolean;
  refresh?: () => void;
  /** Says what failed, on pages that show nothing else. */
  explanation?: string;
  /** For the refresh control. */
  testID?: string;
  children?: ReactNode;
};

/** Shows placeholders while data loads, and offers to try again if that fails. */
export function NetworkWrapper({
  loading,
  error,
  refresh,
  explanation,
  testID = 'refresh',
  children,
}: NetworkWrapperProps) {
  if (!loading && !error) return <>{children}</>;
  return (
    <LiveView style={NetworkWrapperStyles.container} spoken={error && explanation}>
      {loading && (
        <ActivityIndicator
          size="large"
          color={Colors.text}
          accessibilityLabel={I18n.t('LoadingScreen.title')}
          testID="loading"
        />
      )}
      {error && explanation && (
        <Typography align="center" style={styles.explanation}>
          {explanation}
        </Typography>
      )}
      {error && (
        <TessarinTouchableOpacity
          analyticsName="Refresh"
          onPress={refresh}
          accessibilityRole="button"
          aria-label={I18n.t('error.alert.tryAgain')}
          testID={testID}
        >
          <Icon variant="materialIcons" src="refresh" size={Metrics.icons.large} color="text" />
        </TessarinTouchableOpacity>
      )}
    </LiveView>
  );
}

const styles = StyleSheet.create({ explanation: { margin: Metrics.baseMargin } });

export default NetworkWrapper;
