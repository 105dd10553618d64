import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Reachability, Reading } from './reachability.types';

const readingOf = ({ isConnected, isInternetReachable }: NetInfoState): Reading => ({
  isConnected: isConnected === true,
  isInternetReachable,
});

export const reachability: Reachability = {
  read: async () => readingOf(await NetInfo.fetch()),
  onChange: (listener) => NetInfo.addEventListener((state) => listener(readingOf(state))),
};
