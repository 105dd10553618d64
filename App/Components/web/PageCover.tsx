import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Metrics } from '../../Themes/metrics';
import { TertiaryButton } from '../buttons/Buttons';
import { AlertView } from '../texts/AlertView';
import { Typography } from '../texts/Typography';

export type PageStatus = 'loading' | 'shown' | 'missing';

type Props = { status: PageStatus; onRetry: () => void; testID?: string };

/** Covers a web page while it loads, and shows a message if loading fails. */
export const PageCover = ({ status, onRetry, testID }: Props) => (
  <>
    {status === 'loading' && (
      <View style={styles.cover} testID={testID}>
        <ActivityIndicator color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
      </View>
    )}
    {status === 'missing' && (
      <AlertView style={styles.cover} spoken={I18n.t('Common.error.generic')}>
        <Typography align="center">{I18n.t('Common.error.generic')}</Typography>
        <TertiaryButton title={I18n.t('error.alert.tryAgain')} analyticsName="Try again" onPress={onRetry} />
      </AlertView>
    )}
  </>
);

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
