import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Button, FlatList, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { I18n } from '../../I18n/I18n';
import { alert } from '../../Platform/alert';
import { localNotifications } from '../../Platform/localNotifications';
import type { ScheduledNotification } from '../../Platform/localNotifications.types';
import { Colors, Fonts, Metrics } from '../../Themes';
import { ScheduledNotificationSheet } from './ScheduledNotificationSheet';

const text = I18n.group('ScheduledLocalNotificationListScreen');

function confirm(title: string, onConfirm: () => void) {
  alert(title, '', [
    { text: text('cancel'), style: 'cancel' },
    { text: text('confirm'), onPress: onConfirm },
  ]);
}

/** For testers: all reminders that are scheduled on this device. */
export function ScheduledLocalNotificationListScreen() {
  const [notifications, setNotifications] = useState<ScheduledNotification[]>([]);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [selected, setSelected] = useState<ScheduledNotification>();

  const load = useCallback(async () => {
    setIsRefreshing(true);
    try {
      setNotifications(await localNotifications.listScheduled());
    } finally {
      setIsRefreshing(false);
    }
  }, []);

  useFocusEffect(
    useCallback(() => {
      load();
      return () => setSelected(undefined);
    }, [load]),
  );

  const handleCancelScheduleNotification = ({ id }: ScheduledNotification) =>
    confirm(text('cancelNotificationAlert'), async () => {
      await localNotifications.cancel(id);
      setSelected(undefined);
      await load();
    });

  const handleCancelAllScheduleNotification = () =>
    confirm(text('cancelAllNotificationsAlert'), async () => {
      await localNotifications.cancelAll();
      await load();
    });

  return (
    <>
      <FlatList
        contentContainerStyle={styles.list}
        data={notifications}
        keyExtractor={({ id }) => id}
        refreshing={isRefreshing}
        onRefresh={load}
        renderItem={({ item }) => <NotificationRow notification={item} onPress={() => setSelected(item)} />}
        ItemSeparatorComponent={Divider}
        ListHeaderComponent={
          <>
            <Text style={styles.total}>{`${text('total')} ${notifications.length}`}</Text>
            {notifications.length > 0 && <Divider />}
          </>
        }
        ListEmptyComponent={
          <View>
            <Text style={styles.empty}>{text('listEmpty')}</Text>
            <PrimaryButton title="Refresh" onPress={load} />
          </View>
        }
        ListFooterComponent={
          notifications.length > 0 ? (
            <>
              <Divider />
              <Button
                title="Cancel all notifications"
                color={Colors.rejectButtonBg}
                onPress={handleCancelAllScheduleNotification}
              />
            </>
          ) : null
        }
      />
      {selected && (
        <ScheduledNotificationSheet
          notification={selected}
          onClose={() => setSelected(undefined)}
          onCancelNotification={() => handleCancelScheduleNotification(selected)}
        />
      )}
    </>
  );
}

export default ScheduledLocalNotificationListScreen;

const Divider = () => <View style={styles.divider} />;

type RowProps = { notification: ScheduledNotification; onPress: () => void };

function NotificationRow({ notification: { id, date, title, message }, onPress }: RowProps) {
  return (
    <TouchableOpacity accessibilityRole="button" style={styles.row} onPress={onPress}>
      <Text style={styles.firstLine}>{`${id} ${date ?? text('notDefined')}`}</Text>
      <Text style={styles.secondLine}>{[title, message].filter(Boolean).join(' ')}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: 100 + Metrics.baseMargin },
  total: { ...Fonts.style.body, color: Colors.text, paddingHorizontal: 16, paddingBottom: 8 },
  empty: { ...Fonts.style.body, color: Colors.text, padding: 16 },
  divider: { height: 1, backgroundColor: Colors.elementsBorder },
  row: { paddingHorizontal: 16, paddingVertical: 8 },
  firstLine: { ...Fonts.style.body, color: Colors.text },
  secondLine: { ...Fonts.style.bodySmall, color: Colors.text },
});
