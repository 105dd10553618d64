import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { FlatList } from 'react-native';
import styled from 'styled-components/native';
import { dayjs } from '../../I18n/dates';
import { clearDeviceLogs, getDeviceLogs, type LogEntry } from '../deviceLog';

/** The app's log on this device, newest lines first. */
export function DeviceLogsScreen() {
  const navigation = useNavigation();
  const [logs, setLogs] = useState<LogEntry[]>([]);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const isBusy = useRef(false);

  const show = useCallback(async (read: () => Promise<LogEntry[]>) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setIsRefreshing(true);
    setLogs(await read());
    setIsRefreshing(false);
    isBusy.current = false;
  }, []);
  const load = useCallback(() => void show(getDeviceLogs), [show]);

  useFocusEffect(load);
  useLayoutEffect(() => {
    const clear = async () => {
      await clearDeviceLogs();
      return [];
    };
    navigation.setOptions({
      title: 'Device logs',
      rightButtonTitle: 'Delete all',
      rightButtonIcon: 'delete',
      rightButtonIconVariant: 'material',
      rightButtonOnPress: () => show(clear),
    });
  }, [navigation, show]);

  return (
    <FlatList
      data={logs}
      keyExtractor={(_, position) => String(position)}
      refreshing={isRefreshing}
      onRefresh={load}
      renderItem={({ item }) => (
        <DeviceLogsScreen__LogContainer>
          <DeviceLogsScreen__LogTimestamp>
            {dayjs(item.timestamp).format('YYYY-MM-DD HH:mm')}
          </DeviceLogsScreen__LogTimestamp>
          <DeviceLogsScreen__LogMessage>{String(item.message)}</DeviceLogsScreen__LogMessage>
        </DeviceLogsScreen__LogContainer>
      )}
    />
  );
}

export default DeviceLogsScreen;

const DeviceLogsScreen__LogContainer = styled.View`
  flex-direction: row;
  padding: 10px;
  background-color: white;
  border-bottom-width: 1px;
  border-bottom-color: #ccc;
`;

const DeviceLogsScreen__LogTimestamp = styled.Text`
  flex-shrink: 0;
  margin-right: 10px;
  font-size: 12px;
  color: #666;
`;

const DeviceLogsScreen__LogMessage = styled.Text`
  flex: 1;
  font-size: 12px;
  color: black;
`;
