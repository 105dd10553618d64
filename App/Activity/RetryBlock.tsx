import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { Icon } from '../Components/pictures/Icon';
import { LiveView } from '../Components/texts/LiveView';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { Metrics } from '../Themes';

type Props = {
  /** The key of the texts `title`, `copy` and `cta`. */
  texts: string;
  onRetry: () => void;
  analyticsName?: string;
  style?: StyleProp<ViewStyle>;
};

/** An error message with a button to try again. */
export const RetryBlock = ({ texts, onRetry, analyticsName, style }: Props) => (
  <LiveView
    style={[styles.block, style]}
    spoken={`${I18n.t(`${texts}.title`)}. ${I18n.t(`${texts}.copy`)}`}
    testID="retry"
  >
    <Icon variant="materialIcons" src="error-outline" size={Metrics.icons.large} color="text" />
    <Typography variant="h3" align="center" style={styles.title}>
      {I18n.t(`${texts}.title`)}
    </Typography>
    <Typography variant="bodyLarge" align="center">
      {I18n.t(`${texts}.copy`)}
    </Typography>
    <PrimaryButton
      title={I18n.t(`${texts}.cta`)}
      analyticsName={analyticsName}
      onPress={onRetry}
      style={styles.button}
    />
  </LiveView>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: baseMargin },
  title: { marginTop: baseMargin * 2, marginBottom: baseMargin },
  button: { marginTop: baseMargin * 2, minWidth: 140 },
});
