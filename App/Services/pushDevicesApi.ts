import { createHttpClient, path } from '@tessarin/http';
import { AppConfig } from '../Config/AppConfig';
import { device } from '../Platform/device';
import { type Login, memberHeaders } from './memberHeaders';

export const buildDeleteDeviceUrl = () => path`/v1/devices/${device.getUniqueId()}`;

/** Registers the devices on which a member gets push notifications. */
export const PushDevicesClient = {
  create: (login: Login, baseURL = AppConfig.NUDGOR_DOMAIN) => {
    const headers = { 'Cache-Control': 'no-cache', ...memberHeaders(login.accessToken) };
    const api = createHttpClient({ baseURL, headers, timeout: 20000 });

    return {
      registerPushToken: (token: string, language_tag: string) =>
        api.post('/v1/devices', {
          data: {
            device_id: device.getUniqueId(),
            tokens: [{ token, platform: device.platform === 'ios' ? 'APNS' : 'FCM' }],
            brand_id: AppConfig.BRAND_ID,
            application_id: device.getBundleId(),
            language_tag,
          },
        }),

      unregisterPushToken: () =>
        api.delete(buildDeleteDeviceUrl(), undefined, { body: { brand_id: AppConfig.BRAND_ID }, isFarewell: true }),
    };
  },
};
