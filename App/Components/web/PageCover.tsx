import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Metrics } from '../../Themes/metrics';
import { TertiaryButton } from '../buttons/Buttons';
import { Typography } from '../texts/Typography';
import { useSpokenAlert } from '../texts/useSpokenAlert';

export type PageStatus = 'loading' | 'shown' | 'missing';

type Props = { status: PageStatus; onRetry: () => void; testID?: string };

/** Covers a web page while it loads, and shows a message if loading fails. */
export function PageCover({ status, onRetry, testID }: Props) {
  const failure = I18n.t('Common.error.generic');
  useSpokenAlert(status === 'missing' && failure);
  return (
    <>
      {status === 'loading' && (
        <View style={styles.cover} testID={testID}>
          <ActivityIndicator color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
        </View>
      )}
      {status === 'missing' && (
        <View style={styles.cover} role="alert">
          <Typography align="center">{failure}</Typography>
          <TertiaryButton title={I18n.t('error.alert.tryAgain')} analyticsName="Try again" onPress={onRetry} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 111,
    backgroundColor: Colors.appBg,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Metrics.baseMargin,
  },
});
