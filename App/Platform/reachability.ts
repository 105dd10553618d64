import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { Platform } from 'react-native';
import type { Reachability, Reading } from './reachability.types';

// Android knows whether the internet is reachable. On iPhones, the package would check an outside address every minute.
// Until that answered, the app would seem offline, and always so in networks that block the address.
NetInfo.configure({ reachabilityShouldRun: () => false });

const readingOf = ({ isConnected, isInternetReachable }: NetInfoState): Reading => ({
  isConnected: isConnected === true,
  isInternetReachable: Platform.OS === 'ios' ? isConnected === true : isInternetReachable,
});

export const reachability: Reachability = {
  read: async () => readingOf(await NetInfo.fetch()),
  onChange: (listener) => NetInfo.addEventListener((state) => listener(readingOf(state))),
};
