import settings from 'deployment-settings';
import { AppConfig } from '../Config/AppConfig';
import { device } from './device';
import { flagService } from './flagService';
import type { Flags } from './flags.types';
import { flagsAt } from './flagsAt';

export const flags: Flags = settings.FLAGS_URL
  ? flagsAt(settings.FLAGS_URL)
  : flagService(
      () => AppConfig.LD_CLIENT_ID,
      async (key) => {
        const { createClient } = await import('@launchdarkly/js-client-sdk');
        const client = createClient(key, { kind: 'user', key: AppConfig.LD_USER_KEY[device.platform] });
        client.start().catch(() => undefined);
        return client;
      },
    );
