import { AppConfig } from '../Config/AppConfig';
import { _Analytics } from '../Core/analytics';
import { appendQueryParams } from '../Core/queryParams';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import { share } from '../Platform/share';

type LinkName =
  | 'WC_CHALLENGE_SCREEN_DEEP_LINK_URL'
  | 'HABIT_DETAILS_SCREEN_DEEP_LINK_URL'
  | 'CMS_SCREEN_DEEP_LINK_URL'
  | 'CMS_VIDEO_SCREEN_DEEP_LINK_URL'
  | 'CMS_AUDIO_SCREEN_DEEP_LINK_URL';

type Params = Record<string, string | boolean | undefined>;

/** Shares a link that opens the same screen for whoever follows it. */
export function useShareDeepLinkFromConfig(
  name: LinkName,
  params: Params,
  { analyticsName }: { analyticsName?: string },
) {
  return {
    async share(): Promise<void> {
      const given = Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined));
      const link = appendQueryParams(AppConfig[name][I18n.baseLocale], given);
      try {
        // Androids share texts only.
        const result = await share(device.platform === 'android' ? { message: link } : { url: link });
        if (!result || !analyticsName) return;
        const { action, activityType } = result;
        _Analytics.trackEvent('button_click', { button_value: action, trigger: activityType, screen: analyticsName });
      } catch (error) {
        errors.captureException(error);
      }
    },
  };
}
