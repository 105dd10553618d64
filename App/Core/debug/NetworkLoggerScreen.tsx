import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useSyncExternalStore } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { dayjs } from '../../I18n/dates';
import { Colors, Fonts } from '../../Themes';
import { type LoggedRequest, networkLog } from './networkLog';

/** The requests since the debug tools were first shown, newest first. */
export function NetworkLoggerScreen() {
  const navigation = useNavigation();
  const entries = useSyncExternalStore(networkLog.onChange, networkLog.entries);

  useLayoutEffect(() => {
    navigation.setOptions({
      title: 'Requests',
      rightButtonTitle: 'Delete all',
      rightButtonIcon: 'delete',
      rightButtonIconVariant: 'material',
      rightButtonOnPress: networkLog.clear,
    });
  }, [navigation]);

  return (
    <FlatList
      data={entries}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <RequestRow request={item} />}
      ListEmptyComponent={<Text style={styles.empty}>No requests yet</Text>}
    />
  );
}

export default NetworkLoggerScreen;

function RequestRow({ request }: { request: LoggedRequest }) {
  const { method, url, status, problem, milliseconds, endedAt } = request;
  const outcome = [status, problem].filter(Boolean).join(' ');
  return (
    <View style={styles.row}>
      <Text style={[styles.summary, problem && styles.failed]}>
        {`${dayjs(endedAt).format('HH:mm:ss')}  ${method}  ${outcome}  ${milliseconds} ms`}
      </Text>
      <Text style={styles.address} selectable>
        {url}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: 10, borderBottomWidth: 1, borderBottomColor: Colors.elementsBorder },
  summary: { ...Fonts.style.bodySmallBold, color: Colors.text },
  failed: { color: Colors.errorText },
  address: { ...Fonts.style.bodySmall, color: Colors.text, marginTop: 4 },
  empty: { ...Fonts.style.body, color: Colors.text, padding: 16 },
});
