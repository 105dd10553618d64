/** The incoming video call, the call itself and the specialties shown under a caller's name. */
export const en = {
  IncomingCallScreen: {
    title: 'Incoming call...',
    body: 'This consultation is private and secure',
    cancel: 'Decline',
    answer: 'Accept',
    permissionToConnect:
      'You need to enable your microphone and video permissions in order to connect to the virtual consultation. Navigate to your app settings to enable these permissions.',
    permissionCTA: 'Go to Settings',
    bluetoothConnectDisclaimer:
      'You must enable bluetooth permission from the app’s setting in order to use wireless headphones on the video call.',
    bluetoothConnectDisclaimerCta: 'OK',
  },
  VideoCallScreen: {
    title: 'Video call',
    mute: 'Mute your microphone',
    unmute: 'Unmute your microphone',
    switchCamera: 'Switch camera',
    hangUp: 'Hang up',
    showControls: 'Show the controls',
    packetLossTitle: 'Experiencing connectivity issues',
    packetLossBody: 'You may have trouble seeing or hearing the care team member',
  },
  Specialties: {
    'Medical Assistant': 'Medical Assistant',
    'Occupational Therapist': 'Occupational Therapist',
    'Care Coordinator': 'Care Coordinator',
    'Family Physician': 'Family Physician',
    Surgeon: 'Surgeon',
    'Nurse Clinician': 'Nurse Clinician',
    'Work & Life Coach': 'Work & Life Coach',
    Psychologist: 'Psychologist',
    Psychotherapist: 'Psychotherapist',
    Nutritionist: 'Nutritionist',
    'Sports Health & fitness': 'Sports Health & fitness',
    'Clean eating & plant-based diets': 'Clean eating & plant-based diets',
    'Child Health & Pregnancy': 'Child Health & Pregnancy',
    'Registered Dietitian': 'Registered Dietitian',
    'Nurse Practitioner': 'Nurse Practitioner',
  },
} as const;
