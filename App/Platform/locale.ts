import { getLocales } from 'expo-localization';
// The package offers this event only as a hook, but the app needs it outside of components.
import { addLocaleListener } from 'expo-localization/build/ExpoLocalization';
import type { DeviceLocale } from './locale.types';

export const locale: DeviceLocale = {
  preferred: () =>
    getLocales().map(({ languageCode, regionCode }) => ({
      languageCode: languageCode ?? '',
      countryCode: regionCode ?? '',
    })),
  onChange(listener) {
    const subscription = addLocaleListener(() => listener());
    return () => subscription.remove();
  },
  declareTexts: () => {},
};
