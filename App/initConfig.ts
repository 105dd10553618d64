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

/** Returns at once: startup waits for the flags, this function doesn't. */
function askForFlags(): void {
  flags.start();
}

/** Runs everything that the first screen needs. If a step fails, it is reported and the app starts all the same. */
export async function initConfig(): Promise<void> {
  for (const step of [() => AppConfig.init(), askForFlags, () => fonts.load(), initAnalytics]) {
    try {
      await step();
    } catch (error) {
      errors.captureException(error);
    }
  }
}
