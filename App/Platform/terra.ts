import {
  Connections,
  CustomPermissions,
  getActivity,
  getDaily,
  getUserId,
  initConnection,
  initTerra,
} from 'terra-react';
import type { Terra } from './terra.types';

export const terra: Terra = {
  initTerra: (developerId, referenceId) => initTerra(developerId, referenceId),
  initConnection: (token, permissions) =>
    initConnection(
      Connections.APPLE_HEALTH,
      token,
      true,
      permissions.map((name) => CustomPermissions[name]),
    ),
  getUserId: () => getUserId(Connections.APPLE_HEALTH),
  getDaily: (start, end) => getDaily(Connections.APPLE_HEALTH, start, end),
  getActivity: (start, end) => getActivity(Connections.APPLE_HEALTH, start, end),
};
