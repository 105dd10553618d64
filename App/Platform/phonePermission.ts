import { appInfo } from './appInfo';
import type { Permission, PermissionStatus } from './permissions.types';
import { askHolder, inPhoneLanguage } from './phoneQuestion';
import { simulatedPhone } from './simulatedPhone';

const WISHES: Record<Permission, [english: string, french: string]> = {
  location: ['use your location', 'utiliser votre position'],
  camera: ['use the camera', 'utiliser l’appareil photo'],
  microphone: ['use the microphone', 'utiliser le microphone'],
  notifications: ['send you notifications', 'vous envoyer des notifications'],
  bluetooth: ['connect to nearby devices', 'se connecter aux appareils à proximité'],
};

export function permissionStatus(permission: Permission): PermissionStatus {
  const answer = simulatedPhone.settings.permissions[permission];
  return answer === 'ask' ? 'denied' : answer;
}

export async function requestPermission(permission: Permission): Promise<PermissionStatus> {
  const { permissions, platform } = simulatedPhone.settings;
  if (permissions[permission] !== 'ask') return permissionStatus(permission);
  const [english, french] = WISHES[permission];
  const isAllowed = await askHolder(
    inPhoneLanguage(`${appInfo.name} would like to ${english}`, `${appInfo.name} souhaite ${french}`),
    '',
    [inPhoneLanguage('Don’t allow', 'Refuser'), inPhoneLanguage('Allow', 'Autoriser')],
  );
  // iPhones ask only once. Android would ask a second time.
  if (isAllowed) simulatedPhone.setPermissions({ [permission]: 'granted' });
  else if (platform === 'ios') simulatedPhone.setPermissions({ [permission]: 'blocked' });
  return permissionStatus(permission);
}
