import { AutoEnvAttributes, ReactNativeLDClient } from '@launchdarkly/react-native-client-sdk';
import { AppConfig } from '../Config/AppConfig';
import { device } from './device';
import { flagService } from './flagService';
import type { Flags } from './flags.types';

function keyOfRegion(): string {
  const keys: Record<string, string> = AppConfig.LD_SECONDARY_MOBILE_KEYS;
  return keys[AppConfig.ENVIRONMENT] ?? AppConfig.LD_MOBILE_KEY;
}

export const flags: Flags = flagService(keyOfRegion, async (key) => {
  const client = new ReactNativeLDClient(key, AutoEnvAttributes.Disabled);
  client.identify({ kind: 'user', key: AppConfig.LD_USER_KEY[device.platform] }).catch(() => undefined);
  return client;
});
