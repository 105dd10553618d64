import { StyleSheet, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { timeAgo } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';

export const LastActivitySync = ({ lastSync }: { lastSync?: string }) => (
  <View style={styles.line}>
    <Icon variant="material" src="clock-time-ten-outline" size={Metrics.icons.tiny} color="secondary" />
    <Typography variant="bodySmall" color="secondary">
      {lastSync
        ? I18n.t('ActiveMinutes.activitySync.lastSyncedAt', { timeAgo: timeAgo(lastSync) })
        : I18n.t('ActiveMinutes.activitySync.noData')}
    </Typography>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
