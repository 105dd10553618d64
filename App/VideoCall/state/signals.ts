const types = {
  CALLING: 'calling',
  RINGING: 'ringing',
  ACCEPTED_CALL: 'acceptedCall',
  ASKING_FOR_PERMISSION: 'askingForPermission',
  ACCEPTED_PERMISSION: 'acceptedPermission',
  DECLINED_PERMISSION: 'declinedPermission',
  MUTED_AUDIO: 'mutedAudio',
  UNMUTED_AUDIO: 'unmutedAudio',
  APP_BACKGROUNDED: 'appBackgrounded',
  APP_FOREGROUNDED: 'appForegrounded',
  ENDED_CALL: 'endedCall',
} as const;

/** The signals that the app and the care platform send each other. `properties` are the keys of their data. */
export const signals = {
  ...types,
  properties: {
    USER_ID: 'userId',
    SENDER: 'sender',
    CALL_ID: 'callId',
    PERMISSIONS_TYPE: 'permissionType',
    CONNECTION_ID: 'connectionId',
  },
} as const;

/** The sender of a signal. Published streams use the same names. */
export const senderTypes = { PATIENT: 'patient', CARE_PLATFORM: 'care-platform' } as const;

export const permissionTypes = { VIDEO: 'video', AUDIO: 'audio' } as const;

/** The quality of the member's connection, judged by how many packets get lost. */
export const packetLossStatuses = { OKAY: 'OKAY', WARNING: 'WARNING', CRITICAL: 'CRITICAL' } as const;

export type PacketLossStatus = keyof typeof packetLossStatuses;

/** In per cent of the packets sent. */
export const packetLossThresholds = { WARNING: 2.5, CRITICAL: 5 } as const;

export function packetLossPercentageToLabel(percentage: number): PacketLossStatus {
  if (percentage >= packetLossThresholds.CRITICAL) return packetLossStatuses.CRITICAL;
  if (percentage >= packetLossThresholds.WARNING) return packetLossStatuses.WARNING;
  return packetLossStatuses.OKAY;
}
