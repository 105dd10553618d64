import { Button, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { ModalWindow } from '../../Components/windows/ModalWindow';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import type { ScheduledNotification } from '../../Platform/localNotifications.types';
import { ApplicationStyles, Colors, Fonts } from '../../Themes';

const DATE_FORMAT = 'YYYY-MM-DD T HH:mm:ssZ';

const text = I18n.group('ScheduledLocalNotificationListScreen');

type Props = { notification: ScheduledNotification; onClose: () => void; onCancelNotification: () => void };

/** Shows everything that the device has stored about one notification. */
export function ScheduledNotificationSheet({ notification, onClose, onCancelNotification }: Props) {
  const { id, date, repeatInterval, title, message, soundName, number, data } = notification;
  const time = dayjs(date ?? null);
  const asDate = (moment: dayjs.Dayjs) => (moment.isValid() ? moment.format(DATE_FORMAT) : text('dateInvalid'));
  const orNotDefined = (value?: string | number) => String(value || text('notDefined'));

  return (
    <ModalWindow visible label={text('notification')} animationType="fade" onRequestClose={onClose}>
      <Pressable style={styles.outside} onPress={onClose} accessibilityLabel={text('cancel')} />
      <View style={styles.panel}>
        <ScrollView contentContainerStyle={styles.content}>
          <Pair term={text('id')} values={[id]} />
          <Pair term={text('dateUTC')} values={[asDate(time.utc())]} />
          <Pair term={text('dateLocale')} values={[asDate(time)]} />
          <Pair term={text('repeatInterval')} values={[orNotDefined(repeatInterval)]} />
          <Pair term={text('notification')} values={[title, message]} />
          <Pair term={text('soundName')} values={[orNotDefined(soundName)]} />
          <Pair term={text('number')} values={[orNotDefined(number)]} />
          <Pair term={text('data')} values={data ? [] : [text('notDefined')]} />
          <View style={styles.data}>
            {Object.entries(data ?? {}).map(([key, value]) => (
              <Pair key={key} term={key} values={[JSON.stringify(value)]} />
            ))}
          </View>
          <Button title={text('cancelNotification')} color={Colors.rejectButtonBg} onPress={onCancelNotification} />
        </ScrollView>
      </View>
    </ModalWindow>
  );
}

function Pair({ term, values }: { term: string; values: (string | undefined)[] }) {
  return (
    <>
      <Text style={styles.term}>{term}</Text>
      {values.filter(Boolean).map((value) => (
        <Text key={value} style={styles.value}>
          {value}
        </Text>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  outside: { flex: 1 },
  panel: {
    ...ApplicationStyles.shadowBottomLit,
    maxHeight: '80%',
    paddingVertical: 32,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.appBg,
  },
  content: { paddingHorizontal: 22 },
  term: { marginTop: 6, color: Colors.text },
  value: { ...Fonts.style.body, color: Colors.text },
  data: { paddingTop: 2, paddingLeft: 16, marginBottom: 16 },
});
