import * as SystemLocation from 'expo-location';
import type { Location } from './location.types';
import { locationError } from './locationError';

/**
 * The package has its own error codes, such as "ERR_LOCATION_UNAUTHORIZED" and
 * "ERR_DENIED_FOREGROUND_LOCATION_PERMISSION".
 */
function refusal(error: unknown): Error {
  const { code, message } = error as { code?: string; message?: string };
  const isDenied = /UNAUTHORIZED|DENIED|PERMISSION/.test(code ?? '');
  return locationError(isDenied ? 'PERMISSION_DENIED' : 'POSITION_UNAVAILABLE', message ?? 'No position');
}

async function ask<Answer>(question: Promise<Answer>): Promise<Answer> {
  try {
    return await question;
  } catch (error) {
    throw refusal(error);
  }
}

export const location: Location = {
  servicesEnabled: () => ask(SystemLocation.hasServicesEnabledAsync()),
  enableNetworkProvider: () => ask(SystemLocation.enableNetworkProviderAsync()),
  async currentPosition() {
    const { coords } = await ask(SystemLocation.getCurrentPositionAsync({ accuracy: SystemLocation.Accuracy.High }));
    return { latitude: coords.latitude, longitude: coords.longitude };
  },
};
