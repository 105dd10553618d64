import { AppConfig } from './Config/AppConfig';
import { _Analytics } from './Core/analytics';
import { device } from './Platform/device';
import { errors } from './Platform/errors';
import { flags } from './Platform/flags';
import { fonts } from './Platform/fonts';

function initAnalytics(): void {
  _Analytics.init();
  _Analytics.attachEntity('app_info', {
    brand_id: AppConfig.BRAND_ID,
    os: device.platform,
    rn_version: device.runtimeVersion,
    app_version: device.getVersion(),
    app_build_number: device.getBuildNumber(),
    device_id: device.getUniqueId(),
    app_name: device.getApplicationName(),
    app_id: device.getBundleId(),
  });
  AppConfig.onConfigKeyChange('SNOWPLOW', (done) => {
    _Analytics.init();
    done();
  });
}

/** A start waits for the flags, but not here. */
function askForFlags(): void {
  flags.start();
}

/** What must stand before the first screen. A step that fails is reported; a member sees the app all the same. */
export async function initConfig(): Promise<void> {
  for (const step of [() => AppConfig.init(), askForFlags, () => fonts.load(), initAnalytics]) {
    try {
      await step();
    } catch (error) {
      errors.captureException(error);
    }
  }
}
