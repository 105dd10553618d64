import { AppConfig } from '../Config/AppConfig';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import type { Breadcrumb, ErrorEvent } from '../Platform/errors.types';
import { blankSecrets } from './blankSecrets';
import { isPlainRecord } from './deepMerge';

function environmentTag(): string {
  if (AppConfig.ENVIRONMENT === 'PROD-EU') return 'production-eu';
  return AppConfig.PROD ? 'production' : 'development';
}

/** Addresses in reports can contain tokens, so their values are removed from all texts. */
function withoutSecrets<Report>(report: Report): Report {
  if (typeof report === 'string') return blankSecrets(report) as Report;
  if (Array.isArray(report)) return report.map(withoutSecrets) as Report;
  if (!isPlainRecord(report)) return report;
  return Object.fromEntries(Object.entries(report).map(([key, value]) => [key, withoutSecrets(value)])) as Report;
}

/** A lost network connection is not an error in the app. */
export function beforeSendFn(event: ErrorEvent): ErrorEvent | null {
  return event.message?.startsWith('NetworkError') ? null : withoutSecrets(event);
}

export function beforeBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb | null {
  return breadcrumb.category === 'console' ? null : withoutSecrets(breadcrumb);
}

/** Runs before the configuration has loaded, so it uses the values of the default environment. */
export function initSentry(): void {
  errors.init({
    dsn: AppConfig.SENTRY_ENDPOINT,
    environment: environmentTag(),
    enableAutoSessionTracking: true,
    deactivateStacktraceMerging: true,
    serverName: device.getUniqueId(),
    release: `${device.getBundleId()}@${device.getVersion()}+${device.getBuildNumber()}`,
    beforeSend: beforeSendFn,
    beforeBreadcrumb,
  });
  AppConfig.onConfigKeyChange('ENVIRONMENT', (done) => {
    errors.setTag('environment', environmentTag());
    done();
  });
  errors.setTag('brand_id', AppConfig.PRODUCT_NAME);
}
