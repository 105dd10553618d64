import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { Platform } from 'react-native';
import type { Reachability, Reading } from './reachability.types';

// Android knows by itself whether the internet answers. For iPhones the package would ask an outside address every minute:
// offline until that one has answered, and for ever in a network that blocks it.
NetInfo.configure({ reachabilityShouldRun: () => false });

const readingOf = ({ isConnected, isInternetReachable }: NetInfoState): Reading => ({
  isConnected: isConnected === true,
  isInternetReachable: Platform.OS === 'ios' ? isConnected === true : isInternetReachable,
});

export const reachability: Reachability = {
  read: async () => readingOf(await NetInfo.fetch()),
  onChange: (listener) => NetInfo.addEventListener((state) => listener(readingOf(state))),
};
