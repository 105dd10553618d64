import type { Location } from './location.types';
import { locationError } from './locationError';
import { permissionStatus } from './phonePermission';
import { askHolder, inPhoneLanguage } from './phoneQuestion';
import { simulatedPhone } from './simulatedPhone';

export const location: Location = {
  servicesEnabled: async () => simulatedPhone.settings.locationServices,
  async enableNetworkProvider() {
    const isAllowed =
      simulatedPhone.settings.locationServices ||
      (await askHolder(inPhoneLanguage('Turn on location?', 'Activer la localisation?'), '', [
        inPhoneLanguage('No, thanks', 'Non, merci'),
        inPhoneLanguage('Turn on', 'Activer'),
      ]));
    if (!isAllowed) throw locationError('POSITION_UNAVAILABLE', 'The member left location off');
    simulatedPhone.set({ locationServices: true });
  },
  async currentPosition() {
    const { locationServices, position } = simulatedPhone.settings;
    if (permissionStatus('location') !== 'granted') throw locationError('PERMISSION_DENIED', 'Location is not allowed');
    if (!locationServices) throw locationError('POSITION_UNAVAILABLE', 'Location is off');
    return position;
  },
};
